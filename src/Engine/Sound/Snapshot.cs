namespace Halvex.Engine;

/// A stored state of the mix. Groups that it does not name go to 0 dB.
public sealed class Snapshot : Record
{
    public List<SoundGroup> Silent = [];

    /// These go to LoweredBy decibels. Whatever Silent names too is silent.
    public List<SoundGroup> Lowered = [];

    public float LoweredBy;

    /// Groups that it does not name stay as they are instead.
    public bool KeepsOthers;

    /// Over real seconds.
    public void TransitionTo(float seconds) => Mixer.FadeTo(this, seconds);

    internal float GainOf(SoundGroup group) =>
        Silent.Contains(group) ? 0 : Lowered.Contains(group) ? Mixer.ToGain(LoweredBy) : KeepsOthers ? group.FadeTo : 1;
}
