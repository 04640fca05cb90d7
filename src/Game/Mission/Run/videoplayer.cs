namespace Halvex.Game;

/// A mission's hold on a video screen: it names the film, and the screen tells it when that is over.
public class videoplayer : Component
{
    public const string ScreenPath = "KorvanePrefabs/CanvasVideo";

    public string manualvideo = "";

    public void CloseVideo()
    {
        if (SceneController.instance.Live is { } mission)
        {
            mission.isPaused = false;
            mission.FinalPostVideo();
        }
        Object.IsOn = false;
    }
}
