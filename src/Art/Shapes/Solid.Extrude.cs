/*
 * Sweeps a side outline along x into a solid centred on x = 0. Extrude orders the outline
 * counter-clockwise, shrinks a copy by the bevel, then joins two flat ends made from the copy, a
 * wall made from the full outline and worn chamfers between them. The edge normals and Ears, which
 * cuts the ends into triangles, both depend on the order that CounterClockwise sets.
 */
namespace Halvex.Art;

public static partial class Solid
{
    /// An outline seen from the side, given a width along x and chamfered edges.
    public static Shape Extrude(float width, float bevel, Paint paint, params ReadOnlySpan<(float Z, float Y)> outline)
    {
        var points = CounterClockwise(outline);
        int count = points.Length;
        var normals = new Vector2[count];
        for (int i = 0; i < count; i++)
        {
            // The last edge runs back to the first point. Neighbouring points must differ, as a
            // zero step has no direction.
            var along = Vector2.Normalize(points[(i + 1) % count] - points[i]);
            // A quarter turn clockwise points out of a counter-clockwise outline: a bottom edge
            // along (1, 0) gives (0, -1).
            normals[i] = new Vector2(along.Y, -along.X);
        }
        var inset = new Vector2[count];
        for (int i = 0; i < count; i++)
        {
            var outward = normals[(i + count - 1) % count] + normals[i];
            // At a right angle the summed normals are like (1, 1), half the squared length is 1,
            // and the point moves one bevel away from both edges. The floor of 0.4 holds a sharp
            // tip to about 2.24 bevels.
            inset[i] = points[i] - outward / MathF.Max(0.4f, outward.LengthSquared() / 2) * bevel;
        }

        var shape = new Shape();
        int Point(float x, Vector2 at, Vector3 normal, Paint with) => shape.Point(new Vector3(x, at.Y, at.X), normal, with);

        var ears = Ears(inset);
        var worn = paint.Worn(1.22f);
        float half = width / 2;
        float rim = half - bevel;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            int first = shape.Vertices.Length;
            foreach (var point in inset) Point(side * half, point, Vector3.UnitX * side, paint);
            foreach (var (a, b, c) in ears) shape.FacingTriangle(first + a, first + b, first + c);
        }
        for (int i = 0; i < count; i++)
        {
            int next = (i + 1) % count;
            var normal = new Vector3(0, normals[i].Y, normals[i].X);
            shape.FacingQuad(
                Point(-rim, points[i], normal, paint), Point(rim, points[i], normal, paint),
                Point(rim, points[next], normal, paint), Point(-rim, points[next], normal, paint));
            // At zero bevel the wall already reaches the ends, so a chamfer would have no area.
            if (bevel <= 0) continue;
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                var flank = Vector3.UnitX * side;
                shape.FacingQuad(
                    Point(side * rim, points[i], normal, worn), Point(side * rim, points[next], normal, worn),
                    Point(side * half, inset[next], flank, worn), Point(side * half, inset[i], flank, worn));
            }
        }
        return shape;
    }

    static Vector2[] CounterClockwise(ReadOnlySpan<(float Z, float Y)> outline)
    {
        var points = new Vector2[outline.Length];
        for (int i = 0; i < points.Length; i++) points[i] = new Vector2(outline[i].Z, outline[i].Y);
        float area = 0;
        for (int i = 0; i < points.Length; i++) area += Bend(Vector2.Zero, points[i], points[(i + 1) % points.Length]);
        // The sum is twice the signed area, so a clockwise unit square gives -2 and is turned
        // round.
        if (area < 0) Array.Reverse(points);
        return points;
    }

    /// Cuts a counter-clockwise polygon into triangles, one convex corner at a time.
    static List<(int, int, int)> Ears(Vector2[] polygon)
    {
        var left = Enumerable.Range(0, polygon.Length).ToList();
        (int, int, int) CornerAt(int place) =>
            (left[(place + left.Count - 1) % left.Count], left[place], left[(place + 1) % left.Count]);

        bool IsEar(int place)
        {
            var (a, b, c) = CornerAt(place);
            bool Holds(int other) => other != a && other != b && other != c
                && Bend(polygon[a], polygon[b], polygon[other]) >= 0
                && Bend(polygon[b], polygon[c], polygon[other]) >= 0
                && Bend(polygon[c], polygon[a], polygon[other]) >= 0;
            // Hollow and straight corners fail the first test. A point on the triangle's border
            // also blocks the cut.
            return Bend(polygon[a], polygon[b], polygon[c]) > 1e-9f && !left.Any(Holds);
        }

        var ears = new List<(int, int, int)>();
        while (left.Count >= 3)
        {
            // A bevel wider than a thin part folds the outline over; any corner will do then.
            int place = Enumerable.Range(0, left.Count).FirstOrDefault(IsEar);
            ears.Add(CornerAt(place));
            // Each pass drops one corner, so the loop ends after n - 2 triangles even when no true
            // ear is found.
            left.RemoveAt(place);
        }
        return ears;
    }

    static float Bend(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
