namespace Halvex.Engine;

/// Triangles in a tree of boxes, so that a question reaches only the few that lie near it.
sealed class TriangleTree
{
    /// The nodes lie in the order of a walk through the tree; `Next` is the one after all that this one holds.
    record struct Node(Vector3 Min, Vector3 Max, int First, int Count, int Next);

    const int LeafSize = 4;

    readonly Triangle[] faces;
    readonly List<Node> nodes = [];

    [ThreadStatic] static List<Triangle>? found;

    public TriangleTree(Triangle[] faces)
    {
        this.faces = faces;
        if (faces.Length > 0) Split(0, faces.Length);
    }

    public Bounds Bounds => nodes.Count == 0 ? default : Bounds.Between(nodes[0].Min, nodes[0].Max);

    /// The faces that the sweep may touch, valid until this thread's next call.
    public List<Triangle> Near(in Sweep sweep)
    {
        found ??= [];
        found.Clear();
        for (int index = 0; index < nodes.Count;)
        {
            var node = nodes[index];
            bool isCrossed = sweep.Crosses(node.Min, node.Max);
            if (isCrossed && node.Count <= LeafSize) found.AddRange(faces.AsSpan(node.First, node.Count));
            index = isCrossed ? index + 1 : node.Next;
        }
        return found;
    }

    void Split(int first, int count)
    {
        var span = faces.AsSpan(first, count);
        var (min, max) = (span[0].A, span[0].A);
        foreach (ref var face in span) (min, max) = (Vector3.MinNative(min, face.Min), Vector3.MaxNative(max, face.Max));

        int index = nodes.Count;
        nodes.Add(default);
        if (count > LeafSize)
        {
            var size = max - min;
            int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
            int below = Partition(span, axis, (min[axis] + max[axis]) / 2);
            Split(first, below);
            Split(first + below, count - below);
        }
        nodes[index] = new Node(min, max, first, count, nodes.Count);
    }

    /// Moves the faces below the limit to the front and tells how many they are; half of all, if it separates none.
    static int Partition(Span<Triangle> span, int axis, float limit)
    {
        int below = 0;
        for (int i = 0; i < span.Length; i++)
        {
            if (span[i].Middle[axis] >= limit) continue;
            (span[i], span[below]) = (span[below], span[i]);
            below++;
        }
        return below == 0 || below == span.Length ? span.Length / 2 : below;
    }
}
