namespace Halvex.Game;

/// A coarse grid over the ground between a soldier and his covers, searched with A*.
/// A cell is probed only when a search reaches it, and the cells are reused, so a search costs little and allocates nothing.
public class CoverGrid
{
    struct Node
    {
        public bool isProbed;
        public bool walkable;
        public Vector3 worldPosition;

        /// The search that wrote the fields below.
        public int search;
        public bool isClosed;
        public int gCost;
        public int hCost;
        public int parent;

        public readonly int fCost => gCost + hCost;
    }

    public const int MaxCells = 499;

    /// Covers farther away than this many cell radii do not widen the grid.
    const float Reach = 31.622776f;
    const float StartMargin = 1;

    const float CoverMargin = 0.8f;

    /// What a soldier steps over, and how far the ground may lie beyond the heights of the points that the grid covers.
    const float StepHeight = 0.35f;
    const float GroundMargin = 0.6f;

    /// The fallen are on a wreck's layer too, but lie lower than this.
    const float ChestHeight = 0.9f, ChestRadius = 0.3f;
    const int StraightCost = 10;
    const int DiagonalCost = 14;

    readonly Node[] nodes = new Node[MaxCells];
    readonly List<int> open = new(MaxCells);
    Vector3 origin, min, max, corner;
    float nodeRadius;
    LayerMask groundMask, unwalkableMask;
    int gridSizeX, gridSizeY, search;
    bool hasGround;

    float NodeDiameter => 2 * nodeRadius;

    static LayerMask Wrecks => LayerMask.Of(Layers.Wreckage);

    public static bool IsWreckAt(Vector3 spot) => Physics.CheckSphere(spot + ChestHeight * Vector3.Up, ChestRadius, Wrecks);

    public static bool IsWreckBetween(Vector3 from, Vector3 to) => Physics.SphereCast(
        from + ChestHeight * Vector3.Up, ChestRadius, to - from, out _, Vector3.Distance(from, to), Wrecks);

    public void Begin(Vector3 position, float nodeRadius, LayerMask groundMask, LayerMask unwalkableMask)
    {
        (origin, this.nodeRadius, this.groundMask, this.unwalkableMask) = (position, nodeRadius, groundMask, unwalkableMask);
        var margin = new Vector3(StartMargin, 0, StartMargin);
        (min, max) = (position - margin, position + margin);
    }

    public void Include(Vector3 point)
    {
        var margin = new Vector3(nodeRadius, 0, nodeRadius);
        min = Vector3.Min(min, point - margin);
        max = Vector3.Max(max, point + margin);
    }

    public void Widen(float margin)
    {
        min -= new Vector3(margin, 0, margin);
        max += new Vector3(margin, 0, margin);
    }

    public bool IncludeIfNear(Vector3 point)
    {
        bool isNear = Vector3.Distance(origin, point) < Reach * nodeRadius;
        if (isNear) Include(point);
        return isNear;
    }

    /// Lays the cells over all that was included; false when that takes too many.
    public bool CreateGridFast()
    {
        if (nodeRadius <= 0) return false;
        var size = new Vector3(MathF.Ceiling(max.X - min.X), 0, MathF.Ceiling(max.Z - min.Z));
        gridSizeX = Math.Max((int)(size.X / NodeDiameter), 1);
        gridSizeY = Math.Max((int)(size.Z / NodeDiameter), 1);
        if ((long)gridSizeX * gridSizeY > MaxCells) return false;

        corner = (min + max - size) / 2;
        Array.Clear(nodes);
        hasGround = FindGround(origin, out _);
        return true;
    }

    /// Writes the way into `path`: the exact start, the cells between, the exact target. To a target beyond the grid it leads
    /// straight on from the edge.
    public bool FindPath(Vector3 start, Vector3 target, List<Vector3> path)
    {
        int first = NodeFromWorldPoint(start);
        int last = NodeFromWorldPoint(target);
        search++;
        open.Clear();
        Probe(first);
        Open(first, first, 0, last);

        while (open.Count > 0)
        {
            int current = CloseCheapest();
            if (current == last)
            {
                RetracePath(first, last, start, target, path);
                return true;
            }
            OpenNeighbours(current, last);
        }
        return false;
    }

    int CloseCheapest()
    {
        int best = 0;
        for (int i = 1; i < open.Count; i++)
        {
            ref Node node = ref nodes[open[i]];
            ref Node leader = ref nodes[open[best]];
            if (node.fCost < leader.fCost || (node.fCost == leader.fCost && node.hCost < leader.hCost)) best = i;
        }
        int cheapest = open[best];
        open.RemoveAt(best);
        nodes[cheapest].isClosed = true;
        return cheapest;
    }

    void OpenNeighbours(int current, int last)
    {
        var (column, row) = Math.DivRem(current, gridSizeY);
        for (int x = Math.Max(column - 1, 0); x <= Math.Min(column + 1, gridSizeX - 1); x++)
        {
            for (int y = Math.Max(row - 1, 0); y <= Math.Min(row + 1, gridSizeY - 1); y++)
            {
                // A cover's own cell always touches the prop that protects it, and is entered all the same.
                int next = x * gridSizeY + y;
                if (next == last || CanStep(current, next))
                    Open(next, current, nodes[current].gCost + GetDistance(current, next), last);
            }
        }
    }

    bool CanStep(int from, int to)
    {
        Probe(to);
        float rise = MathF.Abs(nodes[to].worldPosition.Y - nodes[from].worldPosition.Y);
        return nodes[to].walkable && rise <= MathF.Max(NodeDiameter * 0.75f, StepHeight);
    }

    void Open(int index, int parent, int gCost, int last)
    {
        ref Node node = ref nodes[index];
        if (node.search != search) open.Add(index);
        else if (node.isClosed || gCost >= node.gCost) return;
        (node.search, node.isClosed, node.parent) = (search, false, parent);
        (node.gCost, node.hCost) = (gCost, GetDistance(index, last));
    }

    void Probe(int index)
    {
        ref Node node = ref nodes[index];
        if (node.isProbed) return;
        node.isProbed = true;

        var (column, row) = Math.DivRem(index, gridSizeY);
        node.worldPosition = corner + new Vector3(column * NodeDiameter + nodeRadius, 0, row * NodeDiameter + nodeRadius);
        bool isOnGround = FindGround(node.worldPosition, out float height);
        if (isOnGround) node.worldPosition.Y = height;

        // Someone who hovers needs no ground; the others must not run off the jetty.
        var body = node.worldPosition + Vector3.Up * (StepHeight + nodeRadius);
        node.walkable = (isOnGround || !hasGround) && !Physics.CheckSphere(body, nodeRadius, unwalkableMask)
            && !IsWreckAt(node.worldPosition);
    }

    bool FindGround(Vector3 point, out float height)
    {
        var top = point.WithY(max.Y + GroundMargin);
        bool found =
            Physics.Raycast(top, Vector3.Down, out var hit, max.Y - min.Y + 2 * GroundMargin, groundMask, hitsTriggers: false);
        height = hit.Point.Y;
        return found;
    }

    void RetracePath(int first, int last, Vector3 start, Vector3 target, List<Vector3> path)
    {
        path.Clear();
        path.Add(target);
        for (int index = nodes[last].parent; index != first; index = nodes[index].parent) path.Add(nodes[index].worldPosition);
        path.Add(start);
        path.Reverse();
    }

    /// Whether nothing stands on the part of the way that lies beyond the grid, up to the prop that protects its end.
    public bool IsClearBeyond(List<Vector3> path)
    {
        Vector3 from = path[^2], target = path[^1];
        var cell = (target - corner) / NodeDiameter;
        if (cell.X >= 0 && cell.Z >= 0 && cell.X <= gridSizeX && cell.Z <= gridSizeY) return true;
        float length = MathF.Max(Vector3.Distance(from, target) - CoverMargin, 0);
        return !Physics.SphereCast(
            from + ChestHeight * Vector3.Up, ChestRadius, target - from, out _, length, unwalkableMask);
    }

    /// A point beyond the grid lands on its edge.
    int NodeFromWorldPoint(Vector3 point)
    {
        var cell = (point - corner) / NodeDiameter;
        return Math.Clamp((int)cell.X, 0, gridSizeX - 1) * gridSizeY + Math.Clamp((int)cell.Z, 0, gridSizeY - 1);
    }

    int GetDistance(int a, int b)
    {
        int dx = Math.Abs(a / gridSizeY - b / gridSizeY);
        int dy = Math.Abs(a % gridSizeY - b % gridSizeY);
        return DiagonalCost * Math.Min(dx, dy) + StraightCost * Math.Abs(dx - dy);
    }
}
