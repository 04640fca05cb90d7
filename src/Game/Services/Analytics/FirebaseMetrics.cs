/*
 * Gives each event its name and parameters and lets it through up to two gates before
 * `Analytics.LogEvent`. `Send` requires that the service has started, and `SendInListedCountries`
 * additionally requires the country flag. Retention and ad milestones go through `SendOnce`, which
 * keeps a lasting mark in the preferences. Dropped events are not queued, so a caller that reports
 * too early loses them.
 */
namespace Halvex.Game;

/// The events that go straight to the analytics service. Those that come before it has started are dropped.
public static class FirebaseMetrics
{
    static (string, object) MoreTime => ("mtime", Prefs.GetInt("events_moretime"));

    /// <summary>
    /// Counts rewarded videos; `SendOnce` also sends a parameter called "videos", but fills it from
    /// `Korvane.video_ads_seen`.
    /// </summary>
    static (string, object) RewardedVideos => ("videos", Korvane.video_rewards_seen);

    public static void ftue_landmark(int stepnumber) => Send("ftue_landmark", ("step_number", stepnumber));

    /// <summary>
    /// One is added to the stored ID, so 0 is reported as mission 1. `mission_end` sends its index
    /// unchanged.
    /// </summary>
    public static void mission_start() => Send("mission_start", ("mission", Korvane.zs_nextmissionID + 1), MoreTime);

    public static void mission_end(int indexmission, bool iscompleted) =>
        Send("mission_end", ("mission", indexmission), ("result", iscompleted ? 1 : 0), MoreTime);

    public static void set_testAB(string letra) => Send("settestab", ("testab", letra));

    public static void openmoregames() => Send("openmg", RewardedVideos);

    public static void clickmoregames(string othergame) => Send("moregames", ("game", othergame), RewardedVideos);

    public static void WatchAds(string ad_type, string ad_name, string ad_state) =>
        SendInListedCountries("ad_view", ("ad_type", ad_type), ("ad_name", ad_name), ("ad_state", ad_state));

    public static void AchievementCompleted(string idach) =>
        SendInListedCountries("unlock_achievement", ("achievement_id", idach));

    /// <summary>
    /// The upper-casing ignores the system language, so "gold" becomes "GOLD" everywhere. It
    /// happens before the gates are checked, so a null name throws even when the event would be
    /// dropped.
    /// </summary>
    public static void earn_virtual_currency(string virtualCurrencyName, int value, string source_id) => SendInListedCountries(
        "earn_virtual_currency",
        ("value", SavedDataTuple.TextOf(value)),
        ("virtual_currency_name", virtualCurrencyName.ToUpperInvariant()),
        ("source_id", source_id));

    /// The one event that does not wait for the service to start.
    public static void ImpressionSuccessEvent(string ad_source, string ad_unit, string ad_format, double revenue)
    {
        // Negative revenue is not reported at all; zero still is.
        if (revenue < 0) return;
        Analytics.LogEvent("ad_impression", ("ad_platform", "AppLovin"), ("ad_source", ad_source), ("ad_unit_name", ad_unit),
            ("ad_format", ad_format), ("currency", "USD"), ("value", revenue));
    }

    /// <summary>
    /// The name is also the preference key. `FireBaseController` reads "retentionday2" to decide
    /// whether day 3 may be reported, so the two must stay the same.
    /// </summary>
    public static void RetDay2Completed() => SendOnce("retentionday2");

    public static void RetDay3Completed() => SendOnce("retentionday3");

    public static void AdsFirstDayThree() => SendOnce("AdsFirstDayThree");

    public static void AdsFirstDayFive() => SendOnce("AdsFirstDayFive");

    public static void AdsFirstDayTen() => SendOnce("AdsFirstDayTen");

    static void Send(string name, params ReadOnlySpan<(string, object?)> parameters)
    {
        if (Korvane.firebaseStarted) Analytics.LogEvent(name, parameters);
    }

    internal static void SendInListedCountries(string name, params ReadOnlySpan<(string, object?)> parameters)
    {
        if (Korvane.FireBase_AvailableCountriesSendEvents) Send(name, parameters);
    }

    // A preference of the event's name remembers that it was sent.
    static void SendOnce(string name)
    {
        // The start is checked here as well as in `Send`. Otherwise an early call would be dropped
        // there yet marked as sent below, and the event would be lost for good.
        if (!Korvane.firebaseStarted || Prefs.GetInt(name) > 0) return;
        Send(name, ("videos", Korvane.video_ads_seen));
        Prefs.SetInt(name, 1);
    }
}
