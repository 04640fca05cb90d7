namespace Halvex.Engine;

/// A fixed lamp as it was when it was switched on, with the walls that it sees in the directions of a cube's cells.
sealed class BakedLamp
{
    const int CellsAcross = 10, Faces = 6;

    /// A collider stops light when two of its sides are this long; posts and crates would only blot so coarse a grid.
    const float LeastWall = 1.6f;

    /// Light reaches this far into a wall, so that the floor is lit up to its foot.
    const float Slack = 0.15f;

    static readonly Scratch<Hit> Hits = [];
    static readonly Scratch<Collider> Near = [];

    readonly Plane[] walls = new Plane[Faces * CellsAcross * CellsAcross];
    readonly Vector3 light;

    public BakedLamp(Lamp lamp)
    {
        (light, Pool, Reach) = (lamp.Light, lamp.Pool, lamp.Reach);
        if (FilmSet.IsActing) return;
        Physics.OverlapSphere(Pool.Place, Pool.Radius, Layers.Solid, Near);
        Near.RemoveAll(static collider => !IsWall(collider));
        Parallel.For(0, walls.Length, cell => walls[cell] = WallTowards(DirectionOf(cell)));
        Near.Clear();
    }

    public LampReach Pool { get; }

    /// A box round it.
    public Bounds Reach { get; }

    /// The nearest thing along a ray that stops light.
    public static Hit? FindWall(Vector3 from, Vector3 direction, float distance)
    {
        if (!FilmSet.IsActing) Physics.RaycastAll(from, direction, distance, Layers.Solid, Hits);
        int nearest = Hits.FindIndex(static hit => IsWall(hit.Collider));
        Hit? wall = nearest < 0 ? null : Hits[nearest];
        Hits.Clear();
        return wall;
    }

    /// Also gives the direction towards the lamp.
    public Vector3 LightAt(Vector3 place, out Vector3 from)
    {
        var way = place - Pool.Place;
        float near = 1 - way.LengthSquared() / (Pool.Radius * Pool.Radius);
        from = Vector3.Zero;
        if (near <= 0 || Plane.DotCoordinate(walls[CellOf(way)], place) < -Slack) return Vector3.Zero;
        from = -way.Normalized;
        return light * (near * near * Maths.Clamp01(Vector4.Dot(Pool.Aim, new(-from, 1))));
    }

    static bool IsWall(Collider collider)
    {
        var size = collider.Bounds.Size;
        float middleSide = MathF.Max(MathF.Min(size.X, size.Y), MathF.Min(MathF.Max(size.X, size.Y), size.Z));
        return middleSide >= LeastWall && !collider.IsTrigger && collider.Body == null;
    }

    static Vector3 DirectionOf(int cell)
    {
        int face = cell / (CellsAcross * CellsAcross), axis = face / 2;
        static float Across(int index) => (index % CellsAcross + 0.5f) / CellsAcross * 2 - 1;
        var direction = Vector3.Zero;
        direction[axis] = face % 2 == 0 ? 1 : -1;
        direction[(axis + 1) % 3] = Across(cell / CellsAcross);
        direction[(axis + 2) % 3] = Across(cell);
        return direction;
    }

    static int CellOf(Vector3 way)
    {
        var size = Vector3.Abs(way);
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        int Across(float part) => Math.Clamp((int)((part / size[axis] + 1) / 2 * CellsAcross), 0, CellsAcross - 1);
        int face = axis * 2 + (way[axis] >= 0 ? 0 : 1);
        return (face * CellsAcross + Across(way[(axis + 1) % 3])) * CellsAcross + Across(way[(axis + 2) % 3]);
    }

    /// The plane and not the distance, since a floor seen at a flat angle is near and far within one cell.
    Plane WallTowards(Vector3 direction)
    {
        bool isMet = Physics.Nearest(new(Pool.Place, direction, Pool.Radius, 0), Near, hitsTriggers: false, out var hit);
        return isMet ? new(hit.Normal, -Vector3.Dot(hit.Normal, hit.Point)) : default;
    }
}
