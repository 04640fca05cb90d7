/*
 * Turns the events that Ads raises into routines that a caller steps through until a result comes.
 * Each kind of advertisement has a Unit, the state shared by both sides: Show marks it as showing,
 * the routine yields NotShown while IsWaiting holds, and Handle ends the wait and sets the result.
 * Handle also keeps the stock up, loading anew after an advertisement is hidden or fails, and
 * retrying failed loads after growing delays.
 */
namespace Halvex.Game;

/// Keeps one rewarded video and one interstitial loaded, and shows them. The last value of a show routine is its result.
public class ApplovinAdsHandler : Component
{
    public const int NotShown = 0;
    public const int Shown = 2;
    public const int VIDEOS_PER_DAY = 12;

    const int MostRetryDoublings = 6;
    const int FirstDaySeconds = 86_400;
    const int InterstitialAnnoyance = 5;
    // The screen that asked stands still meanwhile, so it must get an answer even from a service that gives none.
    const float VideoTimeLimit = 10;
    // Nothing tells the player that this one is awaited, and he wants to go on.
    const float InterstitialTimeLimit = 1;

    /// What is known of one kind of advertisement.
    sealed class Unit(AdKind kind, string load, float timeLimit)
    {
        public readonly AdKind Kind = kind;
        /// <summary>
        /// The name of the public preload method, because Invoke and CancelInvoke find the retry by
        /// name.
        /// </summary>
        public readonly string LoadCall = load;
        public readonly float TimeLimit = timeLimit;
        public bool IsShowing;
        public int Result;
        public int FailedLoads;
    }

    readonly Unit rewarded = new(AdKind.Rewarded, nameof(PreloadVideoReward), VideoTimeLimit);
    readonly Unit interstitial = new(AdKind.Interstitial, nameof(PreloadInterstitial), InterstitialTimeLimit);

    public static ApplovinAdsHandler instance => Singleton<ApplovinAdsHandler>.Instance!;

    public bool isInitialized { get; private set; }

    public bool IsReady() => isInitialized;

    public bool HasVideo() => Ads.IsReady(AdKind.Rewarded);

    public bool IsShowingVideo() => rewarded.IsShowing || interstitial.IsShowing;

    protected override void OnCreated()
    {
        // Listening starts before Ads.Start, so that no event of the first loads is missed.
        Ads.Happened += Handle;
        Ads.Start(() =>
        {
            PreloadInterstitial();
            PreloadVideoReward();
            isInitialized = true;
        });
    }

    protected override void OnDestroyed() => Ads.Happened -= Handle;

    public void PreloadVideoReward() => Preload(AdKind.Rewarded);

    public void PreloadInterstitial() => Preload(AdKind.Interstitial);

    static void Preload(AdKind kind)
    {
        if (!Ads.IsReady(kind)) Ads.Load(kind);
    }

    public IEnumerator ShowAdCoroutine(string zone, string source_id, string placementid)
    {
        PreloadVideoReward();
        if (HasVideo())
        {
            // The loop ends when Handle clears IsShowing or the deadline passes; in the second
            // case Result is still the NotShown that Show put there.
            for (float deadline = Show(rewarded); IsWaiting(rewarded, deadline);)
                yield return NotShown;
            yield return rewarded.Result;
        }
        FirebaseMetrics.WatchAds("REWARDED", string.IsNullOrEmpty(source_id) ? zone : source_id, "1");
    }

    public IEnumerator ShowAdInterstitialCoroutine(string placemendID)
    {
        bool isAllowed = Prefs.GetInt("noads") != 1;
        if (isAllowed) PreloadInterstitial();
        // A second call while one is awaited is turned away, because Show would reset the result
        // that the first routine has yet to read.
        if (!isAllowed || interstitial.IsShowing || !Ads.IsReady(AdKind.Interstitial))
        {
            yield return NotShown;
            yield break;
        }

        Korvane.rateus_happysituations -= InterstitialAnnoyance;
        for (float deadline = Show(interstitial); IsWaiting(interstitial, deadline);)
            yield return NotShown;
        FirebaseMetrics.WatchAds("INTERSTITIAL", placemendID, "1");
        yield return interstitial.Result;
    }

    /// Answers the real time at which waiting for it ends.
    static float Show(Unit unit)
    {
        // The state is set before Ads.Show, since an event raised during that call would otherwise
        // have its result overwritten.
        unit.IsShowing = true;
        unit.Result = NotShown;
        Ads.Show(unit.Kind);
        return Time.Real + unit.TimeLimit;
    }

    /// <summary>
    /// This also writes: once the deadline has passed it clears IsShowing, and that makes Handle
    /// ignore a Displayed that arrives later. A rewarded video shown at 100 is given up at 110.
    /// </summary>
    static bool IsWaiting(Unit unit, float deadline) => unit.IsShowing &= Time.Real < deadline;

    void Handle(AdKind kind, AdEvent what)
    {
        var unit = kind == AdKind.Rewarded ? rewarded : interstitial;
        switch (what)
        {
            case AdEvent.Loaded:
                unit.FailedLoads = 0;
                break;
            case AdEvent.LoadFailed:
                unit.FailedLoads++;
                CancelInvoke(unit.LoadCall);
                // The delay doubles with each failure in a row: 2, 4, 8 and so on up to 64 from
                // the sixth. Cancelling first leaves one retry waiting for each kind.
                Invoke(unit.LoadCall, 1 << Math.Min(unit.FailedLoads, MostRetryDoublings));
                break;
            // One that comes too late has paid nothing, and must not count as seen.
            case AdEvent.Displayed when unit.IsShowing:
                unit.IsShowing = false;
                unit.Result = Shown;
                Count(kind);
                break;
            case AdEvent.RevenuePaid:
                FirebaseMetrics.ImpressionSuccessEvent("desktop", kind.ToString(), kind.ToString().ToLowerInvariant(), 0);
                break;
            case AdEvent.DisplayFailed:
            case AdEvent.Hidden:
                // Result is left alone, so Hidden after Displayed keeps Shown, and DisplayFailed
                // keeps NotShown.
                unit.IsShowing = false;
                Preload(kind);
                break;
        }
    }

    static void Count(AdKind kind)
    {
        if (kind == AdKind.Rewarded)
        {
            SavedData.SaveInt("vpd", SavedData.LoadInt("vpd", VIDEOS_PER_DAY) - 1);
            Korvane.video_rewards_seen++;
        }

        int seen = ++Korvane.video_ads_seen;
        if (Korvane.secondsToInstall > FirstDaySeconds) return;
        // The highest step is tested first, so the seventh advertisement of the first day reports
        // five. Both kinds add to the count.
        if (seen >= 10) FirebaseMetrics.AdsFirstDayTen();
        else if (seen >= 5) FirebaseMetrics.AdsFirstDayFive();
        else if (seen >= 3) FirebaseMetrics.AdsFirstDayThree();
    }
}
