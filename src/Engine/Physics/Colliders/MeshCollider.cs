/*
 * Answers rays, sweeps and nearest-point questions on triangles kept in world space. Tree rebuilds
 * them through WorldFaces when TakeChange reports a change, so questions go through it and not
 * through the field. Near narrows the faces down, and Cast and FindNearest test those one by one.
 * Near's list is shared by the whole thread, so nothing inside their loops may call it again.
 */
namespace Halvex.Engine;

/// A surface of triangles, for the ground. It is meant to stand still: moving it sorts all of them anew.
public sealed class MeshCollider : Collider
{
    TriangleTree tree = new([]);

    public Vector3[] Points { get; set { field = value; Reshape(); } } = [];

    /// Three indices into <see cref="Points"/> for each face. Bodies rest on a face's front.
    public int[] Triangles { get; set { field = value; Reshape(); } } = [];

    public override Bounds Bounds => Tree.Bounds;

    internal ulong ShapeId { get; } = Jitter2.World.RequestId();

    protected internal override void OnDestroyed()
    {
        base.OnDestroyed();
        Simulation.Forget(this);
    }

    TriangleTree Tree => TakeChange() ? tree = new TriangleTree(WorldFaces()) : tree;

    public override Vector3 ClosestPoint(Vector3 point)
    {
        // A sphere this wide around the point holds the whole box: 10 from the centre, with
        // extents 3 long, gives 13. Without faces the object's position is the answer.
        float reach = Vector3.Distance(point, Bounds.Center) + Bounds.Extents.Length();
        return FindNearest(point, reach, out var nearest, out _) ? nearest : Transform.Position;
    }

    internal override bool Touches(Vector3 center, float radius) => FindNearest(center, radius, out _, out _);

    internal override bool Cast(in Sweep sweep, out Hit hit)
    {
        hit = default;
        // Faces touched at the start would each report distance 0 and the last would win; this
        // picks the nearest.
        if (sweep.Radius > 0 && FindNearest(sweep.Origin, sweep.Radius, out var touched, out _))
        {
            hit = new Hit(this, touched, sweep.NormalAt(0, touched), 0);
            return true;
        }

        var shortened = sweep;
        foreach (var face in Tree.Near(sweep))
        {
            if (!face.Cast(shortened, out float distance, out var point, out var normal)) continue;
            hit = new Hit(this, point, normal, distance);
            // From here on a face replaces the hit only if it is no farther.
            shortened = shortened with { Length = distance };
        }
        return hit.Collider is not null;
    }

    internal bool FindNearest(Vector3 point, float within, out Vector3 nearest, out Triangle nearestFace)
    {
        (nearest, nearestFace) = (default, default);
        float least = within * within;
        bool isFound = false;
        foreach (var face in Tree.Near(Sweep.Resting(point, within)))
        {
            var closest = Triangle.ClosestPoint(face, point);
            float distanceSquared = Vector3.DistanceSquared(closest, point);
            // NaN fails the first test, and once in `least` it would let every later face pass.
            if (distanceSquared > least || float.IsNaN(distanceSquared)) continue;
            least = distanceSquared;
            nearest = closest;
            nearestFace = face;
            isFound = true;
        }
        return isFound;
    }

    Triangle[] WorldFaces()
    {
        var points = Array.ConvertAll(Points, Transform.TransformPoint);
        var faces = new List<Triangle>(Triangles.Length / 3);
        // One or two indices left over are ignored: 7 make two faces.
        for (int i = 0; i + 2 < Triangles.Length; i += 3)
        {
            var face = new Triangle(points[Triangles[i]], points[Triangles[i + 1]], points[Triangles[i + 2]]);
            // Without area the normal is zero, and Triangle.ClosestPoint would divide 0 by 0.
            if (face.HasArea) faces.Add(face);
        }
        return [.. faces];
    }
}
