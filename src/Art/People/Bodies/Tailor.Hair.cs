using static Halvex.Art.Distance;
using static Halvex.Art.Physique;

namespace Halvex.Art;

// Hair is a close cap with single locks laid over it. Measures are those of the life-size head.
public sealed partial class Tailor
{
    const float GoldenAngle = 137.5f;

    /// How far the cap of hair stands off the skull: little enough to fit under every hat.
    const float HairEase = 0.0035f;

    Paint HairPaint => new(look.Hair, Detail.GrainAlong, 0.12f);

    /// Negative where hair grows: behind the forehead and temples, round the ears, down to the nape.
    static float Hairline(Vector3 side)
    {
        float forehead = MathF.Min(1.735f + side.X * 0.14f - side.Y, side.Z - 0.03f - 0.35f * MathF.Max(0, side.Y - 1.68f));
        float roundEar = -Box(side, center: new(0.08f, 1.63f, -0.004f), halfSize: new(0.05f, 0.058f, 0.02f), rounding: 0.016f);
        float nape = side.Z > 0 ? 1.655f - side.Y : 1.605f + side.X * 0.45f - side.Y;
        return Overlap(Overlap(forehead, roundEar, 0.004f), nape, 0.008f);
    }

    /// The point so far off the skull, in a direction given as degrees round from the front and up from the ears.
    static Vector3 OnSkull(float round, float up, float off = 0.004f) =>
        OnSkull(Quaternion.Euler(-up, round, 0) * Vector3.Forward, off);

    static Vector3 OnSkull(Vector3 direction, float off) => SkullMiddle + direction.Normalized * (SkullRadii + new Vector3(off));

    Shape MakeHair()
    {
        float Cap(Vector3 p) => Overlap(body.Head(p) - HairEase, Hairline(Mirrored(p)), 0.003f);

        var hair = HeadPiece(Cap, reach: 0.12f, share: 620, HairPaint.Shade(0.85f), wear: 0);
        return hair.Add(Rigid(look.HairStyle switch
        {
            HairStyle.Ponytail => Ponytail(),
            HairStyle.Bun => Bun(),
            HairStyle.Braids => Braids(),
            _ when look.Hat != Hat.None => new Shape(),
            HairStyle.Spiky => Tufts(length: 0.078f, rise: 0.6f),
            _ => Tufts(length: 0.07f, rise: 0.15f),
        }));
    }

    /// A lock along a course from 0 to 1: thickest after a third, pointed at its end, and lighter there.
    Shape Lock(Func<float, Vector3> course, float radius, int seed)
    {
        int steps = Finely(far: 3, near: 4, close: 9);
        float Girth(int step) => radius * MathF.Sin(MathF.PI * (0.22f + 0.775f * step / steps));

        Vector3[] path = [.. Enumerable.Range(0, steps + 1).Select(step => course((float)step / steps))];
        float length = Vector3.Distance(path[0], path[^1]);
        var paint = HairPaint.Shade(0.82f + 0.26f * Maths.Hash(seed, 1, 0));
        return Solid.Tube(path, Girth, Finely(far: 3, near: 4, close: 6), paint)
            .Tint((point, _, color) => color.Shade(0.85f + 0.3f * Maths.Clamp01(Vector3.Distance(point, path[0]) / length)));
    }

    Shape Lock(Vector3 root, Vector3 bend, Vector3 tip, float radius, int seed) =>
        Lock(along => Vector3.Lerp(Vector3.Lerp(root, bend, along), Vector3.Lerp(bend, tip, along), along), radius, seed);

    /// Short hair in rows, brushed up and aside in front and lying flatter behind. `rise` is how much of it stands.
    Shape Tufts(float length, float rise)
    {
        var tufts = new Shape();
        int rows = Finely(far: 3, near: 4, close: 6);
        int across = Finely(far: 4, near: 5, close: 6);
        for (int i = 0; i < rows * across; i++)
        {
            float back = i / across / (rows - 1f);
            float aside = (i % across + 0.3f * (i / across % 2)) / (across - 0.7f) * 2 - 1;
            var outwards =
                Quaternion.Euler(float.Lerp(-33, -128, back), 0, 0) * Quaternion.Euler(0, aside * 38, 0) * Vector3.Forward;
            var brushed = Vector3.ProjectOnPlane(new Vector3(0.8f - 0.8f * back, 1 - 1.6f * back, -1), outwards).Normalized;
            float stands = rise * (1 - 0.8f * back) * (1 - 0.55f * aside * aside);
            float reach = length * (0.8f + 0.4f * Maths.Hash(i, 7, 0));

            var root = OnSkull(outwards, off: -0.008f);
            var bend = root + (outwards * (0.2f + 0.3f * stands) + brushed * 0.4f) * reach;
            var tip = root + (outwards * (0.9f * stands - 0.1f) + brushed * (1 - 0.2f * stands)) * reach;
            tufts.Add(Lock(root, bend, tip, radius: 0.105f / across, seed: i));
        }
        return tufts;
    }

    /// Long hair combed from all round the hairline to where it is tied. Under a hat only the strands before the ears show.
    Shape Combed(Vector3 tie)
    {
        var (temple, cheek) = (OnSkull(round: 62, up: 16, off: 0), new Vector3(0.066f, 1.615f, 0.036f));
        var hair = Lock(temple, bend: new(0.084f, 1.68f, 0.04f), cheek, radius: 0.008f, seed: 0).OnBothSides();
        if (look.Hat is not (Hat.None or Hat.WeldingMask)) return hair;

        int count = Finely(far: 7, near: 13, close: 22);
        for (int i = 0; i < count; i++)
        {
            float round = 360f * (i + 0.5f) / count;
            float up = 6 + 32 * MathF.Cos(round * Maths.Deg2Rad);
            var from = Quaternion.Euler(-up, round, 0) * Vector3.Forward;
            Vector3 Course(float along) => OnSkull(Vector3.Slerp(from, tie, along), off: -0.008f + 0.012f * MathF.Sqrt(along));
            hair.Add(Lock(Course, radius: 0.3f / count, seed: i));
        }

        // The fringe falls from a parting on the left.
        var parting = OnSkull(round: -28, up: 48, off: -0.002f);
        foreach (var (round, up) in new[] { (-66f, -4f), (22f, 13f), (48f, 3f), (68f, 0f) })
        {
            var bend = OnSkull(round * 0.55f - 8, up: 30, off: 0.03f);
            hair.Add(Lock(parting, bend, OnSkull(round, up, off: 0.012f), radius: 0.0135f, seed: (int)round));
        }
        return hair;
    }

    Shape HairBand(Vector3 from, Vector3 to, float radius) =>
        Solid.Rod(from, to, radius, radius, sides: 10, AccentPaint, bevel: 0.003f);

    Shape Ponytail()
    {
        var tie = Quaternion.Euler(look.Hat == Hat.None ? -24 : 4, 180, 0) * Vector3.Forward;
        var root = OnSkull(tie, off: 0);
        var hair = Combed(tie).Add(HairBand(OnSkull(tie, off: 0.008f), OnSkull(tie, off: 0.024f), radius: 0.021f));
        for (int i = 0; i < 5; i++)
        {
            var aside = Quaternion.Euler(0, i * GoldenAngle, 0) * Vector3.Forward * 0.018f;
            var bend = root + aside + new Vector3(0, 0.05f, -0.13f);
            var tip = root + aside + new Vector3(-0.012f, -0.21f + 0.02f * i, -0.06f);
            hair.Add(Lock(root, bend, tip, radius: 0.021f, seed: i));
        }
        return hair;
    }

    Shape Bun()
    {
        const float Radius = 0.038f;
        var tie = Quaternion.Euler(-58, 180, 0) * Vector3.Forward;
        var bun = Bead(Radius, HairPaint);
        for (int i = 0; i < 6; i++)
        {
            Vector3 Course(float along) => Quaternion.Euler(150 - 150 * along, i * 60 + 140 * along, 0) * Vector3.Up * Radius;
            bun.Add(Lock(along => Course(along) * 0.86f, radius: 0.014f, seed: i));
        }
        var band = HairBand(OnSkull(tie, off: 0.004f), OnSkull(tie, off: 0.02f), radius: 0.033f);
        return Combed(tie).Add(band).Add(bun.Aim(OnSkull(tie, off: 0.046f), OnSkull(tie, off: 1)));
    }

    Shape Braids()
    {
        const int Knots = 8;
        var (top, end) = (new Vector3(0.06f, 1.665f, -0.06f), new Vector3(0.1f, 1.5f, -0.085f));
        var braid = HairBand(end, Vector3.Lerp(end, top, 0.06f), radius: 0.012f);
        for (int i = 0; i < Knots; i++)
        {
            float along = (float)i / Knots;
            var knot = Bead(radius: 0.021f - 0.008f * along, HairPaint.Shade(i % 2 == 0 ? 1.1f : 0.85f)).Scale(0.8f, 1.25f, 0.9f);
            braid.Add(knot.Turn(0, 0, i % 2 == 0 ? 38 : -22).Move(Vector3.Lerp(top, end, along)));
        }
        return Combed(tie: Quaternion.Euler(14, 180, 0) * Vector3.Forward).Add(braid.OnBothSides());
    }

    Shape MakeBeard()
    {
        float Beard(Vector3 p)
        {
            var side = Mirrored(p);
            float fullness = 0.004f + 0.008f * Maths.SmoothStep(1.65f, 1.6f, p.Y);
            float point = Ellipsoid(p, center: new(0, 1.57f, 0.064f), radii: new(0.042f, 0.042f, 0.036f));
            float cheekLine = p.Y - 1.612f - 0.06f * Maths.SmoothStep(0.025f, 0.078f, side.X);
            float throat = MathF.Max(0.004f - p.Z, 1.59f - p.Y - p.Z);
            float lips = Ellipsoid(p, center: new(0, MouthHeight, 0.1f), radii: new(0.027f, 0.012f, 0.04f));

            float beard = Overlap(Join(body.Head(p) - fullness, point, 0.02f), MathF.Max(cheekLine, throat), 0.005f);
            return Carve(beard, lips, 0.006f) - 0.0016f * MathF.Sin(p.X * 210);
        }

        var belowNose = OnFace(0.002f, MouthHeight + 0.015f);
        var half =
            Lock(belowNose, OnFace(0.024f, MouthHeight + 0.018f, lift: 0.008f), OnFace(0.036f, 1.6f, lift: 0.01f), 0.007f, 1);
        return HeadPiece(Beard, reach: 0.17f, share: 620, HairPaint).Add(Rigid(half.OnBothSides()));
    }

    Shape MakeMoustache()
    {
        var belowNose = new Vector3(0, 1.628f, 0.096f);
        (Vector3 Point, float Radius)[] curl =
        [
            (belowNose, 0.006f),
            (new(0.024f, 1.621f, 0.098f), 0.014f),
            (new(0.055f, 1.613f, 0.09f), 0.017f),
            (new(0.088f, 1.617f, 0.082f), 0.014f),
            (new(0.115f, 1.634f, 0.078f), 0.01f),
            (new(0.124f, 1.66f, 0.077f), 0.006f),
            (new(0.112f, 1.674f, 0.078f), 0.001f),
        ];
        var moustache = Solid.Tube([.. curl.Select(knot => knot.Point)], i => curl[i].Radius, isNear ? 8 : 4, HairPaint);
        if (look.Whiskers == Whiskers.Moustache) moustache.Move(-belowNose).Scale(0.42f).Move(belowNose);
        return Rigid(moustache.OnBothSides());
    }
}
