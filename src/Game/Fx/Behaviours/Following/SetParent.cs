namespace Halvex.Game;

/// Hangs an object under another parent for as long as it is enabled, or for good.
public class SetParent : Component
{
    /// This object when empty.
    public Transform Target;

    /// When empty, the ancestor `ParentingLevel` steps above the present parent.
    public Transform? ParentTo;

    public int ParentingLevel = 1;
    public bool RestoreOnDisabled;

    Transform? currentParent;

    /// A parent that is off switches this component too, which must not answer with another move.
    bool isMoving;

    protected override void OnEnabled()
    {
        if (isMoving) return;
        Target ??= Transform;
        currentParent = Target.Parent;
        if (ParentTo == null)
        {
            ParentTo = currentParent;
            for (int i = 0; i < ParentingLevel; i++) ParentTo = ParentTo?.Parent;
        }
        MoveUnder(ParentTo);
    }

    protected override void OnDisabled()
    {
        if (RestoreOnDisabled && !isMoving) MoveUnder(currentParent);
    }

    void MoveUnder(Transform? parent)
    {
        isMoving = true;
        Target.Parent = parent;
        isMoving = false;
    }
}
