namespace Halvex.Art;

/// The full glass of a `GrowthTank` of the same measures.
public class Broth : Prop
{
    public float Radius = 0.75f;
    public float Height = 3.2f;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        float height = Height - 0.5f - GrowthTank.Foot;
        model.Add(Solid.Cylinder(Radius, Radius, height, model.Sides(18), new Paint(Color.White, Gloss: 1))
            .Move(0, GrowthTank.Foot, 0));
    }
}
