using static Halvex.Art.Tunnelwork;
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The amber lamps of the station and its shafts. A hanging one's origin is the foot of its rod, a wall lamp's its bracket.
public class TunnelLamp : Prop
{
    public enum Forms { Globe, Shade, Cage, Tube }

    public Forms Form;
    public Color Color = Amber;

    /// How long its rod is, up to the roof.
    public float Rod = 1;

    /// How long the arm is that holds a wall lamp, towards +z.
    public float Arm;

    /// Its light is then a `Lamp` of its own.
    public bool IsMoving;

    public float Brightness = 3;
    public float Reach = 9;
    public float Halo = 1.3f;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        var light = Lit(Color, glow: 0.3f);
        if (Rod > 0) model.Add(Bar(Vector3.Zero, Vector3.Up * Rod, 0.025f, Iron));
        if (Arm > 0) model.Add(Bar(Vector3.Zero, Vector3.Forward * Arm, 0.025f, Iron));
        switch (Form)
        {
            case Forms.Globe:
                model.Add(Solid.Ball(0.19f, model.Sides(10), rings: 6, light).Move(0, -0.2f, 0));
                model.Add(Solid.Cylinder(0.13f, 0.06f, height: 0.12f, model.Sides(8), Iron).Move(0, -0.04f, 0));
                break;
            case Forms.Shade:
                Vector2[] shade = [new(0.36f, -0.3f), new(0.3f, -0.14f), new(0.1f, 0), new(0, 0.02f)];
                model.Add(Solid.Lathe(shade, model.Sides(10), Enamel(Bottle)));
                model.Add(Solid.Cylinder(0.27f, 0.1f, height: 0.1f, model.Sides(8), light).Move(0, -0.3f, 0));
                break;
            case Forms.Cage:
                model.Add(Solid.Cylinder(0.1f, 0.07f, height: 0.24f, model.Sides(8), light).Move(0, -0.26f, 0));
                for (int bar = 0; bar < 4; bar++)
                {
                    var (sin, cos) = MathF.SinCos(bar * MathF.PI / 2);
                    model.AddNear(Bar(new(cos * 0.13f, -0.3f, sin * 0.13f), new(cos * 0.11f, 0, sin * 0.11f), 0.012f, Iron));
                }
                model.Add(Solid.Cylinder(0.14f, 0.1f, height: 0.06f, model.Sides(8), Iron).Move(0, -0.02f, 0));
                break;
            case Forms.Tube:
                model.Add(Solid.Box(new(1.5f, 0.07f, 0.16f), bevel: 0, Iron).Move(0, -0.03f, 0));
                model.Add(Solid.Box(new(1.4f, 0.06f, 0.09f), bevel: 0, light).Move(0, -0.09f, 0));
                break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern && !IsMoving) this.Shine(Vector3.Down * 0.45f, Color, Brightness, Reach, Halo);
    }
}
