namespace Halvex.Engine;

/// Tells components which colliders enter, stay in and leave theirs. One of the two must be a trigger, and neither
/// a mesh. Only the colliders of components that listen are ever tested.
static class Triggers
{
    static readonly Scratch<Collider> Own = [], Near = [];
    static HashSet<(Component Listener, Collider Other)> touching = [], touchedBefore = [];

    public static void Step()
    {
        (touching, touchedBefore) = (touchedBefore, touching);
        touching.Clear();
        Callbacks.Trigger.Run();

        foreach (var pair in touchedBefore)
            if (!touching.Contains(pair)) Tell(pair, static (listener, other) => listener.OnTriggerExit(other));
        foreach (var pair in touching)
        {
            if (!touchedBefore.Contains(pair)) Tell(pair, static (listener, other) => listener.OnTriggerEnter(other));
            Tell(pair, static (listener, other) => listener.OnTriggerStay(other));
        }
    }

    public static void Reset()
    {
        touching.Clear();
        touchedBefore.Clear();
    }

    /// Notes what touches the colliders of the listener's object, or of its whole body if the object has one.
    public static void Watch(Component listener)
    {
        Own.Clear();
        if (listener.Get<RigidBody>() is { } body) body.CollectColliders(Own);
        else
            foreach (var component in listener.Object.OwnComponents)
                if (component is Collider { IsRunning: true } collider) Own.Add(collider);

        foreach (var own in Own)
        {
            var bounds = own.Bounds;
            ColliderIndex.Gather(Sweep.Resting(bounds.Center, bounds.Extents.Length()), Layers.MetBy(own.Object.Layer), Near);
            foreach (var other in Near)
                if (Reports(own, other)) touching.Add((listener, other));
        }
    }

    static bool Reports(Collider own, Collider other) =>
        CanMeet(own, other) && own is ConvexCollider a && other is ConvexCollider b && a.Solid.Overlaps(b.Solid);

    // The parts of one body never meet, and a fixed trigger does not report the scenery that it stands in.
    static bool CanMeet(Collider own, Collider other) => own.Body == null && other.Body == null
        ? own.IsTrigger && other.IsTrigger && own.Object != other.Object
        : (own.IsTrigger || other.IsTrigger) && own.Body != other.Body;

    static void Tell((Component Listener, Collider Other) pair, Action<Component, Collider> callback)
    {
        if (pair.Listener.FeelsTouch && !pair.Other.IsDestroyed) pair.Listener.Tell(callback, pair.Other);
    }
}
