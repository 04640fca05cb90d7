namespace Halvex.Engine;

/// A sound in one or several takes; each playing picks another than the last.
/// With a sound card they are made and handed to it on another thread, from the moment the clip exists; else when needed.
public sealed class Clip : Resource
{
    public const int SampleRate = 44100;

    /// About the seconds that a clip takes to make.
    const float Weight = 0.2f;

    readonly Func<Take[]> make;
    readonly bool maySetInLate;
    Lazy<Take[]> takes;
    Task? preparation;
    int last;

    /// A scene begins without what may set in late.
    public Clip(Func<Take[]> make, bool maySetInLate = false)
    {
        (this.make, this.maySetInLate, takes) = (make, maySetInLate, new(make));
        PrepareArt();
    }

    /// Brings it into balance with the other sounds of its group.
    public float Decibels { get; init; }

    /// Where it plays unless its source names a group.
    public SoundGroup? Group { get; init; }

    /// How far pitch and volume stray from one playing to the next: 0 not at all, 1 by 3 % and 1 dB.
    public float Variation { get; init; }

    public Take[] Takes => takes.Value;

    public float Length => Takes[0].Length;

    /// Has a change of scene wait for it, unless it may set in late.
    internal void PrepareArt()
    {
        if (Sound.Card is not { } card) return;
        if (Prepare(card)) Array.ForEach(Takes, take => take.IsWanted = true);
        else if (!maySetInLate) Warmup.Watch(preparation!, Weight);
    }

    /// Tells whether the card has all takes by now.
    internal bool Prepare(SoundCard card)
    {
        if (preparation is { IsCompletedSuccessfully: true } && Array.Exists(Takes, static take => take.IsReleased))
            (takes, preparation) = (new(make), null);
        preparation ??= card.Upload(this);
        return preparation.IsCompletedSuccessfully;
    }

    /// What to play next. The chance runs from 0 to just below 1.
    public Take NextTake(float chance)
    {
        int skipped = (int)(chance * (Takes.Length - 1));
        last = (last + 1 + skipped) % Takes.Length;
        foreach (var take in Takes) take.LastPlayed = Environment.TickCount64;
        return Takes[last];
    }
}
