namespace Halvex.Art;

/// A rifle scope as the eye behind it sees it, looking along +z. It widens with the distance, so that the bore stays clear.
public class ScopeModel : MeshRenderer
{
    public enum Parts { Body, Wheel, Shade }

    const int Sides = 72;

    /// The lens's radius one metre from the eye.
    const float Lens = 0.305f;

    // Metres from the eye.
    const float CupAt = 0.1f;
    const float WheelAt = 0.12f;
    const float TurretsAt = 0.16f;
    const float ShadeAt = 0.24f;

    static readonly Paint Rubber = new("1C1F23", Detail.Skin, gloss: 0.15f);
    static readonly Paint Anodised = new("343B44", gloss: 0.7f);
    static readonly Paint Bright = new("525C68", gloss: 0.9f);
    static readonly Paint Mark = new("E8E2D0", glow: 0.08f);
    static readonly Paint Orange = new("B8501A", gloss: 0.3f);

    public Parts Part;

    protected override void OnCreated()
    {
        CastsShadow = false;
        if (App.IsHeadless) return;
        Mesh = SharedMeshes.Get(["Scope", Part], () => Make().Turn(90, 0, 0).ToMesh());
        Material.Shading = Part == Parts.Shade ? Shading.Blend : Shading.Lit;
        Material.FillLight = 0.6f;
    }

    // Made standing on the eye, along +y; -z is then up.
    Shape Make() => Part switch
    {
        Parts.Body => Housing(),
        Parts.Wheel => Wheel(),
        _ => Shade(),
    };

    static Shape Housing()
    {
        var body = Ring(CupAt, inner: 1, outer: 1.045f, Bright).Add(Ring(CupAt - 0.002f, inner: 1.04f, outer: 1.17f, Rubber));
        body.Add(Ring(WheelAt + 0.012f, inner: 1.1f, outer: 1.43f, Anodised));
        body.Add(
            OnRim(Solid.Box(new Vector3(0.006f, 0.001f, 0.0016f), bevel: 0, Orange), CupAt - 0.0045f, radius: 1.11f, degrees: 0));
        return body.Add(Turret(degrees: 0, length: 0.034f)).Add(Turret(degrees: 180, length: 0.024f));
    }

    /// Knurled, with a lever for the thumb, and one, two and three strokes for the three zooms.
    static Shape Wheel()
    {
        const int ribs = 60;
        const float degreesPerZoom = 45;
        const float degreesPerStroke = 2.4f;

        var wheel = Ring(WheelAt, inner: 1.12f, outer: 1.33f, Anodised);
        var rib = Solid.Box(new Vector3(0.0034f, 0.008f, 0.0028f), bevel: 0.0006f, Rubber);
        for (int i = 0; i < ribs; i++) wheel.Add(OnRim(rib, WheelAt + 0.002f, radius: 1.35f, 360f * i / ribs));

        var stroke = Solid.Box(new Vector3(0.0036f, 0.001f, 0.0008f), bevel: 0, Mark);
        for (int zoom = 0; zoom < 3; zoom++)
        {
            for (int i = 0; i <= zoom; i++)
            {
                float degrees = zoom * degreesPerZoom + (i - zoom / 2f) * degreesPerStroke;
                wheel.Add(OnRim(stroke, WheelAt - 0.0025f, radius: 1.25f, degrees));
            }
        }
        var lever = Solid.Box(new Vector3(0.013f, 0.007f, 0.006f), bevel: 0.0018f, Orange);
        return wheel.Add(OnRim(lever, WheelAt, radius: 1.47f, degrees: 215));
    }

    static Shape Turret(float degrees, float length)
    {
        const int ribs = 24;
        const float radius = 0.019f;

        var turret = Solid.Cylinder(radius, radius * 0.8f, length * 0.5f, sides: 32, Anodised);
        turret.Add(Solid.Cylinder(radius * 0.86f, radius * 0.86f, length * 0.08f, sides: 32, Orange).Move(0, length * 0.46f, 0));
        turret.Add(
            Solid.Cylinder(radius, radius, length * 0.45f, sides: 32, Anodised, bevel: 0.0015f).Move(0, length * 0.55f, 0));
        var rib = Solid.Box(new Vector3(0.002f, length * 0.34f, 0.002f), bevel: 0.0005f, Rubber).Move(radius, length * 0.78f, 0);
        var tick = Solid.Box(new Vector3(0.0006f, length * 0.12f, 0.0005f), bevel: 0, Mark)
            .Move(radius * 0.86f, length * 0.36f, 0);
        for (int i = 0; i < ribs; i++) turret.Add(rib.Copy().Add(tick).Turn(0, 360f * i / ribs, 0));
        return OnRim(turret.Turn(0, 0, -90), TurretsAt, radius: 1.3f, degrees);
    }

    /// What lies beside the lens is out of focus and dim, and its shadow creeps in over the lens's edge.
    static Shape Shade()
    {
        (float Radius, float Opacity)[] stops = [(0.72f, 0), (0.88f, 0.14f), (1, 0.45f), (1.3f, 0.7f), (2.2f, 0.55f), (8, 0.8f)];
        Vector2[] profile = [.. stops.Reverse().Select(stop => new Vector2(stop.Radius * Lens * ShadeAt, ShadeAt))];
        return Solid.Lathe(profile, Sides, new Paint("02070C")).WithBack().Tint((position, _, color) =>
            color.WithAlpha(stops.MinBy(stop => MathF.Abs(stop.Radius * Lens * ShadeAt - position.Flat.Length())).Opacity));
    }

    /// A rounded ring that faces the eye; its radii are shares of the lens as it is seen.
    static Shape Ring(float distance, float inner, float outer, Paint paint)
    {
        float from = inner * Lens * distance, to = outer * Lens * distance;
        float round = MathF.Min((to - from) * 0.4f, 0.002f);
        Vector2[] profile =
        [
            new(from, distance), new(from + round * 0.3f, distance - round * 0.7f), new(from + round, distance - round),
            new(to - round, distance - round), new(to - round * 0.3f, distance - round * 0.7f), new(to, distance),
        ];
        return Solid.Lathe(profile, Sides, paint, crease: 0.5f);
    }

    /// A copy whose x points outwards, anticlockwise from the right.
    static Shape OnRim(Shape piece, float distance, float radius, float degrees) =>
        piece.Copy().Move(radius * Lens * distance, distance, 0).Turn(0, degrees, 0);
}
