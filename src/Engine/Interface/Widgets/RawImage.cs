using SkiaSharp;

namespace Halvex.Engine;

/// Shows what a camera draws into a texture, stretched over its box and without its leaving the graphics card.
public sealed class RawImage : Graphic
{
    public Texture? Texture;

    protected override void Describe(ref Look look) { }

    protected override void Paint(Painter painter, SKRect area) { }

    internal override void Draw(Stage stage)
    {
        if (Texture?.Uploaded is { IsReleased: false } uploaded) stage.Show(uploaded);
    }
}
