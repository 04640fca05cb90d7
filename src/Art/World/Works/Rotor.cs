namespace Halvex.Art;

/// Blades round a hub that turns about z, for a fan or a wind wheel. Its origin is the hub.
public class Rotor : Prop
{
    const float Pitch = 28;

    public float Radius = 0.8f;
    public int Blades = 5;
    public Color Color = Color.Hex("C9CFCB");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        float root = Radius * 0.05f, tip = MathF.Min(Radius * 1.7f / Blades, Radius * 0.25f);
        model.Add(Steelwork.Disc(Radius * 0.17f, Radius * 0.22f, model.Sides(12), Steelwork.Frame));
        for (int i = 0; i < Blades; i++)
        {
            // One blade of another colour lets the eye follow the turn.
            var paint = Steelwork.Enamel(i == 0 ? Steelwork.Amber : Color);
            var blade = Solid.Extrude(
                width: 0.025f, bevel: 0.005f, paint,
                (-root, 0), (root, 0), (tip, Radius * 0.85f), (0, Radius), (-tip, Radius * 0.9f));
            model.Add(blade.Turn(0, 90 + Pitch, 0).Turn(0, 0, i * 360f / Blades));
        }
    }
}
