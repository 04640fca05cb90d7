namespace Halvex.Game;

/// Carries a shield at the height of its bearer's chest but square to his heading, however he twists, with his left hand on it.
public class ShieldArm : HandGoal
{
    /// What the shield and its pieces hang on.
    public Transform Mount;
    public DestructibleShield Shield;

    /// From the chest.
    public Vector3 Offset = new(-0.14f, 0, 0.42f);

    /// The shield stands on the ground when he crouches.
    public float LowestHeight = 0.95f;

    Transform chest;

    public override bool Holds => Shield is { Destroyed: false, Object.IsOn: true };

    protected override void OnCreated() => chest = Transform.FindDeep("Spine2")!;

    protected override void OnAfterFrame()
    {
        var place = Transform.InverseTransformPoint(chest.Position) + Offset;
        Mount.LocalPosition = place.WithY(MathF.Max(place.Y, LowestHeight));
    }
}
