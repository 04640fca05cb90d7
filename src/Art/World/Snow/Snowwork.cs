namespace Halvex.Art;

/// Snow, ice and what they do to the things under them.
static class Snowwork
{
    public static readonly Paint Snow = new("E4EBF4", gloss: 0.05f);
    public static readonly Paint Ice = new("7CBCDC", gloss: 0.8f, glow: 0.012f);
    public static readonly Paint Slate = new("56607A", Detail.Rock);
    public static readonly Color Frost = Color.Hex("CDEBF6");
    public static readonly Color DeepIce = Color.Hex("2A6CA8");
    public static readonly Color Timber = Color.Hex("6B4B38");

    /// A pillow of snow that lies on the origin.
    public static Shape Cap(this Model model, float width, float depth, float thickness)
    {
        float[] across = model.IsFar ? [-1, -0.85f, 0.85f, 1] : [-1, -0.95f, -0.72f, -0.25f, 0.25f, 0.72f, 0.95f, 1];
        int last = across.Length - 1;
        static float Swell(float share) => MathF.Sqrt(1 - MathF.Pow(share, 8));
        float Across(float share)
        {
            float place = Math.Clamp(share * last, 0, last - 0.0001f);
            return float.Lerp(across[(int)place], across[(int)place + 1], place % 1);
        }

        return Solid.Sheet(last, last, (u, v) =>
        {
            var (x, z) = (Across(v), Across(u));
            float lump = 1 + 0.35f * Noise.At(x * 1.7f + width, model.Seed, z * 1.7f + depth);
            return new Vector3(x * width / 2, thickness * Swell(x) * Swell(z) * lump, z * depth / 2);
        }, Snow);
    }

    /// A fringe that hangs from the x axis. From afar only the long ones are seen.
    public static Shape Icicles(this Model model, float width, float longest, int seed)
    {
        var (dice, fringe) = (new Dice(seed), new Shape());
        for (float x = -width / 2; x < width / 2; x += longest * dice.Range(0.2f, 0.7f))
        {
            float length = longest * (0.25f + 0.75f * dice.Value * dice.Value);
            if (model.IsFar && length < longest / 2) continue;
            fringe.Add(Solid.Lathe([new(0, -length), new(length * 0.11f, 0)], sides: 3, Ice.With(Frost)).Move(x, 0, 0));
        }
        return fringe;
    }

    /// White wherever it faces up.
    public static Shape Snowy(this Shape thing) => thing.Tint((at, normal, color) =>
        color.Mix(Snow.Color, Maths.SmoothStep(0.5f, 0.8f, normal.Y + 0.25f * Noise.At(at * 2))));

    /// The same triangles, each flat and in the paint that suits its middle and its normal.
    public static Shape Faceted(this Shape smooth, Func<Vector3, Vector3, Paint> paintOf)
    {
        var facets = new Shape();
        for (int i = 0; i < smooth.Indices.Length; i += 3)
        {
            Vector3 Corner(int corner) => smooth.Vertices[smooth.Indices[i + corner]].Position;
            var (a, b, c) = (Corner(0), Corner(1), Corner(2));
            var normal = Vector3.Cross(b - a, c - a);
            if (normal.LengthSquared() < 1e-10f) continue;
            facets.Face(normal.Normalized, paintOf((a + b + c) / 3, normal.Normalized), a, b, c);
        }
        return facets;
    }

    /// Ice is deep blue where it is thick and white where it has cracked.
    public static Paint IceAt(Vector3 at, Vector3 normal)
    {
        float vein = Noise.At(at * 0.6f + normal * 1.4f);
        return Ice.With(vein < 0 ? Ice.Color.Mix(DeepIce, -vein * 1.5f) : Ice.Color.Mix(Frost, vein * 1.3f));
    }

    /// A six-sided spike that stands on the origin.
    public static Shape Crystal(float radius, float height) => Solid
        .Lathe([new(radius * 0.8f, -0.1f), new(radius, height * 0.7f), new(0, height)], sides: 6, Ice).Faceted(IceAt);

    /// An upright window that faces -z: lit panes, a cross, and snow on the sill.
    public static Shape Window(this Model model, Color shutters, bool isLit)
    {
        const float Width = 0.8f, Height = 0.95f;
        var glass = isLit ? Townwork.Lit(Color.Hex("FFB458"), glow: 0.1f) : Townwork.DarkGlass;
        var frame = new Paint(Paints.Cream, Detail.GrainAlong);
        Shape Board(Vector3 size, Vector3 foot, Paint paint) => model.IsFar
            ? Townwork.Panel(size.X, size.Y, foot + Vector3.Back * (size.Z / 2), paint)
            : Townwork.Block(size, foot, paint);
        var window = Board(new(Width + 0.16f, Height + 0.16f, 0.1f), new(0, -0.08f, 0), frame)
            .Add(Townwork.Panel(Width, Height, new(0, 0, -0.06f), glass))
            .Add(Townwork.Panel(0.06f, Height, new(0, 0, -0.07f), frame.With(Timber)))
            .Add(Townwork.Panel(Width, 0.06f, new(0, Height * 0.55f, -0.07f), frame.With(Timber)))
            .Add(Solid.Box(Width + 0.3f, 0.1f, 0.3f, model.IsFar ? 0 : 0.04f, Snow).Move(0, -0.03f, -0.1f));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            window.Add(Board(new(0.36f, Height, 0.08f), new(side * (Width / 2 + 0.28f), 0, 0), frame.With(shutters)));
        return window;
    }
}
