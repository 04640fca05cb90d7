/*
 * Build hangs a rippling cloth from a crossbar just in front of its pole and lays the emblem on
 * the side that faces -z. Emblem is static and takes its own paint, so that other props can wear
 * the sign too.
 */
namespace Halvex.Art;

/// The Guard's colours, with the sign of a locked lamp, hanging from a crossbar on a pole.
public class Banner : Prop
{
    const float Width = 0.9f;
    const float Drop = 1.9f;

    public float Height = 4.2f;
    public Color Color = Paints.DullRed;

    /// A diamond with a keyhole, facing +z.
    public static Shape Emblem(float size, Paint paint)
    {
        var emblem = new Shape().Face(Vector3.UnitZ, paint, new(0, 1, 0), new(0.7f, 0, 0), new(0, -1, 0), new(-0.7f, 0, 0));
        var red = paint.With(Paints.GuardRed);
        // The keyhole lies 0.02 in front of the diamond, so that the two do not share a plane and
        // flicker.
        Vector3[] bow = [new(0, 0.42f, 0.02f), new(0.22f, 0.2f, 0.02f), new(0, -0.02f, 0.02f), new(-0.22f, 0.2f, 0.02f)];
        emblem.Face(Vector3.UnitZ, red, bow);
        emblem.Face(Vector3.UnitZ, red, new(0, 0.2f, 0.02f), new(0.17f, -0.42f, 0.02f), new(-0.17f, -0.42f, 0.02f));
        return emblem.Scale(size);
    }

    public override void Build(Model model)
    {
        float top = Height - 0.3f;
        model.Add(model.Pole(new(0, -0.5f, 0.12f), new(0, Height, 0.12f), 0.05f, Paints.DarkWood));
        model.Add(model.Pole(new(-Width * 0.6f, top, 0.03f), new(Width * 0.6f, top, 0.03f), 0.03f, Paints.DarkWood));

        // The middle hangs 0.84 of Drop and the edges 0.84 + 0.16 = 1, which notches the lower
        // hem. Seed shifts the ripple from one banner to the next.
        Vector3 Cloth(float across, float down) => new(
            (across - 0.5f) * Width,
            top - down * Drop * (0.84f + 0.32f * MathF.Abs(across - 0.5f)),
            0.04f * down * MathF.Sin(across * 7 + Seed));
        var paint = new Paint(Color, Detail.Cloth, Leaf: 0.3f);
        var cloth = Solid.Sheet(4, 4, Cloth, paint);
        cloth.Add(Emblem(0.38f, paint.With(Paints.Cream)).Turn(0, 180, 0).Move(0, top - Drop * 0.4f, -0.04f));
        // The emblem is already part of the cloth here, so both get the same sway: 0 at the
        // crossbar, 1 at the lowest corners.
        model.Sheets.Add(cloth.Change((ref vertex) => vertex.Sway = (top - vertex.Position.Y) / Drop));
    }
}
