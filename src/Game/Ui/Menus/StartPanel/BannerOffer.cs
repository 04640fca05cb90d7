namespace Halvex.Game;

/// The start panel's button that keeps banners away for a video. It takes the place of the one to other games.
public class BannerOffer : Component
{
    const string BannersKey = "showbanners";

    public SceneObject more_games_btn;

    protected override void OnStarted()
    {
        Object.IsOn = Prefs.GetInt("AdForBanner") == 1 && Prefs.GetInt(BannersKey, 1) > 0 && Prefs.GetInt("noads") != 1;
        more_games_btn.IsOn &= !Object.IsOn;
    }

    public void Press_NoBanner_Ads() => RewardedVideo.Request("nobanner", () =>
    {
        Prefs.SetInt(BannersKey, 0);
        if (this != null) Object.IsOn = false;
    });
}
