namespace Halvex.Art;

/// A crate that has stood out all night.
public class SnowCrate : Crate
{
    public override void Build(Model model)
    {
        base.Build(model);
        model.Add(model.Cap(Size.X + 0.03f, Size.Z + 0.03f, thickness: 0.09f).Move(0, Size.Y - 0.01f, 0));
    }
}
