namespace Halvex.Game;

/// A mission's hold on a video screen: it names the film, and the screen tells it when that is over.
public class videoplayer : Component
{
    public const string ScreenPath = "KorvanePrefabs/CanvasVideo";

    public string manualvideo = "";

    public static void ReleaseMission()
    {
        if (SceneController.instance.Live is not { } mission) return;
        mission.isPaused = false;
        mission.FinalPostVideo();
    }

    public void CloseVideo()
    {
        ReleaseMission();
        Object.IsOn = false;
    }
}
