namespace Halvex.Game;

/// Keeps facing a camera, or any other object.
public class LookAt : Component
{
    public Transform? cam;

    protected override void OnAfterFrame()
    {
        if (cam != null) Transform.LookAt(cam.Position);
    }
}
