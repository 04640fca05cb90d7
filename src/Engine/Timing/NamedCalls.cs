namespace Halvex.Engine;

/// Methods called by name after a delay on the game clock. They go on while their object is off and die with it.
static class NamedCalls
{
    static readonly List<Call> Pending = [];

    record struct Call(Component? Owner, string Name, double Due, float? Interval);

    public static void Add(Component owner, string name, float delay, float? interval)
    {
        if (!owner.IsDestroyed && Method.Find(owner.GetType(), name, 0) != null)
            Pending.Add(new(owner, name, Time.ExactNow + delay, interval));
    }

    public static void Cancel(Component owner, string? name)
    {
        for (int i = 0; i < Pending.Count; i++)
            if (Matches(Pending[i], owner, name)) Pending[i] = default;
    }

    public static bool IsPending(Component owner, string? name)
    {
        foreach (var call in Pending)
            if (Matches(call, owner, name)) return true;
        return false;
    }

    public static void RunDue()
    {
        double now = Time.ExactNow;
        for (int i = 0, count = Pending.Count; i < count; i++)
        {
            var call = Pending[i];
            if (call.Due > now || call.Owner == null) continue;
            // A repeated call keeps its beat, but beats that a long frame swallowed are not made up for.
            Pending[i] = call.Interval is { } interval
                ? call with { Due = call.Due + interval > now ? call.Due + interval : now + interval }
                : default;
            Method.Find(call.Owner.GetType(), call.Name, 0)!.Call(call.Owner);
        }
        Pending.RemoveAll(static call => call.Owner == null);
    }

    public static void Reset() => Pending.Clear();

    static bool Matches(Call call, Component owner, string? name) =>
        ReferenceEquals(call.Owner, owner) && (name == null || call.Name == name);
}
