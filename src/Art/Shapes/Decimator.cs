/*
 * Gives every point a quadric, the sum of those of its triangles, which tells how far a new
 * position would stray from the surface. ReduceTo then offers each edge for merging at a cost,
 * takes the cheapest offer that is still valid and allowed, and offers the edges round the merged
 * point anew. The arrays given to the constructor are overwritten on the way, and only Remains
 * makes new ones. Call ReduceTo once for each Decimator.
 */
namespace Halvex.Art;

/// Thins a mesh by collapsing, one after the other, the edges whose loss changes its form the least.
sealed class Decimator
{
    /// An offer to merge two points; it lapses when either has changed since.
    readonly record struct Collapse(int Kept, int Dropped, int KeptVersion, int DroppedVersion, Vector3 Position);

    readonly Vector3[] points;
    readonly int[] indices;
    readonly Quadric[] quadrics;
    /// <summary>
    /// For each point still in use, the triangles that remain round it.
    /// </summary>
    readonly List<int>[] trianglesAt;
    /// <summary>
    /// Raised whenever a point is merged, which makes older offers for it lapse. They stay in the
    /// queue and are dropped when their turn comes.
    /// </summary>
    readonly int[] versions;
    readonly bool[] isGone;
    readonly PriorityQueue<Collapse, double> offers = new();
    /// <summary>
    /// Scratch sets, refilled by Gather on each use to spare new ones for every collapse.
    /// </summary>
    readonly HashSet<int> neighbours = [];
    readonly HashSet<int> otherNeighbours = [];
    int triangleCount;

    /// Works in the given arrays.
    public Decimator(Vector3[] points, int[] indices)
    {
        this.points = points;
        this.indices = indices;
        triangleCount = indices.Length / 3;
        quadrics = new Quadric[points.Length];
        versions = new int[points.Length];
        isGone = new bool[triangleCount];
        trianglesAt = Array.ConvertAll(points, _ => new List<int>(8));
        for (int triangle = 0; triangle < triangleCount; triangle++)
        {
            var corners = Corners(triangle);
            var quadric = Quadric.Of(points[corners[0]], points[corners[1]], points[corners[2]]);
            foreach (int point in corners)
            {
                quadrics[point] += quadric;
                trianglesAt[point].Add(triangle);
            }
        }
    }

    /// <summary>
    /// May stop above the number asked for, when no offers are left, or one below it, since a
    /// collapse takes two triangles away at once.
    /// </summary>
    public (Vector3[] Points, int[] Indices) ReduceTo(int triangles)
    {
        for (int i = 0; i < indices.Length; i++)
        {
            // The next corner of the same triangle, going back to the first after the third: from
            // 5 to 3, from 4 to 5.
            int next = indices[i % 3 == 2 ? i - 2 : i + 1];
            // Two triangles wound alike meet their common edge in opposite directions, so this
            // test lets it through once.
            if (indices[i] < next) Offer(indices[i], next);
        }
        while (triangleCount > triangles && offers.TryDequeue(out var collapse, out _))
        {
            if (IsAllowed(collapse)) Apply(collapse);
        }
        return Remains();
    }

    /// <summary>
    /// A view into indices, not a copy: what is written to it changes the triangle.
    /// </summary>
    Span<int> Corners(int triangle) => indices.AsSpan(triangle * 3, 3);

    void Offer(int kept, int dropped)
    {
        var quadric = quadrics[kept] + quadrics[dropped];
        var middle = (points[kept] + points[dropped]) / 2;
        float lengthSquared = Vector3.DistanceSquared(points[kept], points[dropped]);
        // The best point may not exist, or may lie far off where the surface is nearly flat.
        // Beyond about 1.22 edge lengths from the middle it is refused, and the middle or the
        // better end is taken.
        if (quadric.Minimum() is not { } best || Vector3.DistanceSquared(best, middle) > lengthSquared * 1.5f)
        {
            best = middle;
            if (quadric.Error(points[kept]) < quadric.Error(best)) best = points[kept];
            if (quadric.Error(points[dropped]) < quadric.Error(best)) best = points[dropped];
        }
        // On flat stretches every edge is free; the length term makes the short ones go first.
        double cost = Math.Max(quadric.Error(best), 0) + lengthSquared * lengthSquared * 1e-4;
        offers.Enqueue(new Collapse(kept, dropped, versions[kept], versions[dropped], best), cost);
    }

    bool IsAllowed(Collapse collapse)
    {
        var (kept, dropped, keptVersion, droppedVersion, position) = collapse;
        if (versions[kept] != keptVersion || versions[dropped] != droppedVersion) return false;

        // Sharing more than the edge's ends and the two points beside it would pinch the surface.
        Gather(kept, neighbours);
        Gather(dropped, otherNeighbours);
        neighbours.IntersectWith(otherNeighbours);
        // Each set holds its own point too, so the ends and the two points beside the edge make 4.
        // An edge with a triangle on one side only shares 3 and is left alone, which keeps open
        // borders in place.
        return neighbours.Count == 4 && !Folds(kept, dropped, position) && !Folds(dropped, kept, position);
    }

    void Gather(int point, HashSet<int> into)
    {
        into.Clear();
        foreach (int triangle in trianglesAt[point])
        {
            foreach (int corner in Corners(triangle)) into.Add(corner);
        }
    }

    /// Whether moving the point would turn one of the triangles that remain on its back.
    bool Folds(int point, int partner, Vector3 position)
    {
        foreach (int triangle in trianglesAt[point])
        {
            var corners = Corners(triangle);
            // Triangles with both ends vanish in the collapse, so their turning does not matter.
            if (corners.Contains(partner)) continue;
            int place = corners.IndexOf(point);
            // Taking the others in cyclic order keeps the winding, so both normals can be
            // compared.
            var b = points[corners[(place + 1) % 3]];
            var c = points[corners[(place + 2) % 3]];
            var before = Vector3.Cross(b - points[point], c - points[point]);
            var after = Vector3.Cross(b - position, c - position);
            // True when the normal would turn by more than about 75 degrees, whose cosine is 0.25,
            // so it refuses well before a triangle is upside down.
            if (Vector3.Dot(before, after) < 0.25f * before.Length() * after.Length()) return true;
        }
        return false;
    }

    void Apply(Collapse collapse)
    {
        var (kept, dropped, _, _, position) = collapse;
        points[kept] = position;
        // The merged point answers for the surface round both, so errors add up over many
        // collapses.
        quadrics[kept] += quadrics[dropped];
        versions[kept]++;
        versions[dropped]++;
        // Goes through a copy, because Remove takes triangles out of this very list.
        foreach (int triangle in trianglesAt[dropped].ToArray())
        {
            var corners = Corners(triangle);
            if (corners.Contains(kept))
            {
                Remove(triangle);
                continue;
            }
            corners.Replace(dropped, kept);
            trianglesAt[kept].Add(triangle);
        }
        // Gathered only now that the triangles have been handed over, so the points round the
        // dropped one are offered too.
        Gather(kept, neighbours);
        foreach (int neighbour in neighbours)
        {
            if (neighbour != kept) Offer(kept, neighbour);
        }
    }

    void Remove(int triangle)
    {
        isGone[triangle] = true;
        triangleCount--;
        foreach (int corner in Corners(triangle)) trianglesAt[corner].Remove(triangle);
    }

    (Vector3[], int[]) Remains()
    {
        var newIndex = new Dictionary<int, int>();
        var keptPoints = new List<Vector3>();
        var keptIndices = new List<int>();
        for (int i = 0; i < indices.Length; i++)
        {
            if (isGone[i / 3]) continue;
            // Points are numbered in the order they are first met: corners 5, 9, 2 become 0, 1, 2.
            // Points that no remaining triangle uses are thereby left out.
            if (newIndex.TryAdd(indices[i], keptPoints.Count)) keptPoints.Add(points[indices[i]]);
            keptIndices.Add(newIndex[indices[i]]);
        }
        return ([.. keptPoints], [.. keptIndices]);
    }
}
