namespace Halvex.Art;

/// A white upright sheet along x, for a material to colour: an energy wall, a screen.
public class Pane : Prop
{
    const float Thickness = 0.1f;

    public Vector2 Size = new(4, 2.5f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model) =>
        model.Add(Solid.Box(Size.X, Size.Y, Thickness, bevel: 0, new Paint(Color.White)).Move(0, Size.Y / 2, 0));

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Thickness)];
}
