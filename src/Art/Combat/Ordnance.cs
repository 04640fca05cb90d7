/*
 * Builds the meshes of the player's shots and shares each between all renderers of its kind.
 * OnCreated looks up its Kind in the static Made and, on first use, has Make build the shape
 * through Slug or Bolt. Shapes are made along +y with the fore end up, and only the finished one
 * is turned to +z, so lengths in Slug and Bolt are measured in y.
 */
namespace Halvex.Art;

/// The small things that the player fires, made to be seen from close by. All point along +z with their tip at the origin.
public class Ordnance : MeshRenderer
{
    public enum Kinds { Bullet, LongBullet, Bolt, Shell }

    static readonly Paint Copper = new("964E24", gloss: 0.9f);
    static readonly Paint Brass = new("8F6A2C", gloss: 0.9f);
    static readonly Paint Steel = new("8E98A2", gloss: 0.7f);
    static readonly Paint Orange = new("F08A2E", gloss: 0.6f, glow: 0.1f);
    static readonly Paint Lead = new("4A4E55", gloss: 0.3f);
    static readonly Dictionary<Kinds, Mesh> Made = [];

    /// <summary>
    /// Read in OnCreated alone, so it must be set before that runs; a later change leaves the mesh
    /// as it was.
    /// </summary>
    public Kinds Kind;

    protected override void OnCreated()
    {
        CastsShadow = false;
        if (App.IsHeadless) return;
        if (!Made.ContainsKey(Kind)) Made[Kind] = Make(Kind).Turn(90, 0, 0).ToMesh();
        Mesh = Made[Kind];
    }

    static Shape Make(Kinds kind) => kind switch
    {
        Kinds.Bullet => Slug(radius: 0.011f, length: 0.062f, Copper),
        Kinds.LongBullet => Slug(radius: 0.011f, length: 0.088f, Brass),
        Kinds.Shell => Slug(radius: 0.04f, length: 0.13f, new Paint("585A40", gloss: 0.4f)),
        _ => Bolt(),
    };

    /// A lead base, a boat tail, a knurled groove and a long nose with an orange tip; the rifling's marks show how it spins.
    static Shape Slug(float radius, float length, Paint jacket)
    {
        const int sides = 48, noseRings = 12, marks = 6, knurls = 36;
        const float noseFrom = -0.55f, tipFrom = -0.13f, grooveAt = -0.6f;

        // A height of -1 is the base and 0 the tip; the result's x is a share of the full radius:
        // 1 at noseFrom, about 0.43 at tipFrom, 0 at the tip. Below noseFrom the power would get a
        // negative base and give NaN.
        Vector2 OnNose(float along) => new(1 - MathF.Pow(1 - along / noseFrom, 2.1f), along);
        IEnumerable<Vector2> Nose(float from, float to) =>
            Enumerable.Range(0, noseRings + 1).Select(ring => OnNose(Maths.Lerp(from, to, (float)ring / noseRings)));
        Shape Turned(Paint paint, params IEnumerable<Vector2> outline) =>
            Solid.Lathe([.. outline.Select(point => point * new Vector2(radius, length))], sides, paint, crease: 0.9f);

        Vector2[] shank =
        [
            new(0.56f, -0.99f), new(0.62f, -1), new(0.74f, -1), new(0.79f, -0.99f), new(1, -0.86f), new(1, grooveAt - 0.025f),
            new(0.93f, grooveAt - 0.015f), new(0.93f, grooveAt + 0.015f), new(1, grooveAt + 0.025f),
        ];
        var slug = Turned(jacket, [.. shank, .. Nose(noseFrom, tipFrom)]);
        // Done before the tip and the lead are added, so it shades the jacket alone: 0.75 at the
        // base, about 1.1 where the orange begins.
        slug.Tint((position, _, color) => color.Shade(1.15f + 0.4f * position.Y / length));
        slug.Add(Turned(Orange, Nose(tipFrom, 0))).Add(Turned(Lead, new(0, -0.975f), new(0.4f, -0.98f), new(0.57f, -0.99f)));

        var mark = Solid.Box(new Vector3(radius * 0.16f, length * 0.22f, radius * 0.03f), bevel: 0, jacket.Shade(0.55f));
        mark.Turn(0, 0, 6).Move(0, -0.745f * length, radius * 0.99f);
        // Turn changes the piece itself, hence the Copy; without it the angles would add up, 60
        // and then 180.
        for (int i = 0; i < marks; i++) slug.Add(mark.Copy().Turn(0, 360f * i / marks, 0));

        var knurl = Solid.Box(new Vector3(radius * 0.07f, length * 0.03f, radius * 0.08f), bevel: 0, jacket.Shade(0.7f));
        // The groove's floor lies at 0.93 of the radius. The knurls reach from 0.9 to 0.98, so
        // they rise from it but stay below the jacket.
        knurl.Move(0, grooveAt * length, radius * 0.94f);
        for (int i = 0; i < knurls; i++) slug.Add(knurl.Copy().Turn(0, 360f * i / knurls, 0));
        return slug;
    }

    /// Its head lies ahead of the origin, so that it sinks into what it hits.
    static Shape Bolt()
    {
        var bolt = Solid.Rod(new(0, -0.5f, 0), new(0, 0.05f, 0), 0.008f, 0.008f, sides: 6, Steel);
        bolt.Add(Solid.Rod(new(0, 0.05f, 0), new(0, 0.12f, 0), 0.018f, 0.001f, sides: 6, Steel));
        var vane = Solid.Box(0.003f, 0.1f, 0.035f, bevel: 0, new Paint("3F8FE0")).Move(0, -0.44f, 0.024f);
        for (int i = 0; i < 3; i++) bolt.Add(vane.Copy().Turn(0, 120 * i, 0));
        return bolt;
    }
}
