/*
 * Puts together a dark plate, a lit ball stretched towards -z and a cage of bent tubes in front of
 * it.
 */
using static Halvex.Art.Labwork;

namespace Halvex.Art;

/// A beacon under a wire cage on a wall that faces -z.
public class AlarmLamp : Prop
{
    public Color Light = Color.Hex("FF5A3C");
    public float Glow = 0.4f;

    protected override string SurfaceTag => "glass";

    public override void Build(Model model)
    {
        model.Add(model.Box(new(0.34f, 0.34f, 0.08f), 0.02f, Dark));
        model.Add(Solid.Ball(0.13f, sides: 10, rings: 6, Townwork.Lit(Light, Glow)).Scale(1, 1, 1.2f).Move(0, 0, -0.08f));
        Vector3[] bow = [new(-0.16f, 0, -0.04f), new(-0.12f, 0, -0.22f), new(0.12f, 0, -0.22f), new(0.16f, 0, -0.04f)];
        // Each bow crosses the whole lamp, so three of them at steps of 60 degrees make six even
        // ribs.
        foreach (float angle in (float[])[0, 60, 120])
            model.AddNear(Solid.Tube(bow, _ => 0.01f, 3, Chrome).Turn(0, 0, angle));
    }
}
