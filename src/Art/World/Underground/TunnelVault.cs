/*
 * Builds an arched ceiling from flat facets and crosswise ribs, leaving out the pieces over
 * shafts, and gives the flat boxes that block sight and shots. `Surface` turns shares of the width
 * and length into a point on a half ellipse, from which facets and ribs both take their corners.
 * `IsOpen` judges a piece by its middle, so a shaft's visible edge follows the facets, whereas
 * `Blocks` cuts along the exact edges. In each `Rect` of `Openings`, x runs across the hall and y
 * along z.
 */
using static Halvex.Art.Brickwork;
using static Halvex.Art.Tunnelwork;

namespace Halvex.Art;

/// The roof of a hall, from its origin along z. It springs from the walls at its origin's height.
public class TunnelVault : Prop
{
    const float Bay = 4.5f, Facet = 1.5f;

    /// Its width, how far it rises, and its length.
    public Vector3 Size = new(24, 2.4f, 30);

    /// Open shafts through it, seen from above, measured from the origin.
    public List<Rect> Openings = [];

    public bool IsBrick;
    public Color Color = Cream;

    public override Sight Sight => Sight.Roof;

    public override void Build(Model model)
    {
        var face = IsBrick ? Brick.With(Color) : Tile.With(Color);
        int columns = (int)MathF.Ceiling(Size.X / Facet), rows = (int)MathF.Ceiling(Size.Z / Facet);
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                float u = (column + 0.5f) / columns, v = (row + 0.5f) / rows;
                if (IsOpen(Surface(u, v))) continue;
                var (u0, v0) = (column / (float)columns, row / (float)rows);
                model.Add(Solid.Sheet(1, 1,
                    (x, z) => Surface(u0 + x / columns, v0 + z / rows), face).Invert().Grimy());
            }
        }
        // The extra 0.1 keeps the rib at the far end when the length is a multiple of `Bay`: a
        // length of 27 has its last rib at 27.
        for (float z = 0; z < Size.Z + 0.1f; z += Bay)
        {
            for (int column = 0; column < columns; column++)
            {
                var (from, to) = (Surface(column / (float)columns, 0) with { Z = z },
                    Surface((column + 1f) / columns, 0) with { Z = z });
                if (IsOpen((from + to) / 2)) continue;
                model.Add(Solid.Box(new(Vector3.Distance(from, to), 0.3f, 0.5f), bevel: 0, Coping.Shade(0.85f))
                    .Turn(0, 0, MathF.Atan2(to.Y - from.Y, to.X - from.X) * Maths.Rad2Deg).Move((from + to) / 2));
            }
        }
    }

    /// Flat, in strips between the openings, so that nobody sees or fires through it.
    public override IEnumerable<Bounds> Blocks()
    {
        const float Thickness = 0.3f;
        float height = Size.Y * 0.55f;
        // Every edge of an opening along z starts a new stretch, within which the gaps across stay
        // the same. An opening from x -2 to 2 and z 10 to 14 in a hall of 24 by 30 gives the cuts
        // 0, 10, 14, 30, and the middle stretch splits into -12 to -2 and 2 to 12.
        float[] cuts = [0, .. Openings.SelectMany(opening => new[] { opening.Y, opening.Max.Y }).Order(), Size.Z];
        foreach (var (near, far) in cuts.Zip(cuts.Skip(1)))
        {
            // Openings that share an edge, or touch an end of the hall, repeat a cut.
            if (far - near < 0.01f) continue;
            float left = -Size.X / 2, middle = (near + far) / 2;
            foreach (var opening in Openings.Where(opening => opening.Y < middle && opening.Max.Y > middle).OrderBy(opening =>
                opening.X))
            {
                yield return Strip(left, opening.X);
                left = opening.Max.X;
            }
            yield return Strip(left, Size.X / 2);

            Bounds Strip(float from, float to) =>
                new(new((from + to) / 2, height, middle), new(to - from, Thickness, far - near));
        }
    }

    bool IsOpen(Vector3 place) => Openings.Exists(opening => opening.Contains(new Vector2(place.X, place.Z)));

    Vector3 Surface(float across, float along)
    {
        // From 0..1 to -1..1, so 0.5 is the crown. `Max` keeps rounding at the edges from giving
        // the root of a negative number.
        float x = 2 * across - 1;
        return new(x * Size.X / 2, Size.Y * MathF.Sqrt(MathF.Max(1 - x * x, 0)), along * Size.Z);
    }
}
