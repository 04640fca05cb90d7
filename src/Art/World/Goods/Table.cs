/*
 * Builds a top of three boards on four splayed legs and, if Cloth has any alpha, covers it and
 * sets two places. Drape and Lay work upwards from Size.Y in steps of a few thousandths, so cloth,
 * runner and plates must be raised or lowered together. The skirt hangs on the two long sides
 * only.
 */
namespace Halvex.Art;

/// A trestle table along x, bare or laid for supper under a cloth that reaches the floor.
public class Table : Prop
{
    public Vector3 Size = new(1.6f, 0.85f, 0.9f);
    public Color Cloth = Color.Clear;

    public override void Build(Model model)
    {
        for (int board = -1; board <= 1; board++)
        {
            var plank = model.Plank(Size.X, 0.05f, Size.Z / 3 - 0.012f, Paints.Wood, bevel: 0.01f);
            model.Add(plank.Move(0, Size.Y - 0.03f, board * Size.Z / 3));
        }
        foreach (var (x, z) in Corners)
        {
            // Legs end inside the boards at a quarter of the depth from the middle and stand at
            // 0.4 of it.
            var top = new Vector3(x * (Size.X / 2 - 0.2f), Size.Y - 0.05f, z * Size.Z * 0.25f);
            model.Add(model.Pole(top with { Y = 0, Z = z * Size.Z * 0.4f }, top, 0.04f, Paints.DarkWood));
        }
        if (Cloth.A == 0) return;
        Drape(model);
        Lay(model);
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    void Drape(Model model)
    {
        var linen = new Paint(Cloth, Detail.Cloth);
        model.Fill(Solid.Box(Size.X, 0.02f, Size.Z + 0.02f, bevel: 0, linen).Move(0, Size.Y, 0));
        model.Fill(Solid.Box(Size.X, 0.025f, Size.Z * 0.3f, bevel: 0, linen.With(Paints.DullRed)).Move(0, Size.Y + 0.003f, 0));
        // The hem stops at 7% of the height. The outward slant of 0.04 exceeds the wave of 0.035,
        // so the folds never cut into the table.
        Vector3 Skirt(float along, float down) => new(
            (along - 0.5f) * Size.X,
            Size.Y * (1 - down * 0.93f),
            Size.Z / 2 + 0.01f + down * (0.04f + 0.035f * MathF.Sin(along * MathF.Tau * 3)));
        var skirt = Solid.Sheet(model.Sides(12), 3, Skirt, linen).Invert().WithBack();
        // Three strips put rows at 100, 69, 38 and 7% of the height; only the last falls under 20%
        // and turns red.
        skirt.Tint((position, _, color) => position.Y < Size.Y * 0.2f ? Paints.DullRed : color);
        model.Fill(skirt.Copy().Turn(0, 180, 0));
        model.Fill(skirt);
    }

    void Lay(Model model)
    {
        var top = new Vector3(0, Size.Y + 0.015f, 0);
        var china = new Paint("EDE8DA", gloss: 0.4f);
        foreach (int side in Sides)
        {
            var seat = top + new Vector3(model.Dice.Spread(0.25f), 0, side * Size.Z * 0.3f);
            model.Add(Solid.Cylinder(0.09f, 0.15f, 0.025f, model.Sides(10), china).Move(seat));
            // Picked for far models too, though AddNear takes the food, so the dice advance alike.
            var food = new Paint(model.Dice.Pick(["D98A2B", "7FA03A", "B5482E"]), gloss: 0.3f);
            model.AddNear(Solid.Ball(0.075f, sides: 6, rings: 3, food).Scale(1.3f, 0.8f, 1).Move(seat + Vector3.UnitY * 0.06f));
        }
        var stick = top + new Vector3(Size.X * 0.35f, 0, 0);
        // The candle is 0.3 tall, and the flame, stretched to about 0.04 either way round 0.34,
        // rests on its tip.
        model.Add(Solid.Lathe([new(0.06f, 0), new(0.015f, 0.04f), new(0.03f, 0.16f)], sides: 6, new Paint("C9A13C", gloss: 0.6f))
            .Add(Solid.Cylinder(bottomRadius: 0.016f, topRadius: 0.016f, height: 0.3f, sides: 5, china))
            .Add(Solid.Ball(radius: 0.022f, sides: 4, rings: 3, Paints.Flame).Scale(1, 1.8f, 1).Move(0, 0.34f, 0))
            .Move(stick));
    }
}
