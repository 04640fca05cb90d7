/*
 * Builds a round brick hall from two functions that turn a pair of shares from 0 to 1 into a
 * point: Wall for the open ring of wall, Dome for the closed quarter curve above it. Build samples
 * both for its sheets, then again for the pilasters and ribs, so these follow any change of radius
 * or height. Far models take fewer steps.
 */
using static Halvex.Art.Brickwork;

namespace Halvex.Art;

/// The round hall at the end of the line: a wall with blind arches, open towards -z, and a ribbed dome over it.
public class Rotunda : Prop
{
    const int Ribs = 18;

    public float Radius = 19, WallHeight = 8, Rise = 9;

    /// Degrees of the wall that are left out where the nave comes in.
    public float Gap = 62;

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        int around = model.IsFar ? 24 : 54, up = model.IsFar ? 3 : 6;
        model.Add(Solid.Sheet(up, around, (height, turn) => Wall(turn, height * WallHeight), Brick).Stained(smoky: 9));
        model.Add(Solid.Sheet(up, around, Dome, Brick.Shade(0.8f))
            .Tint((at, _, color) => color.Shade(1.1f - 0.5f * (at.Y - WallHeight) / Rise)));
        // Both ends count: 19 pilasters edge the gap on either side and, with the default gap of
        // 62, stand 298 / 18 = 16.6 degrees apart.
        for (int i = 0; i <= Ribs; i++)
        {
            float turn = i / (float)Ribs;
            var pilaster = Solid.Box(new(1.1f, WallHeight, 0.5f), bevel: 0, Brick.Shade(1.1f)).Move(0, WallHeight / 2, 0);
            pilaster.Add(Solid.Box(new(1.4f, 0.5f, 0.8f), bevel: 0, Coping).Move(0, WallHeight - 0.25f, 0));
            pilaster.Add(Solid.Box(new(1.4f, 0.6f, 0.8f), bevel: 0, Coping).Move(0, 0.3f, 0));
            var foot = Wall(turn, 0);
            // Turn comes before Move, so the pilaster first turns about its own middle to face
            // along the radius; the other way round it would swing about the hall's centre.
            model.Add(pilaster.Turn(0, MathF.Atan2(foot.X, foot.Z) * Maths.Rad2Deg, 0).Move(foot).Stained(smoky: 9));
            // The rib stops at 0.92 of the curve, where cos(82.8°) * 19 leaves it about 2.4 from
            // the axis, so the ribs do not crowd together at the crown.
            Vector3[] rib = [.. Enumerable.Range(0, 7).Select(step => Dome(step / 6f * 0.92f, turn))];
            model.Add(Solid.Tube(rib, _ => 0.28f, 4, Brick.Shade(1.05f)));
        }
    }

    Vector3 Wall(float turn, float height)
    {
        // Angle 0 is -z, and half the gap is cut from each side of it: with 62, turn 0 is 31
        // degrees, 0.5 is 180 (+z) and 1 is 329.
        float angle = float.Lerp(Gap / 2, 360 - Gap / 2, turn) * Maths.Deg2Rad;
        return new Vector3(-MathF.Sin(angle) * Radius, height, -MathF.Cos(angle) * Radius);
    }

    Vector3 Dome(float height, float turn)
    {
        // At height 0 the ring has the full Radius at WallHeight, where the wall ends; at 1 it
        // shrinks to a point, Rise above that.
        var (sin, cos) = MathF.SinCos(height * MathF.PI / 2);
        float angle = turn * MathF.Tau;
        return new Vector3(-MathF.Sin(angle) * Radius * cos, WallHeight + sin * Rise, -MathF.Cos(angle) * Radius * cos);
    }
}
