/*
 * Models a rock in one of two ways. Ice and low boulders are a single ball, squared off, roughened
 * by noise and painted facet by facet. Taller rock is stacked from beds, where `Ring` gives the
 * outlines and `Band` joins two of them with a strip of faces. Shapes depend on the model's seed,
 * and both kinds go below the ground so that no gap shows at the foot.
 */
using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A mass of rock in beds, with snow on every ledge, or a mass of ice broken into facets.
public class Crag : Prop
{
    public Vector3 Size = new(2.2f, 1.5f, 2);
    public bool IsIce;

    /// One that hardly looks out of the snow. Bare slate would seem a hole in the ground there, so it is rimed over.
    bool IsBoulder => Size.Y < 1;

    public override Sight Sight => IsBoulder ? Sight.Undergrowth : Sight.Full;

    protected override string SurfaceTag => IsIce ? "glass" : "concrete";

    public override void Build(Model model) => model.Add(IsIce || IsBoulder ? Lump(model) : Beds(model));

    Shape Lump(Model model)
    {
        const float Squareness = 0.55f;
        int rings = Math.Clamp((int)(Size.Y * 1.3f) + 4, 5, 12);
        var mass = Solid.Ball(1, sides: rings + 3, rings, Slate).Change((ref vertex) =>
        {
            var at = vertex.Position;
            // Dividing by the largest coordinate pushes the point out onto a cube; the ball goes
            // 0.55 of the way there. The coordinates of a point on the ball are not all zero, so
            // the division holds.
            var squared = Vector3.Lerp(at, at / MathF.Max(MathF.Abs(at.X), MathF.Max(MathF.Abs(at.Y), MathF.Abs(at.Z))),
                Squareness);
            var seed = Vector3.Up * (model.Seed * 3.7f);
            float relief = 1 + 0.2f * Noise.At(at * 1.5f + seed) + 0.13f * Noise.At(at * 4.3f + seed);
            // Before the noise, this spans about -0.6 to 1 of the height, so over a third of it is
            // buried.
            vertex.Position = (squared * relief * new Vector3(0.54f, 0.8f, 0.54f) + Vector3.Up * 0.2f) * Size;
        });
        var rimed = Slate.With(Slate.Color.Mix(Snow.Color, 0.45f));
        // Compared with the upward part of the normal. Leaving the noise aside, snow holds on ice
        // up to about 37° from level, and on rock up to about 73°.
        float steepestSnow = IsIce ? 0.8f : 0.3f;
        return mass.Where(vertex => vertex.Position.Y > -1.5f).Faceted((at, normal) =>
            normal.Y + 0.25f * Noise.At(at) > steepestSnow ? Snow
            : IsIce ? IceAt(at, normal)
            : rimed.Shade(1 + 0.3f * Noise.At(at * new Vector3(0.3f, 1.4f, 0.3f))));
    }

    /// Each bed has broken off a little further in or out than the one below it, and carries a pillow of snow.
    Shape Beds(Model model)
    {
        const float BedHeight = 1.1f, SnowDepth = 0.13f, Foot = 1.5f;
        int beds = Math.Clamp((int)(Size.Y / BedHeight), 2, 7), sides = model.Sides(Math.Clamp((int)Size.X + 8, 10, 16));
        var dice = new Dice(model.Seed);
        // Tilts the beds to one side. `Ring` fades the tilt out towards the foot.
        var dip = new Vector3(MathF.Cos(dice.Angle), 0, dice.Spread(1)) * 0.2f;
        var rock = new Shape();
        float floor = -MathF.Min(Foot, Size.Y / 2), reach = 1.08f;
        for (int bed = 0; bed < beds; bed++)
        {
            float share = (bed + 1f) / beds;
            float top = bed == beds - 1 ? Size.Y : Size.Y * (share + dice.Spread(0.25f / beds));
            // How far out the next bed starts, narrower with height. After the last bed it is 0,
            // which draws the inner ring to a point and closes the top.
            float next = bed == beds - 1 ? 0 : (1.06f - 0.42f * share * share) * dice.Range(0.9f, 1.04f);
            var stone = Slate.With(Slate.Color.Shade(dice.Range(0.78f, 1.2f)).Mix(Paints.Stone.Color, dice.Range(0, 0.3f)));
            var (foot, edge) = (Ring(bed, reach, floor), Ring(bed, reach * 0.96f, top));
            // The inner ring already takes the outline of the next bed, at 0.9 of its reach, so
            // the snow runs in under that bed's wall and leaves no gap.
            var (brim, inner) = (Ring(bed, reach * 0.95f, top + SnowDepth), Ring(bed + 1, next * 0.9f, top + 1.6f * SnowDepth));
            for (int side = 0; side < sides; side++)
            {
                Band(foot, edge, side, stone.Shade(1 + 0.22f * Noise.At(side * 1.9f, bed * 2.3f, model.Seed)));
                Band(edge, brim, side, Snow);
                Band(brim, inner, side, Snow);
            }
            (floor, reach) = (top, next);
        }
        return rock;

        Vector3[] Ring(int bed, float reach, float height)
        {
            var ring = new Vector3[sides + 1];
            for (int side = 0; side <= sides; side++)
            {
                // The remainder makes the last point equal to the first, so the ring closes
                // exactly.
                var (sin, cos) = MathF.SinCos(side % sides * MathF.Tau / sides);
                // Swells the circle towards a square: 1 along the axes, about 1.21 at the corners.
                float squared = 1 / float.Lerp(1, MathF.Max(MathF.Abs(sin), MathF.Abs(cos)), 0.6f);
                // The bays leave out the bed and so run up through the whole rock, while the
                // breaks differ from bed to bed.
                float bays = 0.2f * Noise.At(cos * 1.5f, model.Seed * 3.7f, sin * 1.5f);
                float breaks = 0.34f * Noise.At(cos * 3.4f, model.Seed + bed * 1.3f, sin * 3.4f);
                float radius = reach * squared * (1 + bays + breaks) / 2;
                var at = new Vector3(cos * radius * Size.X, height, sin * radius * Size.Z);
                ring[side] = at with { Y = height + Vector3.Dot(at, dip) * Maths.Clamp01(height / Size.Y + 0.3f) };
            }
            return ring;
        }

        void Band(Vector3[] lower, Vector3[] upper, int side, Paint paint)
        {
            Vector3[] corners = [lower[side], upper[side], upper[side + 1], lower[side + 1]];
            // The normal comes from the diagonals, which still works when the upper edge has
            // shrunk to a point.
            rock.Face(Vector3.Cross(corners[2] - corners[0], corners[3] - corners[1]).Normalized, paint, corners);
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X * 0.9f, Size.Y * 0.85f, Size.Z * 0.9f)];
}
