using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A tube lamp along x that hangs from the ceiling; its origin is the tube. Where it is dark, it is only a dead lamp.
public class LabLamp : Prop
{
    public float Length = 2.4f;
    public float Cord = 2.3f;
    public Color Light = Color.Hex("B8FFF0");
    public float Brightness = 2.2f;
    public float Reach = 9;

    public override Sight Sight => Sight.Roof;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(Length, 0.08f, 0.26f), bevel: 0.02f, Frame).Move(0, 0.07f, 0));
        model.Add(model.Box(new(Length - 0.1f, 0.05f, 0.14f), bevel: 0, Townwork.Lit(Light, Brightness > 0 ? 0.45f : 0.02f))
            .Move(0, 0.01f, 0));
        foreach (int side in Sides)
        {
            var end = new Vector3(side * Length * 0.4f, 0.1f, 0);
            model.Add(Solid.Tube([end, end + Vector3.Up * Cord], _ => 0.014f, 3, Dark));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!IsPattern && Brightness > 0)
            Townwork.Shine(this, Vector3.Down * 0.25f, Light, Brightness, Reach, halo: 1.3f);
    }
}
