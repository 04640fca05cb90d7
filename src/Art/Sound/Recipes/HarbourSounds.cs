/*
 * Makes the harbour's sounds: a 30 second looping scene, shorter loops for single places, a wet
 * footstep and a ship's horn. Register hands the recipes over as functions, not as finished
 * signals. Town builds the scene by laying two noise beds, scattering single events over them and
 * adding an echo to the whole; it shares Horn with the one-shot of the same sound. Loops start
 * from noise longer than needed, cut to length by Loop, and place their events with AddAround.
 */
using static Halvex.Art.Sounds;

namespace Halvex.Art;

/// The harbour town at nightfall: traffic streets away, water against stone, gulls, a tram's bell and a ship's horn.
static class HarbourSounds
{
    const double Seconds = 30;

    [SoundList]
    static void Register()
    {
        // Unlike the recipes below, Town does not take the synth it is handed but gets its own,
        // made from a constant.
        Place("harbour", -7, () => Town(new(5)));
        Loop("place/quay", "Places", -21, Lapping);
        // 100 Hz over 2 s is exactly 200 cycles, so the end meets the start without a click. Keep
        // pitch times length a whole number.
        Loop("place/neon", "Places", -30, _ => Synth.Tone(seconds: 2, _ => 100, 0.3, 1, 0.2, 0.6, 0.15, 0.3));
        Loop("place/tram", "Places", -18, Wheels);
        Family("move/step_stone", "Steps", -20, WetStep);
        // Horn draws nothing from the synth, so further takes would be identical.
        Family("place/ship_horn", "Impacts", -15, _ => Horn().Room(ringTime: 1.8, mix: 0.35), takes: 1);
    }

    static SoundStage Town(Synth s)
    {
        // The stage has to loop, for an event may outlast it: a passing car can start at 29.25 s
        // and last up to 8 s.
        var stage = new SoundStage(Seconds, loops: true);
        // Both beds follow this one curve, so the low and the middle band of the traffic swell
        // together.
        var traffic = s.Drift(Seconds, 1, 6);
        stage.Bed(() => s.Pink(Seconds + 2).LowPass(240).HighPass(50).Loop(Seconds).Gain(time => 1 + 0.15 * traffic(time)), 0.5);
        stage.Bed(() => s.Pink(Seconds + 2).BandPass(560, 0.5).Loop(Seconds).Gain(time => 1 + 0.2 * traffic(time)), 0.3);

        // Cuts the loop into count equal slots and puts one event at random in the middle 80 % of
        // each, so events neither bunch up nor fall into step. With count 4 a slot is 7.5 s, and
        // the second event starts between 8.25 and 14.25 s. make runs anew for each event, so
        // recipes that draw from the synth vary.
        void Spread(int count, double gain, double echo, Func<Signal> make)
        {
            for (int i = 0; i < count; i++)
                stage.Put(make(), Seconds * (i + s.Between(0.1, 0.9)) / count, gain * s.Between(0.5, 1), s.Swing * 0.85, echo);
        }

        Spread(count: 4, gain: 0.25, echo: 0.25, () => WetTyres(s));
        Spread(count: 5, gain: 0.03, echo: 0.9, () => Gull(s));
        Spread(count: 2, gain: 0.035, echo: 1, () => Bell(hertz: 1480, strokes: 2, pause: 0.22));
        Spread(count: 3, gain: 0.025, echo: 1.2, () => Bell(hertz: 520, strokes: 1, pause: 0));
        Spread(count: 1, gain: 0.06, echo: 1.4, Horn);
        return stage.Echo(ringTime: 2.2, damping: 2200, size: 1.6, gain: 0.9);
    }

    /// A hard heel, and the sole in a film of water.
    static Signal WetStep(Synth s) => new Signal(seconds: 0.3)
        .Add(s.Thud(fromHertz: 190, toHertz: 95, decay: 0.012), at: 0, gain: 0.5)
        .Add(s.Snap(s.About(1400, 0.15), decay: 0.007), at: 0, gain: 0.8)
        .Add(s.Snap(s.About(1900, 0.15), decay: 0.01), at: s.Between(0.05, 0.07), gain: 0.4)
        .Add(s.Grains(count: 16, seconds: 0.14, fall: 1, lowHertz: 2200, highHertz: 6000), at: 0.05, gain: 0.14)
        .Normalize().Drive(1.3).Room(ringTime: 0.3, mix: 0.12);

    static Signal WetTyres(Synth s)
    {
        double length = s.Between(5, 8);
        // One curve steers both loudness and colour: the band's centre climbs from 450 Hz where
        // this is 0 to 1950 Hz where it is 1.
        double Nearness(double time) => Signal.Hump(time / length, 4);
        return s.Pink(length).BandPass(time => 450 + 1500 * Nearness(time), 0.7).Gain(Nearness);
    }

    /// One long cry and a few short ones, each breaking upwards and sinking.
    static Signal Gull(Synth s)
    {
        var cries = new Signal(seconds: 2.4);
        double pitch = s.About(1250, 0.12), at = 0;
        // Three to five cries. With five, they start at 0, 0.6, 0.9, 1.2 and 1.5 s, and the last
        // ends at 1.7 s, inside the 2.4 s signal.
        for (int left = 3 + s.Below(3); left > 0; left--)
        {
            // Only the first cry starts at exactly 0, so this test picks out the long one.
            double length = at == 0 ? 0.5 : 0.2;
            double Hertz(double time) => pitch * Signal.Along(time / length, (0, 0.75), (0.2, 1.15), (1, 0.8));
            cries.Add(Synth.Tone(length, Hertz, 0.6, 1, 0.5, 0.25).Gain(time => Signal.Hump(time / length, 0.7)), at);
            at += length + 0.1;
        }
        return cries;
    }

    static Signal Bell(double hertz, int strokes, double pause)
    {
        var bell = new Signal(seconds: 3);
        for (int stroke = 0; stroke < strokes; stroke++)
        {
            // Higher partials are quieter and die sooner, as in struck metal: at 2.76 the gain is
            // 0.36 and the decay 0.16 s.
            foreach (double partial in (ReadOnlySpan<double>)[1, 2.02, 2.76])
            {
                var ring = Synth.Tone(2.5, _ => hertz * partial, 1).Envelope(attack: 0.002, hold: 0, decay: 0.45 / partial);
                bell.Add(ring, stroke * pause, 1 / partial);
            }
        }
        return bell;
    }

    static Signal Horn()
    {
        static Signal Pipe(double hertz) => Synth.Tone(seconds: 2.6, _ => hertz, 1, 0.8, 0.6, 0.4, 0.25);
        return Pipe(98).Add(Pipe(123.5), gain: 0.7).LowPass(700).Fade(0.15, 0.5);
    }

    static Signal Lapping(Synth s)
    {
        const double Length = 12;
        var swell = s.Drift(Length, 3, 7);
        var water = s.Pink(Length + 1).HighPass(140).LowPass(900).Loop(Length).Gain(time => 0.5 + 0.3 * swell(time));
        // A splash may start just before the end, hence AddAround; a plain Add would not suit a
        // loop.
        for (int i = 0; i < 14; i++)
            water.AddAround(ImpactSounds.Water(s).LowPass(1300).Normalize(), s.Chance * Length, s.Between(0.1, 0.3));
        return water;
    }

    /// Rumble, and two bogies over the rail joints.
    static Signal Wheels(Synth s)
    {
        const double Length = 3;
        var wheels = s.Brown(Length + 1).LowPass(260).Loop(Length).Normalize(0.6);
        // Pairs 0.17 s apart, repeated every 0.75 s. Four pairs fill the 3 s exactly, so the
        // rhythm runs on evenly across the seam; change Length and the list together.
        foreach (double at in (ReadOnlySpan<double>)[0, 0.17, 0.75, 0.92, 1.5, 1.67, 2.25, 2.42])
            wheels.AddAround(s.Thud(fromHertz: 190, toHertz: 90, decay: 0.04), at, s.Between(0.4, 0.6));
        return wheels;
    }
}
