namespace Halvex.Art;

/// A woodpile under snow.
public class Firewood : Woodpile
{
    public override void Build(Model model)
    {
        base.Build(model);
        var size = Blocks().First().Size;
        // Short of the cut ends, or it would slice through them.
        float depth = size.Z * Shortest - 2 * Reach;
        model.Add(model.Cap(size.X + 0.08f, depth, thickness: 0.2f).Move(TopRowShift, size.Y - 0.12f, 0));
    }
}
