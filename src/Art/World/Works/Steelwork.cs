namespace Halvex.Art;

/// The paints and fittings that the plant of yards, halls and railways shares.
static class Steelwork
{
    public static readonly Color Teal = Color.Hex("4F7478");
    public static readonly Color Amber = Color.Hex("E0A030");
    public static readonly Paint Frame = new("3B4850", Detail.Metal, gloss: 0.25f);
    public static readonly Paint Soot = new("1F2326", Detail.Metal);
    public static readonly Paint Copper = new("B8703C", Detail.Metal, gloss: 0.5f);

    public static Paint Enamel(Color color) => new(color, Detail.Metal, Gloss: 0.3f);

    /// A band of slanting amber stripes on black along x, seen from both sides.
    public static Shape HazardBand(float length, float height, float depth)
    {
        var band = Solid.Box(length, height, depth, bevel: 0, Soot);
        int count = Math.Max((int)(length / height / 2), 1);
        float pitch = (length - height / 2) / count;
        for (int i = 0; i < count; i++)
        {
            float left = i * pitch - length / 2, right = left + pitch / 2, top = height * 0.47f;
            var stripe = Solid.Extrude(
                depth + 0.008f, bevel: 0, Enamel(Amber), (left, -top), (right, -top), (right + top, top), (left + top, top));
            band.Add(stripe.Turn(0, 90, 0));
        }
        return band;
    }

    /// A disc or a short drum along z, about its own middle.
    public static Shape Disc(float radius, float thickness, int sides, Paint paint) =>
        Solid.Rod(Vector3.Back * thickness / 2, Vector3.Forward * thickness / 2, radius, radius, sides, paint, thickness / 6);

    /// Wire wound round the y axis from the origin upwards.
    public static Shape Coil(float radius, float height, int turns, float wire, Paint paint)
    {
        const int PointsATurn = 8;
        var path = new Vector3[turns * PointsATurn + 1];
        for (int i = 0; i < path.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / PointsATurn);
            path[i] = new Vector3(cos * radius, height * i / (path.Length - 1), sin * radius);
        }
        return Solid.Tube(path, _ => wire, sides: 4, paint);
    }
}
