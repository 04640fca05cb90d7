namespace Halvex.Game;

/// The start panel's door to the shooting range, which pays bullets. The first visit is free, each later one costs a video.
public class BonusShooting : Component
{
    const string Range = "scene_DailyShooting";
    const int FewBullets = 20;

    public SceneObject bonusbullets_free;
    public SceneObject bonusbullets_ads;
    public SceneObject bonusbullets_notificon;

    static bool IsFree => Prefs.GetInt("numGamblings", 0) < 1;

    protected override void OnStarted()
    {
        bonusbullets_free.IsOn = IsFree;
        bonusbullets_ads.IsOn = !IsFree;
        bonusbullets_notificon.IsOn = IsFree || Korvane.bulletsGamblit <= FewBullets;
        Object.IsOn = Korvane.HasReached(1) && Prefs.GetInt("show_bonus", 0) > 0 && Scene.Exists(Range);
    }

    public void Press_PlayBonus()
    {
        if (IsFree) Enter();
        else RewardedVideo.Request("target_bonus", Enter);
    }

    static void Enter() => MenuRoutes.Go(Korvane.currentScreen, Range);
}
