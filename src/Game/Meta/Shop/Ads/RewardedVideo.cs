namespace Halvex.Game;

/// The one way in which a screen asks for a video that pays.
public static class RewardedVideo
{
    const string Zone = "Android_Rewarded";
    const string PromotionsKey = "sxpc";
    const float LoadingPatience = 1;

    /// Pays when the video was watched and says so when it was not.
    public static void Request(string placement, Action pay, string? source = null, bool mayPromote = false) =>
        Ask(placement, isEarned =>
        {
            if (isEarned) pay();
            else MenuRoutes.Toast("VIDEO_FAILED");
        }, source, mayPromote);

    /// A routine that ends by telling whether the reward was earned.
    public static IEnumerator Show(string placement, Action<bool> done, bool mayPromote = false)
    {
        bool isEarned = false;
        yield return Ask(placement, earned => isEarned = earned, mayPromote: mayPromote);
        done(isEarned);
    }

    /// It runs on the handler, so that a screen that closes meanwhile cannot leave it half done. One at a time.
    /// With `mayPromote`, some players see the game's own film instead.
    public static Routine? Ask(string placement, Action<bool> done, string? source = null, bool mayPromote = false)
    {
        if (AppExitManager.IsNativePopupOnForeground) return null;

        ApplovinAdsHandler ads = ApplovinAdsHandler.instance;
        bool promotes = mayPromote && Korvane.ShowCrossPromobyCountry();
        IEnumerator video = promotes ? requestVideoAdsLocal() : Advertise(ads, source ?? placement, placement);
        return ads.StartRoutine(Play(ads, video, done));
    }

    static IEnumerator Play(ApplovinAdsHandler ads, IEnumerator video, Action<bool> done)
    {
        AppExitManager.IsNativePopupOnForeground = true;
        Routine? choice = skipvideoreward_manager.HasTicket ? ads.StartRoutine(skipvideoreward_manager.Offer()) : null;
        yield return choice;
        bool isChosen = choice?.Current is skipvideoreward_manager.Skip or skipvideoreward_manager.Closed;
        Routine showing = isChosen ? choice! : ads.StartRoutine(video);
        yield return showing;

        AppExitManager.IsNativePopupOnForeground = false;
        if (showing.Current is ApplovinAdsHandler.Shown) SavePoint.After(() => done(true));
        else done(false);
    }

    static IEnumerator Advertise(ApplovinAdsHandler ads, string source, string placement)
    {
        ads.PreloadVideoReward();
        if (!ads.HasVideo())
        {
            float deadline = Time.Real + LoadingPatience;
            AppExitManager.instance.ShowConnectingPanel();
            yield return Wait.Until(() => ads.HasVideo() || Time.Real > deadline);
            AppExitManager.instance.HideConnectingPanel();
        }

        IslandSpot? spot = ads.HasVideo() ? Resources.Spawn<IslandSpot>("KorvanePrefabs/IslandSpot") : null;
        yield return Wait.Until(() => spot == null);
        if (spot is not { IsWatched: true }) yield break;

        AppExitManager.instance.ShowConnectingPanel();
        Routine verdict = ads.StartRoutine(ads.ShowAdCoroutine(Zone, source, placement));
        yield return verdict;
        AppExitManager.instance.HideConnectingPanel();
        yield return verdict.Current;
    }

    static IEnumerator requestVideoAdsLocal()
    {
        Metricas.AddUIInteraction(nameof(requestVideoAdsLocal), "show");
        CanvasVideoAds? film = Resources.Spawn<CanvasVideoAds>("KorvanePrefabs/CanvasVideoAds");
        yield return Wait.Until(() => film == null);
        if (film is not { IsWatched: true }) yield break;

        SavedData.SaveInt(PromotionsKey, SavedData.LoadInt(PromotionsKey) + 1);
        yield return ApplovinAdsHandler.Shown;
    }
}
