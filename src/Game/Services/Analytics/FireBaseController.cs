namespace Halvex.Game;

/// Once a run: records the install, sets a new player's switches, starts the analytics and fetches the A/B group.
public class FireBaseController : Component
{
    const string GroupKey = "abtest";
    const string DefaultGroup = "A";
    const int SecondsPerDay = 86_400;
    const double FixedAccuracy = 3.14;

    static readonly (string Key, int Value)[] firstSwitches =
    [
        // Without the timed refill, a player who has no bullets and gets no videos could never start a mission again.
        ("allow_refill", 1),
        ("extra_bullet", 0),
        ("allow_freebullets", 1),
        ("allow_refillbeforeend", 1),
        ("forceInterAdsOne", 1),
        ("show_weapons", 1),
        ("events_moretime", 1),
        ("show_bonus", 1),
    ];

    /// Further fetches that are allowed while the group comes back empty.
    public int retries = 3;

    protected override void OnCreated()
    {
        RecordInstall();
        Metricas.AddMetricsSystem(new LocalGameMetrics());
        Analytics.Start(isAvailable =>
        {
            if (isAvailable) Initialize();
            else Log.Warning("The analytics service is not available.");
        });
    }

    public static void AnalyticsLogin() => Analytics.LogEvent("login");

    public static void AnalyticsProgress(double percentage) =>
        FirebaseMetrics.SendInListedCountries("progress", ("percent", percentage));

    public static void AnalyticsMissionPlayed(string missionid) =>
        Analytics.LogEvent("mission_started", ("level", missionid), ("hit_accuracy", FixedAccuracy));

    public static void ResetAnalyticsData() => Analytics.Erase();

    public static void DisplayAllKeys()
    {
        foreach (string key in RemoteConfig.Keys.Concat(RemoteConfig.Keys.Where(key => key.StartsWith("config_test_s"))))
            Log.Info("    " + key);
    }

    static void RecordInstall()
    {
        if (Prefs.Has("install_date_zs")) return;
        Prefs.SetInt("install_date_zs", Korvane.datetime_now());
        // A campaign that is under way proves nothing: it may have come from the cloud, or survived damaged preferences.
        bool hasSwitches = Prefs.Has(GroupKey) || Prefs.Has("allow_freebullets");
        if (!hasSwitches) SetFirstSwitches();
    }

    static void SetFirstSwitches()
    {
        foreach (var (key, value) in firstSwitches)
            Prefs.SetInt(key, value);
    }

    void Initialize()
    {
        Analytics.SetUserProperty("idbuild", SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION).ToString());
        Korvane.firebaseStarted = true;
        Fetch();

        int age = Korvane.secondsToInstall;
        if (age >= 2 * SecondsPerDay && Prefs.GetInt("retentionday2") > 0) FirebaseMetrics.RetDay3Completed();
        else if (age >= SecondsPerDay) FirebaseMetrics.RetDay2Completed();
    }

    // A fetch that fails changes nothing; the next run tries again.
    void Fetch()
    {
        Log.Info("Fetching data...");
        RemoteConfig.Fetch(hasSucceeded =>
        {
            Log.Info(hasSucceeded ? "Fetch completed successfully!" : "Fetch encountered an error.");
            if (hasSucceeded) TakeGroup(RemoteConfig.Get(GroupKey));
        });
    }

    void TakeGroup(string letter)
    {
        if (letter != "")
        {
            if (!Prefs.Has(GroupKey)) StoreGroup(letter);
        }
        else if (retries > 0)
        {
            Log.Warning("[GetFirebase_ABTest] RETRY AGAIN: " + --retries);
            Fetch();
        }
        else
        {
            Log.Warning("[GetFirebase_ABTest] RETRY MAX!! SET AB DEFAULT A");
            SetFirstSwitches();
            StoreGroup(DefaultGroup);
        }
    }

    static void StoreGroup(string letter)
    {
        Prefs.SetString(GroupKey, letter);
        FirebaseMetrics.set_testAB(letter);
    }
}
