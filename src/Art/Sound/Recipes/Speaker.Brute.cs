using static Halvex.Art.Sounds;

namespace Halvex.Art;

// The laboratory's brute: a throat twice as long as a man's, and feet to go with it.
sealed partial record Speaker
{
    static readonly Speaker Beast = new(Hertz: 58, Tract: 0.72, Roughness: 0.95, Air: 1.5);

    [SoundList]
    static void RegisterBrute()
    {
        Family("brute/roar", "Voices", -8, s => Beast.Bellow(s, seconds: 1.9, fall: 0.75), takes: 3);
        Family("brute/death", "Voices", -9, s => Beast.Bellow(s, seconds: 2.3, fall: 0.4), takes: 2);
        Family("brute/grunt", "Voices", -11, Beast.Effort, takes: 5);
        Family("brute/leap", "Voices", -11, s => Beast.Effort(s)
            .Lasting(1).Add(s.Swish(seconds: 0.8, fromHertz: 500, toHertz: 1700), at: 0.1, gain: 0.5), takes: 2);
        Family("brute/step", "Impacts", -8, Tread, takes: 4);
    }

    /// It swells, cracks, and runs out of breath. A second voice a little lower makes the chest that it comes from.
    Signal Bellow(Synth s, double seconds, double fall)
    {
        double high = s.Between(1.7, 2.1);
        Cry cry = new(
            seconds, OneOf(s, "uoaaaAo", "oaAaaou"), Pressure: 1, Roughness: 0.8,
            Pitch: [(0, 0.8), (0.2, high), (0.6, high * 1.12), (1, fall)],
            Level: [(0, 0), (0.1, 0.8), (0.25, 1), (0.75, 0.9), (1, 0)],
            Breath: [(0, 1), (0.15, 0.4), (0.8, 0.7), (1, 1.4), (1.25, 0)]);
        return Say(s, cry).Add((this with { Hertz = Hertz * 0.67, Tract = 0.62 }).Say(s, cry), gain: 0.7)
            .Normalize().Drive(2.2).Room(ringTime: 1.1, mix: 0.18);
    }

    /// Bare and flat, with the floor's answer and a rattle of whatever stands near.
    static Signal Tread(Synth s) => new Signal(0.7)
        .Add(s.Thud(fromHertz: 105, toHertz: 38, decay: 0.09))
        .Add(s.Burst(0.16, fromHertz: 1900, toHertz: 300, decay: 0.03).Envelope(attack: 0.001, hold: 0.01, decay: 0.03),
            gain: 0.5)
        .Add(s.Scatter(count: 4, seconds: 0.3, fall: 1, () => s.Shard(s.PitchBetween(1500, 3200), 0.06)), at: 0.05, gain: 0.07)
        .Normalize();
}
