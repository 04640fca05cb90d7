/*
 * Describes the head and neck as a distance, below 0 inside the flesh and above 0 outside. Head
 * joins skull, forehead and Jaw, adds Face with its Nose to the front, and melts the Neck in last.
 * All of them work in life-size coordinates, which are not those of the figure: OnHead carries
 * points, distances and shapes over, and InHead brings a point back. A caller has to know which of
 * the two a position belongs to.
 */
using static Halvex.Art.Distance;

namespace Halvex.Art;

// The head, life-size. Its lower half is cut from planes, like the drawn portraits; a woman's edges are rounded more.
sealed partial class Physique
{
    public const float MouthHeight = 1.614f;

    /// Heads are enlarged about their joint, which reads better at a distance.
    const float HeadScale = 1.16f;

    /// <summary>
    /// These are life-size and need OnHead before use on the figure. The skull's crown is at 1.702
    /// + 0.092 = 1.794.
    /// </summary>
    public static readonly Vector3 SkullMiddle = new(0, 1.702f, -0.012f);
    public static readonly Vector3 SkullRadii = new(0.077f, 0.092f, 0.096f);
    public static readonly Vector3 EyeMiddle = new(0.0315f, 1.67f, 0.0685f);

    static readonly Vector3 HeadJoint = new(0, 1.575f, 0);
    static readonly Vector3 NeckBase = new(0, 1.45f, -0.03f);
    static readonly Vector3 NeckTop = new(0, 1.63f, -0.016f);

    /// <summary>
    /// The joint sits about 3 cm lower here than in the life-size head, which makes up for the
    /// enlargement: a man's crown lands at 1.543 + 0.219 * 1.16 = 1.797.
    /// </summary>
    readonly Vector3 headPlace = new(0, look.Woman ? 1.536f : 1.543f, 0.004f);
    /// <summary>
    /// Worked out once, because Jaw needs them for each point it is asked about. A look changed
    /// afterwards no longer reaches them.
    /// </summary>
    readonly Plane[] facets = FacetsOf(look);

    /// Of the figure, not of the life-size head.
    public float NeckRadius => HeadScale * LifeSizeNeck;

    float LifeSizeNeck => (look.Woman ? 0.039f : 0.049f) * (1 + (look.Width - 1) * 0.9f);

    /// From the life-size head to the figure.
    public Vector3 OnHead(Vector3 lifeSize) => headPlace + (lifeSize - HeadJoint) * HeadScale;

    /// <summary>
    /// Dividing the point by the scale shrinks the distances too, so the result is multiplied back;
    /// otherwise thicknesses and blends on the figure would be off.
    /// </summary>
    public Form OnHead(Form lifeSize) => point => lifeSize(InHead(point)) * HeadScale;

    /// <summary>
    /// The joint goes to the origin first, so that the scaling leaves it in place. This has to stay
    /// the same mapping as the one for points.
    /// </summary>
    public Shape OnHead(Shape lifeSize) => lifeSize.Move(-HeadJoint).Scale(HeadScale).Move(headPlace);

    public Vector3 InHead(Vector3 point) => (point - headPlace) / HeadScale + HeadJoint;

    /// With the neck.
    public float Head(Vector3 p)
    {
        var side = Mirrored(p);
        float forehead = Ellipsoid(p, center: new(0, 1.712f, 0.028f), radii: new(0.064f, 0.052f, 0.057f));
        float head = Join(Join(Ellipsoid(p, SkullMiddle, SkullRadii), forehead, 0.015f), Jaw(side), 0.012f);
        // The features end well ahead of this plane, the cheek at z = 0.05 - 0.023 = 0.027. One
        // set further back would be sliced off here.
        if (p.Z > 0.015f) head = Face(head, side);
        return Join(head, Neck(side), 0.008f);
    }

    static Plane[] FacetsOf(Look look)
    {
        // A man's jaw widens with his build, to 1.09 at a Width of 1.2; a woman's does not.
        float breadth = look.Jaw * (look.Woman ? 0.92f : 1 + (look.Width - 1) * 0.45f);
        var chin = look.Woman ? new Vector3(0.015f, 1.578f, 0.078f) : new Vector3(0.022f * breadth, 1.568f, 0.085f);
        var jawAngle = new Vector3(0.062f * breadth, look.Woman ? 1.612f : 1.6f, 0);
        var cheekbone = new Vector3(0.063f, 1.655f, 0.063f);
        var besideNose = new Vector3(0.016f, 1.66f, 0.086f);
        var beforeEar = new Vector3(0.073f, 1.665f, 0);
        var behindEar = new Vector3(0.06f, 1.69f, -0.03f);

        Plane Through(Vector3 a, Vector3 b, Vector3 c)
        {
            // A point known to lie inside the jaw. A plane that gives it a positive distance is
            // flipped, so the order of the corners doesn't matter, but no facet may be moved past
            // this point.
            var inside = new Vector3(0, 1.64f, 0.03f);
            var plane = System.Numerics.Plane.CreateFromVertices(a, b, c);
            return System.Numerics.Plane.DotCoordinate(plane, inside) < 0 ? plane : new Plane(-plane.Normal, -plane.D);
        }

        // Only the right half, as Jaw is given a mirrored point. A corner repeated at x = 0 makes
        // the plane run level across the middle, so the halves meet without a crease.
        return
        [
            Through(chin, chin.WithX(0), jawAngle),
            Through(chin, jawAngle, cheekbone),
            Through(chin, cheekbone, besideNose),
            Through(chin, chin.WithX(0), besideNose),
            Through(jawAngle, cheekbone, beforeEar),
            Through(jawAngle, jawAngle.WithX(0), behindEar),
        ];
    }

    /// <summary>
    /// Starts with everything below Top and lets each facet cut a slice off, so the jaw is what
    /// lies behind all the planes. The flat top is buried in the skull.
    /// </summary>
    float Jaw(Vector3 side)
    {
        const float Top = 1.69f;
        float jaw = side.Y - Top;
        float rounding = look.Woman ? 0.018f : 0.01f;
        foreach (var facet in facets) jaw = Overlap(jaw, System.Numerics.Plane.DotCoordinate(facet, side), rounding);
        if (!look.Woman) return jaw;

        float oval = Ellipsoid(side, center: new(0, 1.647f, 0.027f), radii: new(0.064f * look.Jaw, 0.069f, 0.058f));
        return Join(jaw, oval, 0.012f);
    }

    float Face(float head, Vector3 side)
    {
        var (innerBrow, outerBrow) = (new Vector3(0.008f, 1.693f, 0.081f), new Vector3(0.05f, 1.694f, 0.061f));
        float brow = look.Woman ? 0.005f : 0.0095f;
        float socket = Ellipsoid(side, center: new(0.034f, 1.672f, 0.09f), radii: new(0.023f, 0.012f, 0.019f));
        float cheek = Ellipsoid(side, center: new(0.036f, 1.641f, 0.05f), radii: new(0.023f, 0.022f, 0.023f));
        float muzzle = Ellipsoid(side, center: new(0, MouthHeight + 0.004f, 0.063f), radii: new(0.03f, 0.024f, 0.027f));
        float chin = Ellipsoid(side, center: new(0, 1.586f, 0.071f), radii: new(0.019f, 0.013f, 0.016f));

        head = Join(head, Capsule(side, innerBrow, outerBrow, brow, brow), 0.012f);
        head = Join(head, muzzle + (look.Woman ? 0.002f : 0), 0.012f);
        if (!look.Woman) head = Join(head, MathF.Min(cheek, chin), 0.009f);
        // The socket is carved after brow and cheek, which would fill it again, and before the
        // nose, whose root it would eat into.
        return Join(Carve(head, socket, 0.009f), Nose(side), 0.007f);
    }

    float Nose(Vector3 side)
    {
        float size = look.Nose * (look.Woman ? 0.72f : 1);
        var root = new Vector3(0, 1.682f, 0.081f);
        // A larger nose reaches further ahead but no lower: the tip is at z = 0.104 for a size of
        // 1.
        var tip = new Vector3(0, 1.6455f, 0.086f + 0.018f * size);
        var wing = new Vector3(0.0105f * size, 1.641f, 0.087f + 0.004f * size);

        float ridge = Capsule(side, root, tip, 0.005f, 0.0085f * size);
        float flank = Capsule(side, root, wing, 0.004f, 0.0068f * size);
        return Join(ridge, flank, 0.006f);
    }

    float Neck(Vector3 side)
    {
        float radius = LifeSizeNeck;
        var behindEar = new Vector3(radius * 0.75f, 1.63f, -0.02f);
        var pit = new Vector3(0.012f, 1.5f, radius - 0.038f);
        var shoulder = new Vector3(radius * 1.5f, 1.485f, -0.035f);

        float neck = Capsule(side, NeckBase, NeckTop, radius * 1.04f, radius * 0.96f);
        neck = Join(neck, Capsule(side, behindEar, pit, radius * 0.3f, radius * 0.2f), 0.01f);
        return Join(neck, Capsule(side, NeckTop with { Y = 1.57f, Z = -0.035f }, shoulder, radius * 0.6f, radius * 0.4f), 0.02f);
    }
}
