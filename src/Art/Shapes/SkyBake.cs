namespace Halvex.Art;

/// Works out how much of the sky each point sees, which is what darkens creases, corners and the ground under things.
public sealed class SkyBake
{
    const float GoldenAngle = 2.39996f;

    /// A level's map takes some 30 MB, however many cores there are.
    const int MapsAtOnce = 4;

    public int Directions { get; init; } = 48;

    /// The size, in metres, of the smallest thing that throws shade.
    public float Texel { get; init; } = 0.01f;

    /// For things that move: light also comes from the sides and a little from below.
    public bool AllAround { get; init; }

    /// Is told the share that is done, from any thread.
    public Action<float>? Progress { get; init; }

    /// Shades a figure or a loose prop by itself. The deepest crease keeps `floor` of the sky's light.
    public static Shape ShadeAlone(Shape shape, float floor = 0.25f, int directions = 48, int texelsAcross = 256)
    {
        if (shape.TriangleCount == 0) return shape;
        var bounds = shape.Bounds;
        var bake = new SkyBake { Directions = directions, Texel = bounds.Size.Length() / texelsAcross, AllAround = true };
        var open = bake.Measure([shape], bounds, Probes(shape));
        for (int i = 0; i < open.Length; i++) shape.Vertices[i].Visibility = float.Lerp(floor, 1, MathF.Pow(open[i], 1.2f));
        return shape;
    }

    /// Where to measure for each vertex: a little way into its triangles, since corners are often buried in a neighbour.
    public static Ray[] Probes(Shape shape)
    {
        const float Inset = 0.16f;
        var vertices = shape.Vertices;
        var indices = shape.Indices;
        var pulls = new Vector4[vertices.Length];
        for (int i = 0; i < indices.Length; i += 3)
        {
            var middle = Vector3.Zero;
            foreach (int corner in indices.Slice(i, 3)) middle += vertices[corner].Position / 3;
            foreach (int corner in indices.Slice(i, 3)) pulls[corner] += new Vector4(middle - vertices[corner].Position, 1);
        }
        var probes = new Ray[vertices.Length];
        for (int i = 0; i < probes.Length; i++)
        {
            var inward = pulls[i].AsVector3() / MathF.Max(pulls[i].W, 1) / 2;
            var along = Vector3.ProjectOnPlane(inward, vertices[i].Normal);
            probes[i] = new Ray(vertices[i].Position + Vector3.ClampLength(along, Inset), vertices[i].Normal);
        }
        return probes;
    }

    /// From 0 to 1 for each probe, given as a position and a normal. Those outside the bounds count as open.
    public float[] Measure(IReadOnlyList<Shape> shapes, Bounds bounds, Ray[] probes)
    {
        var open = new float[probes.Length];
        var facing = new float[probes.Length];
        int done = 0;
        // Maps are drawn side by side but read in order, so that the result does not depend on the threads.
        foreach (var batch in Enumerable.Range(0, Directions).Select(Direction).Chunk(MapsAtOnce))
        {
            var maps = new DepthMap[batch.Length];
            Parallel.For(0, maps.Length, map => maps[map] = Draw(shapes, bounds, batch[map]));
            Parallel.For(0, probes.Length, i =>
            {
                for (int map = 0; map < maps.Length; map++) Test(probes[i], batch[map], maps[map], ref open[i], ref facing[i]);
            });
            done += batch.Length;
            Progress?.Invoke(done / (float)Directions);
        }
        for (int i = 0; i < open.Length; i++) open[i] = facing[i] > 0 ? open[i] / facing[i] : 0.5f;
        return open;
    }

    Vector3 Direction(int index)
    {
        float y = 1 - (index + 0.5f) / Directions * (AllAround ? 1.6f : 0.95f);
        float outward = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        return new Vector3(outward * cos, y, outward * sin);
    }

    DepthMap Draw(IReadOnlyList<Shape> shapes, Bounds bounds, Vector3 direction)
    {
        var map = new DepthMap(direction, bounds, Texel);
        foreach (var shape in shapes) map.Draw(shape);
        return map;
    }

    void Test(Ray point, Vector3 direction, DepthMap map, ref float open, ref float facing)
    {
        float weight = Vector3.Dot(point.Direction, direction) + 0.1f;
        if (weight <= 0) return;
        if (AllAround) weight *= 0.725f + 0.275f * direction.Y;
        facing += weight;
        // Lifted off its surface, or the point would lie in the shade of its own texel.
        if (map.Sees(point.Origin + (point.Direction + direction) * Texel * 1.2f)) open += weight;
    }
}
