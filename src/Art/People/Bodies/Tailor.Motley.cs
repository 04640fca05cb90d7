namespace Halvex.Art;

// A stage fool: a suit in two halves, a ruff, a cap with two horns, and a painted face.
public sealed partial class Tailor
{
    /// Whatever was made in the shirt's colour takes the coat's on his left side.
    void DressAsFool(Shape whole)
    {
        whole.Tint((at, _, color) => at.X < 0 && color.R > 2 * color.G && at.Y < Skeleton.Joint(Bone.Neck).Y ? look.Coat : color);
        whole.Add(Ruff()).Add(Rigid(FacePaint()));
        whole.Add(HeadPiece(p => Crown(p, ease: 0.012f, brim: 1.73f), reach: 0.15f, share: 320, CoatPaint));
        whole.Add(Rigid(Horn(CoatPaint).Add(Horn(Cloth(look.Shirt)).Scale(-1, 1, 1))));
    }

    Shape Ruff()
    {
        const int Pleats = 12;
        Vector2[] profile = [new(0.05f, -0.03f), new(0.19f, -0.035f), new(0.2f, 0), new(0.06f, 0.04f)];
        return Solid.Lathe(profile, 2 * Pleats, Cloth(look.Skin))
            .Change((ref vertex) => vertex.Position.Y +=
                0.1f * vertex.Position.Flat.Length() * MathF.Cos(Pleats * MathF.Atan2(vertex.Position.Z, vertex.Position.X)))
            .Turn(10, 0, 0).Move(Skeleton.Joint(Bone.Neck) + Vector3.Up * 0.02f).Follow(Bone.Spine2);
    }

    Shape Horn(Paint cloth)
    {
        Vector3[] path = [new(0.03f, 1.76f, 0), new(0.1f, 1.86f, 0), new(0.19f, 1.89f, 0), new(0.26f, 1.85f, 0),
            new(0.28f, 1.77f, 0)];
        return Solid.Tube(path, joint => 0.065f - 0.014f * joint, sides: 8, cloth).Add(Bead(0.028f, Brass).Move(path[^1]));
    }

    /// A black diamond under each eye, and a red spot on each cheek.
    Shape FacePaint()
    {
        var paint = new Shape();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            paint.Add(Disc(0.016f, Rubber).Scale(0.45f, 1.1f, 1), On(body.Head, side * 22, height: 1.648f, lift: 0.002f));
            paint.Add(Disc(0.012f, Cloth(look.Shirt)), On(body.Head, side * 42, height: 1.628f, lift: 0.002f));
        }
        return paint;
    }
}
