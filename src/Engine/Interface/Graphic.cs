using SkiaSharp;

namespace Halvex.Engine;

/// Anything that the interface shows. A graphic says what its look depends on and how it is painted; it is painted
/// again only when that look changes. Fading and moving it cost nothing.
public abstract class Graphic : Component
{
    public Color Color = Color.White;

    /// Whether the pointer stops here instead of reaching what lies beneath.
    public bool Catches;

    /// It is painted on another thread and shows once that is done: for a large picture that opens in the middle of a fight.
    /// Until then, nothing that `Paint` reads may change.
    public bool ComesLate;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    public Box Box => Box.Of(Object);

    /// The colour to paint with: its alpha is applied when the image is drawn.
    protected Color Tint => Color.WithAlpha(1);

    /// How far shadows and glows reach beyond the box.
    protected virtual float Margin => 2;

    /// Soft things are painted at a share of the screen's resolution.
    public virtual float Sharpness => 1;

    internal virtual float Opacity => Color.A;

    /// Adds everything that `Paint` reads, apart from the colour and the size of the box.
    protected abstract void Describe(ref Look look);

    protected abstract void Paint(Painter painter, SKRect area);

    internal virtual void Draw(Stage stage) => stage.Show();

    /// Graphics whose parts move against each other paint them as further layers.
    internal virtual void PaintLayer(Painter painter, SKRect area, int layer) => Paint(painter, area);

    internal virtual SKRect Reach(SKRect area, int layer) => SKRect.Inflate(area, Margin, Margin);

    internal Look LookOf(int layer)
    {
        Look look = default;
        look.Add(GetType().GetHashCode());
        look.Add(layer);
        look.Add(Tint);
        Describe(ref look);
        return look;
    }
}
