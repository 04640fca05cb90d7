/*
 * Builds a looping desert stage with the helpers and loop length that the rest of the class holds:
 * wind layers first, then insects, then single calls on top.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

static partial class PlaceSounds
{
    [SoundList]
    static void RegisterDesert() => Place("dry_river", -9, () => DryRiver(new(19)));

    /// Wind and running sand, one cicada, a hawk far up, and a wind wheel that wants oil.
    static SoundStage DryRiver(Synth s)
    {
        var stage = new SoundStage(Seconds, loops: true);
        Wind(stage, s, calmHertz: 130, gustHertz: 330, gain: 0.5);
        Wind(stage, s, calmHertz: 420, gustHertz: 1100, gain: 0.2);
        Wind(stage, s, calmHertz: 3200, gustHertz: 5600, gain: 0.05);
        stage.Put(Insects(s, hertz: 5600, pulsesPerSecond: 64), at: 0, gain: 0.07, pan: 0.6, echo: 0.1);
        foreach (double at in (double[])[4, 19])
            stage.Put(Birdcall(s, (2300, 3100, 0.12, 0), (3100, 1900, 0.8, 0)), at, gain: 0.025, pan: s.Swing * 0.8, echo: 0.9);
        // A creak begun just before 29 s has a buffer of 0.22 + 0.08 + 0.3 + 0.1 = 0.7 s, so it
        // ends before the loop does.
        for (double at = 1; at < Seconds - 1; at += s.Between(2.6, 4.4))
            stage.Put(Birdcall(s, (820, 1150, 0.22, 0.08), (1100, 760, 0.3, 0)).Drive(4), at, gain: 0.008, pan: -0.5, echo: 0.5);
        return stage;
    }
}
