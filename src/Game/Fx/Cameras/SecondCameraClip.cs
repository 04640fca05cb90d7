namespace Halvex.Game;

/// Draws the distance for a camera that then draws only what is near over it. Its own camera must come first in order.
public class SecondCameraClip : Component
{
    public Camera? firstCamera;
    public float ClipFar = 3000;

    Camera mycam;

    protected override void OnStarted()
    {
        mycam = Get<Camera>()!;
        if (firstCamera == null)
        {
            Object.IsOn = Enabled = false;
            return;
        }
        firstCamera.ClearsDepthOnly = true;
        mycam.Layers = firstCamera.Layers;
    }

    // After the frame, so that it has the last word over the player, who sets the far plane too.
    protected override void OnAfterFrame()
    {
        if (firstCamera == null) return;
        if (SceneController.instance.Live?.myplayercontrol.Live?.myspawnplayer.Live is { } point)
            firstCamera.Far = point.SecondCamera_ClipNear;
        (mycam.Near, mycam.Far) = (firstCamera.Far, ClipFar);
        (mycam.FieldOfView, mycam.Viewport) = (firstCamera.FieldOfView, firstCamera.Viewport);
        (mycam.Enabled, mycam.LayerDistances) = (firstCamera.Enabled, firstCamera.LayerDistances);
    }
}
