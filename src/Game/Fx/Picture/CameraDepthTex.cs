namespace Halvex.Game;

/// Runs the scene's shader over the picture, with the depth of a camera to read.
public class CameraDepthTex : ImageFilter
{
    public Camera? depthcam;

    protected override void OnStarted()
    {
        base.OnStarted();
        depthcam.Live?.ReadsDepth = true;
    }
}
