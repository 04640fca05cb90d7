namespace Halvex.Game;

/// The one way in which a screen asks for a video that pays.
public static class RewardedVideo
{
    const string Zone = "Android_Rewarded";
    const float LoadingPatience = 1;

    /// Pays when the video was watched and says so when it was not.
    public static void Request(string placement, Action pay) => Start(placement, isEarned =>
    {
        if (isEarned) pay();
        else MenuRoutes.Toast("VIDEO_FAILED");
    });

    /// A routine that ends by telling whether the reward was earned.
    public static IEnumerator Show(string placement, Action<bool> done)
    {
        bool isEarned = false;
        yield return Start(placement, earned => isEarned = earned);
        done(isEarned);
    }

    /// It runs on the handler, so that a screen that closes meanwhile cannot leave it half done. One at a time.
    static Routine? Start(string placement, Action<bool> done)
    {
        ApplovinAdsHandler ads = ApplovinAdsHandler.instance;
        return AppExitManager.IsNativePopupOnForeground ? null : ads.StartRoutine(Play(ads, placement, done));
    }

    static IEnumerator Play(ApplovinAdsHandler ads, string placement, Action<bool> done)
    {
        AppExitManager.IsNativePopupOnForeground = true;
        ads.PreloadVideoReward();
        float deadline = Time.Real + LoadingPatience;
        yield return Wait.Until(() => ads.HasVideo() || Time.Real > deadline);

        CanvasVideoAds? spot = ads.HasVideo() ? Resources.Spawn<CanvasVideoAds>("KorvanePrefabs/CanvasVideoAds") : null;
        yield return Wait.Until(() => spot == null);

        Routine? verdict = spot is { IsWatched: true } ? ads.StartRoutine(ads.ShowAdCoroutine(Zone, placement, placement)) : null;
        yield return verdict;

        AppExitManager.IsNativePopupOnForeground = false;
        done(verdict?.Current is ApplovinAdsHandler.Shown);
    }
}
