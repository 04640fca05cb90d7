/*
 * Builds one flat figure, chosen by Form, out of Tinware's coats; Length and Color matter to the
 * waves alone, and any form without a case of its own becomes the gull.
 */
using static Halvex.Art.Tinware;

namespace Halvex.Art;

/// What moves about the painted bay of the shooting range.
public class TinCutout : Prop
{
    public enum Forms { Waves, Boat, Sun, Gull }

    const float WaveLength = 0.5f;
    const int SunRays = 12;

    public Forms Form;
    public float Length = 7.5f;
    public Color Color = Color.Hex("2F7F96");

    protected override string SurfaceTag => "metal";

    /// <summary>
    /// The cream strip stands behind the coloured one and 0.04 higher, which leaves a line of foam
    /// along the crests.
    /// </summary>
    public override void Build(Model model) => model.Add(Form switch
    {
        Forms.Waves => Waves(coat: 0, Paints.Cream, height: 0.24f).Add(Waves(coat: 1, Color, height: 0.2f)),
        Forms.Boat => Boat(),
        Forms.Sun => Sun(),
        _ => Mirrored(coat: 0, Paints.Cream, (0, 0), (0.12f, 0.07f), (0.28f, 0.03f), (0.12f, 0.13f), (0, 0.05f)),
    });

    /// <summary>
    /// The absolute sine makes sharp crests 0.5 apart with round troughs between them, counted from
    /// the left end. Six steps to a wave keep the crests on sampled points: 7.5 long gives 15 waves
    /// and 90 steps.
    /// </summary>
    Shape Waves(int coat, Color color, float height) => Skyline(
        coat, color, Length, steps: (int)(Length / WaveLength) * 6,
        x => height + 0.13f * (1 - MathF.Abs(MathF.Sin((x + Length / 2) / WaveLength * MathF.PI))));

    /// The mail boat.
    static Shape Boat() => Cut(coat: 1, Red, (-0.42f, 0), (0.38f, 0), (0.58f, 0.22f), (-0.5f, 0.18f))
        .Add(Cut(coat: 0, Paints.Cream, (0.03f, 0.24f), (0.46f, 0.27f), (0.03f, 0.86f)))
        .Add(Cut(coat: 0, Gold, (-0.4f, 0.24f), (-0.03f, 0.24f), (-0.03f, 0.72f)))
        .Add(Cut(coat: 0, Tar, (-0.02f, 0.1f), (0.02f, 0.1f), (0.02f, 0.92f), (-0.02f, 0.92f)));

    static Shape Sun()
    {
        var sun = Spot(coat: 1, Color.Hex("FFD870"), (0, 0), radius: 0.28f);
        // The rays start at 0.25, inside the disc's radius of 0.28 and one coat behind it, so that
        // their blunt ends are hidden.
        for (int ray = 0; ray < SunRays; ray++)
            sun.Add(Cut(coat: 0, Gold, (-0.08f, 0.25f), (0.08f, 0.25f), (0, 0.5f)).Turn(0, 0, ray * 360f / SunRays));
        return sun;
    }
}
