/*
 * Makes the game's menu and feedback sounds as short pieces of music. Register pairs names with
 * recipes; most recipes add up Tap for the touch, Note for instruments and Glitter for sparkle,
 * then fade the end so that nothing is cut off sharply. Larger sounds reuse smaller ones: RareCard
 * contains Card, and Chest contains Reward, so a change to the small one is heard in both. Where a
 * recipe has a main moment, it is a named constant and the layers are placed relative to it.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// Small mallets on the notes of the theme (D F G A C), so that a click never clashes with the music.
static partial class InterfaceSounds
{
    /// <summary>
    /// MIDI key numbers: one step is a semitone, and A4 is 69. Adding Octave doubles the frequency.
    /// </summary>
    const int F4 = 65, A4 = 69, BFlat4 = 70, C5 = 72, D5 = 74, F5 = 77, G5 = 79, A5 = 81, C6 = 84;
    const int Octave = 12;

    [SoundList]
    static void Register()
    {
        Cue("press", -20, Press);
        Cue("back", -20, Back);
        Cue("confirm", -18, Confirm);
        Cue("locked", -18, Locked);
        Cue("tick", -22, Tick);
        Cue("hit", -19, Hit, "Feedback");
        Cue("kill", -15, Kill, "Feedback");
        Cue("reward", -16, Reward);
        Cue("crown", -16, Crown);
        Cue("second", -17, Second);
        Cue("card", -20, Card);
        Cue("card_rare", -15, RareCard);
        Cue("chest", -15, Chest);
        Cue("upgrade", -16, Upgrade);
        Cue("equip", -18, Equip);
        Cue("level_up", -14, LevelUp);
        Cue("detected", -13, Detected);
        Loop("ui/heartbeat", "Feedback", -18, Heartbeat);
    }

    public static Signal Press(Synth s) => new Signal(0.16)
        .Add(Tap(s, 740), 0, 0.7)
        .Add(Note(s, "marimba", A5, 0.5), 0.002, 0.5)
        .Fade(0, 0.06);

    /// <summary>
    /// Falls from F5 to D5, where Confirm rises from D5 to A5, so the two are told apart by
    /// direction.
    /// </summary>
    public static Signal Back(Synth s) => new Signal(0.22)
        .Add(Tap(s, 560), 0, 0.6)
        .Add(Note(s, "marimba", F5, 0.45), 0.002, 0.45)
        .Add(Note(s, "marimba", D5, 0.5), 0.055, 0.5)
        .Fade(0, 0.08);

    public static Signal Confirm(Synth s) => new Signal(0.55)
        .Add(Tap(s, 740), 0, 0.5).Add(Note(s, "marimba", D5, 0.6), 0, 0.6)
        .Add(Note(s, "marimba", A5, 0.8), 0.075, 0.8).Add(Note(s, "kalimba", A5 + Octave, 0.5), 0.075, 0.25)
        .Fade(0, 0.2).Room(0.5, 0.2, 0.7);

    /// Two dull knocks on a tritone.
    public static Signal Locked(Synth s)
    {
        // 311.1 / 220 is about 1.414, the tritone; the third partial repeats the upper note an
        // octave higher.
        Signal Knock() => Synth
            .Strike(seconds: 0.12, contactMilliseconds: 0.25, new(Hertz: 220, Gain: 1, Seconds: 0.08),
                new(Hertz: 311.1, Gain: 0.8, Seconds: 0.07), new(Hertz: 622.3, Gain: 0.5, Seconds: 0.05),
                new(Hertz: 933, Gain: 0.25, Seconds: 0.03))
            .Add(s.Click(size: 1.7, ringTime: 0.04), at: 0, gain: 0.28);
        // The low-pass comes after the drive, because it also has to remove the overtones the
        // saturation adds.
        return new Signal(0.32).Add(Knock(), 0, 0.8).Add(Knock(), 0.095).Normalize().Drive(1.5).LowPass(3500);
    }

    /// <summary>
    /// 1175 Hz is the D an octave above D5, and the 2349 Hz of Hit the D above that.
    /// </summary>
    public static Signal Tick(Synth s) => Tap(s, 1175).Lasting(0.06).Fade(0, 0.02);

    /// Short and high, so that it is heard between the shots of a burst.
    public static Signal Hit(Synth s) =>
        Tap(s, hertz: 2349).Lasting(0.08).Add(s.Click(size: 0.7, ringTime: 0.025, knock: 0.2), at: 0, gain: 0.5).Fade(0, 0.02);

    public static Signal Kill(Synth s) => new Signal(0.6)
        .Add(s.Thud(fromHertz: 200, toHertz: 90, decay: 0.035), at: 0, gain: 0.5).Add(Tap(s, hertz: 1175), at: 0, gain: 0.5)
        .Add(Note(s, "kalimba", A5, force: 0.9), at: 0, gain: 0.6)
        .Add(Note(s, "bell", D5 + Octave, force: 0.9), at: 0.06, gain: 0.7).Fade(0, 0.35);

    public static Signal Reward(Synth s)
    {
        var sound = new Signal(1.9).Add(Glitter(s, 1.2), 0.45, 0.1);
        // The run ends on C6 at 0.48 s, just when the kalimba chord below comes in. Move both
        // together.
        foreach (var (key, at) in new[] { (D5, 0), (F5, 0.09), (A5, 0.18), (G5, 0.36), (A5, 0.42), (C6, 0.48) })
            sound.Add(Note(s, "marimba", key, 0.85), at, 0.6).Add(Note(s, "bell", key + Octave, 0.6), at, 0.22);
        foreach (int key in new[] { F5, A5, C6 }) sound.Add(Note(s, "kalimba", key - Octave, 0.7), 0.48, 0.35);
        return sound.Fade(0, 0.3).Room(1.2, 0.25, 1);
    }

    /// <summary>
    /// The tap and the paper burst share 0.155 s, the moment the card lands as the swish dies.
    /// RareCard counts on that time.
    /// </summary>
    public static Signal Card(Synth s) => new Signal(0.34)
        .Add(s.Swish(seconds: 0.17, fromHertz: 900, toHertz: 3200), at: 0, gain: 0.4)
        .Add(Tap(s, hertz: s.About(480, 0.04)), at: 0.155, gain: 0.8)
        .Add(s.Burst(seconds: 0.06, fromHertz: 4500, toHertz: 1400, decay: 0.006)
            .Envelope(attack: 0.0008, hold: 0.002, decay: 0.007), at: 0.155, gain: 0.5).LowPass(8000);

    public static Signal RareCard(Synth s)
    {
        // The moment the card lies open. Card starts at 0.42 s and lands 0.155 s into itself, at
        // 0.575 s, so its tap meets the thud placed here.
        const double Turned = 0.58;
        var sound = new Signal(2.3)
            .Add(s.Swish(0.55, 500, 3600), 0, 0.3)
            .Add(Note(s, "pad", F4, 0.7, 0.5), 0.05, 0.25)
            .Add(Card(s), 0.42, 0.5)
            .Add(s.Thud(130, 55, 0.1), Turned, 0.6)
            .Add(Glitter(s, 1.5), Turned, 0.14);
        foreach (var (step, key) in new[] { F4, C5, F5, A5, C6, F5 + Octave, A5 + Octave }.Index())
        {
            double at = Turned + step * 0.03;
            sound.Add(Note(s, "bell", key + Octave, 0.8), at, 0.25).Add(Note(s, "kalimba", key, 0.8), at, 0.22);
        }
        return sound.Fade(0, 0.3).Room(1.5, 0.3, 1.1);
    }

    /// Three knocks from inside, each harder, a breath, and the lid flies. Timed to the chest's clip.
    public static Signal Chest(Synth s)
    {
        // The lid's moment. Swish, thud, crash and Reward move with it, but the knocks have fixed
        // times and must stay below it. Reward lasts 1.9 s, so it ends at 2.98 s, just inside the
        // 3 s signal.
        const double Bursts = 1.08;
        var sound = new Signal(3)
            .Add(s.Swish(0.4, 400, 3000), Bursts - 0.38, 0.3)
            .Add(s.Thud(150, 50, 0.12), Bursts, 0.9)
            .Add(Note(s, "crash", 0, 1), Bursts, 0.2)
            .Add(Reward(s), Bursts, 0.9);
        // Two single knocks, then three in quick succession, and 0.2 s of rest before the lid.
        double[] knocks = [0.17, 0.47, 0.74, 0.82, 0.88];
        foreach (double at in knocks)
        {
            // Later knocks are harder: 0.435 at 0.17 s, 0.79 at 0.88 s.
            double force = 0.35 + at / 2;
            sound.Add(s.Thud(210, 95, 0.04), at, force).Add(Tap(s, s.About(330, 0.1)), at, force).Add(Latch(s), at, force / 3);
        }
        return sound.Fade(0, 0.3);
    }

    /// A ratchet tightens, and the part rings home.
    public static Signal Upgrade(Synth s)
    {
        const int Teeth = 6;
        // The part falls into place here. The six teeth end at 0.21 s; with nine, the last would
        // come at 0.336 s, after the part is home.
        const double Home = 0.3;
        var sound = new Signal(1.3)
            .Add(s.Thud(170, 70, 0.05), Home, 0.6).Add(Latch(s), Home, 0.8).Add(Glitter(s, 0.8), Home, 0.1);
        for (int tooth = 0; tooth < Teeth; tooth++) sound.Add(Tap(s, 900 + 130 * tooth), tooth * 0.042, 0.45);
        foreach (var (step, key) in new[] { D5, A5, D5 + Octave }.Index())
        {
            double at = Home + step * 0.06;
            sound.Add(Note(s, "bell", key + Octave, 0.8), at, 0.3).Add(Note(s, "marimba", key, 0.8), at, 0.5);
        }
        return sound.Fade(0, 0.3).Room(0.8, 0.2, 0.8);
    }

    /// A strap, and a bolt drawn back and let go.
    public static Signal Equip(Synth s) => new Signal(0.5)
        .Add(s.Swish(0.14, 700, 2400), 0, 0.3).Add(Latch(s), 0.1, 0.6)
        .Add(Latch(s), 0.24).Add(s.Thud(190, 90, 0.03), 0.24, 0.5).Fade(0, 0.1);

    /// The motif as a fanfare, in the key of the menu.
    public static Signal LevelUp(Synth s)
    {
        // Start of the last note. Drum, crash and the brass A4 and C5 share it, so that with the
        // motif's F5 they form an F major chord.
        const double Last = 0.86;
        var sound = new Signal(2.4)
            .Add(Note(s, "taiko", 0, 1), 0, 0.4)
            .Add(Note(s, "taiko", 0, 1), Last, 0.6)
            .Add(Note(s, "crash", 0, 1), Last, 0.28)
            .Add(Note(s, "brass", A4, 0.9, 0.85), Last, 0.3)
            .Add(Note(s, "brass", C5, 0.9, 0.85), Last, 0.3)
            .Add(Glitter(s, 1.2), 0.9, 0.08);
        (int Key, double At, double Length)[] motif =
            [(F4, 0, 0.15), (A4, 0.16, 0.15), (C5, 0.32, 0.28), (BFlat4, 0.64, 0.1), (C5, 0.75, 0.1), (F5, Last, 0.85)];
        foreach (var (key, at, length) in motif)
        {
            sound.Add(Note(s, "brass", key, 1, length), at, 0.55).Add(Note(s, "horn", key - Octave, 1, length), at, 0.4)
                .Add(Note(s, "bell", key + 2 * Octave, 0.7), at, 0.12);
        }
        return sound.Fade(0, 0.3).Room(1.2, 0.22, 1);
    }

    /// A low hit, then a hard call of two chords.
    public static Signal Detected(Synth s)
    {
        var sound = new Signal(1.3).Add(Note(s, "taiko", 0, 1), 0, 0.7);
        // The first chord is stacked in tritones; the second sits a semitone higher with one more
        // tritone on top, which keeps the call unresolved.
        foreach (int key in new[] { 50, 56, 62 }) sound.Add(Note(s, "brass", key, 1, 0.16), 0, 0.4);
        foreach (int key in new[] { 51, 57, 63, 69 }) sound.Add(
            Note(s, "brass", key, force: 1, seconds: 0.45), at: 0.19, gain: 0.4);
        // Two neighbouring keys alternate, fading from 0.25 to about 0.09. The factor would turn
        // negative from i = 12.
        for (int i = 0; i < 8; i++) sound.Add(
            Note(s, "spicc", key: 75 + i % 2, force: 1, seconds: 0.05), at: 0.19 + i * 0.07, gain: 0.25 * (1 - i * 0.09));
        return sound.Fade(0, 0.2).Room(0.9, 0.2, 1);
    }

    /// One beat of a loop at 66 a minute.
    public static Signal Heartbeat(Synth s)
    {
        // The sweep drops quickly from 1.7 times the pitch, so Beat(64) starts near 109 Hz. The
        // noise and the higher partials lie well above that, which helps small speakers carry the
        // beat.
        Signal Beat(double hertz) => Synth.Sweep(seconds: 0.28, fromHertz: hertz * 1.7, hertz, decay: 0.018, phase: 0.2)
            .Envelope(attack: 0.006, hold: 0.012, decay: 0.045)
            .Add(s.Burst(seconds: 0.2, fromHertz: 900, toHertz: 330, decay: 0.03).HighPass(170)
                .Envelope(attack: 0.004, hold: 0.01, decay: 0.032), at: 0, gain: 1.5)
            .Add(Synth.Strike(seconds: 0.2, contactMilliseconds: 0.3, new(Hertz: hertz * 2.1, Gain: 0.5, Seconds: 0.12),
                new(Hertz: hertz * 3.6, Gain: 0.5, Seconds: 0.08), new(Hertz: hertz * 5.4, Gain: 0.35, Seconds: 0.06)));
        // About 0.909 s. The .0 matters: 60 / 66 in whole numbers is 0. The second, softer beat is
        // over by 0.57 s, and the rest is the pause before the loop returns.
        return new Signal(60 / 66.0)
            .Add(Beat(64), 0.01)
            .Add(Beat(76), 0.29, 0.7)
            .Normalize().Seamless(loop => loop.Drive(2.6, 0.35));
    }

    static Signal Crown(Synth s) => new Signal(0.9)
        .Add(Note(s, "bell", A5, 0.8), 0, 0.6)
        .Add(Note(s, "bell", D5 + Octave, 0.9), 0.08, 0.7)
        .Add(Glitter(s, 0.6), 0.1, 0.1);

    /// One of a match's last seconds.
    static Signal Second(Synth s) => new Signal(0.25).Add(Tap(s, 1175), 0, 0.6).Add(Note(s, "marimba", C6, 0.9, 0.1), 0, 0.7);

    /// <summary>
    /// Takes force before seconds, while the note itself takes seconds before force; mind the order
    /// when passing numbers by position. The instrument has to be a name found in
    /// Instruments.ByName.
    /// </summary>
    public static Signal Note(Synth s, string instrument, int key, double force, double seconds = 0.3) =>
        Instruments.ByName[instrument](s, new(key, seconds, force));

    /// <summary>
    /// The touch under most sounds here: a short wooden bar at the given pitch, with a tiny noise
    /// burst that sharpens its start.
    /// </summary>
    static Signal Tap(Synth s, double hertz) =>
        s.WoodBar(hertz, ringTime: 0.045, contact: 0.12)
            .Add(s.Burst(seconds: 0.02, fromHertz: 4000, toHertz: 1500, decay: 0.002)
                .Envelope(attack: 0.0006, hold: 0.0005, decay: 0.002), at: 0, gain: 0.18);

    static Signal Latch(Synth s) => Synth
        .Strike(0.16, 0.08, new(s.About(1900, 0.08), 1, 0.05), new(s.About(3300, 0.08), 0.6, 0.04))
        .Add(s.Click(0.8, 0.03), 0, 0.5);

    static Signal Glitter(Synth s, double seconds)
    {
        // A, C, D, F, G and A again from key 93 up, so random picks stay in the theme's scale.
        int[] keys = [93, 96, 98, 101, 103, 105];
        var glitter = new Signal(seconds);
        // Sparks stop 0.2 s before the end to leave room to ring, so a length of 0.2 s or less
        // gives silence. For 0.6 s there are about 7 to 16 of them.
        for (double at = 0; at < seconds - 0.2; at += s.Between(0.025, 0.06))
        {
            // A note made only to turn a key into hertz; its length and force do not matter here.
            double hertz = new Note(keys[s.Below(keys.Length)], 0, 0).Hertz;
            var spark = Synth.Strike(0.22, 0.05, new(hertz, 1, 0.18), new(hertz * 2.76, 0.2, 0.08));
            // The 0.05 moves the first spark, at time 0, off the very start of the hump.
            glitter.Add(spark, at, s.Between(0.3, 1) * Signal.Hump((at + 0.05) / seconds));
        }
        return glitter;
    }
}
