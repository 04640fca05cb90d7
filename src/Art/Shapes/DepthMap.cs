/*
 * Flattens triangles onto a grid that lies across one direction, then tells whether a point is
 * hidden along it. The constructor sizes and empties the grid, `Draw` raises texels to the nearest
 * surface, and `Sees` compares a point with its texel, so the shapes must be drawn before the
 * first question is asked. Both rely on `Project` for the same grid places and depths.
 */
namespace Halvex.Art;

/// Shapes as seen from very far away in one direction: for each texel, how high towards the viewer the nearest one stands.
sealed class DepthMap
{
    /// <summary>
    /// Must have length 1: it is used as given, and `up` and the depths take their scale from it.
    /// </summary>
    readonly Vector3 toward;
    /// <summary>
    /// Like `up`, has length 1 / texel, so a dot product counts texels: 0.05 along it at a texel of
    /// 0.01 gives 5.
    /// </summary>
    readonly Vector3 right;
    readonly Vector3 up;
    readonly Vector3 origin;
    readonly int width;
    readonly int height;
    readonly float[] depths;

    public DepthMap(Vector3 toward, Bounds bounds, float texel)
    {
        this.toward = toward;
        right = Vector3.Normalize(Vector3.Cross(MathF.Abs(toward.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY, toward)) / texel;
        up = Vector3.Cross(toward, right);
        width = (int)Vector3.Dot(Vector3.Abs(right), bounds.Size) + 2;
        height = (int)Vector3.Dot(Vector3.Abs(up), bounds.Size) + 2;
        // Texel squared shrinks the long axes to steps of one texel, and half the grid's steps
        // lead from centre to corner.
        origin = bounds.Center - (right * width + up * height) * (texel * texel / 2);
        depths = new float[width * height];
        Array.Fill(depths, float.NegativeInfinity);
    }

    public void Draw(Shape shape)
    {
        var vertices = shape.Vertices;
        var indices = shape.Indices;
        for (int i = 0; i < indices.Length; i += 3)
        {
            Draw(
                Project(vertices[indices[i]].Position),
                Project(vertices[indices[i + 1]].Position),
                Project(vertices[indices[i + 2]].Position));
        }
    }

    public bool Sees(Vector3 point)
    {
        var seen = Project(point);
        // Tested before the cast, which would turn -0.5 into column 0.
        if (seen.X < 0 || seen.Y < 0 || seen.X >= width || seen.Y >= height) return true;
        return depths[(int)seen.Y * width + (int)seen.X] <= seen.Z;
    }

    Vector3 Project(Vector3 point)
    {
        point -= origin;
        return new Vector3(Vector3.Dot(point, right), Vector3.Dot(point, up), Vector3.Dot(point, toward));
    }

    void Draw(Vector3 a, Vector3 b, Vector3 c)
    {
        var min = Vector3.Min(a, Vector3.Min(b, c));
        var max = Vector3.Max(a, Vector3.Max(b, c));
        // Keeps to texels whose centres lie within the extremes: 2.3 to 4.6 gives columns 2 to 4.
        int left = Math.Max((int)(min.X + 0.5f), 0);
        int bottom = Math.Max((int)(min.Y + 0.5f), 0);
        int rightEnd = Math.Min((int)(max.X + 0.5f), width);
        int topEnd = Math.Min((int)(max.Y + 0.5f), height);
        if (left >= rightEnd || bottom >= topEnd) return;
        // Signed, so that the weights come out positive inside for either winding.
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (MathF.Abs(area) < 1e-6f) return;

        // The weights of the three corners change by fixed steps from texel to texel.
        var stepX = new Vector3(b.Y - c.Y, c.Y - a.Y, a.Y - b.Y) / area;
        var stepY = new Vector3(c.X - b.X, a.X - c.X, b.X - a.X) / area;
        var rowStart = Vector3.UnitX + stepX * (left + 0.5f - a.X) + stepY * (bottom + 0.5f - a.Y);
        var cornerDepths = new Vector3(a.Z, b.Z, c.Z);
        for (int y = bottom; y < topEnd; y++, rowStart += stepY)
        {
            var weights = rowStart;
            foreach (ref float depth in depths.AsSpan(y * width + left, rightEnd - left))
            {
                if (Vector3.GreaterThanOrEqualAll(weights, Vector3.Zero))
                    depth = MathF.Max(depth, Vector3.Dot(weights, cornerDepths));
                weights += stepX;
            }
        }
    }
}
