namespace Halvex.Art;

/// Goods sewn into sacking and tied with two cords, in as many layers as fit its height.
public class Bale : Prop
{
    public Vector3 Size = new(0.85f, 1.05f, 0.6f);
    public Color Color = Color.Hex("A8956A");

    protected override string SurfaceTag => "arena";

    public override void Build(Model model)
    {
        int layers = Math.Max(1, (int)MathF.Round(Size.Y / 0.4f));
        var size = Size with { Y = Size.Y / layers };
        for (int layer = 0; layer < layers; layer++)
        {
            var sacking = new Paint(Color.Shade(model.Dice.Range(0.85f, 1.1f)), Detail.Burlap);
            var bale = Solid.Box(size, 0.075f, sacking, wear: 1);
            foreach (int side in Sides)
            {
                var cord = Solid.Box(size with { X = 0.16f } + new Vector3(0.012f), 0.075f, Paints.Rope.Shade(0.6f), wear: 1);
                if (!model.IsFar) bale.Add(cord.Scale(0.2f, 1, 1).Move(side * size.X * 0.24f, 0, 0));
            }
            model.Add(bale.Turn(0, model.Dice.Spread(7), 0).Move(model.Dice.Spread(0.03f), size.Y * (layer + 0.5f), 0));
        }
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
