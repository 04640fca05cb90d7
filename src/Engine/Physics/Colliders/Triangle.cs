/*
 * Finds the point of a face nearest to another point, and where a ray or a moving sphere meets it.
 * Spheres go through Sweep.Approach, which calls ClosestPoint at each step; rays are solved
 * directly. The order of the corners decides the front, and Normal and ClosestPoint need a face
 * that HasArea.
 */
namespace Halvex.Engine;

/// One face of a mesh collider.
readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
{
    /// Keeps a ray from slipping through the seam between two faces.
    const float Seam = 0.00001f;

    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(B - A, C - A));
    public Vector3 Middle => (A + B + C) / 3;
    public Vector3 Min => Vector3.Min(A, Vector3.Min(B, C));
    public Vector3 Max => Vector3.Max(A, Vector3.Max(B, C));
    public bool HasArea => Vector3.Cross(B - A, C - A).LengthSquared() > 0;

    public static Vector3 ClosestPoint(in Triangle face, Vector3 to)
    {
        var (a, b, c) = face;
        var normal = Vector3.Cross(b - a, c - a);
        if (IsInside(a, b) && IsInside(b, c) && IsInside(c, a))
            return to - normal * (Vector3.Dot(to - a, normal) / normal.LengthSquared());
        // Outside the edges the nearest point lies on the border, so the best of the three edges
        // wins.
        return Nearer(OnEdge(a, b), Nearer(OnEdge(b, c), OnEdge(c, a)));

        bool IsInside(Vector3 from, Vector3 next) => Vector3.Dot(Vector3.Cross(next - from, to - from), normal) >= 0;

        Vector3 OnEdge(Vector3 from, Vector3 next) =>
            Vector3.Mix(from, next, Vector3.Dot(to - from, next - from) / Vector3.DistanceSquared(from, next));

        Vector3 Nearer(Vector3 one, Vector3 other) =>
            Vector3.DistanceSquared(one, to) < Vector3.DistanceSquared(other, to) ? one : other;
    }

    /// From either side.
    public bool Cast(in Sweep sweep, out float distance, out Vector3 point, out Vector3 normal)
    {
        if (sweep.Radius > 0)
        {
            bool isMet = sweep.Approach(this, ClosestPoint, sweep.Radius, out distance, out point);
            normal = sweep.NormalAt(distance, point);
            return isMet;
        }

        Vector3 toB = B - A, toC = C - A, toOrigin = sweep.Origin - A;
        Vector3 acrossC = Vector3.Cross(sweep.Direction, toC), acrossB = Vector3.Cross(toOrigin, toB);
        // Positive when the ray runs against Normal, so the normal given back faces the ray's
        // origin.
        float facing = Vector3.Dot(toB, acrossC);
        // The weights of B and C at the hit; 0.25 each is halfway from A to the middle of BC. A
        // parallel ray divides by 0, and the infinities or NaN fail the test below.
        float u = Vector3.Dot(toOrigin, acrossC) / facing, v = Vector3.Dot(sweep.Direction, acrossB) / facing;
        distance = Vector3.Dot(toC, acrossB) / facing;
        point = sweep.At(distance);
        normal = facing > 0 ? Normal : -Normal;
        return u >= -Seam && v >= -Seam && u + v <= 1 + Seam && distance > 0 && distance <= sweep.Length;
    }
}
