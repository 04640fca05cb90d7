/*
 * Builds one body part for each form, in the space of its own joint, so that whoever places the
 * parts can turn each about its origin. Build picks the form, and Can, Knob and Limb supply the
 * shapes that the larger parts combine. Add changes a shape in place and also returns it, which
 * lets parts be chained. Portrait makes a mesh from the same head without a Model.
 */
namespace Halvex.Art;

/// One piece of a tin dummy, about the joint that it hangs on. Limbs hang down; the dummy faces +z.
public class TinPart : Prop
{
    public enum Forms { Hips, Ring, Chest, Neck, Head, Arm, ForeArm, Thigh, Shin, Foot }

    /// <summary>
    /// A fixed number of sides, since Portrait has no Model to ask for one.
    /// </summary>
    const int Round = 12;

    static readonly Paint Tin = new("B4BCC0", Detail.Metal, gloss: 0.55f);
    static readonly Paint Trim = Steelwork.Enamel(Color.Hex("E08A2A"));

    public Forms Form;

    protected override string SurfaceTag => "metal";

    public override void Build(Model model) => model.Add(Form switch
    {
        Forms.Hips => Can(bottom: 0.13f, top: 0.17f, height: 0.18f, Trim).Move(0, -0.1f, 0).Scale(1, 1, 0.8f),
        Forms.Ring => Steelwork.Coil(radius: 0.09f, height: 0.08f, turns: 2, wire: 0.017f, Paints.Iron),
        Forms.Chest => Chest(),
        Forms.Neck => Steelwork.Coil(radius: 0.035f, height: 0.09f, turns: 3, wire: 0.011f, Paints.Iron),
        Forms.Head => Head(),
        Forms.Arm => Limb(radius: 0.055f, length: 0.28f),
        Forms.ForeArm => Limb(radius: 0.048f, length: 0.27f).Add(Knob(0.06f, Trim).Move(0, -0.3f, 0)),
        Forms.Thigh => Limb(radius: 0.075f, length: 0.42f),
        Forms.Shin => Limb(radius: 0.062f, length: 0.42f),
        _ => Solid.Box(width: 0.13f, height: 0.09f, depth: 0.26f, bevel: 0.03f, Trim).Move(0, -0.04f, 0.05f),
    });

    /// The head, turned to whoever looks along z.
    public static Mesh Portrait() => Head().Turn(pitch: 12, yaw: 200, roll: 0).ToMesh();

    static Shape Can(float bottom, float top, float height, Paint paint) =>
        Solid.Cylinder(bottom, top, height, Round, paint, bevel: 0.015f);

    static Shape Knob(float radius, Paint paint) => Solid.Ball(radius, Round, rings: 6, paint);

    /// <summary>
    /// The can ends 0.6 radius short of the length and starts 0.8 radius below the joint, where the
    /// knob of 0.95 radius covers the gap. An arm of 0.055 by 0.28 has its can from -0.247 to
    /// -0.044. The length must exceed 1.4 radius.
    /// </summary>
    static Shape Limb(float radius, float length) =>
        Can(radius * 0.82f, radius, length - 1.4f * radius, Tin).Move(0, 0.6f * radius - length, 0)
            .Add(Knob(radius * 0.95f, Steelwork.Frame));

    /// With a target on it.
    static Shape Chest()
    {
        // Flattened before the target is added, so the rings stay round.
        var chest = Can(bottom: 0.16f, top: 0.21f, height: 0.3f, Tin).Scale(1, 1, 0.7f);
        for (int ring = 0; ring < 3; ring++)
        {
            var paint = ring == 1 ? new Paint(Paints.Cream) : Trim;
            // Each smaller ring is 0.008 thicker and so stands 0.004 in front of the last;
            // otherwise the larger one would hide it.
            chest.Add(Steelwork.Disc(0.11f - ring * 0.037f, 0.05f + ring * 0.008f, Round, paint).Move(0, 0.15f, 0.115f));
        }
        return chest;
    }

    /// A can with a funnel on it.
    static Shape Head()
    {
        var head = Can(bottom: 0.11f, top: 0.11f, height: 0.21f, Tin);
        head.Add(Solid.Cylinder(0.125f, 0.015f, height: 0.12f, Round, Trim).Move(0, 0.21f, 0));
        head.Add(Solid.Box(width: 0.1f, height: 0.022f, depth: 0.04f, bevel: 0, Steelwork.Soot).Move(0, 0.055f, 0.095f));
        foreach (int side in Sides)
        {
            var eye = Steelwork.Disc(0.028f, thickness: 0.04f, sides: 8, new Paint("50E0E8", glow: 0.2f));
            head.Add(eye.Move(side * 0.047f, 0.135f, 0.092f));
        }
        return head;
    }
}
