using System.Runtime.CompilerServices;

namespace Halvex.Art;

/// What bullets do to a prop before it breaks: it sags towards one side, its parts shift, and it is scorched in patches.
/// What is brittle stands straight, and loses pieces of its rim.
static class Wear
{
    /// The share of its height that a prop loses with each stage, at its middle.
    public const float Sag = 0.07f;

    const float Lean = 0.05f;
    const float Dent = 0.045f;
    const float DentsPerMetre = 4;
    const float Scorch = 0.37f;
    const float PatchesPerMetre = 2.6f;

    /// The share of its height above which a brittle thing is chipped, and how deep a stage of chips goes.
    const float ChippedFrom = 0.6f;
    const float ChipDepth = 0.2f;
    const float ChipsPerMetre = 5;

    /// Of the weakest of red, green and blue: what is paler takes less soot, and snow takes none.
    const float SootiestPallor = 0.35f;
    const float SnowPallor = 0.65f;

    static readonly Color Soot = Color.Hex("2A221C");
    static readonly ConditionalWeakTable<Mesh, Mesh?[]> Made = [];

    /// The same triangles, moved and darkened. `stage` is 1 or 2.
    public static Mesh Of(Mesh whole, int stage, int seed, bool isBrittle) =>
        Made.GetOrAdd(whole, _ => new Mesh?[2])[stage - 1] ??= Make(whole, stage, seed, isBrittle);

    static Mesh Make(Mesh whole, int stage, int seed, bool isBrittle)
    {
        var vertices = (Vertex[])whole.Vertices.Clone();
        var bounds = whole.Bounds;
        float side = seed % 2 == 0 ? 1 : -1;
        foreach (ref var vertex in vertices.AsSpan())
        {
            var at = vertex.Position;
            float up = Maths.Clamp01(at.Y / bounds.Max.Y);
            float across = side * (at.X - bounds.Center.X) / bounds.Extents.X;
            var dent = new Vector3(Ripple(at, DentsPerMetre, 0), Ripple(at, DentsPerMetre, 5), Ripple(at, DentsPerMetre, 11));
            var slump = new Vector3(side * Lean * up, -Sag * at.Y * (1 + 0.8f * across), 0);
            var chip = Vector3.Down * (ChipDepth * bounds.Max.Y * Maths.InverseLerp(ChippedFrom, 1, up)
                * MathF.Max(0, Ripple(at.Flat, ChipsPerMetre, seed)));
            vertex.Position += (isBrittle ? chip : slump + dent * (Dent * up)) * stage;

            float burn = Maths.Clamp01(0.55f + 1.6f * Ripple(at, PatchesPerMetre, seed + 17));
            vertex.Color = Color.Lerp(vertex.Color, Soot, Scorch * stage * burn * (1 - Snowiness(vertex.Color)));
        }
        return new Mesh(vertices, whole.Indices);
    }

    /// Snow and ice, which are the palest things, don't burn: grey snow looks like cloth.
    static float Snowiness(Color color) =>
        Maths.InverseLerp(SootiestPallor, SnowPallor, MathF.Min(color.R, MathF.Min(color.G, color.B)));

    /// From -1 to 1, and the same for corners that lie together, so that no seam opens.
    static float Ripple(Vector3 at, float perMetre, float row) =>
        2 * Maths.Perlin((at.X + 0.7f * at.Z) * perMetre + row + 0.3f, (at.Y - 0.4f * at.Z) * perMetre + row + 0.6f) - 1;
}
