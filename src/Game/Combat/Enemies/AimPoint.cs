namespace Halvex.Game;

/// A spot that is worth a bullet for as long as it is enabled. On an enemy it marks a weak point. Anywhere else it makes a
/// target of the collider that it sits on or in: a vehicle's engine, a console, a rocket in flight.
public class AimPoint : Component
{
    static readonly List<AimPoint> enabledOnes = [];
    static readonly Scratch<AimPoint> marks = [];
    static readonly Scratch<Collider> colliders = [];

    /// Comes before every enemy, as a grenade in the air does.
    public bool IsUrgent;

    public static IReadOnlyList<AimPoint> All => enabledOnes;

    public bool IsBroken => GetInParent<DestructionSimple>() is { isDamaged: true };

    /// The marks on this body in the order of its tree or, if it has none at all, the middles of its colliders.
    public static void OfBody(Transform body, List<Vector3> points)
    {
        marks.Clear();
        body.Collect(marks, includeOff: true);
        foreach (var mark in marks)
            if (mark.IsRunning && !mark.IsBroken) points.Add(mark.Transform.Position);
        if (marks.Count > 0) return;

        colliders.Clear();
        body.Collect(colliders);
        foreach (var collider in colliders)
            if (collider.Enabled) points.Add(collider.Bounds.Center);
    }

    protected override void OnEnabled() => enabledOnes.Add(this);

    protected override void OnDisabled() => enabledOnes.Remove(this);
}
