namespace Halvex.Game;

/// The menu music. It plays on across menu scenes and ends when a mission's scene becomes active.
public class musicmenu : Component
{
    public static musicmenu? instance;

    protected override void OnCreated()
    {
        if (instance != null)
        {
            Object.Destroy();
            return;
        }

        instance = this;
        Transform.Parent = null;
        Object.SurviveSceneChanges();
        Scene.Loaded += EndInMission;
    }

    protected override void OnStarted()
    {
        if (Get<SoundSource>() is { IsPlaying: false } myaudio) myaudio.Play();
    }

    protected override void OnDestroyed() => Scene.Loaded -= EndInMission;

    void EndInMission(int index, string name)
    {
        if (SceneController.instance != null) Object.Destroy();
    }
}
