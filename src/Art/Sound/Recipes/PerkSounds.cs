/*
 * Builds five short cues, each joining a noise or a knock to a few tuned notes. Register names
 * them, and Note passes the tuned parts on to InterfaceSounds at one common force.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Each perk is known by ear: a breath, a flame, a pebble, a clock that runs down, a knock at the door.
static class PerkSounds
{
    /// <summary>
    /// MIDI key numbers, twelve to the octave with A4 at 69. They are the notes of a D minor chord,
    /// so cues that overlap still agree.
    /// </summary>
    const int D4 = 62, A4 = 69, D5 = 74, F5 = 77, A5 = 81, D6 = 86;

    [SoundList]
    static void Register()
    {
        Cue("perk_heal", -15, Heal);
        Cue("perk_damage", -14, Damage);
        Cue("perk_kill", -15, Kill);
        Cue("perk_slow", -14, Slow);
        Cue("perk_grenade", -15, Grenade);
    }

    static Signal Heal(Synth s)
    {
        var breath = s.Pink(1.4).BandPass(time => 500 + 900 * time, q: 0.9).Gain(time => Signal.Hump(time / 1.4, power: 2));
        var sound = new Signal(2).Add(breath.Normalize(), gain: 0.35);
        foreach (var (step, key) in new[] { D5, F5, A5, D6 }.Index()) sound.Add(Note(s, "kalimba", key), at: 0.15 + step * 0.14);
        return sound.Room(ringTime: 0.9, mix: 0.3).Fade(0, 0.5);
    }

    static Signal Damage(Synth s) => new Signal(1.2)
        .Add(s.Pink(1).LowPass(time => 300 + 4200 * Signal.Hump(time)).Envelope(attack: 0.12, hold: 0.1, decay: 0.2).Normalize())
        .Add(s.Thud(150, 55, 0.09), at: 0.08)
        .Add(Note(s, "brass", D4, seconds: 0.45).Add(Note(s, "brass", A4, seconds: 0.45)), at: 0.1, gain: 0.6)
        .Fade(0, 0.3);

    static Signal Kill(Synth s)
    {
        var sound = new Signal(1.6);
        // Bounces fall at 0, 0.2, 0.32, 0.39 and 0.44 seconds, closing in on 0.5, where the bell
        // strikes. Change that factor and the bell's time together.
        for (int bounce = 0; bounce < 5; bounce++)
            sound.Add(s.WoodBar(1500, ringTime: 0.04, contact: 0.08), at: 0.5 * (1 - Math.Pow(0.6, bounce)),
                Math.Pow(0.75, bounce));
        return sound.Add(Note(s, "bell", D6), at: 0.5, gain: 0.7).Fade(0, 0.5);
    }

    static Signal Slow(Synth s)
    {
        var sound = new Signal(2.2);
        var sinking = Synth.Sweep(seconds: 1.8, fromHertz: 520, toHertz: 60, decay: 0.35);
        // Squaring the tick widens the gaps: 0, 0.06, 0.24, 0.54, 0.96 and 1.5 seconds. Each tick
        // is about three semitones lower, from 1250 Hz down to 523.
        for (int tick = 0; tick < 6; tick++)
            sound.Add(s.WoodBar(1250 * Math.Pow(0.84, tick), ringTime: 0.06, contact: 0.1), at: 0.06 * tick * tick, gain: 0.8);
        return sound.Add(sinking.Envelope(attack: 0.02, hold: 0.3, decay: 0.4), gain: 0.5).Room(ringTime: 1.2, mix: 0.3)
            .Fade(0, 0.4);
    }

    static Signal Grenade(Synth s) => new Signal(0.9)
        .Add(s.Thud(210, 110, 0.025))
        .Add(s.Thud(200, 105, 0.025), at: 0.13)
        .Add(Note(s, "marimba", A5), at: 0.3, gain: 0.7)
        .Add(Note(s, "marimba", F5), at: 0.48, gain: 0.7)
        .Fade(0, 0.2);

    /// <summary>
    /// Only Damage passes a length, to let its brass hold for 0.45 seconds.
    /// </summary>
    static Signal Note(Synth s, string instrument, int key, double seconds = 0.3) =>
        InterfaceSounds.Note(s, instrument, key, force: 0.8, seconds);
}
