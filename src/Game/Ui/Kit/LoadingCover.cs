namespace Halvex.Game;

/// What the window shows while the world stands still for its art. It looks like the cover of a change of scene, and
/// takes over that cover's picture and tip.
public class LoadingCover : Component
{
    /// Over a scene that has not covered itself, a short wait is less of a disturbance than the cover.
    const double Patience = 1;

    static LoadingCover? live;

    public Image Hero, Bar;
    public Label Tip;
    public SceneObject FirstTime;

    public static bool IsShown => live.Live is { Object.IsOn: true };

    static bool IsSceneCovered => ScreenFadeInOut.instance is { IsShown: true };

    /// None while the last picture should rather stay, as it does before the consent panel and the title, or while the
    /// cover's own parts may be half read.
    public static Canvas? Show(float progress)
    {
        bool isTitleStarting = Scene.Name == introScript.SceneName && Time.SinceSceneLoad <= 0;
        bool isTitleNext = !SavedData.dataloaded || Scene.Name == AndroidPermissions.SceneName || isTitleStarting;
        // Anything is better than the empty window at the start of the program.
        bool isLong = Warmup.IsLong || Warmup.SecondsWaited > Patience || Scene.Name == "";
        bool isDue = IsShown || IsSceneCovered || (isLong && !isTitleNext);
        if (!isDue) return null;
        if (live == null)
        {
            if (Resources.IsReadingObject) return null;
            live = Resources.Spawn<LoadingCover>("Ui/LoadingCover");
            live!.Object.SurviveSceneChanges();
        }
        live.Object.IsOn = true;
        live.Bar.Fill = progress;
        live.FirstTime.IsOn |= Warmup.IsLong;
        return live.Get<Canvas>();
    }

    public static void Hide()
    {
        live.Live?.Object.IsOn = false;
        live.Live?.FirstTime.IsOn = false;
    }

    protected override void OnEnabled()
    {
        bool goesOn = IsSceneCovered;
        Tip.Text = goesOn ? ScreenFadeInOut.instance!.Tiptext?.Text ?? "" : "";
        if (goesOn && ScreenFadeInOut.instance!.imagebg is { } hero) (Hero.Picture, Hero.Color) = (hero.Picture, hero.Color);
    }
}
