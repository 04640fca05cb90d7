using System.Reflection;

namespace Halvex.Engine;

/// Each is the beginning of the names of the methods that ask for it.
[Flags]
enum Callback { None = 0, OnPhysicsStep = 1, OnFrame = 2, OnAfterFrame = 4, OnAnimate = 8, OnTrigger = 16, OnBecameVisible = 32 }

/// The components that get one of the recurring calls, in the order in which they started.
/// A class that does not override a call is never listed for it.
sealed class Callbacks(Callback kind, Action<Component> call)
{
    public static readonly Callbacks PhysicsStep = new(Callback.OnPhysicsStep, static component => component.OnPhysicsStep());
    public static readonly Callbacks Frame = new(Callback.OnFrame, static component => component.OnFrame());
    public static readonly Callbacks Animate = new(Callback.OnAnimate, static component => component.OnAnimate());
    public static readonly Callbacks AfterFrame = new(Callback.OnAfterFrame, static component => component.OnAfterFrame());
    public static readonly Callbacks Trigger = new(Callback.OnTrigger, Triggers.Watch);
    public static readonly Callbacks Sighting = new(Callback.OnBecameVisible, Renderer.Watch);

    const BindingFlags OfInstance = BindingFlags.Instance | BindingFlags.NonPublic;

    static readonly Callbacks[] All = [PhysicsStep, Frame, Animate, AfterFrame, Trigger, Sighting];
    static readonly Dictionary<Type, Callback> Overridden = [];

    /// The methods that ask for them. A type is asked for each by name, since listing all its methods leaves them all in memory.
    static readonly (string Name, Callback Kind)[] Names =
    [
        .. from callbacks in All
           from method in typeof(Component).GetMethods(OfInstance)
           where method.Name.StartsWith(callbacks.kind.ToString(), StringComparison.Ordinal)
           select (method.Name, callbacks.kind),
    ];

    static readonly Queue<Component> Unstarted = [];

    readonly Callback kind = kind;
    readonly List<Component> listed = [];

    public static void AwaitStart(Component component) => Unstarted.Enqueue(component);

    public static void StartNew()
    {
        while (Unstarted.TryDequeue(out var component)) component.Start();
    }

    public static void Enlist(Component component)
    {
        var missing = OverriddenBy(component.GetType()) & ~component.ListedFor;
        component.ListedFor |= missing;
        foreach (var callbacks in All)
            if ((missing & callbacks.kind) != 0) callbacks.listed.Add(component);
    }

    public static void Reset()
    {
        Unstarted.Clear();
        foreach (var callbacks in All) callbacks.listed.Clear();
    }

    public void Run()
    {
        int count = listed.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            var component = listed[i];
            if (!(kind == Callback.OnTrigger ? component.FeelsTouch : component.IsRunning))
            {
                component.ListedFor &= ~kind;
                continue;
            }
            if (kept != i) listed[kept] = component;
            kept++;
            component.Tell(call);
        }
        listed.RemoveRange(kept, count - kept);
    }

    static Callback OverriddenBy(Type type)
    {
        if (Overridden.TryGetValue(type, out var kinds)) return kinds;
        foreach (var (name, kind) in Names)
            if (type.GetMember(name, MemberTypes.Method, OfInstance).Cast<MethodInfo>().Any(IsOverride)) kinds |= kind;
        return Overridden[type] = kinds;
    }

    static bool IsOverride(MethodInfo method) =>
        method.DeclaringType != typeof(Component) && method.GetBaseDefinition().DeclaringType == typeof(Component);
}
