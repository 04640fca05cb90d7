namespace Halvex.Art;

/// A turntable with a ring of light, on which a hero or a weapon is shown. Its origin is the middle of its top.
public class Plinth : Prop
{
    const int RoundSides = 48;
    const int Studs = 12;
    const float Radius = 0.62f, Height = 0.11f, Rim = 0.05f;

    public Color Light = Color.Hex("FA8A2A");

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var steel = new Paint("2A3444", gloss: 0.35f);
        var lit = new Paint(Light, Glow: 0.08f);
        model.Add(Disc(Radius + Rim, Height * 0.6f, steel.Shade(0.6f), top: -Height * 0.4f));
        model.Add(Disc(Radius + Rim / 4, Height * 0.25f, lit, top: -Height * 0.15f));
        model.Add(Disc(Radius, Height * 0.2f, steel, top: -0.004f));
        model.Add(Disc(Radius - 2 * Rim, Height * 0.2f, steel.Shade(1.35f), top: 0));
        for (int stud = 0; stud < Studs; stud++)
        {
            var (sin, cos) = MathF.SinCos(stud * MathF.Tau / Studs);
            model.Add(Disc(Rim / 4, Height * 0.1f, lit, top: 0).Move(sin * (Radius - Rim), 0, cos * (Radius - Rim)));
        }
    }

    static Shape Disc(float radius, float height, Paint paint, float top) =>
        Solid.Cylinder(radius, radius, height, radius > Rim ? RoundSides : Studs, paint).Move(0, top - height, 0);
}
