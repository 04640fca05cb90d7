/*
 * Makes a pair of bare feet and a glowing ribbon wound round the head. Both begin with a distance
 * form that is sculpted into a mesh, and get their finer parts, toes or loose ends, as simple
 * solids. The feet are made on the right and doubled, while the ribbon's two ends are made one by
 * one because they differ in length and wave.
 */
using static Halvex.Art.Distance;
using static Halvex.Art.Physique;
using static Halvex.Art.Skeleton;

namespace Halvex.Art;

// What sets Zeno of the railway apart: bare feet, and a ribbon over his eyes whose ends trail behind him.
public sealed partial class Tailor
{
    Shape MakeBareFeet()
    {
        float Foot(Vector3 p)
        {
            // Only the upper end widens with the legs; the ankle keeps its size, so it goes on
            // fitting the rest of the foot.
            float shin = Capsule(
                p, from: new(0.112f, 0.34f, -0.02f), to: Ankle, fromRadius: 0.05f * body.LegGirth, toRadius: 0.034f);
            float heel = Ellipsoid(p, center: new(0.118f, 0.038f, -0.04f), radii: new(0.034f, 0.038f, 0.042f));
            float instep = Capsule(
                p, from: new(0.116f, 0.06f, -0.005f), to: new(0.126f, 0.026f, 0.1f), fromRadius: 0.036f, toRadius: 0.026f);
            float ball = Ellipsoid(p, center: new(0.128f, 0.024f, 0.095f), radii: new(0.044f, 0.024f, 0.04f));
            // Back and front of the foot are blended within themselves first and then with each
            // other. The last term cuts the sole flat at 2 mm above the ground.
            return Overlap(Join(Join(shin, heel, 0.04f), Join(instep, ball, 0.02f), 0.035f), 0.002f - p.Y, 0.004f);
        }

        var room = Bounds.Between(new(0.02f, 0, -0.13f), new(0.23f, 0.35f, 0.22f));
        var foot = Piece(Foot, room, cell: 0.01f, share: 420, SkinPaint, wear: 0.3f);
        for (int toe = 0; isNear && toe < 5; toe++)
        {
            // Toes shrink outwards from a radius of 13.5 mm to 7.1 mm. Each centre is as high as
            // its radius, so all of them rest close to the ground, and the square draws the outer
            // ones back, the last by 2.2 cm.
            float radius = 0.0135f - 0.0016f * toe;
            var middle = new Vector3(0.096f + 0.0165f * toe, radius, 0.142f - 0.0014f * toe * toe);
            foot.Add(Bead(radius, SkinPaint).Scale(0.85f, 0.9f, 1.7f).Move(middle));
        }
        return foot.OnBothSides().Follow(FootBones);
    }

    Shape MakeRibbon()
    {
        static float Wound(Vector3 p) => Overlap(
            Ellipsoid(p, center: new(0, 1.69f, -0.004f), radii: new(0.087f, 0.2f, 0.112f)),
            Band(p.Y - 1.679f - 0.05f * p.Z, 0.021f), 0.004f);

        var cloth = AccentPaint with { Glow = 0.25f };
        // The knot sits at the back of the winding, whose rear lies at z -0.116.
        var ends = new Shape().Add(Bead(0.02f, cloth).Move(0, 1.68f, -0.118f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float length = side < 0 ? 0.62f : 0.46f;
            Vector3 Surface(float across, float along)
            {
                // The wave is nothing at the knot and grows along the ribbon; adding the side puts
                // the two ends out of step.
                float wave = MathF.Sin(along * 7 + side) * 0.03f * along;
                var middle = new Vector3(side * (0.01f + 0.09f * along) + wave, 1.68f - length * along * 0.85f,
                    -0.12f - 0.16f * MathF.Sin(along * 2.2f));
                return middle + new Vector3((across - 0.5f) * 0.05f, 0, (across - 0.5f) * 0.02f * side);
            }
            ends.Add(Solid.Sheet(1, Finely(far: 4, near: 8, close: 14), Surface, cloth).WithBack(shade: 0.8f));
        }
        return HeadPiece(Wound, reach: 0.14f, share: 320, cloth, wear: 0.2f).Add(Rigid(ends));
    }
}
