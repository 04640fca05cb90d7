namespace Halvex.Art;

/// The surface of the terrain's rivers, pale over the shallows and dark over the deep. Its object stays at the origin.
public class Water : Component, IHasArt
{
    const int PatchSquares = 24;
    const float DeepFrom = 1.1f, SecondsToFlood = 0.05f;

    public Color Shallow = Color.Hex("7FA88A");
    public Color Deep = Color.Hex("2C7470");

    /// The jungle's colour, as the water gives it back.
    public Color Mirrored = Color.Hex("28543F");

    /// How far the highest crest rises above the level, in metres up to 1.
    public float Waves;

    Mesh[]? surfaces;

    /// Where calm water stands.
    public float Level { get; private set; }

    /// How far the waves lift the surface at a place just now. Water.glsl draws the same three waves.
    public float WaveAt(Vector3 place)
    {
        float Wave(float alongX, float alongZ, float pace) =>
            MathF.Sin(place.X * alongX + place.Z * alongZ + Time.SinceSceneLoad * pace);
        return Maths.Clamp01(Waves) * (0.55f * Wave(0.13f, 0.42f, 1.1f) + 0.3f * Wave(-0.52f, 0.37f, 1.5f)
            + 0.15f * Wave(0.9f, 0.61f, 2.1f));
    }

    public void PrepareArt()
    {
        if (Object.IsActive || Transform.Root.GetInChildren<Terrain>() is not { } terrain) return;
        Warmup.Add(this, SecondsToFlood, _ => surfaces ??= Flood(terrain));
    }

    protected override void OnCreated()
    {
        if (Scene.Find<Terrain>() is not { } terrain) return;
        Level = terrain.WaterLevel;
        var area = terrain.Area;
        var middle = new Vector3(area.Center.X, terrain.WaterLevel - 0.05f, area.Center.Y);
        Object.Attach(new BoxCollider { Center = middle, Size = new Vector3(area.Width, 0.1f, area.Height), IsTrigger = true });
        if (App.IsHeadless) return;

        var material = new Material { Shading = Shading.Water };
        foreach (var mesh in surfaces ?? Flood(terrain))
            Object.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = material, IsStatic = true, CastsShadow = false });
    }

    Mesh[] Flood(Terrain terrain) =>
    [
        .. terrain.Relief.Patches(PatchSquares).Select(bed => Flood(bed, terrain))
            .Where(surface => surface.TriangleCount > 0).Select(surface => surface.ToMesh()),
    ];

    /// A level triangle over each triangle of the bed that dips under the water.
    Shape Flood(Shape bed, Terrain terrain)
    {
        float level = terrain.WaterLevel;
        var surface = new Shape();
        var above = new int?[bed.Vertices.Length];

        int Above(int corner)
        {
            if (above[corner] is { } drawn) return drawn;
            var point = bed.Vertices[corner].Position;
            float depth = Maths.Clamp01((level - point.Y) / DeepFrom);
            var deep = Deep.Mix(Mirrored, BankAhead(terrain, point));
            var paint = new Paint(Shallow.Mix(deep, depth).WithAlpha(float.Lerp(0.35f, 0.92f, depth)), Gloss: 1);
            above[corner] = surface.Point(point with { Y = level }, Vector3.UnitY, paint, sway: Waves);
            return above[corner]!.Value;
        }

        bool IsDry(int corner) => bed.Vertices[corner].Position.Y >= level + Waves;

        for (int i = 0; i < bed.Indices.Length; i += 3)
        {
            var (a, b, c) = (bed.Indices[i], bed.Indices[i + 1], bed.Indices[i + 2]);
            if (IsDry(a) && IsDry(b) && IsDry(c)) continue;
            surface.Triangle(Above(a), Above(b), Above(c));
        }
        return surface;
    }

    /// How much land lies beyond a place for someone who looks up the valley, from 0 to 1.
    static float BankAhead(Terrain terrain, Vector3 place)
    {
        const int Looks = 9;
        float land = 0;
        for (int look = 0; look < Looks; look++)
        {
            var beyond = place + new Vector3(look % 3 - 1, 0, look / 3 * 0.7f + 0.3f) * 4.5f;
            land += Maths.SmoothStep(-0.6f, 0.6f, terrain.HeightAt(beyond) - terrain.WaterLevel) / Looks;
        }
        return land + Noise.At(place * 0.4f) * 0.3f;
    }
}
