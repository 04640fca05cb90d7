/*
 * Bakes the curves of a clip element into evenly spaced frames, so that playing needs only the
 * table and not the curves. Read checks the clip, evaluates each track at each frame, and then
 * adds the marks.
 */
namespace Halvex.Engine;

/// Reads a motion of plain objects. A track's curve is over seconds, and `ObjectRig` lists the fields that it can move.
/// <code>
/// <clip name="open" length="1.2" loop="false">
///   <track target="Lid" field="turn.x" curve="0 0, 1.2 -110"/>
///   <mark at="0.4" call="Creak(2)"/>
/// </clip>
/// </code>
static class MotionReader
{
    public static Motion Read(Markup clip)
    {
        clip.Allow("name length loop", "track mark");
        float length = clip.Parse<float>(clip.Required("length"));
        // Playing divides by the length.
        if (length <= 0) throw clip.Mistake("expected a length above 0");

        var tracks = clip.Children("track");
        // Both ends have a frame: 1.2 seconds give 72 steps and 73 frames, and the last is
        // evaluated at 1.2 exactly. Each frame is a row with one value for each track.
        int frameCount = Motion.FrameCount(length);
        float[] frames = new float[frameCount * tracks.Length];
        for (int i = 0; i < tracks.Length; i++)
        {
            tracks[i].Allow("target field curve");
            var curve = tracks[i].Parse<Curve>(tracks[i].Required("curve"));
            for (int frame = 0; frame < frameCount; frame++)
                frames[frame * tracks.Length + i] = curve.Evaluate(frame * length / (frameCount - 1));
        }

        return new Motion
        {
            Name = clip.Text("name") ?? "",
            Channels = [.. tracks.Select(track => $"{track.Text("target")}:{track.Required("field")}")],
            Replaces = [.. tracks.Select(_ => true)],
            Frames = frames,
            Length = length,
            Loops = clip.Value("loop", false),
            Marks = [.. clip.Children("mark").Select(mark => ReadMark(mark, length)).OrderBy(mark => mark.Time)],
        };
    }

    static Mark ReadMark(Markup mark, float length)
    {
        mark.Allow("at name call");
        float time = mark.Parse<float>(mark.Required("at"));
        // A mark exactly at the end is allowed, as Motion.Passes has a case for it in clips that
        // do not loop.
        if (time < 0 || time > length)
            throw mark.Mistake($"at=\"{mark.Text("at")}\" lies outside the clip and would never be reached");
        return new Mark(time, mark.Text("name") ?? "", mark.Value<MarkCall?>("call", null));
    }
}
