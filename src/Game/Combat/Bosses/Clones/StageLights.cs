namespace Halvex.Game;

/// The lights of Mimo's theatre. Each act has its own, so that his shadow is to be looked for somewhere else; in the last
/// one they also go out now and then.
public class StageLights : Component
{
    static readonly Interval LitSeconds = new(2.4f, 3.6f);
    const float DarkSeconds = 1.2f;

    public List<SceneObject> Acts = [];
    public SceneObject? Dark;
    public Clip? Failure;

    int act;

    public void BeginNextAct()
    {
        if (act == Acts.Count) return;
        Acts[act++].IsOn = true;
        if (act == Acts.Count && Dark != null) StartRoutine(Fail(Dark));
    }

    IEnumerator Fail(SceneObject dark)
    {
        while (SceneController.instance.Live is { isfinalmision: false })
        {
            yield return Wait.Seconds(LitSeconds.Draw());
            dark.IsOn = true;
            Sound.Play(Failure);
            yield return Wait.Seconds(DarkSeconds);
            dark.IsOn = false;
        }
    }
}
