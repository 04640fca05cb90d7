namespace Halvex.Engine;

/// An animation clip: named channels sampled at an even rate, and marked moments.
public sealed class Motion : Resource
{
    public const int FramesPerSecond = 60;

    public required string[] Channels { get; init; }

    /// For each channel, whether it replaces what the layers below made of it. The others are added to that.
    public required bool[] Replaces { get; init; }

    /// One row of all channels for each frame; the first lies at the start and the last at the very end.
    public required float[] Frames { get; init; }

    public required float Length { get; init; }

    public bool Loops { get; init; }

    /// For a gait, the metres a second at which its feet do not slide.
    public float Pace { get; init; }

    public Mark[] Marks { get; init; } = [];

    /// Reads a motion of plain objects from a file of its own, whose root is a "clip" as `MotionReader` describes it.
    public static Motion Read(ContentFile file) => MotionReader.Read(new Markup(file, file.ReadXml()));

    public static int FrameCount(float length) => Math.Max(2, (int)MathF.Round(length * FramesPerSecond)) + 1;

    /// Progress counts lengths: a loop repeats beyond 1, anything else holds its ends.
    public void Sample(float progress, Span<float> values)
    {
        int width = Channels.Length;
        if (width == 0) return;

        int lastFrame = Frames.Length / width - 1;
        float position = (Loops ? progress - MathF.Floor(progress) : Maths.Clamp01(progress)) * lastFrame;
        int frame = Math.Min((int)position, lastFrame);
        var before = Frames.AsSpan(frame * width, width);
        var after = Frames.AsSpan(Math.Min(frame + 1, lastFrame) * width, width);
        float share = position - frame;
        for (int i = 0; i < width; i++) values[i] = before[i] + (after[i] - before[i]) * share;
    }

    /// Whether playing from one progress to another passes the mark. The start of the stretch counts, its end does not,
    /// except at the end of a clip that does not loop.
    public bool Passes(Mark mark, float from, float to)
    {
        float at = mark.Time / Length;
        if (Loops) return MathF.Ceiling(from - at) != MathF.Ceiling(to - at);
        if (to < from) return to < at && at <= from;
        return at >= 1 ? from < 1 && to >= 1 : from <= at && at < to;
    }
}
