namespace Halvex.Engine;


/// A sound in one or several takes; each playing picks another than the last. Its takes are made when first needed.
public sealed class Clip(Func<Take[]> make) : Resource
{
    public const int SampleRate = 44100;

    readonly Lazy<Take[]> takes = new(make);
    Task? preparation;
    int last;

    /// Brings it into balance with the other sounds of its group.
    public float Decibels { get; init; }

    /// Where it plays unless its source names a group.
    public SoundGroup? Group { get; init; }

    /// How far pitch and volume stray from one playing to the next: 0 not at all, 1 by 3 % and 1 dB.
    public float Variation { get; init; }

    public Take[] Takes => takes.Value;

    public float Length => Takes[0].Length;

    /// Has the takes made on another thread, and tells whether they are there.
    internal bool Prepare()
    {
        preparation ??= Task.Run(() => App.Guard(() => _ = Takes));
        return takes.IsValueCreated;
    }

    /// The chance runs from 0 to just below 1.
    internal Take NextTake(float chance)
    {
        int skipped = (int)(chance * (Takes.Length - 1));
        last = (last + 1 + skipped) % Takes.Length;
        return Takes[last];
    }
}
