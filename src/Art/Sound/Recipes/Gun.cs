/*
 * Builds the sound of a gunshot from one small set of numbers per weapon. The static presets hold
 * those numbers, and Shot reads them in a fixed order: it sums blasts, gas and crack, saturates
 * the sum, adds the thump, saturates lightly again, lays two action clicks on top and passes the
 * whole to Outdoors for tail and echoes. Small random variations from the synth make one preset
 * give differing shots. The numbers themselves are private, so a new weapon has to be added as a
 * preset inside this record.
 */
namespace Halvex.Art;

/// The voice of a firearm, in four layers: blast wave, gas, thump and action, with an outdoor tail.
sealed record Gun
{
    public static readonly Gun Rifle = new()
    {
        BlastMilliseconds = 0.42,
        Gas = (0.004, 0.026),
        Darkening = (8500, 1500, 0.018),
        Crack = 0.75,
        Bark = 1050,
        Drive = 3.2,
        Thump = (185, 66, 0.013, 0.048, 1),
        Action = (0.048, 0.16),
        Tail = (0.75, 0.8, 2600),
        Echoes = [(0.085, 0.1)],
    };

    public static readonly Gun OldRifle = new()
    {
        BlastMilliseconds = 0.6,
        Gas = (0.006, 0.036),
        Darkening = (7200, 1100, 0.022),
        Crack = 0.6,
        Bark = 780,
        Drive = 3,
        Thump = (150, 54, 0.018, 0.065, 1.1),
        Action = (0.07, 0.13),
        Tail = (1.1, 0.9, 2200),
        Echoes = [(0.12, 0.14)],
    };

    /// Shorter and brighter than the old rifle, with a slap instead of a roll behind it.
    public static readonly Gun Carbine = new()
    {
        BlastMilliseconds = 0.38,
        Gas = (0.004, 0.022),
        Darkening = (7800, 1700, 0.014),
        Crack = 0.68,
        Bark = 1280,
        Drive = 3.4,
        Thump = (205, 78, 0.011, 0.04, 0.9),
        Action = (0.042, 0.2),
        Tail = (0.6, 0.75, 2800),
        Echoes = [(0.06, 0.16), (0.14, 0.08)],
    };

    /// <summary>
    /// Action is left out and so stays (0, 0): Shot still adds its two clicks, but at gain 0, so no
    /// mechanism is heard.
    /// </summary>
    public static readonly Gun Shotgun = new()
    {
        BlastMilliseconds = 1,
        Gas = (0.01, 0.052),
        Darkening = (5600, 800, 0.028),
        Crack = 0.45,
        Bark = 520,
        Drive = 3.4,
        Thump = (128, 44, 0.024, 0.095, 1.25),
        Tail = (1.05, 0.9, 1800),
        Echoes = [(0.1, 0.1)],
    };

    /// <summary>
    /// Action is left out here too, so the clicks are silent. The echoes grow weaker as they come
    /// later: 0.2, 0.13, 0.07.
    /// </summary>
    public static readonly Gun Sniper = new()
    {
        BlastMilliseconds = 0.55,
        Gas = (0.007, 0.046),
        Darkening = (9000, 900, 0.024),
        Crack = 0.9,
        Bark = 680,
        Drive = 3.4,
        Thump = (140, 40, 0.024, 0.11, 1.2),
        Tail = (1.9, 1.1, 2400),
        Echoes = [(0.16, 0.2), (0.33, 0.13), (0.56, 0.07)],
    };

    public static readonly Gun Pistol = new()
    {
        BlastMilliseconds = 0.3,
        Gas = (0.003, 0.017),
        Darkening = (9000, 2000, 0.014),
        Crack = 0.7,
        Bark = 1500,
        Drive = 2.8,
        Thump = (240, 95, 0.01, 0.03, 0.85),
        Action = (0.036, 0.2),
        Tail = (0.5, 0.7, 3000),
        Echoes = [(0.07, 0.09)],
    };

    public static readonly Gun MachineGun = new()
    {
        BlastMilliseconds = 0.5,
        Gas = (0.005, 0.03),
        Darkening = (7600, 1150, 0.019),
        Crack = 0.6,
        Bark = 820,
        Drive = 3.8,
        Thump = (160, 52, 0.016, 0.058, 1.2),
        Action = (0.04, 0.22),
        Tail = (0.55, 0.7, 2200),
        Echoes = [(0.095, 0.08)],
    };

    /// A hollow pop: little gas, no crack.
    public static readonly Gun Launcher = new()
    {
        BlastMilliseconds = 1.4,
        Gas = (0.006, 0.03),
        Darkening = (2600, 480, 0.012),
        Crack = 0.08,
        Bark = 340,
        Drive = 2,
        Thump = (260, 110, 0.03, 0.06, 2.2),
        Action = (0.16, 0.12),
        Tail = (0.6, 0.5, 1400),
    };

    /// <summary>
    /// Width of the first blast. Shot derives two further blasts from it, 1.5 and 2 times as wide,
    /// so this one number scales the whole front.
    /// </summary>
    double BlastMilliseconds { get; init; }
    (double Hold, double Decay) Gas { get; init; }
    (double From, double To, double Decay) Darkening { get; init; }
    /// <summary>
    /// Gain of a very short noise band around 3 kHz. It is added before the saturation, so raising
    /// it also changes how hard the other layers are driven.
    /// </summary>
    double Crack { get; init; }
    /// <summary>
    /// Centre in hertz of a 4 dB boost on the gas layer alone; it moves with the shot's pitch.
    /// </summary>
    double Bark { get; init; }
    /// <summary>
    /// Shot uses 0.8 of this, varied a little: 3.2 becomes about 2.56.
    /// </summary>
    double Drive { get; init; }
    (double From, double To, double Fall, double Decay, double Gain) Thump { get; init; }
    (double At, double Gain) Action { get; init; }
    (double Seconds, double Level, double Hertz) Tail { get; init; }
    (double At, double Gain)[] Echoes { get; init; } = [];

    public Signal Shot(Synth s)
    {
        // One pitch for all layers keeps them together.
        double pitch = s.About(1, 0.035);
        // The noise darkens from Darkening.From to Darkening.To while Gas shapes its loudness, so
        // brightness and length can be tuned apart.
        var gas = s.Burst(0.4, Darkening.From * pitch, Darkening.To * pitch, Darkening.Decay)
            .Envelope(0.0003, Gas.Hold, s.About(Gas.Decay, 0.08));
        // A higher pitch must shorten the first blast, hence the division: 0.42 ms at pitch 1.035
        // gives about 0.406 ms. The two later blasts are wider and duller and fall at random
        // moments a few milliseconds on, which thickens the front. Normalize stands before Drive
        // because saturation depends on level; without it, a change to any layer's gain would
        // change the distortion too.
        var shot = new Signal(0.5)
            .Add(Synth.Blast(BlastMilliseconds / pitch), at: 0, gain: 1.3)
            .Add(Synth.Blast(BlastMilliseconds * 1.5).LowPass(5000), at: s.Between(0.0016, 0.0026), gain: 0.65)
            .Add(Synth.Blast(BlastMilliseconds * 2).LowPass(2600), at: s.Between(0.005, 0.009), gain: 0.4)
            .Add(gas.Bell(Bark * pitch, q: 0.9, decibels: 4).HighPass(150), at: 0, gain: 1.4)
            .Add(s.White(0.08).BandPass(hertz: 3000 * pitch, q: 0.6).Envelope(attack: 0.0002, hold: 0.0015, decay: 0.0075), at: 0,
                Crack)
            .Normalize().Drive(s.About(Drive * 0.8, 0.05))
            .HighPass(90).Bell(hertz: 3600, q: 0.9, decibels: -2).Treble(above: 7500, decibels: -3.5).Normalize()
            .Punch(decibels: 5, decay: 0.005);

        // The thump comes after the saturation, or its peaks would switch the noise on and off.
        var thump = Synth.Sweep(0.45, Thump.From * pitch, Thump.To * pitch, Thump.Fall, 0.9)
            .Envelope(0.0015, 0.004, s.About(Thump.Decay, 0.06));
        // The result is not assigned, so this relies on the chain changing shot itself. The clicks
        // come after the last Normalize, which makes Action.Gain relative to a levelled shot. The
        // second click follows at 1.75 times the delay and 0.7 of the gain: for the rifle about
        // 0.084 s and 0.112.
        shot.Add(thump, 0, Thump.Gain * 0.3).Normalize().Drive(1.2).Normalize()
            .Add(s.Click(s.About(1, 0.05), 0.05), s.About(Action.At, 0.06), Action.Gain)
            .Add(s.Click(s.About(1.2, 0.05), 0.04), s.About(Action.At * 1.75, 0.06), Action.Gain * 0.7);
        return s.Outdoors(shot, s.About(Tail.Seconds, 0.05), Tail.Level, Tail.Hertz, 420, Echoes);
    }
}
