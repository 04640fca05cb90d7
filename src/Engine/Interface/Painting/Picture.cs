using SkiaSharp;
using Svg.Skia;

namespace Halvex.Engine;

/// An SVG, PNG or WebP file. It is decoded when it is first drawn or measured, so a run without a window never pays for it.
public sealed class Picture(byte[] file) : Resource
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static int count;

    bool isDecoded;
    SKPicture? drawing;
    SKImage? pixels;

    public Vector2 Size
    {
        get
        {
            Decode();
            SKSize size = pixels?.Info.Size ?? drawing?.CullRect.Size ?? new SKSize(1, 1);
            return new Vector2(size.Width, size.Height);
        }
    }

    internal int Id { get; } = Interlocked.Increment(ref count);

    public static Picture Read(ContentFile file) => new(file.Bytes);

    /// Whether a file from outside the content holds pixels that can be shown.
    public static bool IsImage(byte[] file)
    {
        using SKImage? image = file.Length > 0 ? SKImage.FromEncodedData(file) : null;
        return image != null;
    }

    /// The SVG reader needs half a second for its first file, which another core can spend while the window opens.
    internal static void BeginWarmingUp() => Task.Run(() =>
    {
        using SKSvg unseen = new();
        unseen.FromSvg("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 2">
              <linearGradient id="a"><stop offset="1" stop-color="#fff"/></linearGradient>
              <radialGradient id="c" cx="0" cy="1" r="2" gradientUnits="userSpaceOnUse">
                <stop offset="1" stop-color="#fff" stop-opacity=".5"/>
              </radialGradient>
              <filter id="b" x="0" y="0" width="1" height="1"><feGaussianBlur stdDeviation="1"/></filter>
              <g transform="scale(2)" stroke="#000" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" opacity=".5">
                <path d="M0 0q1 0 1 1c1 0 1 1 1 2s1 1 1 2a1 1 0 0 1 1 1z" fill="url(#a)" fill-rule="evenodd"/>
                <circle cx="1" cy="1" r="1" filter="url(#b)"/>
                <ellipse cx="1" cy="1" rx="1" ry="1" fill="url(#c)" stroke-opacity=".5"/>
              </g>
            </svg>
            """);
    });

    internal void Draw(SKCanvas canvas, SKRect area)
    {
        Vector2 size = Size;
        using SKAutoCanvasRestore restore = new(canvas);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / size.X, area.Height / size.Y);
        if (pixels != null) canvas.DrawImage(pixels, 0, 0, smooth);
        else if (drawing != null) canvas.DrawPicture(drawing);
    }

    void Decode()
    {
        if (isDecoded) return;
        isDecoded = true;
        if (file is not [(byte)'<', ..]) pixels = SKImage.FromEncodedData(file);
        if (pixels != null) return;

        using SKSvg reader = new();
        try
        {
            if (reader.Load(new MemoryStream(file)) is { } shapes) drawing = Copy(shapes);
        }
        catch (System.Xml.XmlException error)
        {
            Log.Error($"The picture {Name} is neither a drawing nor an image: {error.Message}");
        }
    }

    /// The reader's own goes with the reader, which holds all elements and attributes of the file.
    static SKPicture Copy(SKPicture shapes)
    {
        using SKPictureRecorder recorder = new();
        recorder.BeginRecording(shapes.CullRect).DrawPicture(shapes);
        return recorder.EndRecording();
    }
}
