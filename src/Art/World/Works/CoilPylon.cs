namespace Halvex.Art;

/// A copper coil on insulators with a glowing ball, whose middle is at `Height`: the end of an arc or of an energy wall.
public class CoilPylon : Prop
{
    const float Foot = 0.4f, BallRadius = 0.2f;

    public float Height = 2.4f;
    public Color Light = Color.Hex("70E0FF");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        int sides = model.Sides(12);
        float wound = (Height - Foot) * 0.5f;
        model.Add(Solid.Cylinder(0.42f, 0.3f, Foot, sides: 8, Steelwork.Frame, bevel: 0.04f));
        model.Add(Solid.Cylinder(0.13f, 0.06f, Height, sides, Steelwork.Soot));
        var winding = Steelwork.Coil(radius: 0.17f, wound, turns: (int)(wound * 11), wire: 0.035f, Steelwork.Copper);
        model.Add(winding.Move(0, Foot, 0));
        for (float y = Foot + wound + 0.08f; y < Height - 1.6f * BallRadius; y += 0.15f)
            model.Add(Solid.Cylinder(0.22f, 0.08f, 0.09f, sides, new Paint(Paints.Cream, Gloss: 0.6f)).Move(0, y, 0));
        model.Add(Solid.Ball(BallRadius, sides, rings: 8, new Paint(Light, Gloss: 0.8f, Glow: 0.2f)).Move(0, Height, 0));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(0.4f, Height, 0.4f)];
}
