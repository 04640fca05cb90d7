using System.Runtime.InteropServices;

namespace Halvex.Art;

/// A mesh in the making. Operations change the shape in place and return it, so they chain; `Copy` first to keep the original.
public sealed class Shape
{
    public delegate void VertexChange(ref Vertex vertex);

    readonly List<Vertex> vertices = [];
    readonly List<int> indices = [];

    public Span<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public Span<int> Indices => CollectionsMarshal.AsSpan(indices);

    public int TriangleCount => indices.Count / 3;

    public Bounds Bounds
    {
        get
        {
            if (vertices.Count == 0) return default;
            var min = vertices[0].Position;
            var max = min;
            foreach (ref var vertex in Vertices)
            {
                min = Vector3.Min(min, vertex.Position);
                max = Vector3.Max(max, vertex.Position);
            }
            return Bounds.Between(min, max);
        }
    }

    /// Adds a corner and returns its index.
    public int Point(Vector3 position, Vector3 normal, Paint paint, float sway = 0) =>
        Point(new Vertex(position, normal, paint.Color, paint.Surface) { Sway = sway });

    public int Point(in Vertex vertex)
    {
        vertices.Add(vertex);
        return vertices.Count - 1;
    }

    /// Its front is on the side of (b - a) x (c - a).
    public void Triangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// A triangle that faces the way its corners' normals point, in whatever order they are given.
    public void FacingTriangle(int a, int b, int c)
    {
        var all = Vertices;
        var front = Vector3.Cross(all[b].Position - all[a].Position, all[c].Position - all[a].Position);
        if (Vector3.Dot(front, all[a].Normal + all[b].Normal + all[c].Normal) < 0) Triangle(a, c, b);
        else Triangle(a, b, c);
    }

    public void FacingQuad(int a, int b, int c, int d)
    {
        FacingTriangle(a, b, c);
        FacingTriangle(a, c, d);
    }

    /// A flat convex face.
    public Shape Face(Vector3 normal, Paint paint, params ReadOnlySpan<Vector3> corners)
    {
        int first = vertices.Count;
        foreach (var corner in corners) Point(corner, normal, paint);
        for (int i = 2; i < corners.Length; i++) FacingTriangle(first, first + i - 1, first + i);
        return this;
    }

    /// Adds a copy of the other shape, which stays as it is.
    public Shape Add(Shape other)
    {
        int first = vertices.Count;
        vertices.AddRange(other.vertices);
        foreach (int index in other.Indices) indices.Add(first + index);
        return this;
    }

    /// Adds a copy of the other shape in the given place.
    public Shape Add(Shape other, Matrix4x4 place)
    {
        int firstVertex = vertices.Count;
        int firstIndex = indices.Count;
        Add(other);
        Transform(Vertices[firstVertex..], Indices[firstIndex..], place);
        return this;
    }

    /// Copies of many shapes in their places, in no more memory than they need.
    public static Shape Of(IReadOnlyList<(Shape Shape, Matrix4x4 Place)> parts)
    {
        var all = new Shape();
        all.vertices.Capacity = parts.Sum(part => part.Shape.vertices.Count);
        all.indices.Capacity = parts.Sum(part => part.Shape.indices.Count);
        foreach (var (shape, place) in parts) all.Add(shape, place);
        return all;
    }

    public Shape Copy() => new Shape().Add(this);

    /// A new shape of the triangles that have at least one such corner.
    public Shape Where(Func<Vertex, bool> isWanted)
    {
        var part = new Shape();
        var twins = new int?[vertices.Count];
        int Twin(int index) => twins[index] ??= part.Point(vertices[index]);

        foreach (int[] corners in indices.Chunk(3))
        {
            if (!corners.Any(index => isWanted(vertices[index]))) continue;
            part.Triangle(Twin(corners[0]), Twin(corners[1]), Twin(corners[2]));
        }
        return part;
    }

    public Shape Move(Vector3 by) => Transform(Matrix4x4.CreateTranslation(by));

    public Shape Move(float x, float y, float z) => Move(new Vector3(x, y, z));

    /// In degrees about the origin, like an object's angles: roll first, then pitch, then yaw.
    public Shape Turn(float pitch, float yaw, float roll) => Turn(Quaternion.Euler(pitch, yaw, roll));

    public Shape Turn(Quaternion rotation) => Transform(Matrix4x4.CreateFromQuaternion(rotation));

    public Shape Scale(float factor) => Transform(Matrix4x4.CreateScale(factor));

    /// A negative factor mirrors.
    public Shape Scale(float x, float y, float z) => Transform(Matrix4x4.CreateScale(x, y, z));

    /// Stands the shape's y axis on `from` and points it at `to`.
    public Shape Aim(Vector3 from, Vector3 to)
    {
        var y = Vector3.Normalize(to - from);
        var x = Vector3.Normalize(Vector3.Cross(MathF.Abs(y.Y) > 0.99f ? Vector3.UnitX : Vector3.UnitY, y));
        var z = Vector3.Cross(x, y);
        return Transform(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, from.X, from.Y, from.Z, 1));
    }

    public Shape Transform(Matrix4x4 matrix)
    {
        Transform(Vertices, Indices, matrix);
        return this;
    }

    public Shape Change(VertexChange change)
    {
        foreach (ref var vertex in Vertices) change(ref vertex);
        return this;
    }

    /// Gives every corner the colour that the painter returns for its position, normal and present colour.
    public Shape Tint(Func<Vector3, Vector3, Color, Color> painter) =>
        Change((ref vertex) => vertex.Color = painter(vertex.Position, vertex.Normal, vertex.Color));

    public Shape Shade(float factor) => Tint((_, _, color) => color.Shade(factor));

    /// Turns the shape inside out.
    public Shape Invert()
    {
        Flip(Indices);
        return Change((ref vertex) => vertex.Normal = -vertex.Normal);
    }

    /// Adds a back to every triangle, for cloth and sheets that are seen from both sides.
    public Shape WithBack(float shade = 1) => Add(Copy().Shade(shade).Invert());

    public Mesh ToMesh() => new([.. vertices], [.. indices]);

    public MeshCollider ToCollider() =>
        new() { Points = [.. vertices.Select(vertex => vertex.Position)], Triangles = [.. indices] };

    static void Transform(Span<Vertex> vertices, Span<int> indices, Matrix4x4 matrix)
    {
        // Normals go through the inverse transpose, or squashing a ball would leave it lit as a ball.
        var forNormals = Matrix4x4.Invert(matrix, out var inverse) ? Matrix4x4.Transpose(inverse) : matrix;
        foreach (ref var vertex in vertices)
        {
            vertex.Position = Vector3.Transform(vertex.Position, matrix);
            vertex.Normal = Vector3.TransformNormal(vertex.Normal, forNormals).Normalized;
        }
        if (matrix.GetDeterminant() < 0) Flip(indices);
    }

    static void Flip(Span<int> indices)
    {
        for (int i = 0; i < indices.Length; i += 3) (indices[i + 1], indices[i + 2]) = (indices[i + 2], indices[i + 1]);
    }
}
