using SkiaSharp;

namespace Halvex.Engine;

/// A graphic, painted once. `Area` is what the image covers, in the graphic's own units.
sealed class Sprite(SKImage image, SKRect area) : IDisposable
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    SKShader? pattern;

    public SKImage Image => image;
    public SKRect Area => area;
    public SKRect Pixels { get; } = SKRect.Create(image.Width, image.Height);
    public long Bytes => 4 * (long)(Pixels.Width * Pixels.Height);
    public int LastUsed { get; set; }

    /// The image as a brush, for filling a slice of a circle with it.
    public SKShader Pattern => pattern ??= image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth,
        SKMatrix.CreateScaleTranslation(area.Width / Pixels.Width, area.Height / Pixels.Height, area.Left, area.Top));

    public void Dispose()
    {
        pattern?.Dispose();
        image.Dispose();
    }
}
