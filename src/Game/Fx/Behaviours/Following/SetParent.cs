namespace Halvex.Game;

/// Hangs an object under another parent for as long as it is enabled, or for good.
public class SetParent : Component
{
    /// This object when empty.
    public Transform? Target;

    /// When empty, the ancestor `ParentingLevel` steps above the present parent.
    public Transform? ParentTo;

    public int ParentingLevel = 1;
    public bool RestoreOnDisabled;

    Transform? currentParent;

    protected override void OnEnabled()
    {
        Target ??= Transform;
        currentParent = Target.Parent;
        if (ParentTo == null)
        {
            ParentTo = currentParent;
            for (int i = 0; i < ParentingLevel; i++) ParentTo = ParentTo?.Parent;
        }
        Target.Parent = ParentTo;
    }

    protected override void OnDisabled()
    {
        if (RestoreOnDisabled) Target.Parent = currentParent;
    }
}
