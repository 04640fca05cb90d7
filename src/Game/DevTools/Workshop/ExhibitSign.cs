namespace Halvex.Game;

/// Stays through a run of the workshop. It names the open exhibit and leads back to the list, wherever an exhibit has led.
public class ExhibitSign : Component
{
    const float ShortestCaption = 6;
    const float LettersReadPerSecond = 18;

    public SceneObject back;
    public SceneObject plate;
    public Label title;
    public Label caption;

    protected override void OnCreated()
    {
        Object.SurviveSceneChanges();
        Scene.Loaded += Show;
    }

    protected override void OnDestroyed() => Scene.Loaded -= Show;

    public void Back()
    {
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        MLoadMission.UnloadMissionConfig();
        Scene.Load(Workshop.SceneName);
    }

    public void HideCaption() => plate.IsOn = false;

    void Show(int index, string scene)
    {
        var exhibit = Exhibit.All.FirstOrDefault(exhibit => exhibit.SceneName == scene);
        back.IsOn = scene != Workshop.SceneName;
        plate.IsOn = exhibit != null;
        if (exhibit == null) return;

        (title.Text, caption.Text) = (exhibit.Name, exhibit.Caption);
        CancelInvoke();
        Invoke(nameof(HideCaption), MathF.Max(ShortestCaption, caption.Text.Length / LettersReadPerSecond));
    }
}
