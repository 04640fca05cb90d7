namespace Halvex.Game;

/// A ride's curve with the nodes along it. A section runs from one node to the next, and has the index of the first.
public sealed class WaypointPath<TNode> : RidePath where TNode : PathNode
{
    WaypointPath(List<TNode> nodes, IEnumerable<Transform> markers, bool isLoop) : base(markers, isLoop)
    {
        Nodes = nodes;
        CalculateEfectiveNodes();
    }

    public IReadOnlyList<TNode> Nodes { get; }

    /// Through every node in the object's tree.
    public static WaypointPath<TNode>? In(SceneObject? root, bool isLoop) => Through(root?.GetAllInChildren<TNode>(), isLoop);

    /// The curve may take more markers than the nodes. None without two nodes that lie apart: the follower then stands still.
    public static WaypointPath<TNode>? Through(IEnumerable<TNode?>? nodes, bool isLoop, IEnumerable<Transform>? markers = null)
    {
        List<TNode> found = [.. nodes?.OfType<TNode>() ?? []];
        if (found.TrueForAll(node => node.pos == found[0].pos)) return null;
        return new(found, markers ?? found.Select(node => node.Transform), isLoop);
    }

    /// The section that holds a share of the path.
    public int calculateIdFirst(float t)
    {
        int section = 0;
        while (section < Nodes.Count - 2 && t >= Nodes[section + 1].tiempoSeccionNormalizada) section++;
        return section;
    }

    /// The node that the follower is heading for.
    public TNode NodeAhead(float t) => Nodes[calculateIdFirst(t) + 1];

    /// On the straight line between the section's nodes.
    public Vector3 GetPositionInternal(float t, int section) =>
        Vector3.Lerp(Nodes[section].pos, Nodes[section + 1].pos, Along(t, section));

    public Quaternion GetRotationInternal(float t, int section) =>
        Quaternion.MixArc(Nodes[section].Transform.Rotation, Nodes[section + 1].Transform.Rotation, Along(t, section));

    public float GetRotationBody(float t, int section) =>
        float.Lerp(Nodes[section].offsetRotBody, Nodes[section + 1].offsetRotBody, Along(t, section));

    /// How far through a section a share of the path lies.
    public float Along(float t, int section)
    {
        float from = Nodes[section].tiempoSeccionNormalizada, to = Nodes[section + 1].tiempoSeccionNormalizada;
        return t >= 1 || to <= from ? 1 : t <= 0 ? 0 : (t - from) / (to - from);
    }

    void CalculateEfectiveNodes()
    {
        float total = 0, behind = 0;
        for (int i = 0; i < Nodes.Count - 1; i++)
            total += Nodes[i].length = Nodes[i].Weight * Vector3.Distance(Nodes[i].pos, Nodes[i + 1].pos);
        foreach (var node in Nodes)
        {
            node.tiempoSeccionNormalizada = total > 0 ? behind / total : 0;
            behind += node.length;
        }
    }
}
