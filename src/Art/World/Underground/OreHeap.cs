/*
 * Builds a smooth heap and strews lumps of ore over it in a spiral, larger and lower towards the
 * edge. Blocks comes near to its slope with two boxes, a wide low one and a narrow high one.
 */
namespace Halvex.Art;

/// A tip of ore as the carts left it.
public class OreHeap : Prop
{
    public float Radius = 2.2f, Height = 1.5f;

    protected override string SurfaceTag => "ground";

    public override void Build(Model model)
    {
        model.Add(new Heap { Radius = Radius, Height = Height * 0.9f, Color = Color.Hex("403A38") }.Make(model.IsFar).Closed());
        int lumps = (int)(Radius * Radius * 9);
        for (int i = 0; i < lumps; i++)
        {
            // The square root gives each lump an equal share of the area, so they don't crowd in
            // the middle.
            float outward = MathF.Sqrt((i + 0.5f) / lumps), angle = i * Foliage.GoldenAngle;
            float size = model.Dice.Range(0.12f, 0.3f) * (0.7f + 0.5f * outward);
            var lump = Ore.Lump(size, model.Dice);
            float height = Height * 0.85f * MathF.Pow(1 - outward, 0.8f);
            var (sin, cos) = MathF.SinCos(angle);
            var at = new Vector3(cos, 0, sin) * (outward * Radius * 1.08f) + Vector3.Up * (height + size * 0.2f);
            // Tested only after the dice are rolled, so lumps left out from afar don't change the
            // later ones.
            if (!model.IsFar || i % 3 == 0) model.Add(lump.Move(at));
        }
    }

    public override IEnumerable<Bounds> Blocks()
    {
        yield return Standing(Radius * 1.5f, Height * 0.4f, Radius * 1.5f);
        yield return Standing(Radius * 0.9f, Height * 0.8f, Radius * 0.9f);
    }
}
