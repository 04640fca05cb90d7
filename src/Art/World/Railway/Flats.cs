namespace Halvex.Art;

/// Level sand about its origin, mottled with clay and salt. Pieces laid end to end along z join without a seam.
public class Flats : Prop
{
    public static readonly Color Sand = Color.Hex("B48C5E");

    static readonly Color Clay = Color.Hex("96643C");
    static readonly Color Salt = Color.Hex("CCB080");

    public Vector2 Size = new(900, 80);
    public int Columns = 36, Rows = 24;

    /// Above 1 the columns crowd towards the middle, where they are seen from close by.
    public float Crowding = 1;

    /// How strongly its mottling is drawn out along z, as it is seen from a fast train. 0 is how it lies.
    public float Rush;

    protected override string SurfaceTag => "arena";
    protected override float LooseMaxDistance => 900;

    public override void Build(Model model)
    {
        Vector3 Place(float u, float v) =>
            new(MathF.CopySign(MathF.Pow(MathF.Abs(2 * u - 1), Crowding), u - 0.5f) * Size.X / 2, 0, (0.5f - v) * Size.Y);

        var ground = Solid.Sheet(Columns, Rows, Place, new Paint(Sand, Detail.Ground));
        model.Add(ground.Change((ref vertex) => (vertex.Normal, vertex.Color) = (Vector3.Up, ColorAt(vertex.Position))));
    }

    /// The length is rolled into a circle, so that noise meets itself.
    public static Vector3 Rolled(Vector3 place, float length)
    {
        var (sin, cos) = MathF.SinCos(place.Z / length * MathF.Tau);
        return new(place.X, sin * length / MathF.Tau, cos * length / MathF.Tau);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Get<MeshRenderer>()?.CastsShadow = false;
    }

    Color ColorAt(Vector3 place)
    {
        var rolled = Rolled(place, Size.Y);
        float broad = Noise.Layered(rolled * 0.07f, layers: 3), fine = Noise.At(rolled * 0.33f);
        if (Rush > 0) fine += Rush * Noise.Layered(rolled * new Vector3(0.9f, 0.05f, 0.05f), layers: 3);
        return Sand.Mix(Clay, broad * 2.2f + fine * 0.25f).Mix(Salt, -broad * 2 - fine * 0.3f);
    }
}
