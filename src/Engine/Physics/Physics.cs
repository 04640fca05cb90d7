namespace Halvex.Engine;

/// Questions to the colliders. They see every running collider as it stands right now, triggers too, and allocate nothing.
/// Directions need not be normalised; lists are cleared before they are filled.
public static class Physics
{
    public const int AllLayers = ~0;
    public static readonly Vector3 EarthGravity = new(0, -9.81f, 0);

    static readonly Scratch<Collider> Candidates = [];

    public static Vector3 Gravity { get; set; } = EarthGravity;

    /// The nearest hit. A ray does not hit a collider that it starts in.
    public static bool Raycast(
        Vector3 origin, Vector3 direction, out Hit hit, float distance = float.MaxValue, int mask = AllLayers,
        bool hitsTriggers = true) =>
        Nearest(new Sweep(origin, direction, distance, 0), mask, hitsTriggers, out hit);

    public static bool Linecast(Vector3 from, Vector3 to, out Hit hit, int mask = AllLayers) =>
        Raycast(from, to - from, out hit, Vector3.Distance(from, to), mask);

    /// One hit for each collider on the way, the nearest first.
    public static void RaycastAll(Vector3 origin, Vector3 direction, float distance, int mask, List<Hit> into) =>
        All(new Sweep(origin, direction, distance, 0), mask, into);

    /// A collider that the sphere overlaps at its start is met at distance 0, at its point nearest to the centre.
    public static bool SphereCast(
        Vector3 origin, float radius, Vector3 direction, out Hit hit, float distance = float.MaxValue, int mask = AllLayers) =>
        Nearest(new Sweep(origin, direction, distance, radius), mask, hitsTriggers: true, out hit);

    public static void SphereCastAll(Vector3 origin, float radius, Vector3 direction, float distance, int mask, List<Hit> into) =>
        All(new Sweep(origin, direction, distance, radius), mask, into);

    public static void OverlapSphere(Vector3 center, float radius, int mask, List<Collider> into)
    {
        into.Clear();
        ColliderIndex.Gather(Sweep.Resting(center, radius), mask, Candidates);
        foreach (var collider in Candidates)
            if (collider.Touches(center, radius)) into.Add(collider);
    }

    public static bool CheckSphere(Vector3 center, float radius, int mask = AllLayers)
    {
        ColliderIndex.Gather(Sweep.Resting(center, radius), mask, Candidates);
        foreach (var collider in Candidates)
            if (collider.Touches(center, radius)) return true;
        return false;
    }

    /// Among colliders that were found before.
    internal static bool Nearest(Sweep sweep, List<Collider> among, bool hitsTriggers, out Hit nearest)
    {
        nearest = default;
        foreach (var collider in among)
        {
            if ((collider.IsTrigger && !hitsTriggers) || !collider.Cast(sweep, out var hit)) continue;
            if (nearest.Collider is not null && NearestFirst(nearest, hit) < 0) continue;
            nearest = hit;
            sweep = sweep with { Length = hit.Distance };
        }
        return nearest.Collider is not null;
    }

    /// `lead` is how far the step lies ahead of the poses that the last frame left.
    internal static void Step(float seconds, float lead)
    {
        Simulation.Step(seconds, lead);
        Triggers.Step();
    }

    internal static void Reset()
    {
        Gravity = EarthGravity;
        Candidates.Clear();
        Simulation.Reset();
        Triggers.Reset();
    }

    static bool Nearest(in Sweep sweep, int mask, bool hitsTriggers, out Hit nearest)
    {
        ColliderIndex.Gather(sweep, mask, Candidates);
        return Nearest(sweep, Candidates, hitsTriggers, out nearest);
    }

    static void All(Sweep sweep, int mask, List<Hit> into)
    {
        into.Clear();
        ColliderIndex.Gather(sweep, mask, Candidates);
        foreach (var collider in Candidates)
            if (collider.Cast(sweep, out var hit)) into.Add(hit);
        into.Sort(NearestFirst);
    }

    /// At the same distance the older collider comes first, whatever has been switched off and on since.
    static int NearestFirst(Hit a, Hit b) =>
        a.Distance == b.Distance ? a.Collider.Number.CompareTo(b.Collider.Number) : a.Distance.CompareTo(b.Distance);
}
