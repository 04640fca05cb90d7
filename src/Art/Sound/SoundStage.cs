namespace Halvex.Art;

/// A stereo canvas with one echo. On a loop, whatever rings over the end comes in at the start.
sealed class SoundStage(double seconds, bool loops)
{
    readonly Signal toEcho = new(seconds);

    public Signal Left { get; } = new(seconds);
    public Signal Right { get; } = new(seconds);

    public double Loudness => Art.Loudness.OfPiece(Left, Right);

    /// The pan runs from -1, left, to 1.
    public void Put(Signal sound, double at, double gain = 1, double pan = 0, double echo = 0)
    {
        var (right, left) = Math.SinCos((pan + 1) * Math.PI / 4);
        Lay(Left, sound, at, gain * left * Math.Sqrt(2));
        Lay(Right, sound, at, gain * right * Math.Sqrt(2));
        Lay(toEcho, sound, at, gain * echo);
    }

    public void Lay(Signal track, Signal sound, double at, double gain)
    {
        if (loops) track.AddAround(sound, at, gain);
        else track.Add(sound, Math.Max(at, 0), gain);
    }

    /// A sound made anew for each side.
    public void Bed(Func<Signal> make, double gain)
    {
        Left.Add(make(), 0, gain);
        Right.Add(make(), 0, gain);
    }

    public SoundStage Add(SoundStage other)
    {
        Left.Add(other.Left);
        Right.Add(other.Right);
        return this;
    }

    /// A loop's echo is warmed up on its last seconds, so that the room already sounds at the start.
    public SoundStage Echo(double ringTime, double damping, double size, double gain)
    {
        var reverb = new Reverb(ringTime, damping, size);
        float[] sent = (loops ? toEcho.Seamless(signal => signal.HighPass(160)) : toEcho.HighPass(160)).Samples;
        int warmUp = loops ? Signal.Count(ringTime * 1.1) : 0;
        foreach (float sample in sent.TakeLast(warmUp)) reverb.Step(sample);
        for (int i = 0; i < sent.Length; i++)
        {
            var (left, right) = reverb.Step(sent[i]);
            Left.Samples[i] += (float)(left * gain);
            Right.Samples[i] += (float)(right * gain);
        }
        return this;
    }

    /// Of a loop, whose seam stays whole.
    public SoundStage HighPass(double hertz)
    {
        foreach (var side in (ReadOnlySpan<Signal>)[Left, Right])
            side.Seamless(loop => loop.HighPass(hertz)).Samples.CopyTo(side.Samples, 0);
        return this;
    }

    /// Brings the sides a little together; wholly separate noise feels hollow in headphones.
    public SoundStage Narrow(double share)
    {
        var left = Left.Copy();
        Left.Add(Right, 0, share);
        Right.Add(left, 0, share);
        return this;
    }

    /// Raised by that many decibels, and from the given time on.
    public Take ToTake(double decibels, double from = 0)
    {
        Signal Finish(Signal side)
        {
            var finished = new Signal(side.Samples[(int)(from * Signal.Rate)..]).Gain(Signal.Decibels(decibels)).Limit();
            return loops ? finished : finished.Fade(0.003, 0.5);
        }
        return Sounds.Record(Finish(Left), Finish(Right));
    }
}
