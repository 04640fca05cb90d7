/*
 * Builds meshes by adding points to a Shape and joining them by index. Box places its corners by
 * bit pattern, while Lathe turns a profile into stacked rings and also serves Cylinder, Rod and
 * Ball. Tube and Sheet lay out their own grids of points. Indices are worked out by arithmetic, so
 * points must be added in exactly the order that the joining loops expect.
 */
namespace Halvex.Art;

/// Shapes that are built directly from their measures: boxes, turned forms, tubes and sheets.
public static partial class Solid
{
    const float EdgeWear = 1.18f;

    /// A box about the origin: 44 triangles with lighter chamfered edges, 12 without a bevel.
    public static Shape Box(Vector3 size, float bevel, Paint paint, float wear = EdgeWear)
    {
        var shape = new Shape();
        var half = size / 2;
        // The cap leaves every flat face some width: a box with a smallest side of 1 gets a bevel
        // of at most 0.45.
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.9f);

        // A corner is a number whose three bits tell its side on each axis. It has one point on each of its three faces.
        int Point(int axis, int corner, Paint with)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner >> 1 & 1) * 2 - 1, (corner >> 2) * 2 - 1);
            var normal = Vector3.Zero;
            normal[axis] = side[axis];
            // The point lies at full reach on its own axis and one bevel short on the other two.
            // With half sizes of 1 and a bevel of 0.1, corner 5 on axis 0 is (1, -0.9, 0.9).
            return shape.Point(side * (half - new Vector3(bevel)) + normal * bevel, normal, with);
        }

        for (int axis = 0; axis < 3; axis++)
        {
            int across = 1 << (axis + 1) % 3;
            int along = 1 << (axis + 2) % 3;
            foreach (int face in (ReadOnlySpan<int>)[0, 1 << axis])
            {
                // Setting one bit at a time walks round the face without crossing it: axis 0 with
                // face 1 visits corners 1, 3, 7 and 5.
                shape.FacingQuad(
                    Point(axis, face, paint), Point(axis, face | across, paint),
                    Point(axis, face | across | along, paint), Point(axis, face | along, paint));
            }
        }
        if (bevel <= 0) return shape;

        var rim = new int[3, 8];
        for (int corner = 0; corner < 8; corner++)
        {
            // The chamfers need points of their own because their paint differs from that of the
            // faces. Corner triangles and edge strips share these 24.
            for (int axis = 0; axis < 3; axis++) rim[axis, corner] = Point(axis, corner, paint.Worn(wear));
            shape.FacingTriangle(rim[0, corner], rim[1, corner], rim[2, corner]);
        }
        for (int axis = 0; axis < 3; axis++)
        {
            int first = (axis + 1) % 3;
            int second = (axis + 2) % 3;
            for (int edge = 0; edge < 4; edge++)
            {
                // The two bits of `edge` choose the sides on the other two axes, and `end` differs
                // from `start` only along this one. For axis 0, edge 3 runs from corner 6 to
                // corner 7.
                int start = (edge & 1) << first | (edge >> 1) << second;
                int end = start | 1 << axis;
                shape.FacingQuad(rim[first, start], rim[second, start], rim[second, end], rim[first, end]);
            }
        }
        return shape;
    }

    public static Shape Box(float width, float height, float depth, float bevel, Paint paint) =>
        Box(new Vector3(width, height, depth), bevel, paint);

    /// A profile of (radius, height) points, bottom first, turned about the y axis. `bands` colours each stretch of it.
    /// Stretches are shaded as one surface while the cosine of the bend between them is above `crease`.
    public static Shape Lathe(
        ReadOnlySpan<Vector2> profile, int sides, Paint paint, Func<int, Color>? bands = null, float crease = 0.75f)
    {
        var normals = new Vector2[profile.Length - 1];
        for (int i = 0; i < normals.Length; i++)
        {
            var step = profile[i + 1] - profile[i];
            // With the profile running bottom first, this points away from the axis: a step
            // straight up gives (1, 0). Neighbouring profile points must differ, or the normal is
            // not a number.
            normals[i] = Vector2.Normalize(new Vector2(step.Y, -step.X));
        }

        Vector2 Blend(int band, int neighbour)
        {
            // The default crease of 0.75 is a bend of about 41 degrees, so a 45 degree chamfer,
            // with a cosine of 0.707, keeps its hard edge.
            bool smooth = neighbour >= 0 && neighbour < normals.Length && Vector2.Dot(normals[band], normals[neighbour]) > crease;
            return smooth ? Vector2.Normalize(normals[band] + normals[neighbour]) : normals[band];
        }

        var shape = new Shape();
        for (int band = 0; band < normals.Length; band++)
        {
            var bandPaint = bands == null ? paint : paint.With(bands(band));
            // Each stretch has two rings of its own, so that neighbours can differ in colour and
            // normal where they meet.
            int lower = Ring(shape, profile[band], Blend(band, band - 1), sides, bandPaint);
            int upper = Ring(shape, profile[band + 1], Blend(band, band + 1), sides, bandPaint);
            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;
                // A ring on the axis has all its points in one place, so the triangle with two
                // corners there is left out. The small tolerance is for radii such as the sine of
                // pi, which is not quite zero in floats.
                if (profile[band].X > 1e-5f) shape.Triangle(lower + side, upper + side, lower + next);
                if (profile[band + 1].X > 1e-5f) shape.Triangle(lower + next, upper + side, upper + next);
            }
        }
        return shape;
    }

    /// Closed at both ends, standing on the origin.
    public static Shape Cylinder(float bottomRadius, float topRadius, float height, int sides, Paint paint, float bevel = 0)
    {
        if (bevel <= 0) return Lathe([new(0, 0), new(bottomRadius, 0), new(topRadius, height), new(0, height)], sides, paint);
        // The bevel must be smaller than both radii and less than half the height, or the profile
        // folds back on itself.
        return Lathe(
            [
                new(0, 0), new(bottomRadius - bevel, 0), new(bottomRadius, bevel),
                new(topRadius, height - bevel), new(topRadius - bevel, height), new(0, height),
            ],
            sides, paint);
    }

    /// A cylinder between two points.
    public static Shape Rod(
        Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides, Paint paint, float bevel = 0) =>
        Cylinder(fromRadius, toRadius, Vector3.Distance(from, to), sides, paint, bevel).Aim(from, to);

    public static Shape Ball(float radius, int sides, int rings, Paint paint)
    {
        var profile = new Vector2[rings + 1];
        for (int ring = 0; ring <= rings; ring++)
        {
            var (sin, cos) = MathF.SinCos(ring * MathF.PI / rings);
            profile[ring] = new Vector2(sin, -cos) * radius;
        }
        // A ball about the origin has exact normals, position over radius, which replace the
        // blended ones from Lathe.
        return Lathe(profile, sides, paint, crease: -1).Change((ref vertex) => vertex.Normal = vertex.Position / radius);
    }

    /// An open tube along a path. `radius` gets a point's index; `lumps` scales it by index and angle in radians.
    public static Shape Tube(
        IReadOnlyList<Vector3> path, Func<int, float> radius, int sides, Paint paint, Func<int, float, float>? lumps = null)
    {
        var shape = new Shape();
        // The starting direction must not run along the path, or nothing would be left of it once
        // the path's part is taken out below.
        var across = MathF.Abs((path[1] - path[0]).Normalized.X) > 0.9f ? Vector3.UnitZ : Vector3.UnitX;
        for (int i = 0; i < path.Count; i++)
        {
            var ahead = Vector3.Normalize(path[Math.Min(i + 1, path.Count - 1)] - path[Math.Max(i - 1, 0)]);
            // Each ring starts from the direction of the ring before, made square to the path
            // again. This keeps rings from twisting against each other, so equal side numbers can
            // be joined.
            across = Vector3.Normalize(across - ahead * Vector3.Dot(across, ahead));
            var third = Vector3.Cross(across, ahead);
            for (int side = 0; side < sides; side++)
            {
                float angle = side * MathF.Tau / sides;
                var normal = across * MathF.Cos(angle) + third * MathF.Sin(angle);
                // Lumps move the point but not the normal, which stays that of a round tube.
                shape.Point(path[i] + normal * radius(i) * (lumps?.Invoke(i, angle) ?? 1), normal, paint);
            }
        }
        // `ring` is the index of a ring's first point, and the last ring only closes the one
        // before it. Three path points with 8 sides give 0 and 8.
        for (int ring = 0; ring < (path.Count - 1) * sides; ring += sides)
        {
            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;
                shape.Quad(ring + side, ring + sides + side, ring + sides + next, ring + next);
            }
        }
        return shape;
    }

    /// A curved sheet through `surface(u, v)`, both from 0 to 1. Its front is on the side of (along u) x (along v).
    public static Shape Sheet(int columns, int rows, Func<float, float, Vector3> surface, Paint paint)
    {
        const float Step = 0.01f;
        var shape = new Shape();
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                float u = column / (float)columns;
                float v = row / (float)rows;
                // At the borders the step is cut short to stay within 0 to 1. Only the direction
                // of the cross product is kept, so the shorter difference does no harm to the
                // scale.
                var alongU = surface(MathF.Min(u + Step, 1), v) - surface(MathF.Max(u - Step, 0), v);
                var alongV = surface(u, MathF.Min(v + Step, 1)) - surface(u, MathF.Max(v - Step, 0));
                int point = shape.Point(surface(u, v), Vector3.Cross(alongU / Step, alongV / Step).Normalized, paint);
                // A row holds columns + 1 points. With 4 columns, point 6 closes the quad 0, 1, 6,
                // 5.
                if (row > 0 && column > 0) shape.Quad(point - columns - 2, point - columns - 1, point, point - 1);
            }
        }
        return shape;
    }

    static int Ring(Shape shape, Vector2 point, Vector2 normal, int sides, Paint paint)
    {
        // Points are added one after another, so callers reach any of them as this index plus the
        // side. A ring of radius zero still gets all its points.
        int first = shape.Vertices.Length;
        for (int side = 0; side < sides; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            shape.Point(new(point.X * cos, point.Y, point.X * sin), new(normal.X * cos, normal.Y, normal.X * sin), paint);
        }
        return first;
    }
}
