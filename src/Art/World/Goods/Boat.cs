/*
 * Builds a hull from one curve, Skin, which gives the points of a single side. Build lays boards
 * and a rail along it, mirrors them in x for the other side, and reads the width of the seats from
 * it, so a change to Skin reshapes them together. The floor and the blocking box follow Length
 * alone and must be matched to Skin by hand.
 */
namespace Halvex.Art;

/// A planked fishing boat along z, its keel at the origin.
public class Boat : Prop
{
    const int Strakes = 3;

    public float Length = 4;
    public Color Color = Color.Hex("3F7374");

    float Beam => Length * 0.16f;

    float Depth => Length * 0.15f;

    public override void Build(Model model)
    {
        Color[] colors = [Paints.DarkWood, Color, Paints.Cream];
        foreach (int side in Sides)
        {
            for (int strake = 0; strake < Strakes; strake++)
            {
                // Squeezes the board's own 0 to 1 into its share of the side: strake 1 runs from
                // 1/3 to 2/3. The array of colours needs one entry for each strake.
                Vector3 Board(float along, float up) => Skin(along, (strake + up) / Strakes);
                var outside = Solid.Sheet(model.Sides(10), 1, Board, new Paint(colors[strake], Detail.GrainAcross, 0.1f));
                // Copied before the tint and the inversion, so that each of the two skins keeps
                // its own colour and facing.
                var inside = outside.Copy().Tint((_, _, _) => Paints.Wood);
                model.Add(inside.Add(outside.Invert()).Scale(side, 1, 1));
            }
            var rail = Enumerable.Range(0, 9).Select(i => Skin(i / 8f, 1)).ToArray();
            model.Add(Solid.Tube(rail, _ => 0.04f, 4, new Paint(Paints.DarkWood, Detail.GrainAcross)).Scale(side, 1, 1));
        }
        foreach (float along in (ReadOnlySpan<float>)[0.28f, 0.5f, 0.72f])
        {
            var seat = Skin(along, 0.8f);
            model.Add(model.Plank(seat.X * 2, 0.04f, 0.26f, Paints.Wood).Move(seat with { X = 0 }));
        }
        model.Add(model.Plank(Beam * 1.3f, 0.03f, Length * 0.56f, Paints.DarkWood).Move(0, Depth * 0.42f, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Beam * 1.8f, Depth, Length * 0.85f)];

    /// A point of the right side: `along` from stern to bow, `up` from keel to rail.
    Vector3 Skin(float along, float up)
    {
        // Runs from -1 at the stern to 1 at the bow. With Length 4 the rail is at (0.64, 0.6, 0)
        // amidships and at (0, 0.93, 2) at the bow, where the taper is 0 and both sides meet.
        float end = along * 2 - 1;
        var (sin, cos) = MathF.SinCos(up * MathF.PI / 2);
        float sheer = 1 + 0.55f * end * end * end * end;
        float taper = 1 - MathF.Abs(end * end * end);
        return new Vector3(Beam * sin * taper, Depth * (1 - cos) * sheer, end * Length / 2 * (0.84f + 0.16f * up));
    }
}
