/*
 * Builds a convex solid from planes and turns it into a mesh with bevelled edges. Cuts only
 * collect planes; `ToShape` does the work, face by face. `Outline` starts from a large square and
 * clips it by the other planes, noting which plane lies behind each edge, and `Inset` shrinks the
 * result. Those notes let `ToShape` pair the two sides of an edge for a chamfer, while corners
 * that coincide are gathered for `CloseTip`.
 */
namespace Halvex.Art;

/// A block cut by planes, with every edge chamfered: armour, machine parts, hewn stone.
public sealed class Plate
{
    /// <summary>
    /// Half the side of the square each face starts from; a face that extends further from its
    /// centre is cut short there.
    /// </summary>
    const float Reach = 50;
    const int NoPlane = -1;

    /// A face's corner, and the plane that bounds the edge which starts there.
    readonly record struct Corner(Vector3 Point, int Neighbour);

    /// <summary>
    /// Normals point out of the solid, which lies where a plane's height is 0 or less. A plane's
    /// index also names its face.
    /// </summary>
    readonly List<Plane> planes = [];

    /// A block of this size about the origin.
    public Plate(Vector3 size)
    {
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ])
        {
            Cut(axis * size / 2, axis);
            Cut(-axis * size / 2, -axis);
        }
    }

    /// Takes away what lies in front of the plane through the point.
    public Plate Cut(Vector3 point, Vector3 normal)
    {
        normal = Vector3.Normalize(normal);
        planes.Add(new Plane(normal, -Vector3.Dot(normal, point)));
        return this;
    }

    /// The same cut on the left and on the right.
    public Plate CutBothSides(Vector3 point, Vector3 normal) =>
        Cut(point, normal).Cut(point with { X = -point.X }, normal with { X = -normal.X });

    /// <summary>
    /// Reads the planes without changing them, so more cuts may follow and a new shape be made.
    /// With no bevel, only the plain faces are added.
    /// </summary>
    public Shape ToShape(float bevel, Paint paint, float wear = 1.28f)
    {
        var shape = new Shape();
        // Chamfer sides still waiting for the face across the edge, keyed by their own face first.
        var openEdges = new Dictionary<(int Face, int Neighbour), (int From, int To)>();
        var tips = new Dictionary<(int, int, int), List<int>>();
        for (int face = 0; face < planes.Count; face++)
        {
            var outline = Outline(face);
            if (outline.Count < 3) continue;
            var normal = planes[face].Normal;
            var inset = Inset(outline, normal, bevel);
            shape.Face(normal, paint, inset);
            if (bevel <= 0) continue;

            // The rim repeats the inset corners as new vertices, because the chamfer has its own
            // paint.
            var rim = Array.ConvertAll(inset, point => shape.Point(point, normal, paint.Worn(wear)));
            for (int i = 0; i < rim.Length; i++)
            {
                int next = rim[(i + 1) % rim.Length];
                // The other face stored this edge under the reversed key. It runs the opposite way
                // there, so its start lies across from `next`.
                bool isMet = openEdges.Remove((outline[i].Neighbour, face), out var other);
                if (isMet) shape.FacingQuad(rim[i], next, other.From, other.To);
                else openEdges[(face, outline[i].Neighbour)] = (rim[i], next);

                // Faces compute a shared corner separately and may differ slightly; rounding to
                // steps of 0.002 gives them one key.
                var rounded = Vector3.Round(outline[i].Point * 500);
                var tip = ((int)rounded.X, (int)rounded.Y, (int)rounded.Z);
                tips.TryAdd(tip, []);
                tips[tip].Add(rim[i]);
            }
        }
        foreach (var tip in tips.Values) CloseTip(shape, tip);
        return shape;
    }

    List<Corner> Outline(int face)
    {
        var normal = planes[face].Normal;
        var center = normal * -planes[face].D;
        var u = Vector3.Normalize(Vector3.Cross(MathF.Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, normal)) * Reach;
        var v = Vector3.Cross(normal, u);
        // Counterclockwise as seen from the front, which `Clip` preserves and `Inset` needs to
        // find the inner side.
        List<Corner> outline =
            [.. new[] { -u - v, u - v, u + v, v - u }.Select(corner => new Corner(center + corner, NoPlane))];
        for (int other = 0; other < planes.Count; other++)
        {
            if (other == face) continue;
            if (Vector3.Dot(normal, planes[other].Normal) < 0.9999f) outline = Clip(outline, other);
            else if (Hides(other, face)) return [];
        }
        // Drops the start of each tiny edge along with its neighbour, so the edge before it keeps
        // its own. Going backwards leaves the unvisited indices valid.
        for (int i = outline.Count - 1; i >= 0 && outline.Count > 2; i--)
        {
            if (Vector3.Distance(outline[i].Point, outline[(i + 1) % outline.Count].Point) < 1e-4f) outline.RemoveAt(i);
        }
        return outline;
    }

    /// Of two parallel planes the inner one makes the face; of two equal ones, the first.
    bool Hides(int other, int face)
    {
        // A larger D lies further in: for upward planes at heights 1 and 0.8, D is -1 and -0.8, so
        // the upper one is hidden.
        float depth = planes[other].D - planes[face].D;
        return depth > 1e-5f || (depth > -1e-5f && other < face);
    }

    List<Corner> Clip(List<Corner> outline, int plane)
    {
        var kept = new List<Corner>();
        for (int i = 0; i < outline.Count; i++)
        {
            var from = outline[i];
            var to = outline[(i + 1) % outline.Count];
            float fromHeight = Plane.DotCoordinate(planes[plane], from.Point);
            float toHeight = Plane.DotCoordinate(planes[plane], to.Point);
            if (fromHeight <= 0) kept.Add(from);
            if (fromHeight <= 0 == toHeight <= 0) continue;
            // The ends lie on different sides, so the divisor is not zero; heights -1 and 3 cross
            // at 0.25.
            var crossing = Vector3.Lerp(from.Point, to.Point, fromHeight / (fromHeight - toHeight));
            // On the way out, the new edge runs along the cutting plane; on the way in, it is the
            // rest of the old edge.
            kept.Add(new Corner(crossing, fromHeight <= 0 ? plane : from.Neighbour));
        }
        return kept;
    }

    static Vector3[] Inset(List<Corner> outline, Vector3 normal, float bevel)
    {
        var inset = new Vector3[outline.Count];
        for (int i = 0; i < inset.Length; i++)
        {
            var point = outline[i].Point;
            var arriving = point - outline[(i + inset.Length - 1) % inset.Length].Point;
            var leaving = outline[(i + 1) % inset.Length].Point - point;
            var first = Vector3.Cross(normal, Vector3.Normalize(arriving));
            var second = Vector3.Cross(normal, Vector3.Normalize(leaving));
            // Short edges limit the bevel, so that the insets at both ends of an edge do not meet
            // at square corners: with edges of 0.2, a bevel of 0.1 becomes 0.07.
            float width = MathF.Min(bevel, 0.35f * MathF.Min(arriving.Length(), leaving.Length()));
            // Puts the corner `width` away from both edges; the lower limit of 0.3 stops very
            // sharp corners from shooting far inwards.
            inset[i] = point + (first + second) * (width / MathF.Max(1 + Vector3.Dot(first, second), 0.3f));
        }
        return inset;
    }

    /// Fills the hole that is left where three or more chamfers meet.
    static void CloseTip(Shape shape, List<int> points)
    {
        if (points.Count < 3) return;
        var center = Vector3.Zero;
        var normal = Vector3.Zero;
        foreach (int point in points)
        {
            center += shape.Vertices[point].Position / points.Count;
            normal += shape.Vertices[point].Normal;
        }
        // The points arrive in face order, so they are sorted by angle about the summed normal
        // before the fan is laid; otherwise its triangles could overlap.
        var start = shape.Vertices[points[0]].Position - center;
        float AngleOf(int point) => Vector3.SignedAngle(start, shape.Vertices[point].Position - center, normal);
        var around = points.OrderBy(AngleOf).ToList();
        for (int i = 2; i < around.Count; i++) shape.FacingTriangle(around[0], around[i - 1], around[i]);
    }
}
