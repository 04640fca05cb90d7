/*
 * Builds the meshes of a laser post, one rigid piece per object, so that a head can tilt in its
 * fork above a fixed stand. Build in Machine calls BuildPart, which picks by Part what to add to
 * the model, and chars the parts afterwards if the machine is burnt. Part and Height must be set
 * before that. The pieces meet through shared numbers alone: a stand ends at Height - Seat, and
 * the fork starts Seat below the tilt axis, so with the default Height of 1.5 they touch at 1.16.
 */
namespace Halvex.Art;

/// A white post with a laser. Stands have their origin on the floor; whatever turns has it on the axis about which the head
/// tilts, and the head looks along z.
public class LaserPost : Machine
{
    /// <summary>
    /// Column, Spine and Boom are measured from the floor, and Hatch lies in it; Yoke, Hoop, Shell
    /// and Lens are built about the tilt axis at y = 0. Height affects only the first three.
    /// </summary>
    public enum Pieces { Column, Spine, Boom, Hatch, Yoke, Hoop, Shell, Lens }

    /// How far a stand ends below the axis of the head that it carries.
    public const float Seat = 0.34f;

    const float ShellRadius = 0.2f;

    static readonly Paint Enamel = new("E6EAEA", Detail.Metal, gloss: 0.55f);
    static readonly Paint Joint = new("30363A", Detail.Metal, gloss: 0.4f);
    static readonly Paint Steel = new("AEB8BC", Detail.Metal, gloss: 0.7f);
    static readonly Paint Eye = new("F02C1C", gloss: 0.95f, glow: 0.4f);

    public Pieces Part;

    /// From the floor to the axis of the head, or of the highest.
    public float Height = 1.5f;

    protected override void BuildPart(Model model)
    {
        switch (Part)
        {
            case Pieces.Column:
                Foot(model, 0.36f);
                Column(model, Height - Seat);
                break;
            case Pieces.Spine:
                Spine(model);
                break;
            case Pieces.Boom:
                Boom(model);
                break;
            case Pieces.Hatch:
                Hatch(model);
                break;
            case Pieces.Yoke:
                Yoke(model);
                break;
            case Pieces.Hoop:
                // The hoop's struts end at the fork's crossbar, so both go into one piece and move
                // together.
                Yoke(model);
                Hoop(model);
                break;
            case Pieces.Shell:
                Shell(model);
                break;
            default:
                Lens(model);
                break;
        }
    }

    static void Foot(Model model, float radius)
    {
        model.Add(Solid.Cylinder(radius, radius - 0.02f, height: 0.05f, model.Sides(20), Joint, bevel: 0.01f));
        model.Add(Solid.Lathe([new(radius - 0.06f, 0.05f), new(radius * 0.55f, 0.1f), new(0.12f, 0.2f)],
            model.Sides(20), Enamel));
        for (int i = 0; i < 6; i++)
        {
            var bolt = Solid.Cylinder(0.018f, 0.018f, height: 0.02f, sides: 6, Steel).Move(0, 0.05f, radius - 0.035f);
            model.AddNear(bolt.Turn(0, i * 60, 0));
        }
    }

    /// A slender white tube with a dark joint, a lit ring, and a cable let into its back.
    static void Column(Model model, float top)
    {
        // The collar bridges the gap between two tubes: the lower stops at joint - 0.05, the
        // collar is 0.1 tall, and the upper goes on from joint + 0.05 to the bearing at top - 0.1.
        // A top of 1.16 puts joint at about 0.603.
        float joint = top * 0.52f;
        model.Add(Solid.Lathe([new(0.12f, 0.18f), new(0.1f, joint - 0.05f)], model.Sides(16), Enamel));
        model.Add(Solid.Cylinder(0.085f, 0.085f, height: 0.1f, model.Sides(16), Joint).Move(0, joint - 0.05f, 0));
        model.Add(Ring(model, 0.097f, 0.018f, Eye).Move(0, joint, 0));
        model.Add(Solid.Lathe([new(0.1f, joint + 0.05f), new(0.085f, top - 0.1f)], model.Sides(16), Enamel));
        Bearing(model, top);
        model.AddNear(Pipe(model, 0.014f, Joint, new(0, 0.15f, -0.14f), new(0, joint, -0.12f), new(0, top - 0.06f, -0.1f)));
        model.AddNear(model.Box(new(0.07f, 0.12f, 0.02f), bevel: 0.004f, Joint).Move(0, joint * 0.6f + 0.06f, 0.105f));
        model.AddNear(model.Box(new(0.045f, 0.012f, 0.024f), bevel: 0, Steel).Move(0, joint * 0.6f + 0.09f, 0.107f));
    }

    /// <summary>
    /// Fills the last 0.1 below top: a dark cone up to top - 0.03, then a steel disc that ends
    /// exactly at top. Both sit on the y axis, so a caller that wants them elsewhere has to move
    /// them.
    /// </summary>
    static void Bearing(Model model, float top)
    {
        model.Add(Solid.Cylinder(0.12f, 0.14f, height: 0.07f, model.Sides(16), Joint, bevel: 0.012f).Move(0, top - 0.1f, 0));
        model.Add(Solid.Cylinder(0.105f, 0.105f, height: 0.03f, model.Sides(16), Steel).Move(0, top - 0.03f, 0));
    }

    /// Carries three heads before it, one above the other.
    void Spine(Model model)
    {
        const float Behind = -0.52f, Gap = 0.68f;
        Foot(model, 0.5f);
        model.Add(model.Box(new(0.3f, 0.12f, 0.7f), bevel: 0.03f, Enamel).Move(0, 0.13f, -0.25f));
        model.Add(model.Box(new(0.2f, Height + 0.2f, 0.13f), bevel: 0.035f, Enamel).Move(0, Height / 2 + 0.2f, Behind));
        model.Add(model.Box(new(0.07f, Height - 0.1f, 0.03f), bevel: 0, Joint).Move(0, Height / 2 + 0.25f, Behind + 0.065f));
        for (int i = 0; i < 3; i++)
        {
            // A Height of 2.4 gives seats at 2.06, 1.38 and 0.70. The lowest bracket reaches down
            // to Height - 1.92, so Height must be more than 1.92 to keep it above the floor.
            float seat = Height - Seat - i * Gap;
            var arm = Solid.Extrude(width: 0.12f, bevel: 0.02f, Enamel,
                (Behind, seat - 0.22f), (Behind + 0.1f, seat - 0.2f),
                (0.1f, seat - 0.08f), (0.1f, seat - 0.03f), (Behind, seat - 0.03f));
            model.Add(arm);
            Bearing(model, seat);
            model.Add(model.Box(new(0.21f, 0.02f, 0.14f), bevel: 0, Eye).Move(0, seat + 0.1f, Behind));
        }
    }

    /// A short column with an arm to either side, each for a head.
    void Boom(Model model)
    {
        const float Reach = 0.72f;
        float seat = Height - Seat;
        Foot(model, 0.46f);
        model.Add(Solid.Lathe([new(0.17f, 0.15f), new(0.12f, seat - 0.3f)], model.Sides(16), Enamel));
        model.Add(Solid.Cylinder(0.15f, 0.15f, height: 0.08f, model.Sides(16), Joint).Move(0, seat - 0.38f, 0));
        model.Add(Ring(model, 0.155f, 0.02f, Eye).Move(0, seat - 0.34f, 0));
        model.Add(model.Box(new(0.42f, 0.22f, 0.26f), bevel: 0.05f, Enamel).Move(0, seat - 0.19f, 0));
        model.AddNear(GuardSign(0.09f, 0.02f).Turn(0, 90, 0).Move(0, seat - 0.19f, 0.135f));
        foreach (int side in Sides)
        {
            var arm = Solid.Extrude(width: 0.16f, bevel: 0.02f, Enamel,
                (0.18f, seat - 0.27f), (Reach + 0.1f, seat - 0.12f), (Reach + 0.1f, seat - 0.05f), (0.18f, seat - 0.1f));
            model.Add(arm.Turn(0, 90 * side, 0));
            // Bearing adds straight to a model, and only on the axis. A scratch model lets its
            // parts be moved out by Reach without shifting what the real one already holds; it
            // takes the same Seed and IsFar.
            var bearing = new Model(Seed, model.IsFar);
            Bearing(bearing, seat);
            foreach (var part in bearing.Parts) model.Add(part.Move(side * Reach, 0, 0));
        }
    }

    /// Lies in the floor, and shows where a post comes up.
    static void Hatch(Model model)
    {
        model.Add(Ring(model, 0.56f, 0.024f, Joint).Move(0, 0.012f, 0));
        model.Add(Solid.Cylinder(0.5f, 0.5f, height: 0.016f, model.Sides(24), Steel.Shade(0.5f)));
        for (int i = 0; i < 8; i++)
        {
            model.Add(model.Box(new(0.1f, 0.01f, 0.035f), bevel: 0, i % 2 == 0 ? Eye : Enamel).Move(0, 0.025f, 0.53f)
                .Turn(0, i * 45, 0));
            // Skewed about its own middle before it is moved out and turned, so that the eight
            // lines form a pinwheel. Each runs from about 0.18 off the centre to 0.50, the edge of
            // the disc.
            model.AddNear(model.Box(new(0.012f, 0.008f, 0.46f), bevel: 0, Joint).Turn(0, 38, 0).Move(0, 0.016f, 0.3f)
                .Turn(0, i * 45, 0));
        }
    }

    static void Yoke(Model model)
    {
        // Follows Seat, so that it meets the top of a stand. The crossbar and the arms have plain
        // numbers of their own and would not move with it.
        model.Add(Solid.Cylinder(0.17f, 0.15f, height: 0.06f, model.Sides(16), Enamel, bevel: 0.015f).Move(0, -Seat, 0));
        model.Add(model.Box(new(0.56f, 0.05f, 0.12f), bevel: 0.02f, Joint).Move(0, -0.27f, 0));
        foreach (int side in Sides)
        {
            var arm = Solid.Extrude(width: 0.045f, bevel: 0.012f, Enamel,
                (-0.09f, -0.29f), (0.09f, -0.29f), (0.055f, 0.05f), (-0.055f, 0.05f));
            model.Add(arm.Move(side * 0.265f, 0, 0));
            model.Add(Steelwork.Disc(0.065f, thickness: 0.075f, model.Sides(12), Joint).Turn(0, 90, 0).Move(side * 0.265f, 0, 0));
            model.Add(Steelwork.Disc(0.03f, thickness: 0.09f, model.Sides(8), Steel).Turn(0, 90, 0).Move(side * 0.265f, 0, 0));
        }
    }

    /// The upright ring, with its scale, along which a head tilts that works from the floor upwards.
    static void Hoop(Model model)
    {
        const float Radius = 0.46f;
        const int Stretches = 24, Marks = 18;
        foreach (int side in Sides)
        {
            var path = new Vector3[Stretches + 1];
            for (int i = 0; i <= Stretches; i++)
            {
                // Zero degrees is ahead and 90 is up. From -42 to 222 makes 264 degrees in
                // stretches of 11, open at the bottom, with the ends near y = -0.31 and z = ±0.34.
                var (sin, cos) = MathF.SinCos(float.Lerp(-42, 222, i / (float)Stretches) * Maths.Deg2Rad);
                path[i] = new Vector3(side * 0.265f, sin * Radius, cos * Radius);
            }
            model.Add(Solid.Tube(path, _ => 0.026f, model.Sides(8), Enamel));
            foreach (var end in (ReadOnlySpan<Vector3>)[path[0], path[^1]])
            {
                model.Add(Solid.Ball(0.04f, sides: 8, rings: 5, Joint).Move(end));
                model.Add(Solid.Rod(new(side * 0.24f, -0.27f, 0), end, 0.018f, 0.018f, sides: 6, Steel));
            }
            // Both ends count, so 18 steps give 19 marks, 13.3 degrees apart; every third, 40
            // degrees from the next, is longer and red.
            for (int i = 0; i <= Marks; i++)
                model.AddNear(model.Box(new(0.012f, i % 3 == 0 ? 0.05f : 0.03f, 0.008f), bevel: 0, i % 3 == 0 ? Eye : Joint)
                    .Move(side * 0.245f, Radius - 0.03f, 0).Turn(float.Lerp(-120, 120, i / (float)Marks), 0, 0));
        }
    }

    /// The white housing of the head, open where the lens sits.
    static void Shell(Model model)
    {
        // Pairs of radius and distance along the axis, from back to front. Radius 0 at the start
        // closes the back; stopping at 0.17 leaves the mouth for the bezel of Lens.
        Vector2[] hull =
        [
            new(0, -0.24f), new(0.11f, -0.24f), new(0.165f, -0.17f),
            new(ShellRadius, -0.02f), new(ShellRadius, 0.1f), new(0.17f, 0.17f),
        ];
        model.Add(AlongZ(Solid.Lathe(hull, model.Sides(20), Enamel)));
        model.Add(AlongZ(Ring(model, ShellRadius + 0.004f, 0.014f, Joint)).Move(0, 0, 0.03f));
        model.Add(model.Box(new(0.09f, 0.06f, 0.3f), bevel: 0.02f, Enamel).Move(0, 0.2f, -0.04f));
        model.Add(model.Box(new(0.05f, 0.012f, 0.22f), bevel: 0, new Paint(Paints.GuardRed, Detail.Metal, Gloss: 0.3f))
            .Move(0, 0.232f, -0.04f));
        foreach (int side in Sides)
            model.Add(Steelwork.Disc(0.075f, thickness: 0.05f, model.Sides(12), Joint).Turn(0, 90, 0).Move(side * 0.2f, 0, 0));
    }

    /// All that gets hot: the red eye in its ring, and the cooling fins behind.
    static void Lens(Model model)
    {
        // Starts at z = 0.15 with a radius of 0.165, just inside the hull's mouth at z = 0.17, so
        // the two pieces overlap and no gap shows.
        Vector2[] bezel = [new(0.165f, 0.15f), new(0.178f, 0.21f), new(0.155f, 0.245f), new(0.128f, 0.215f), new(0.122f, 0.17f)];
        model.Add(AlongZ(Solid.Lathe(bezel, model.Sides(20), Joint)));
        Vector2[] glass = [new(0.126f, 0.18f), new(0.115f, 0.215f), new(0.08f, 0.243f), new(0.035f, 0.256f), new(0, 0.258f)];
        model.Add(AlongZ(Solid.Lathe(glass, model.Sides(18), Eye, crease: 0.3f)));
        // Fins 0.012 thick at steps of 0.026 leave gaps of 0.014. The steel rod after them runs
        // through all four and into the hull.
        for (int i = 0; i < 4; i++)
            model.Add(AlongZ(Solid.Cylinder(0.13f, 0.13f, height: 0.012f, model.Sides(14), Joint))
                .Move(0, 0, -0.26f - i * 0.026f));
        model.Add(AlongZ(Solid.Cylinder(0.06f, 0.06f, height: 0.12f, model.Sides(8), Steel)).Move(0, 0, -0.35f));
    }

    /// <summary>
    /// Cylinders stand on their base, so this one is lowered by half to centre it on y = 0. It is a
    /// full disc and shows only where it is wider than what it surrounds, as 0.097 against the
    /// collar's 0.085 in Column.
    /// </summary>
    static Shape Ring(Model model, float radius, float height, Paint paint) =>
        Solid.Cylinder(radius, radius, height, model.Sides(20), paint).Move(0, -height / 2, 0);

    /// <summary>
    /// Tips +y onto +z, so that heights in a profile become distances forwards.
    /// </summary>
    static Shape AlongZ(Shape lathed) => lathed.Turn(90, 0, 0);
}
