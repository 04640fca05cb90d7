namespace Halvex.Art;

/// The small things that the player fires, made to be seen from close by. All point along +z with their tip at the origin.
public class Ordnance : MeshRenderer
{
    public enum Kinds { Bullet, LongBullet, Bolt, Shell }

    static readonly Paint Copper = new("964E24", gloss: 0.9f);
    static readonly Paint Brass = new("8F6A2C", gloss: 0.9f);
    static readonly Paint Steel = new("8E98A2", gloss: 0.7f);
    static readonly Paint Orange = new("F08A2E", glow: 0.3f);
    static readonly Dictionary<Kinds, Mesh> Made = [];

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

    /// A boat tail, a ring, and a nose that curves in to the tip; slanted grooves show how it spins.
    static Shape Slug(float radius, float length, Paint jacket)
    {
        const int grooves = 5;
        Vector2[] outline =
        [
            new(0, -1), new(0.72f, -1), new(1, -0.86f), new(1, -0.5f), new(0.94f, -0.38f), new(0.78f, -0.25f),
            new(0.53f, -0.13f), new(0.22f, -0.035f), new(0, 0),
        ];
        var slug = Solid.Lathe([.. outline.Select(point => point * new Vector2(radius, length))], 20, jacket);
        slug.Add(Solid.Cylinder(radius * 1.04f, radius * 1.04f, length * 0.05f, 20, Orange).Move(0, -0.56f * length, 0));

        var groove = Solid.Box(radius * 0.12f, length * 0.26f, radius * 0.1f, 0, jacket.Shade(0.45f));
        groove.Turn(0, 0, 8).Move(0, -0.72f * length, radius * 0.97f);
        for (int i = 0; i < grooves; i++) slug.Add(groove.Copy().Turn(0, 360f * i / grooves, 0));
        return slug;
    }

    /// Its head lies ahead of the origin, so that it sinks into what it hits.
    static Shape Bolt()
    {
        var bolt = Solid.Rod(new(0, -0.5f, 0), new(0, 0.05f, 0), 0.008f, 0.008f, 6, Steel);
        bolt.Add(Solid.Rod(new(0, 0.05f, 0), new(0, 0.12f, 0), 0.018f, 0.001f, 6, Steel));
        var vane = Solid.Box(0.003f, 0.1f, 0.035f, 0, new Paint("3F8FE0")).Move(0, -0.44f, 0.024f);
        for (int i = 0; i < 3; i++) bolt.Add(vane.Copy().Turn(0, 120 * i, 0));
        return bolt;
    }
}
