/*
 * Finds the shortest walkable route from the seeker to any cover with an A* search. At the start
 * the bounds of the covers and interpoints give the size and centre of a flat grid, and a physics
 * test marks each cell as free or blocked. While showPathToCover is set, each frame searches once
 * per cover, keeps the shortest result in path and pathToCoverFinal, and draws it if there is a
 * sketch. All searches share the same nodes, so they must run one after another.
 */
namespace Halvex.Game;

/// A study of how a soldier would walk to his nearest cover: a search over a grid that is laid round the covers.
public class EnemyPathVisual : Component
{
    public class Node(bool walkable, Vector3 worldPosition, int gridX, int gridY)
    {
        public readonly bool walkable = walkable;
        public readonly Vector3 worldPosition = worldPosition;
        public readonly int gridX = gridX, gridY = gridY;
        /// <summary>
        /// Scratch values of the search under way. They are not reset between searches, and hold
        /// good only for nodes which the current search has opened.
        /// </summary>
        public int gCost, hCost;
        public Node? parent;

        public int fCost => gCost + hCost;
    }

    const int StraightCost = 10, DiagonalCost = 14;
    const float Margin = 1.25f;

    public List<Transform> covers = [];

    /// They only widen the grid.
    public List<Transform> interpoints = [];
    public Transform seeker;
    public LayerMask unwalkableMask;
    public float nodeRadius = 0.25f;
    public bool showPathToCover;
    public Sketch? sketch;

    Node[,] grid = new Node[0, 0];
    Vector3 PuntoCentralPath;
    Vector2 gridWorldSize;

    public List<Node> path { get; private set; } = [];

    /// Empty when no cover can be reached.
    public List<Vector3> pathToCoverFinal { get; private set; } = [];

    int gridSizeX => grid.GetLength(0);

    int gridSizeY => grid.GetLength(1);

    protected override void OnStarted()
    {
        // Without covers there are no bounds to measure, so the component switches itself off
        // before the grid is built.
        Enabled = covers.Count > 0;
        if (!Enabled) return;
        CalculateMarginsPath();
        CreateGrid();
    }

    protected override void OnFrame()
    {
        if (!showPathToCover) return;
        CalculaPathToCoverMasCercano(seeker.Position);
        if (sketch != null) Draw(sketch);
    }

    public void CalculaPathToCoverMasCercano(Vector3 player)
    {
        // Unreachable covers give null and are dropped by OfType; if none is left, MinBy gives
        // null and the path becomes empty. Each search returns a list of its own, so a later one
        // that overwrites the parents does not spoil it.
        path = covers.Select(cover => FindPath(player, cover.Position)).OfType<List<Node>>().MinBy(Length) ?? [];
        pathToCoverFinal = path.ConvertAll(node => node.worldPosition);
    }

    /// From the first step to the target; none when there is no way.
    public List<Node>? FindPath(Vector3 startPos, Vector3 targetPos)
    {
        var (start, end) = (NodeFromWorldPoint(startPos), NodeFromWorldPoint(targetPos));
        List<Node> open = [start];
        HashSet<Node> closed = [];
        start.gCost = 0;
        // Takes the lowest total cost, and among equals the node nearer to the end. An empty list
        // yields null, which ends the loop without a way.
        while (open.MinBy(node => (node.fCost, node.hCost)) is { } node)
        {
            if (node == end) return RetracePath(start, end);
            open.Remove(node);
            closed.Add(node);
            // Blocked cells are never opened, so a cover inside one cannot be reached unless the
            // start falls in the same cell. The start itself is not tested, so a seeker who stands
            // in a blocked cell can still leave it.
            foreach (var next in GetNeighbours(node).Where(next => next.walkable && !closed.Contains(next)))
            {
                int cost = node.gCost + GetDistance(node, next);
                if (!open.Contains(next)) open.Add(next);
                else if (cost >= next.gCost) continue;
                (next.gCost, next.hCost, next.parent) = (cost, GetDistance(next, end), node);
            }
        }
        return null;
    }

    public Node NodeFromWorldPoint(Vector3 worldPosition)
    {
        var offset = worldPosition - PuntoCentralPath;
        // Places outside the grid are clamped to its edge. On 40 cells over 20 metres, an offset
        // of 5 metres is a share of 0.75, and 0.75 * 39 rounds to cell 29.
        var share = Vector2.Clamp(new Vector2(offset.X, offset.Z) / gridWorldSize + new Vector2(0.5f), Vector2.Zero, Vector2.One);
        return grid[Maths.RoundToInt(share.X * (gridSizeX - 1)), Maths.RoundToInt(share.Y * (gridSizeY - 1))];
    }

    public IEnumerable<Node> GetNeighbours(Node node)
    {
        for (int x = Math.Max(node.gridX - 1, 0); x <= Math.Min(node.gridX + 1, gridSizeX - 1); x++)
        {
            for (int y = Math.Max(node.gridY - 1, 0); y <= Math.Min(node.gridY + 1, gridSizeY - 1); y++)
                if (grid[x, y] != node) yield return grid[x, y];
        }
    }

    public static int GetDistance(Node nodeA, Node nodeB)
    {
        var (across, along) = (Math.Abs(nodeA.gridX - nodeB.gridX), Math.Abs(nodeA.gridY - nodeB.gridY));
        // Goes diagonally as far as possible and straight for the rest, with 14 for 10 times the
        // root of two. Five cells across and two along cost 2 * 14 + 3 * 10 = 58.
        return DiagonalCost * Math.Min(across, along) + StraightCost * Math.Abs(across - along);
    }

    void CalculateMarginsPath()
    {
        var places = covers.Concat(interpoints).Select(point => point.Position).ToList();
        var (low, high) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        var size = (high - low) * Margin;
        PuntoCentralPath = (low + high) / 2;
        // Covers 10 metres apart give 12.5, rounded up to 13. The lower bound of one node's
        // diameter keeps at least one cell on an axis along which all the points coincide.
        gridWorldSize = Vector2.Max(new(MathF.Ceiling(size.X), MathF.Ceiling(size.Z)), new(2 * nodeRadius));
    }

    void CreateGrid()
    {
        float nodeDiameter = 2 * nodeRadius;
        var corner = PuntoCentralPath - new Vector3(gridWorldSize.X, 0, gridWorldSize.Y) / 2;
        grid = new Node[Maths.RoundToInt(gridWorldSize.X / nodeDiameter), Maths.RoundToInt(gridWorldSize.Y / nodeDiameter)];
        for (int x = 0; x < gridSizeX; x++)
        {
            for (int y = 0; y < gridSizeY; y++)
            {
                var place = corner + new Vector3(x + 0.5f, 0, y + 0.5f) * nodeDiameter;
                // Tested only here, so obstacles that move later do not change the grid. All cells
                // lie at the height of the centre.
                grid[x, y] = new(!Physics.CheckSphere(place, nodeRadius, unwalkableMask), place, x, y);
            }
        }
    }

    static List<Node> RetracePath(Node startNode, Node endNode)
    {
        List<Node> nodes = [];
        // The start is left out, so a start and end in the same cell give an empty list.
        for (var node = endNode; node != startNode; node = node.parent!) nodes.Add(node);
        nodes.Reverse();
        return nodes;
    }

    static float Length(List<Node> nodes) =>
        nodes.Zip(nodes.Skip(1), (from, to) => Vector3.Distance(from.worldPosition, to.worldPosition)).Sum();

    void Draw(Sketch lines)
    {
        lines.Clear();
        foreach (var node in grid)
            if (!node.walkable) lines.Cube(node.worldPosition, nodeRadius, Palette.Red);
        foreach (var node in path) lines.Cube(node.worldPosition, nodeRadius, Palette.Gold);
    }
}
