using static Halvex.Art.Townwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// A window of the train, or half of a door of it, along x.
public class CarPane : Prop
{
    public Vector2 Size = new(1.2f, 1);
    public bool IsDoor;
    public Color Color = Petrol;

    protected override string SurfaceTag => IsDoor ? "metal" : "glass";

    public override void Build(Model model)
    {
        var glass = Lit(Amber.Shade(0.5f), glow: 0.11f) with { Gloss = 0.6f };
        if (!IsDoor)
        {
            // In four pieces, so that it does not fall as one.
            foreach (var (x, y) in Corners)
                model.Add(Block(new(Size.X / 2, Size.Y / 2, 0.03f), new(x * Size.X / 4, (y + 1) * Size.Y / 4, 0), glass));
            return;
        }
        float sill = Size.Y * 0.42f, head = Size.Y * 0.9f;
        model.Add(Block(new(Size.X, sill, 0.06f), Vector3.Zero, Enamel(Color)));
        model.Add(Block(new(Size.X, Size.Y - head, 0.06f), Vector3.Up * head, Enamel(Color)));
        model.Add(Block(new(Size.X - 0.2f, head - sill, 0.03f), Vector3.Up * sill, glass));
        foreach (int side in Sides)
            model.Add(Block(new(0.1f, head - sill, 0.06f), new(side * (Size.X / 2 - 0.05f), sill, 0), Enamel(Color)));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, 0.08f)];
}
