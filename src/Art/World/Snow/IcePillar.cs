/*
 * Stacks faceted courses into a column and sets a ring of leaning crystals round its foot. A
 * `Height` of 0 skips the column and draws the crystals closer together. The alpha of `Shine` is a
 * switch: above 0 it makes the crystals glow and adds a light.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A column of ice with a waist, among the crystals that have grown at its foot. Without a height it is only those.
public class IcePillar : Prop
{
    public float Height = 8;
    public float Radius = 0.7f;

    /// Its crystals shine, and light what is round them.
    public Color Shine = Color.Clear;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const int Courses = 8, Crystals = 7;
        var dice = model.Dice;
        for (int i = 0; i < Courses && Height > 0; i++)
        {
            // The radius is 1.25 at both ends and 0.65 halfway, before noise. The noise depends
            // only on the seed and the course, so neighbouring courses get the same rim and meet.
            Vector2 Rim(int course) => new(
                Radius * (1.25f - 0.6f * MathF.Sin(MathF.PI * course / Courses) + 0.2f * Noise.At(course * 0.7f, Seed, 0)),
                Height * course / Courses);
            model.Add(Solid.Lathe([new(0, Rim(i).Y), Rim(i), Rim(i + 1), new(0, Rim(i + 1).Y)], sides: 7, Ice).Faceted(IceAt));
        }
        for (int i = 0; i < Crystals; i++)
        {
            var crystal = Crystal(Radius * dice.Range(0.18f, 0.34f), Radius * dice.Range(1, 2.6f));
            if (Shine.A > 0) crystal = crystal.Faceted(Shining);
            // Leans the crystal about its foot, moves it out, then turns it round the axis; steps
            // of 137° do not repeat a place.
            model.Add(crystal.Turn(dice.Range(8, 32), 0, 0).Move(0, 0, Radius * (Height > 0 ? 1 : 0.35f)).Turn(0, i * 137, 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.6f, MathF.Max(Height, Radius), Radius * 1.6f)];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Shine.A > 0 && !IsPattern)
            Townwork.Shine(this, Vector3.Up * (Radius * 2.6f), Shine, brightness: 2.4f, reach: 7, halo: 1);
    }

    Paint Shining(Vector3 at, Vector3 normal) => Townwork.Lit(Shine.Shade(0.75f + 0.3f * Noise.At(at + normal * 2)), glow: 0.07f);
}
