/*
 * Builds one piece of a drone into a Model, the piece being chosen by Part. BuildPart picks the
 * case and hands the larger ones to Pod, Ring or Booms, which add shapes about the piece's own
 * origin; Pod and Ring share EyeBall and Duct. Part and the colours must be set before building,
 * because the paints are made from them when read. The pod and the ring come without rotors,
 * cannon or booms, which are pieces to be built and placed separately.
 */
namespace Halvex.Art;

/// A drone along z, about its middle: a pod with four ducted rotors, or one great ring over a fork.
public class Drone : Machine
{
    public enum Pieces { Pod, Ring, Rotor, Cannon, Booms }

    const float DuctRadius = 0.27f, RingRadius = 0.6f;

    public Pieces Part;
    public Color Color = Color.Hex("9A9B92");
    public Color Accent = Color.Hex("BE3D28");
    public Color Eye = Color.Hex("FF3A18");

    Paint Coat => Steelwork.Enamel(Color);
    Paint Trim => Steelwork.Enamel(Accent);
    Paint Light => new(Eye, Glow: 0.3f);

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Rotor:
                model.Add(Solid.Cylinder(0.045f, 0.025f, height: 0.06f, sides: 6, Dark));
                // The order matters: pitch by 20 degrees about the blade's own length, then out
                // from the hub, then round it. The blade reaches from 0.03 to 0.24, which leaves
                // 0.03 to the wall of a duct of radius 0.27.
                for (int i = 0; i < 3; i++)
                    model.Add(Solid.Box(0.075f, 0.008f, 0.21f, bevel: 0, White).Turn(0, 0, 20).Move(0, 0.02f, 0.135f)
                        .Turn(0, i * 120, 0));
                break;
            case Pieces.Cannon:
                model.Add(RotaryBarrels(model, radius: 0.026f, length: 0.4f, count: 3));
                break;
            case Pieces.Booms:
                Booms(model);
                break;
            case Pieces.Ring:
                Ring(model);
                break;
            default:
                Pod(model);
                break;
        }
    }

    void Pod(Model model)
    {
        // A cut takes a point on a plane and the plane's outward normal, and removes what lies
        // beyond. In the first pair the half width of 0.25 at z 0.14 shrinks to 0.25 - 0.55 *
        // 0.25, about 0.11, at the nose.
        var shell = new Plate(new(0.5f, 0.24f, 0.78f))
            .CutBothSides(new(0.25f, 0, 0.14f), new(1, 0, 0.55f)).CutBothSides(new(0.25f, 0, -0.1f), new(1, 0, -0.45f))
            .CutBothSides(new(0.16f, 0.12f, 0), new(1, 1.2f, 0)).CutBothSides(new(0.16f, -0.12f, 0), new(1, -1, 0))
            .Cut(new(0, 0.12f, 0.16f), new(0, 1, 0.4f));
        model.Add(shell.ToShape(bevel: 0.02f, Coat));
        model.Add(model.Box(new(0.22f, 0.06f, 0.38f), bevel: 0.02f, Dark).Move(0, 0.13f, -0.06f));
        model.Add(model.Box(new(0.06f, 0.02f, 0.3f), bevel: 0, Light).Move(0, 0.16f, -0.06f));
        EyeBall(model, new Vector3(0, -0.05f, 0.33f));
        foreach (var (x, z) in Corners)
        {
            var duct = new Vector3(x * 0.56f, 0.06f, z * 0.43f);
            model.Add(Duct(model, DuctRadius, height: 0.12f, z > 0 ? Trim : Coat).Move(duct));
            // The strut runs on past the duct's wall to its middle, 0.05 below centre, so that it
            // reaches under the rotor's hub.
            model.Add(Solid.Rod(new(x * 0.12f, 0, z * 0.1f), duct + Vector3.Down * 0.05f, 0.05f, 0.025f, model.Sides(6), Dark));
        }
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.09f, 0.1f, 0.26f), bevel: 0.015f, Dark).Move(side * 0.2f, -0.15f, 0.04f));
            model.AddNear(Pipe(model, 0.007f, Dark, new(side * 0.08f, 0.1f, -0.3f), new(side * 0.14f, 0.48f, -0.4f)));
        }
    }

    void Ring(Model model)
    {
        model.Add(Duct(model, RingRadius, height: 0.2f, Coat).Move(0, 0.25f, 0));
        // The band's outside is at 0.652 against the ring's 0.64, so it shows as a raised stripe;
        // its inside, at 0.612, stays buried in the ring's wall.
        model.Add(Duct(model, RingRadius + 0.012f, height: 0.06f, Trim).Move(0, 0.25f, 0));
        Vector2[] spindle =
            [new(0, -0.5f), new(0.12f, -0.42f), new(0.25f, -0.18f), new(0.25f, 0), new(0.1f, 0.18f), new(0, 0.2f)];
        model.Add(Solid.Lathe(spindle, model.Sides(10), Coat, crease: 0.95f));
        EyeBall(model, new Vector3(0, -0.04f, 0.19f));
        // The first spoke goes straight back, which leaves the eye in the gap between the other
        // two. They start inside the spindle and end at the ring's lower edge.
        for (int i = 0; i < 3; i++)
            model.Add(Solid.Rod(new(0, -0.05f, -0.2f), new(0, 0.17f, -RingRadius), 0.04f, 0.025f, sides: 5, Dark)
                .Turn(0, i * 120, 0));
        foreach (int side in Sides)
        {
            Vector3 elbow = new(side * 0.24f, -0.34f, 0.2f), tip = new(side * 0.17f, -0.34f, 0.78f);
            model.Add(Pipe(model, 0.04f, Dark, new(0, -0.3f, -0.05f), elbow, tip));
            model.Add(Steelwork.Coil(radius: 0.06f, height: 0.32f, turns: model.IsFar ? 2 : 5, wire: 0.016f, Light)
                .Aim(elbow, tip));
            model.Add(Solid.Ball(0.07f, model.Sides(8), rings: 5, Light).Move(tip));
        }
    }

    /// The arms that hold two large cannons out ahead of a pod, from the point about which they swing.
    void Booms(Model model)
    {
        foreach (int side in Sides)
        {
            model.Add(Pipe(model, 0.035f, Dark, new(0, 0.1f, -0.45f), new(side * 0.4f, -0.3f, -0.1f),
                new(side * 0.44f, -0.45f, 0.3f)));
            // The box begins at z 0.22, behind the arm's end at 0.3, and so hides the joint.
            model.Add(model.Box(new(0.17f, 0.17f, 0.6f), bevel: 0.04f, Trim).Move(side * 0.44f, -0.45f, 0.52f));
        }
    }

    void EyeBall(Model model, Vector3 place)
    {
        model.Add(Solid.Ball(0.135f, model.Sides(12), rings: 7, Dark).Move(place));
        // At 0.1 ahead of the centre the ball's cross-section has a radius of about 0.091, so a
        // lamp of 0.095 just covers it.
        model.Add(RoundLamp(model, 0.095f, Light).Move(place + Vector3.Forward * 0.1f));
    }

    static Shape Duct(Model model, float radius, float height, Paint paint)
    {
        float half = height / 2, outer = radius + 0.04f;
        Vector2[] section = [new(radius, -half), new(outer, -half * 0.6f), new(outer, half * 0.6f), new(radius, half)];
        // The lining's profile runs from top to bottom, against the direction of the outer one, so
        // that it faces the axis. Both need the same number of sides, or their rims would not
        // meet.
        return Solid.Lathe(section, model.Sides(18) + 2, paint)
            .Add(Solid.Lathe([new(radius, half), new(radius, -half)], model.Sides(18) + 2, Dark));
    }
}
