namespace Halvex.Game;

/// The one way in which a screen asks for a video that pays.
public static class RewardedVideo
{
    const string Zone = "Android_Rewarded";
    const int Earned = 2;

    /// A routine that ends by telling whether the reward was earned.
    public static IEnumerator Show(string placement, Action<bool> done)
    {
        AppExitManager.IsNativePopupOnForeground = true;
        ApplovinAdsHandler ads = ApplovinAdsHandler.instance;
        Routine video = ads.StartRoutine(ads.ShowAdCoroutine(Zone, placement, placement));
        yield return video;

        AppExitManager.IsNativePopupOnForeground = false;
        bool isEarned = video.Current is Earned;
        if (!isEarned) ads.PreloadVideoReward();
        done(isEarned);
    }
}
