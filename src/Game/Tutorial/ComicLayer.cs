namespace Halvex.Game;

/// A layer of the comic's page. The interface is flat, so a tilt shows as near and far layers sliding apart.
public class ComicLayer : Component
{
    /// Units before the page; behind it below 0.
    public float Depth;

    Transform page;

    protected override void OnStarted() => page = GetInParent<Comic>().origin;

    protected override void OnAfterFrame() => Transform.LocalPosition = (page.LocalRotation * Vector3.Forward * Depth).WithZ(0);
}
