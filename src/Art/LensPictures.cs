namespace Halvex.Art;

/// What image effects lay over the picture. Each fills the screen, apart from the sun's glare and the grain.
static class LensPictures
{
    const int Width = 256, Height = 144, GrainSize = 128;

    public static void Register()
    {
        Provide("Wound", place => new(0.75f, 0.05f, 0.03f, Edge(place) * (1 + Rays(place, 9) * 0.5f)));
        Provide("Flash", place => new(1, 0.86f, 0.62f, 0.25f + Edge(place) * (0.5f + Rays(place, 16) * 0.2f)));
        Provide("Sun", Glare);
        Provide("Dirt", Specks);
        Provide("Cockpit", Cockpit, fineness: 4);
        Provide("Torch", Torch);
        Resources.Provide("Lens/Grain", () => Texture.Paint(GrainSize, GrainSize, Grain, repeats: true));
    }

    /// The painter is given places from -1 to 1.
    static void Provide(string name, Func<Vector2, Color> colorAt, int fineness = 1) => Resources.Provide(
        "Lens/" + name, () => Texture.Paint(Width * fineness, Height * fineness, uv => colorAt(uv * 2 - Vector2.One)));

    static float Edge(Vector2 place) => Maths.SmoothStep(0.16f, 1.7f, place.LengthSquared());

    static float Rays(Vector2 place, float fineness) => Noise.At(place.Normalized.WithZ(0) * fineness);

    static Color Glare(Vector2 place)
    {
        float near = Maths.Clamp01(1 - place.Length());
        return new(new Vector3(1, 0.86f, 0.62f) * (near * near * near * (0.6f + Rays(place, 5))));
    }

    /// Dust out of focus: pale discs, most of them towards the edges.
    static Color Specks(Vector2 place)
    {
        const int Count = 46;
        var aspect = new Vector2((float)Width / Height, 1);
        float light = 0;
        for (int i = 0; i < Count; i++)
        {
            var middle = new Vector2(Maths.Hash(i, 1, 0), Maths.Hash(i, 2, 0)) * 2 - Vector2.One;
            float radius = float.Lerp(0.04f, 0.13f, Maths.Hash(i, 3, 0));
            float within = Maths.SmoothStep(radius, radius * 0.7f, ((place - middle) * aspect).Length());
            light += within * Maths.Hash(i, 4, 0) * MathF.Min(middle.Length(), 1) * 0.7f;
        }
        return new(new Vector3(light));
    }

    /// Red is the pane, with its corners cut; green is what is etched on it.
    static Color Cockpit(Vector2 place)
    {
        var (x, y) = (MathF.Abs(place.X), MathF.Abs(place.Y));
        float outside = MathF.Max(MathF.Max(x - 0.97f, y - 0.95f), (x + y * 0.55f - 1.33f) * 0.8f);
        float seam = Maths.SmoothStep(0.006f, 0, MathF.Abs(outside + 0.035f));
        bool isOnLadder = x is > 0.455f and < 0.47f && y < 0.42f && Maths.Repeat(y + 0.003f, 0.1f) < 0.007f;
        bool isOnRail = x is > 0.47f and < 0.473f && y < 0.404f;
        return new(Maths.SmoothStep(0.003f, -0.003f, outside), isOnLadder || isOnRail ? 0.8f : seam, 0);
    }

    /// A hot spot, the ring that the reflector throws, and the spill round them.
    static Color Torch(Vector2 place)
    {
        float away = (place * new Vector2((float)Width / Height, 1)).Length();
        float spot = Maths.SmoothStep(0.55f, 0.15f, away) * 0.45f, spill = Maths.SmoothStep(1.05f, 0.7f, away) * 0.5f;
        float ring = Maths.SmoothStep(0.08f, 0, MathF.Abs(away - 0.68f)) * 0.1f;
        return new(new Vector3(1, 0.95f, 0.82f) * ((spot + spill + ring) * (1 + Rays(place, 7) * 0.08f * away)));
    }

    static Color Grain(Vector2 uv) => new(new Vector3(Maths.Hash((int)(uv.X * GrainSize), (int)(uv.Y * GrainSize), 0)));
}
