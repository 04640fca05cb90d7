namespace Halvex.Game;

/// Keeps a camera that draws over another one in step with it.
public class FlareOverCam : Component
{
    public Camera? CameraToSync;
    public Camera? mycam;

    protected override void OnStarted() => mycam ??= Get<Camera>();

    protected override void OnAfterFrame()
    {
        if (mycam == null || CameraToSync == null) return;
        mycam.Enabled = CameraToSync.Enabled;
        (mycam.FieldOfView, mycam.Viewport) = (CameraToSync.FieldOfView, CameraToSync.Viewport);
    }
}
