namespace Halvex.Game;

/// Turns a sign away from the main camera, so that its face is seen. Every second frame is often enough.
public class CanvasLookAt : Component
{
    protected override void OnFrame()
    {
        if (Time.Frame % 2 != 0 || Camera.Main is not { } camara) return;
        Transform.Rotation = Quaternion.LookRotation(Transform.Position - camara.Transform.Position);
    }
}
