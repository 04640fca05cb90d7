namespace Halvex.Art;

/// A woodpile under snow.
public class Firewood : Woodpile
{
    public override void Build(Model model)
    {
        base.Build(model);
        var size = Blocks().First().Size;
        model.Add(model.Cap(size.X + 0.12f, size.Z, thickness: 0.17f).Move(0, size.Y - 0.1f, 0));
    }
}
