namespace Halvex.Art;

/// Turns a distance function into a shape. Normals come from the function, so 2,000 triangles shade like 20,000.
public static class Sculpt
{
    /// Samples the form between `min` and `max` in cells of the given size, and keeps at most so many triangles.
    /// With a `crease` above 0, edges whose cosine is below it stay sharp. `painter` colours by position and normal.
    public static Shape Make(
        Form form, Vector3 min, Vector3 max, float cell, int triangles, Paint paint,
        float crease = 0, Func<Vector3, Vector3, Color>? painter = null)
    {
        var (points, indices) = new SurfaceNet(form, min, max, cell).Build();
        if (indices.Length / 3 > triangles) (points, indices) = new Decimator(points, indices).ReduceTo(triangles);

        var shape = crease > 0 ? Creased(form, points, indices, cell, crease, paint) : Smooth(form, points, indices, cell, paint);
        return painter == null ? shape : shape.Tint((position, normal, _) => painter(position, normal));
    }

    static Shape Smooth(Form form, Vector3[] points, int[] indices, float cell, Paint paint)
    {
        var shape = new Shape();
        foreach (var point in points) shape.Point(point, Distance.Normal(form, point, cell / 2), paint);
        for (int i = 0; i < indices.Length; i += 3) shape.Triangle(indices[i], indices[i + 1], indices[i + 2]);
        return shape;
    }

    /// Normals are sampled a little inside each triangle, so that flat faces stay flat.
    static Shape Creased(Form form, Vector3[] points, int[] indices, float cell, float crease, Paint paint)
    {
        var shape = new Shape();
        var twins = new List<int>?[points.Length];

        int Corner(int point, Vector3 middle)
        {
            var probe = Vector3.Lerp(points[point], middle, 0.35f);
            probe -= Distance.Normal(form, probe, cell / 5) * form(probe);
            var normal = Distance.Normal(form, probe, cell / 5);
            var made = twins[point] ??= [];
            foreach (int twin in made)
            {
                if (Vector3.Dot(shape.Vertices[twin].Normal.Normalized, normal) <= crease) continue;
                shape.Vertices[twin].Normal += normal;
                return twin;
            }
            made.Add(shape.Point(points[point], normal, paint));
            return made[^1];
        }

        for (int i = 0; i < indices.Length; i += 3)
        {
            var middle = (points[indices[i]] + points[indices[i + 1]] + points[indices[i + 2]]) / 3;
            shape.Triangle(Corner(indices[i], middle), Corner(indices[i + 1], middle), Corner(indices[i + 2], middle));
        }
        return shape.Change((ref vertex) => vertex.Normal = vertex.Normal.Normalized);
    }
}
