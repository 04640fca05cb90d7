/*
 * Turns one Note into a finished Signal, through a table that maps an instrument's name to the
 * method that plays it. Score.ReadTrack checks the names of its tracks against the same table,
 * drums included. A method begins with a raw source (PluckedString, Ensemble, Synth.Strike or
 * Synth.Tone), mostly adds a short noise for the attack, colours the sum with filters and sets the
 * level by note.Force at or near the end. Sources that are held are made longer than note.Seconds,
 * so that the release has something to fade; Marimba, Kalimba and Bell ring for a time of their
 * own and do not read note.Seconds.
 */
namespace Halvex.Art;

/// Pitched instruments: plucked strings, mallets, and sections of detuned saws. Each gives one note with its release.
static class Instruments
{
    /// <summary>
    /// Starts as a copy of the drums' table. The entries below are set by index, so a name that the
    /// drums already use would replace the drum instead of throwing. The keys are what the score
    /// files write, so renaming one breaks the tracks that use it.
    /// </summary>
    public static readonly Dictionary<string, Func<Synth, Note, Signal>> ByName = new(Drums.ByName)
    {
        ["bass"] = Bass,
        ["upright"] = Upright,
        ["guitar"] = Guitar,
        ["chug"] = MutedGuitar,
        ["marimba"] = Marimba,
        ["kalimba"] = Kalimba,
        ["bell"] = Bell,
        ["brass"] = Brass,
        ["horn"] = Horn,
        ["strings"] = Strings,
        ["spicc"] = ShortBows,
        ["pad"] = Pad,
        ["flute"] = Flute,
    };

    /// <summary>
    /// Pluck gets a new Synth made from a fixed number, so it draws nothing from s. The sum is
    /// normalized before Drive, so that the distortion does not depend on how loud the parts
    /// happened to add up; note.Force comes in only at the last Normalize. The extra 0.16 s must
    /// stay longer than the release of 0.035 s.
    /// </summary>
    static Signal Bass(Synth s, Note note) =>
        new PluckedString(RingTime: 2.4, BrightHertz: 2600 * note.Brightness + 700, Damping: 0.12, PickedAt: 0.16, Noise: 0.15)
            .Pluck(new(7), note.Hertz, seconds: note.Seconds + 0.16)
            .Add(Synth.Tone(seconds: note.Seconds + 0.16, _ => note.Hertz, 1, 0.5).Gain(time => Math.Exp(-time / 0.7)), at: 0,
                gain: 0.22)
            .Add(s.Burst(seconds: 0.03, fromHertz: 3200, toHertz: 1200, decay: 0.004)
                .Envelope(attack: 0.001, hold: 0.001, decay: 0.005), at: 0, gain: 0.22)
            .Normalize().Drive(amount: 3.2, bias: 0.25).LowPass(2600).Bell(hertz: 700, q: 0.7, decibels: 7)
            .Bell(hertz: 180, q: 0.8, decibels: 3).Bass(below: 75, decibels: -4)
            .Held(attack: 0.003, note.Seconds, sustain: 0.8, decay: 0.3, release: 0.035).Normalize(0.8 * note.Force);

    /// <summary>
    /// Built as Bass is, but duller and shorter: at full force the string is smoothed at 1500 + 350
    /// = 1850 Hz, against 3300 Hz for Bass, and it rings 1.4 s instead of 2.4 s.
    /// </summary>
    static Signal Upright(Synth s, Note note) =>
        new PluckedString(RingTime: 1.4, BrightHertz: 1500 * note.Brightness + 350, Damping: 0.2, PickedAt: 0.24, Noise: 0.12)
            .Pluck(new(9), note.Hertz, seconds: note.Seconds + 0.25)
            .Add(Synth.Tone(seconds: note.Seconds + 0.25, _ => note.Hertz, 1, 0.5, 0.2).Gain(time => Math.Exp(-time / 0.35)),
                at: 0, gain: 0.25)
            .Add(s.Thud(fromHertz: 230, toHertz: 160, decay: 0.012), at: 0, gain: 0.3)
            .Normalize().Drive(amount: 2.2, bias: 0.25).LowPass(1900).Bell(hertz: 420, q: 0.7, decibels: 6)
            .Bell(hertz: 190, q: 1, decibels: 3).Bass(below: 75, decibels: -3)
            .Held(attack: 0.006, note.Seconds, sustain: 0.85, decay: 0.3, release: 0.07).Normalize(0.85 * note.Force);

    static Signal Guitar(Synth s, Note note)
    {
        // High strings die sooner: 55 Hz rings 4 s, 220 Hz rings 2 s and 880 Hz rings 1 s.
        double ringTime = 2 * Math.Sqrt(220 / note.Hertz);
        // The pitch goes through s.About with a tiny spread, so that repeated notes are not exact
        // copies. Sustain is 1, so the fading while the note is held comes from the string's own
        // loss and not from the envelope.
        return new PluckedString(ringTime, BrightHertz: 2600 * note.Brightness + 300, Damping: 0.16, PickedAt: 0.27, Noise: 0.3)
            .Pluck(s, hertz: s.About(note.Hertz, 0.0008), seconds: note.Seconds + 0.5)
            .Add(s.Burst(seconds: 0.02, fromHertz: 3500, toHertz: 1500, decay: 0.003)
                .Envelope(attack: 0.0008, hold: 0.001, decay: 0.003), at: 0, gain: 0.1)
            .Bell(hertz: 115, q: 1.5, decibels: 2).Bell(hertz: 230, q: 1.5, decibels: 1).Bell(hertz: 380, q: 1.2, decibels: -2)
            .Treble(above: 5000, decibels: -2)
            .Held(attack: 0.002, note.Seconds, sustain: 1, decay: 1, release: 0.14).Normalize(0.8 * note.Force);
    }

    /// Root, fifth and octave under the palm, through a driven cabinet.
    static Signal MutedGuitar(Synth s, Note note)
    {
        // Decides both the string's ring time and the sustain further down, which must agree: a
        // long sustain over a string that dies in 0.55 s would hold up silence. A note of exactly
        // 0.3 s counts as short.
        bool rings = note.Seconds > 0.3;
        var steel = new PluckedString(rings ? 1.6 : 0.55, 2300 * note.Brightness, Damping: 0.3, PickedAt: 0.12, Noise: 0.5);
        var chord = new Signal(note.Seconds + 0.1);
        // Intervals are in semitones, the starts in seconds. 7.02 is the pure fifth of 3:2, which
        // beats less against the root under distortion than a tempered 7. The starts lie 2.5 ms
        // apart, as when a pick crosses the strings.
        foreach (var (interval, at, gain) in new[] { (0, 0, 0.8), (7.02, 0.0025, 0.8), (12, 0.005, 0.45) })
        {
            // The interval is added to the key and not to the hertz, so it stays the same interval
            // at any pitch: key 45 is 110 Hz, and 12 more gives 220 Hz. Each string also gets a
            // small random mistuning.
            double hertz = (note with { Key = note.Key + interval + s.Swing * 0.04 }).Hertz;
            chord.Add(steel.Pluck(s, hertz, chord.Seconds), at, gain);
        }
        // The low end is cut before Drive, because distortion would spread it over the whole
        // chord. Drive grows with brightness, from 3.3 at no force to 6 at full force. Two
        // low-passes in a row fall off more steeply than one.
        return chord.HighPass(110).Normalize().Drive(amount: 6 * note.Brightness, bias: 0.12).LowPass(3400).LowPass(4600)
            .Bell(hertz: 750, q: 0.8, decibels: -3).Bell(hertz: 180, q: 1.2, decibels: 3).Bell(hertz: 2100, q: 1.2, decibels: 2.5)
            .Held(attack: 0.002, note.Seconds, sustain: rings ? 0.8 : 0.25, decay: 0.09, release: 0.03)
            .Normalize(0.7 * note.Force);
    }

    static Signal Marimba(Synth s, Note note)
    {
        var (hertz, bright) = (note.Hertz, note.Brightness);
        // Short bars ring for less time: 1.1 s at 220 Hz, about 0.51 s at 880 Hz. The length and
        // every partial below are shares of this, so the whole sound scales with it.
        double ring = 1.1 * Math.Pow(220 / hertz, 0.55);
        // Higher partials die much sooner than the fundamental, which leaves a nearly pure tone
        // after the stroke. The one at 1.003 times the pitch beats slowly against the fundamental,
        // about 0.66 times a second at 220 Hz.
        var bar = Synth.Strike(
            seconds: ring * 1.1, contactMilliseconds: 0.12, new(hertz, Gain: 1, ring),
            new(Hertz: hertz * 3.98, Gain: 0.75 * bright, Seconds: ring * 0.3),
            new(Hertz: hertz * 9.6, Gain: 0.35 * bright, Seconds: ring * 0.1),
            new(Hertz: hertz * 1.003, Gain: 0.25, Seconds: ring * 0.8), new(Hertz: hertz * 2, Gain: 0.1, Seconds: ring * 0.5));
        var mallet = s.Burst(0.03, 2600, 700, 0.004).Envelope(0.001, 0.001, 0.005);
        // Normalized after the mallet is added, so brightness changes only the balance between
        // stroke and bar, and force alone sets the level.
        return bar.Add(mallet, 0, 0.35 * bright).Normalize(0.75 * note.Force);
    }

    static Signal Kalimba(Synth s, Note note)
    {
        var (hertz, bright) = (note.Hertz, note.Brightness);
        // The last two partials stay at 175 and 310 Hz whatever the note, like a body that every
        // tine shares; the others follow the pitch.
        var tineAndBox = Synth.Strike(
            seconds: 1.5, contactMilliseconds: 0.06, new(hertz, Gain: 1, Seconds: 1.2),
            new(Hertz: hertz * 2.005, Gain: 0.25, Seconds: 0.6), new(Hertz: hertz * 3.01, Gain: 0.16, Seconds: 0.4),
            new(Hertz: hertz * 5.85, Gain: 0.45 * bright, Seconds: 0.22),
            new(Hertz: hertz * 11.2, Gain: 0.15 * bright, Seconds: 0.08),
            new(Hertz: 175, Gain: 0.25, Seconds: 0.07), new(Hertz: 310, Gain: 0.2, Seconds: 0.05));
        var nail = s.Burst(0.02, 5000, 1800, 0.002).Envelope(0.0006, 0.0005, 0.0025);
        // The longest partial has not quite died when the signal ends at 1.5 s, so the fade keeps
        // the cut from clicking.
        return tineAndBox.Add(nail, 0, 0.2 * bright).Normalize(0.7 * note.Force).Fade(0, 0.05);
    }

    static Signal Bell(Synth s, Note note)
    {
        var (hertz, bright) = (note.Hertz, note.Brightness);
        // The partial at 1.0025 times the pitch has half the fundamental's gain and beats against
        // it, about 1.1 times a second at 440 Hz.
        var bell = Synth.Strike(
            seconds: 2.2, contactMilliseconds: 0.06, new(hertz, Gain: 1, Seconds: 2),
            new(Hertz: hertz * 2, Gain: 0.35, Seconds: 1.4), new(Hertz: hertz * 2.76, Gain: 0.3 * bright, Seconds: 0.9),
            new(Hertz: hertz * 5.4, Gain: 0.16 * bright, Seconds: 0.45), new(Hertz: hertz * 1.0025, Gain: 0.5, Seconds: 1.8));
        return bell.Normalize(0.6 * note.Force).Fade(0, 0.1);
    }

    /// <summary>
    /// Brass and Horn differ in how fast they open, how far the filters in Blown open, and which
    /// bands are raised afterwards. At full force and 440 Hz the first filter peaks at 440 * 7 +
    /// 250 = 3330 Hz here, and at 1834 Hz for Horn.
    /// </summary>
    static Signal Brass(Synth s, Note note) =>
        Blown(s, note, attack: 0.038, overtones: 6).Bell(1150, 1.1, 4).Bell(2600, 1.5, 1).Rounded(note);

    static Signal Horn(Synth s, Note note) =>
        Blown(s, note, attack: 0.075, overtones: 2.6).Bell(620, 1.1, 2.5).Bell(1500, 1.5, -3).Rounded(note);

    /// Three players whose pitch slides in and whose brightness follows their loudness.
    static Signal Blown(Synth s, Note note, double attack, double overtones)
    {
        // Rises in a straight line to 1 during the attack, then sinks towards 0.72. Both halves
        // give 1 at the end of the attack, so there is no step; 0.16 s later the value is about
        // 0.82.
        double Push(double time) => time < attack ? time / attack : 0.72 + 0.28 * Math.Exp((attack - time) / 0.16);
        // The exponent is 0 while the note is held and falls after it, so one formula covers hold
        // and release. After the spare 0.22 s only about 1% is left, which the fade in Rounded
        // takes to zero.
        double Breath(double time) => Push(time) * Math.Exp(Math.Min(note.Seconds - time, 0) / 0.05);
        double reach = overtones * note.Brightness;
        // Ensemble.Play divides by Players - 1, so there must be at least two. Breath drives both
        // filters and the final gain, which ties brightness to loudness. The gain comes last so
        // that it shapes the added breath noise too.
        return new Ensemble(Players: 3, Detune: 6, Vibrato: 9, VibratoFrom: 0.28, Slide: 40)
            .Play(s, note.Hertz, seconds: note.Seconds + 0.22)
            .LowPass(time => Math.Min(7500, note.Hertz * (1 + reach * Math.Pow(Breath(time), 1.6)) + 250), q: 0.8)
            .LowPass(time => Math.Min(9000, 1.4 * note.Hertz * (1 + reach * Breath(time)) + 500))
            .Add(s.White(0.12).BandPass(hertz: note.Hertz * 2.2, q: 1.2).Envelope(attack: 0.012, hold: 0.01, decay: 0.02), at: 0,
                gain: 0.12)
            .Bell(hertz: 330, q: 0.9, decibels: -2.5).Gain(Breath);
    }

    /// <summary>
    /// The first Normalize evens out what the filters did to the level, so that Drive works equally
    /// on each note; the second brings in the force.
    /// </summary>
    static Signal Rounded(this Signal blown, Note note) =>
        blown.Normalize().Drive(1.5, 0.12).Treble(6000, -4).Normalize(0.75 * note.Force).Fade(0, 0.03);

    /// <summary>
    /// The noise must be as long as the section, or it would stop before the release. The level is
    /// set with Gain and not Normalize, so it rests on Ensemble.Play having divided by the root of
    /// the number of players.
    /// </summary>
    static Signal Strings(Synth s, Note note) => new Ensemble(Players: 6, Detune: 11, Vibrato: 11, VibratoFrom: 0.1)
        .Play(s, note.Hertz, seconds: note.Seconds + 0.45)
        .Add(s.White(note.Seconds + 0.45).BandPass(Math.Min(5000, note.Hertz * 5), q: 0.8), at: 0, gain: 0.07)
        .LowPass(2300 + 1500 * note.Brightness).Bell(hertz: 350, q: 0.8, decibels: -3).Bell(hertz: 2600, q: 1, decibels: -2)
        .Treble(above: 5000, decibels: -5)
        .Held(attack: 0.13, note.Seconds, sustain: 0.9, decay: 0.4, release: 0.14).Gain(0.55 * note.Force);

    /// <summary>
    /// The bow leaves the string after 0.13 s at the latest, however long the note is. At full
    /// force the filter falls from 3900 Hz to about 2000 Hz in 0.09 s, so the bite is gone before
    /// the tone is.
    /// </summary>
    static Signal ShortBows(Synth s, Note note) => new Ensemble(Players: 5, Detune: 9, Slide: 12)
        .Play(s, note.Hertz, seconds: note.Seconds + 0.14)
        .Add(s.White(0.06).BandPass(hertz: 2400, q: 0.8).Envelope(attack: 0.002, hold: 0.004, decay: 0.01), at: 0, gain: 0.5)
        .LowPass(time => 900 + 3000 * note.Brightness * Math.Exp(-time / 0.09), q: 0.8)
        .Bell(hertz: 290, q: 1.5, decibels: 3).Bell(hertz: 480, q: 1.5, decibels: 2).Treble(above: 5000, decibels: -4)
        .Held(attack: 0.007, Math.Min(note.Seconds, 0.13), sustain: 0.45, decay: 0.06, release: 0.045).Gain(0.8 * note.Force);

    /// Strings behind voices: the resonances of two vowels are mixed in.
    static Signal Pad(Synth s, Note note)
    {
        var players = new Ensemble(Players: 6, Detune: 14, Vibrato: 7, VibratoFrom: 0.3);
        var section = players.Play(s, note.Hertz, note.Seconds + 0.8).LowPass(1500);
        // Each band works on its own copy, and both are taken before the section loses its highs
        // at 700 Hz on the next line, which would weaken the band at 1120 Hz.
        var vowels = section.Copy().BandPass(640, 4).Add(section.Copy().BandPass(1120, 5), 0, 0.7);
        return section.LowPass(700).Add(vowels, at: 0, gain: 1.1)
            .Held(attack: 0.35, note.Seconds, sustain: 1, decay: 1, release: 0.28).Gain(0.7 * note.Force);
    }

    static Signal Flute(Synth s, Note note)
    {
        double seconds = note.Seconds + 0.15;
        double vibratoSpeed = s.Between(4.8, 5.4) * Math.Tau;
        // Nothing for the first 0.25 s, then growing to full depth at 0.5 s. The depth of 0.0045
        // is a share of the pitch, about 8 cents.
        double Vibrato(double time) => 0.0045 * Math.Clamp((time - 0.25) * 4, 0, 1) * Math.Sin(vibratoSpeed * time);
        // The note starts 1.8% flat, about 31 cents, and has almost reached its pitch after 0.06
        // s.
        double Pitch(double time) => note.Hertz * (1 + Vibrato(time) - 0.018 * Math.Exp(-time / 0.02));
        // Only the second harmonic follows the brightness. Of the three noises, the narrow one
        // carries the pitch, the wide one is air, and the short one marks the start of the note.
        return Synth.Tone(seconds, Pitch, 1, 0.6 * note.Brightness, 0.34, 0.16, 0.1, 0.04)
            .Add(s.White(seconds).BandPass(note.Hertz, q: 9), at: 0, gain: 0.45)
            .Add(s.White(seconds).BandPass(hertz: note.Hertz * 2.6, q: 1.2), at: 0, gain: 0.13)
            .Add(s.White(0.09).BandPass(hertz: note.Hertz * 3, q: 2).Envelope(attack: 0.006, hold: 0.01, decay: 0.018), at: 0,
                gain: 0.5)
            .Held(attack: 0.045, note.Seconds, sustain: 0.85, decay: 0.2, release: 0.05).Normalize(0.65 * note.Force);
    }
}
