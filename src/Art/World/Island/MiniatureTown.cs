/*
 * Lays houses on a spiral around the centre and draws either the solid town or only its lights.
 * IsLight chooses between them, while the layout comes from the same steps in both cases.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// One of Sola's nine towns from afar: its houses round the spark's column, or only what shines when the spark is home.
public class MiniatureTown : Prop
{
    const float ColumnHeight = 2.6f;

    static readonly Color[] Roofs = [.. new[] { "7A4A3A", "5A5E6E", "8A6A44", "4A6058" }.Select(Color.Hex)];

    public int Houses = 16;
    public float Radius = 5;
    public bool IsLight;

    protected override float LooseMaxDistance => 400;

    public override void Build(Model model)
    {
        if (IsLight)
            model.Add(Solid.Ball(0.42f, sides: 10, rings: 6, Lit(Color.Hex("FFE0A0"), 0.9f)).Move(0, ColumnHeight + 0.3f, 0));
        else
            model.Add(Solid.Cylinder(0.34f, 0.2f, ColumnHeight, sides: 8, Paints.Stone));
        for (int i = 0; i < Houses; i++)
        {
            // The root keeps the outer houses from thinning out. With the defaults the first
            // stands 2.04 from the centre and the last 4.94.
            float away = 1.4f + (Radius - 1.4f) * MathF.Sqrt((i + 0.5f) / Houses), angle = i * Foliage.GoldenAngle + Seed;
            var size = new Vector3(model.Dice.Range(0.8f, 1.3f), model.Dice.Range(0.7f, 1.3f), model.Dice.Range(0.7f, 1));
            // Drawn even when only the lights are built, so that a house takes the same number of
            // rolls either way. Skipping it would shift the turns and the later houses out of line
            // with the solid town.
            var roof = new Paint(model.Dice.Pick(Roofs));
            float turn = model.Dice.Range(0, 180);
            // The block starts 1 below the ground and is 1 taller to match, so its top stays at
            // size.Y and its foot is buried on a slope.
            var house = IsLight ? Windows(size) : Block(size + Vector3.Up, Vector3.Down, new Paint("8C8478"))
                .Add(Solid.Lathe([new(size.X * 0.78f, 0), new(0, size.X * 0.5f)], 4, roof).Turn(0, 45, 0).Move(0, size.Y, 0));
            model.Add(house.Turn(0, turn, 0).Move(MathF.Cos(angle) * away, 0, MathF.Sin(angle) * away));
        }
    }

    static Shape Windows(Vector3 size)
    {
        var windows = new Shape();
        for (int side = 0; side < 4; side++)
        {
            // Even turns face along z and odd ones along x, so the distance to the wall
            // alternates. The 0.02 holds the pane clear of it.
            float half = (side % 2 == 0 ? size.Z : size.X) / 2 + 0.02f;
            windows.Add(Panel(size.X * 0.55f, 0.3f, new(0, size.Y * 0.45f, -half), Lit(Warm, glow: 0.5f)).Turn(0, side * 90, 0));
        }
        return windows;
    }
}
