namespace Halvex.Game;

/// A layer that lies before or behind the comic's page: when that tilts, the two slide apart.
public class ComicLayer : Component
{
    /// Units before the page; behind it below 0.
    public float Depth;

    Transform page;

    protected override void OnStarted() => page = GetInParent<Comic>()!.origin;

    protected override void OnAfterFrame() => Transform.LocalPosition = (page.LocalRotation * Vector3.Forward * Depth).WithZ(0);
}
