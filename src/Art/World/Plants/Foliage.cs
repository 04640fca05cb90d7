namespace Halvex.Art;

/// Leaves in their three forms: the single blade, the feathered frond and the clump of a crown.
sealed class Foliage(Shape shape, int seed, Color dark, Color light)
{
    /// Sprouts that turn by this angle, one after the other, never line up.
    public const float GoldenAngle = 2.39996f;

    readonly Dice dice = new(seed);

    /// How freely the tips move in the wind.
    public float Sway { get; init; } = 0.6f;

    /// A direction, from an angle round the stem and one above the ground, in radians.
    public static Vector3 Sprout(float around, float rise) =>
        new(MathF.Cos(around) * MathF.Cos(rise), MathF.Sin(rise), MathF.Sin(around) * MathF.Cos(rise));

    /// One broad leaf, folded along its rib and drooping towards its tip.
    public void Blade(Vector3 root, Vector3 direction, float length, float width, float droop, int stretches)
    {
        const float Fold = 0.3f;
        var side = Vector3.Normalize(Vector3.Cross(direction, new Vector3(0, 1, 0.01f)));
        float shade = dice.Range(0.82f, 1.15f);
        var rib = root;
        for (int i = 0; i <= stretches; i++)
        {
            float along = i / (float)stretches;
            float half = width * MathF.Pow(MathF.Abs(MathF.Sin(MathF.PI * (0.06f + along * 0.94f))), 0.75f);
            var up = Vector3.Normalize(Vector3.Cross(side, direction));
            var normal = Vector3.Normalize(Vector3.Lerp(up, Vector3.UnitY, 0.3f));
            var color = dark.Mix(light, along).Shade(shade);
            int left = Point(rib + (side + up * Fold) * half, normal - side * 0.35f, color, along);
            Point(rib, normal, color.Shade(0.84f), along);
            Point(rib + (up * Fold - side) * half, normal + side * 0.35f, color, along);
            if (i > 0) JoinRows(left - 3, left, isTip: i == stretches);
            rib += direction * length / stretches;
            direction = Vector3.Normalize(direction - Vector3.UnitY * droop / stretches);
        }
    }

    /// A rib with a pair of leaflets on each stretch. `hang` is how far they sink, as a share of their length.
    public void Frond(Vector3 root, Vector3 direction, float length, float width, float droop, int stretches, float hang)
    {
        var side = Vector3.Normalize(Vector3.Cross(direction, new Vector3(0.01f, 1, 0)));
        float shade = dice.Range(0.85f, 1.12f);
        var rib = root;
        for (int i = 0; i < stretches; i++)
        {
            float along = (i + 0.5f) / stretches;
            var step = direction * length / stretches;
            var up = Vector3.Normalize(Vector3.Cross(side, direction));
            float reach = width * MathF.Pow(MathF.Sin(MathF.PI * (0.14f + along * 0.8f)), 0.7f);
            var color = dark.Mix(light, along).Shade(shade);
            foreach (var outward in (ReadOnlySpan<Vector3>)[side, -side])
            {
                var normal = up + outward * 0.33f + Vector3.UnitY * 0.4f;
                var tip = rib + (outward - Vector3.UnitY * hang) * reach + step * 0.6f + direction * reach * 0.35f;
                shape.Triangle(
                    Point(rib - step * 0.15f, normal, color.Shade(0.82f), i / (float)stretches),
                    Point(rib + step * 1.1f, normal, color.Shade(0.88f), (i + 1f) / stretches),
                    Point(tip, normal, color.Shade(1.1f), along + 0.2f));
            }
            rib += step;
            direction = Vector3.Normalize(direction - Vector3.UnitY * droop / stretches * (0.5f + along));
        }
    }

    /// A soft core under folded leaves. The leaves take the clump's normals, so that it is lit as one round thing.
    public void Clump(Vector3 center, Vector3 radii, int leaves, float leafLength, int coreSides)
    {
        var core = Solid.Ball(1, coreSides, coreSides > 6 ? 4 : 3, new Paint(dark, Detail.Leaf, Leaf: 0.45f));
        shape.Add(core.Change((ref vertex) =>
        {
            var outward = vertex.Position;
            vertex.Position = center + outward * radii * (0.76f + 0.14f * Noise.At(outward * 2.3f + center));
            vertex.Color = dark.Shade(0.8f).Mix(light.Shade(0.8f), 0.35f + 0.35f * outward.Y);
        }));
        for (int i = 0; i < leaves; i++)
        {
            var outward = Sprout(i * GoldenAngle + dice.Spread(0.3f), MathF.Asin(1 - 1.9f * (i + 0.5f) / leaves));
            var color = dark.Mix(light, 0.4f + 0.45f * outward.Y + dice.Spread(0.17f));
            Diamond(center + outward * radii * dice.Range(0.82f, 1.02f), outward, leafLength * dice.Range(0.7f, 1.25f), color);
        }
    }

    /// One small leaf or petal of two triangles.
    public void Diamond(Vector3 middle, Vector3 outward, float length, Color color)
    {
        var along = Vector3.Normalize(dice.Spread(1, 0.6f, 1) - Vector3.UnitY / 2 + outward * 0.8f) * length;
        var across = Vector3.Cross(along, outward + dice.Spread(0.4f, 0.3f, 0.4f)).Normalized;
        var fold = Vector3.Cross(across, along) * 0.09f;
        var normal = Vector3.Normalize(outward + new Vector3(0, 0.3f, 0));
        shape.Quad(
            Point(middle - along * 0.4f, normal, color.Shade(0.78f), 0.3f),
            Point(middle + across * length * 0.27f + fold, normal + across * 0.45f, color, 0.6f),
            Point(middle + along * 0.68f - Vector3.UnitY * length * 0.12f, normal, color.Shade(1.1f), 1),
            Point(middle - across * length * 0.27f + fold, normal - across * 0.45f, color.Shade(0.94f), 0.6f));
    }

    /// A creeper that hangs straight down.
    public void Vine(Vector3 top, float length)
    {
        const float Stretch = 0.4f;
        for (float down = 0; down < length; down += Stretch)
        {
            var next = top + dice.Spread(0.04f, 0, 0.04f) - Vector3.UnitY * Stretch;
            var width = Sprout(dice.Angle, 0) * 0.018f;
            var stem = dark.Shade(0.7f);
            shape.Triangle(
                Point(top + width, Vector3.UnitY, stem, 0.4f),
                Point(top - width, Vector3.UnitY, stem, 0.4f),
                Point(next, Vector3.UnitY, stem, 0.4f));
            Diamond(top, Sprout(dice.Angle, 0.2f), 0.24f, dark.Mix(light, dice.Value));
            top = next;
        }
    }

    void JoinRows(int previous, int row, bool isTip)
    {
        if (isTip)
        {
            shape.Triangle(previous, previous + 1, row + 1);
            shape.Triangle(previous + 1, previous + 2, row + 1);
            return;
        }
        shape.Quad(previous, previous + 1, row + 1, row);
        shape.Quad(previous + 1, previous + 2, row + 2, row + 1);
    }

    int Point(Vector3 position, Vector3 normal, Color color, float freedom) =>
        shape.Point(position, normal.Normalized, new Paint(color, Detail.Leaf, Leaf: 0.55f), Maths.Clamp01(freedom) * Sway);
}
