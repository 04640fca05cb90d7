namespace Halvex.Game;

/// Shows a renderer that the scene has left disabled.
public class showrendererOnPlay : Component
{
    public MeshRenderer myrenderer;

    protected override void OnStarted() => myrenderer.Enabled = true;
}
