namespace Halvex.Art;

/// A line between two poles, from the origin along x, hung with pennants or with paper lamps.
public class Garland : Prop
{
    const float Sag = 0.55f;

    static readonly string[] Colors = ["D9532F", "E8B63C", "3F9C96", "E9DFC4"];

    public float Length = 8;
    public float Height = 3.6f;
    public bool HasLamps;

    public override void Build(Model model)
    {
        var start = new Vector3(0, Height, 0);
        var end = new Vector3(Length, Height, 0);
        model.Add(model.Pole(start with { Y = -1 }, start + Vector3.UnitY * 0.2f, 0.055f, Paints.DarkWood));
        model.Add(model.Pole(end with { Y = -1 }, end + Vector3.UnitY * 0.2f, 0.055f, Paints.DarkWood));
        model.Add(model.Rope(start, end, Sag, 0.012f));
        int count = (int)(Length / (HasLamps ? 1 : 0.45f));
        for (int i = 1; i < count; i++)
        {
            var knot = Model.Hanging(start, end, Sag, i / (float)count);
            string color = Colors[i % Colors.Length];
            if (HasLamps) model.Add(Solid.Ball(0.15f, model.Sides(7), 4, new Paint(color, glow: 0.14f)).Move(knot - Vector3.UnitY * 0.17f));
            else AddPennant(model.Sheets, knot, new Paint(color, Detail.Cloth, leaf: 0.5f));
        }
    }

    static void AddPennant(Shape shape, Vector3 knot, Paint paint) => shape.Triangle(
        shape.Point(knot - Vector3.UnitX * 0.15f, -Vector3.UnitZ, paint),
        shape.Point(knot + Vector3.UnitX * 0.15f, -Vector3.UnitZ, paint),
        shape.Point(knot - Vector3.UnitY * 0.38f, -Vector3.UnitZ, paint, sway: 1));
}
