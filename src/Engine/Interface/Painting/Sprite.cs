using SkiaSharp;

namespace Halvex.Engine;

/// A graphic, painted once. `Area` is what the image covers, in the graphic's own units.
sealed class Sprite(SKImage painted, SKRect area) : IDisposable
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    SKImage image = painted;
    SKShader? pattern;

    public SKImage Image => image;
    public SKRect Area => area;
    public SKRect Pixels { get; } = SKRect.Create(painted.Width, painted.Height);
    public long Bytes => 4 * (long)(Pixels.Width * Pixels.Height);
    public int LastUsed { get; set; }

    /// The image as a brush, for filling a slice of a circle with it.
    public SKShader Pattern => pattern ??= image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth,
        SKMatrix.CreateScaleTranslation(area.Width / Pixels.Width, area.Height / Pixels.Height, area.Left, area.Top));

    /// On a card it would otherwise be kept twice.
    public void MoveTo(GRContext card)
    {
        if (image.IsTextureBacked || image.ToTextureImage(card) is not { } moved) return;
        image.Dispose();
        image = moved;
    }

    public void Dispose()
    {
        pattern?.Dispose();
        image.Dispose();
    }
}
