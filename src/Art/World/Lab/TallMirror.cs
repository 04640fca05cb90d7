using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A mirror taller than a man on a turning foot. It faces -z, and comes down in shards.
public class TallMirror : Prop
{
    public Vector2 Size = new(1.3f, 2.5f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        const float Foot = 0.25f;
        const int Across = 3, Up = 6;
        model.Fill(Solid.Cylinder(0.5f, 0.42f, 0.12f, model.Sides(14), Dark));
        model.Fill(Solid.Cylinder(0.08f, 0.08f, Foot, 8, Steelwork.Copper));
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.08f, Size.Y, 0.12f), 0.02f, Steelwork.Copper).Move(side * Size.X / 2, Foot + Size.Y / 2, 0));
            model.Add(model.Box(new(Size.X, 0.08f, 0.12f), 0.02f, Steelwork.Copper).Move(0, Foot + Size.Y / 2 + side * Size.Y / 2, 0));
        }
        for (int row = 0; row < Up; row++)
        {
            for (int column = 0; column < Across; column++)
            {
                float slant = (row + column * 1.4f + model.Dice.Spread(0.4f)) % 4 / 4;
                var glass = new Paint(Color.Hex("6C98A8").Mix(Color.Hex("E8F8FC"), slant), Gloss: 1, Glow: 0.02f + 0.03f * slant);
                model.Add(Solid.Box(Size.X / Across - 0.004f, Size.Y / Up - 0.004f, 0.05f, 0, glass)
                    .Move(((column + 0.5f) / Across - 0.5f) * Size.X, Foot + (row + 0.5f) * Size.Y / Up, 0));
            }
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y + 0.25f, 0.16f)];
}
