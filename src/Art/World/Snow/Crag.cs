using static Halvex.Art.Snowwork;

namespace Halvex.Art;

/// A mass of rock or of ice, broken into facets, with snow on every ledge.
public class Crag : Prop
{
    public Vector3 Size = new(2.2f, 1.5f, 2);
    public bool IsIce;

    /// One that hardly looks out of the snow. Bare slate would seem a hole in the ground there, so it is rimed over.
    bool IsBoulder => Size.Y < 1;

    public override Sight Sight => IsBoulder ? Sight.Undergrowth : Sight.Full;

    protected override string SurfaceTag => IsIce ? "glass" : "concrete";

    public override void Build(Model model)
    {
        const float Squareness = 0.55f;
        int rings = Math.Clamp((int)(Size.Y * 1.3f) + 4, 5, 12);
        var mass = Solid.Ball(1, sides: rings + 3, rings, Slate).Change((ref vertex) =>
        {
            var at = vertex.Position;
            var squared = Vector3.Lerp(at, at / MathF.Max(MathF.Abs(at.X), MathF.Max(MathF.Abs(at.Y), MathF.Abs(at.Z))),
                Squareness);
            var seed = Vector3.Up * (model.Seed * 3.7f);
            float relief = 1 + 0.2f * Noise.At(at * 1.5f + seed) + 0.13f * Noise.At(at * 4.3f + seed);
            vertex.Position = (squared * relief * new Vector3(0.54f, 0.8f, 0.54f) + Vector3.Up * 0.2f) * Size;
        });
        var stone = IsBoulder ? Slate.With(Slate.Color.Mix(Snow.Color, 0.45f)) : Slate;
        float steepestSnow = IsIce ? 0.8f : IsBoulder ? 0.3f : 0.5f;
        model.Add(mass.Where(vertex => vertex.Position.Y > -1.5f).Faceted((at, normal) =>
            normal.Y + 0.25f * Noise.At(at) > steepestSnow ? Snow
            : IsIce ? IceAt(at, normal)
            : stone.Shade(1 + 0.3f * Noise.At(at * new Vector3(0.3f, 1.4f, 0.3f)))));
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X * 0.9f, Size.Y * 0.85f, Size.Z * 0.9f)];
}
