/*
 * Extends Synth with building blocks for hits, metal, wood, debris and whooshes. There are two
 * main kinds: struck bodies, given to Synth.Strike as Ringings with a pitch, a gain and a ring
 * time, and noise that is filtered and shaped. Scatter repeats a given piece at random times, and
 * Grains is Scatter with tiny bursts of noise. Draws are made afresh at each call, so equal
 * arguments still give different sounds.
 */
namespace Halvex.Art;

/// What things are made of: the small sounds from which several recipes build.
static class Stuff
{
    extension(Synth s)
    {
        /// Small steel parts meet; size 1 is a rifle's bolt.
        public Signal Click(double size, double ringTime, double knock = 0.6)
        {
            List<Ringing> steel = [];
            // Nine ringings climb by uneven random steps, so they form no chord. Size divides the
            // pitches and must be above 0: at 3 the lowest is near 483 Hz.
            for (double hertz = s.About(1450, 0.06) / size; steel.Count < 9; hertz *= s.Between(1.18, 1.52))
            {
                double gain = s.Between(0.5, 1) / (1 + steel.Count * 0.25);
                // Before its random share, the ninth ringing keeps a third of the gain and 41% of
                // the ring time.
                steel.Add(new(hertz, gain, ringTime * s.Between(0.5, 1) / (1 + steel.Count * 0.18)));
            }
            var snap = s.White(0.03).BandPass(s.About(2400, 0.1) / size, 0.9).Envelope(0.0003, 0.0008, 0.0035);
            var body = Synth.Strike(
                seconds: 0.05, contactMilliseconds: 0.3, new(s.About(420, 0.06) / size, Gain: 1, Seconds: 0.035),
                new(s.About(690, 0.06) / size, Gain: 0.6, Seconds: 0.028));
            return Synth.Strike(ringTime * 1.1 + 0.05, 0.08, steel).Add(snap, 0, 1.6).Add(body, 0, knock).Normalize();
        }

        /// The very front of a hit.
        public Signal Snap(double hertz, double decay) => s.Burst(decay * 8, 9000, hertz, decay).Envelope(0.0002, 0.001, decay);

        /// Sheet metal. The greater the tilt, the more its low ringings count.
        public Signal Sheet(double lowestHertz, double ringTime, int ringings, double contact, double tilt = 0.55) =>
            Synth.Strike(ringTime * 1.2, contact, Enumerable.Range(0, ringings).Select(i =>
            {
                // The draw is multiplied by i, so the first ringing is exactly lowestHertz, and
                // the square spreads the upper ones; at i = 4 the ratio lies between 2.97 and
                // 3.69. This runs as Strike reads the sequence, and a second reading would draw
                // anew.
                double ratio = 1 + i * s.Between(0.42, 0.6) + i * i * 0.018;
                return new Ringing(
                    Hertz: lowestHertz * ratio,
                    Gain: s.Between(0.4, 1) * Math.Pow(ratio, -tilt),
                    Seconds: ringTime * s.Between(0.5, 1.1) * Math.Pow(ratio, -0.55));
            })).Normalize();

        // The overtones are not whole multiples of hertz, so the bar knocks more than it sings,
        // and the higher ones die sooner.
        public Signal WoodBar(double hertz, double ringTime, double contact) => Synth.Strike(
            ringTime * 1.3 + 0.02, contact,
            new(hertz, 1, ringTime),
            new(hertz * s.About(1.72, 0.05), 0.8, ringTime * 0.8),
            new(hertz * s.About(2.6, 0.05), 0.65, ringTime * 0.6),
            new(hertz * s.About(3.9, 0.06), 0.45, ringTime * 0.45),
            new(hertz * s.About(5.6, 0.06), 0.3, ringTime * 0.3)).Normalize();

        public Signal Shard(double hertz, double ringTime) => Synth.Strike(
            ringTime * 1.2, 0.03,
            new(hertz, 1, ringTime),
            new(hertz * s.About(1.58, 0.06), 0.6, ringTime * 0.7),
            new(hertz * s.About(2.41, 0.06), 0.4, ringTime * 0.5));

        /// Many small sounds, most of them early, the late ones quieter.
        public Signal Scatter(int count, double seconds, double fall, Func<Signal> piece)
        {
            // The extra 0.3 s is room for a piece that starts last. A count of 0 leaves silence,
            // which FarExplosion uses through its debris.
            var scattered = new Signal(seconds + 0.3);
            for (int i = 0; i < count; i++)
            {
                // The power pulls times forward: a chance of 0.5 lands at 31% of the span. With a
                // fall of 0.9, a piece at 0.9 s keeps 37% of its gain.
                double at = seconds * Math.Pow(s.Chance, 1.7);
                scattered.Add(piece(), at, s.Between(0.25, 1) * Math.Exp(-at / fall));
            }
            return scattered;
        }

        /// Crumbs, splinters or gravel.
        public Signal Grains(int count, double seconds, double fall, double lowHertz, double highHertz, double decay = 0.004)
        {
            Signal Grain() => s.White(decay * 7)
                .BandPass(s.PitchBetween(lowHertz, highHertz), 3)
                .Envelope(0.0005, 0.0005, decay * s.Between(0.5, 1.4));
            return s.Scatter(count, seconds, fall, Grain);
        }

        // The sweep's decay is about half the envelope's, so the pitch has dropped before the
        // sound dies away.
        public Signal Thud(double fromHertz, double toHertz, double decay) =>
            Synth.Sweep(decay * 8, s.About(fromHertz, 0.1), toHertz, decay * 0.55).Envelope(0.001, 0.005, decay);

        // The band moves by equal ratios, so from 900 to 3600 Hz it passes 1800 at half time;
        // fromHertz must be above 0. The power of 1.3 brings Hump to its halfway point only at 59%
        // of the time, which delays the swell.
        public Signal Swish(double seconds, double fromHertz, double toHertz) => s.Pink(seconds)
            .BandPass(time => fromHertz * Math.Pow(toHertz / fromHertz, time / seconds), 1.1)
            .Gain(time => Signal.Hump(Math.Pow(time / seconds, 1.3), 1.5)).Normalize();
    }
}
