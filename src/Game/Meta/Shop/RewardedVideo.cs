namespace Halvex.Game;

/// The one way in which a screen asks for a video that pays.
public static class RewardedVideo
{
    const string Zone = "Android_Rewarded";
    const int Earned = 2;

    /// Pays when the video was watched and says so when it was not, even if the screen has closed meanwhile.
    /// While one is on its way, further requests are ignored.
    public static void Request(string placement, Action pay)
    {
        if (AppExitManager.IsNativePopupOnForeground) return;

        ApplovinAdsHandler.instance.StartRoutine(Show(placement, isEarned =>
        {
            if (isEarned) pay();
            else MenuRoutes.Toast("VIDEO_FAILED");
        }));
    }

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
