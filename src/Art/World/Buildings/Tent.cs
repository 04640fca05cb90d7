/*
 * Canvas gives the surface of the side towards +x, from the ridge down to the ground. Build makes
 * a sheet of it, mirrors that for the other side and closes both ends with End, which reads its
 * corners from Canvas too and so fits the sheet. Hull leaves out the sag and the flaps.
 */
namespace Halvex.Art;

/// A ridge tent along z, its canvas sagging between the poles and its flaps tied back.
public class Tent : Prop
{
    /// The share of each side, from the ridge down, that is roof; the rest is wall.
    const float RoofShare = 0.8f;

    public Vector3 Size = new(3.8f, 2.4f, 4.6f);
    public Color Color = Color.Hex("8C8456");

    float WallHeight => Size.Y * 0.38f;

    protected override string SurfaceTag => "arena";

    public override void Build(Model model)
    {
        var canvas = new Paint(Color, Detail.Burlap);
        // Five rows put a line of corners at 4 / 5 = RoofShare, so the fold at the eaves stays
        // sharp.
        var half = Solid.Sheet(model.Sides(12), 5, Canvas, canvas);
        half.Tint((position, _, color) => color.Shade(0.82f + 0.25f * position.Y / Size.Y));
        foreach (int side in Sides)
        {
            // The half is used once for each side, so each gets a copy to mirror.
            model.Add(half.Copy().WithBack(0.5f).Scale(side, 1, 1));
            foreach (var part in End(model, canvas)) model.Add(part.Scale(1, 1, side));
        }
    }

    public override Shape Hull()
    {
        // This is square to the line from the ridge to the eaves, which goes Size.X / 2 out and
        // Size.Y - WallHeight down.
        var roof = new Vector3(Size.Y - WallHeight, Size.X / 2, 0);
        return new Plate(Size).CutBothSides(new Vector3(0, Size.Y / 2, 0), roof).ToShape(0, Paints.Gloom).Move(0, Size.Y / 2, 0);
    }

    Vector3 Canvas(float along, float down)
    {
        float z = (along - 0.5f) * Size.Z;
        // The wall drops straight from WallHeight to 0. At RoofShare itself the roof's formula
        // gives the same point, so the two parts join.
        if (down > RoofShare) return new Vector3(Size.X / 2, WallHeight * (1 - down) / (1 - RoofShare), z);
        float outward = down / RoofShare;
        // Zero at both ends and at each third, so the ridge dips in three bays; the dip fades out
        // towards the eaves.
        float slack = MathF.Abs(MathF.Sin(along * MathF.PI * 3));
        float sag = 0.12f * MathF.Sin(outward * MathF.PI) + 0.09f * slack * (1 - outward);
        return new Vector3(outward * Size.X / 2, float.Lerp(Size.Y, WallHeight, outward) - sag, z);
    }

    IEnumerable<Shape> End(Model model, Paint canvas)
    {
        var ridge = Canvas(1, 0);
        var eave = Canvas(1, RoofShare);
        var foot = Canvas(1, 1);
        yield return model.Pole(ridge with { Y = -0.2f }, ridge with { Y = Size.Y + 0.25f }, 0.035f, Paints.DarkWood);
        foreach (int side in Sides)
        {
            // Pulled in from 1.9 to about 0.91, which leaves the doorway between the two flaps.
            var tied = foot with { X = Size.X * 0.24f };
            var flap = new Shape().Face(Vector3.UnitZ, canvas.Shade(0.9f), tied, foot, eave, Canvas(1, RoofShare / 2), ridge);
            // A dark triangle fills the doorway, so nobody sees into the empty tent.
            flap.Face(Vector3.UnitZ, Paints.Gloom, ridge, tied, ridge with { Y = 0 });
            // The flap is set back before it is mirrored, so it lies just behind the pole.
            yield return flap.Move(0, 0, -0.04f).Scale(side, 1, 1);
            yield return model.Rope(eave, foot + new Vector3(0.9f, -0.1f, 0.4f), 0, 0.01f).Scale(side, 1, 1);
        }
    }
}
