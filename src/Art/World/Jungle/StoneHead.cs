/*
 * Describes the head as a distance field, turns it into a mesh with Sculpt.Make and paints its
 * hollows darker. Carving builds the bare head, then passes it through WithEyesAndNose and
 * WithMouth, each of which adds to the field it is given or cuts into it. The costly carving is
 * done at most once for each level of detail and shared by all heads, which then scale a copy.
 */
namespace Halvex.Art;

/// The face of the island's sleepy old god, carved from one block and looking towards -z.
public class StoneHead : Prop
{
    /// <summary>
    /// Lazy puts the carving off until a head is first built.
    /// </summary>
    static readonly Lazy<Shape> Near = new(() => Carve(cell: 0.018f, triangles: 1500));
    static readonly Lazy<Shape> Far = new(() => Carve(cell: 0.028f, triangles: 520));

    public float Height = 3;

    protected override string SurfaceTag => "ground";

    /// <summary>
    /// The copy keeps this head's scale and weathering out of the shared carving.
    /// </summary>
    public override void Build(Model model) => model.Add((model.IsFar ? Far : Near).Value.Copy().Scale(Height).Weathered());

    public override IEnumerable<Bounds> Blocks() => [Standing(Height * 0.68f, Height, Height * 0.64f)];

    static Shape Carve(float cell, int triangles)
    {
        // Looks 0.05 out along the normal. Over open stone the field there is about 0.05, which
        // gives 1; in a crease other stone is nearer, so a field of 0.02 gives 0.4 and a shade of
        // 0.73.
        float Exposed(Vector3 point, Vector3 normal) => Maths.Clamp01(Carving(point + normal * 0.05f) / 0.05f);

        return Sculpt.Make(
            Carving, new(-0.45f, -0.05f, -0.45f), new(0.45f, 1.06f, 0.4f), cell, triangles, Paints.Stone,
            painter: (point, normal) => Paints.Stone.Color.Shade(0.5f + 0.58f * Exposed(point, normal)));
    }

    /// For a head of height 1.
    static float Carving(Vector3 point)
    {
        // Ears, cheeks and eyes are measured from the mirrored point, so each is written once and
        // appears on both sides.
        var half = Distance.Mirrored(point);
        float skull = Distance.Box(point, new(0, 0.42f, 0), new(0.33f, 0.43f, 0.31f), 0.16f);
        float band = Distance.Box(point, new(0, 0.8f, 0), new(0.37f, 0.06f, 0.35f), 0.04f);
        float crown = Distance.Cylinder(
            point, from: new(0, 0.84f, 0), to: new(0, 1.02f, 0), fromRadius: 0.27f, toRadius: 0.33f, rounding: 0.02f);
        float ears = Distance.Box(half, new(0.36f, 0.47f, -0.02f), new(0.045f, 0.19f, 0.07f), 0.04f);
        float cheeks = Distance.Ellipsoid(half, new(0.17f, 0.36f, -0.25f), new(0.12f, 0.1f, 0.09f));
        float head = Distance.Join(Distance.Join(skull, cheeks, 0.05f), MathF.Min(ears, MathF.Min(band, crown)), 0.015f);
        return WithMouth(WithEyesAndNose(head, half), point) + Noise.At(point * 9) * 0.004f;
    }

    static float WithEyesAndNose(float head, Vector3 half)
    {
        float sockets = Distance.Ellipsoid(half, new(0.15f, 0.56f, -0.34f), new(0.12f, 0.07f, 0.08f));
        float lids = Distance.Ellipsoid(half, new(0.15f, 0.565f, -0.26f), new(0.09f, 0.04f, 0.055f));
        float brows = Distance.Capsule(
            half, from: new(0.03f, 0.64f, -0.31f), to: new(0.25f, 0.65f, -0.27f), fromRadius: 0.035f, toRadius: 0.025f);
        float bridge =
            Distance.Capsule(half, from: new(0, 0.6f, -0.3f), to: new(0, 0.4f, -0.35f), fromRadius: 0.03f, toRadius: 0.06f);
        float nose = Distance.Join(bridge, Distance.Sphere(half, new(0.06f, 0.38f, -0.32f), 0.045f), 0.02f);
        // The sockets are cut before the lids are added, or the cut would take the lids away too.
        return Distance.Join(MathF.Min(Distance.Carve(head, sockets, 0.03f), lids), MathF.Min(brows, nose), 0.02f);
    }

    static float WithMouth(float head, Vector3 point)
    {
        // Lowering the point by 1.5 x² bends the mouth upwards: at x = 0.18 its corners lie 0.05
        // higher than its middle.
        var smile = point with { Y = point.Y - point.X * point.X * 1.5f };
        float lips = Distance.Ellipsoid(smile, new(0, 0.22f, -0.3f), new(0.18f, 0.065f, 0.065f));
        float parting = Distance.Ellipsoid(smile, new(0, 0.22f, -0.37f), new(0.2f, 0.014f, 0.06f));
        // The parting comes last, since joining the lips afterwards would fill it.
        return Distance.Carve(Distance.Join(head, lips, 0.02f), parting, 0.015f);
    }
}
