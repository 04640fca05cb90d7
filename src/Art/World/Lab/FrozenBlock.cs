namespace Halvex.Art;

/// A block of clear ice, for a see-through material. It stands on the origin.
public class FrozenBlock : Prop
{
    public Vector3 Size = new(2.2f, 3, 1.8f);

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        var ice = new Plate(Size)
            .CutBothSides(new(Size.X * 0.42f, Size.Y * 0.4f, 0), new(1, 0.7f, 0.2f))
            .CutBothSides(new(Size.X * 0.46f, 0, -Size.Z * 0.42f), new(1, 0.1f, -0.9f))
            .Cut(new(0, Size.Y * 0.44f, -Size.Z * 0.35f), new(0.2f, 1, -0.8f));
        model.Add(ice.ToShape(0.05f, new Paint(Color.White, Gloss: 1)).Move(0, Size.Y / 2, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];
}
