namespace Halvex.Art;

/// The ground of a level, in world coordinates, told by where people go and where water runs.
public class Terrain : Component
{
    /// Its corner and size along x and z.
    public Rect Area = new(-24, -24, 48, 48);

    public float WaterLevel = -0.7f;

    /// How high the land climbs far from open ground.
    public float Rise = 7;

    /// Level and free of undergrowth.
    public List<Course> Clearings = [];

    /// Like clearings, and worn to bare earth.
    public List<Course> Trails = [];

    public List<Course> Rivers = [];

    public Color Earth = Color.Hex("866F56");
    public Color Turf = Color.Hex("566636");
    public Color Sand = Color.Hex("968664");

    readonly Lock surveying = new();

    /// Any thread may ask.
    internal Relief Relief
    {
        get
        {
            if (field != null) return field;
            lock (surveying) return field ??= new Relief(this);
        }
    }

    public float HeightAt(Vector3 place) => Relief.At(place).Height;

    /// Ground that is built and not grown gives its own height here.
    internal virtual float? MadeHeightAt(Vector3 place) => null;

    internal virtual Color ColorAt(Vector3 place)
    {
        var (height, wild, offTrail) = Relief.At(place);
        place = place.Flat;
        float broad = Noise.Layered(place * 0.5f, 4);
        float fine = Noise.Layered(place * 2.2f + new Vector3(0, 7, 0), 2);
        float patches = Noise.Layered(place * 0.23f + new Vector3(0, 20, 0), 2);
        float fray = broad * 2.2f + fine * 0.7f;

        var earth = Earth.Mix(Earth.Shade(0.74f), 0.5f + broad * 1.3f).Mix(Sand, Maths.SmoothStep(0.1f, 0.5f, fine) * 0.4f);
        var turf = Turf.Mix(Turf.Shade(0.74f), 0.5f + broad * 1.6f);
        turf = turf.Mix(Earth.Mix(Turf, 0.5f), Maths.SmoothStep(0.05f, 0.45f, fine));
        turf = turf.Mix(Earth.Shade(0.68f), Maths.SmoothStep(0.1f, 0.4f, broad - patches) * 0.7f);

        float trodden = Maths.SmoothStep(0.8f, -0.5f, offTrail + fray);
        float bare = Maths.SmoothStep(-3, -5.5f, wild + fray + patches * 9);
        var color = turf.Mix(earth, MathF.Max(trodden, bare * 0.9f)).Shade(1 - 0.2f * Maths.SmoothStep(2, 10, wild));

        float aboveWater = height - WaterLevel;
        color = color.Mix(Sand.Shade(1 + fine * 0.2f), Maths.SmoothStep(0.5f, 0.28f, aboveWater + broad * 0.3f));
        return color.Shade(1 - 0.3f * Maths.SmoothStep(0.16f, 0.04f, aboveWater));
    }

    protected override void OnCreated() => Object.Attach(Relief.Patch(0, 0, Relief.Columns, Relief.Rows).ToCollider());
}
