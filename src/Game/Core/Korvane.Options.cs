/*
 * Gives typed access to the player's settings, progress counters and purchases, so that callers
 * need not know the keys or the defaults. Most properties go straight to `SavedData` or `Prefs` at
 * each access and keep nothing themselves. `ShowVideos` and `SaveGameTicks` also hold their value
 * in a static field, which has to be set along with the stored one. Two methods apply settings to
 * the running game: `ApplyFPS` sets the frame rate, and `UpdateScreenResolution` sets the time
 * scale that the game returns to.
 */
namespace Halvex.Game;

// The player's switches and the stored counters.
public static partial class Korvane
{
    public const int DefaultFrameRate = 60;
    public const string SaveGameTicksKey = "savegame_ticks";

    public static bool ForceTouchAvailable => Device.HasTouchPressure;

    public static bool ForceTouchActivated
    {
        // The choice defaults to on, but a device without touch pressure reads false even when
        // true is stored.
        get => ForceTouchAvailable && SavedData.LoadBool("force3dtouch", true);
        set => SavedData.SaveBool("force3dtouch", value);
    }

    public static bool InvertControls
    {
        get => SavedData.LoadBool("invertbuttons", false);
        set => SavedData.SaveBool("invertbuttons", value);
    }

    public static bool InvertYAxis
    {
        get => SavedData.LoadBool("invertyaxis", false);
        set => SavedData.SaveBool("invertyaxis", value);
    }

    /// No device that the game runs on vibrates, so the switch stays off.
    public static bool HapticFeedback
    {
        get => false;
        set { }
    }

    public static int Benchmark
    {
        // -1 means that no score has been stored yet.
        get => SavedData.LoadInt("benchmarkScore", -1);
        set => SavedData.SaveInt("benchmarkScore", value);
    }

    public static bool ShowVideos
    {
        // Reads come from the field, not from the store, so writing "v_v" directly would not show
        // here.
        get => videoViewer;
        set
        {
            videoViewer = value;
            SavedData.SaveBool("v_v", value);
        }
    }

    public static bool hx_neuron
    {
        get => SavedData.LoadBool("hx_neuron", true);
        set => SavedData.SaveBool("hx_neuron", value);
    }

    public static int TotalStars
    {
        get => SavedData.LoadInt("totalstars", 0);
        set => SavedData.SaveInt("totalstars", value);
    }

    public static int CampaignClearedMissions
    {
        get => SavedData.LoadInt("campaignmissionscleared", 0);
        set => SavedData.SaveInt("campaignmissionscleared", value);
    }

    public static int CampaignOptionalMissions
    {
        get => SavedData.LoadInt("optionalmissionscleared", 0);
        set => SavedData.SaveInt("optionalmissionscleared", value);
    }

    /// How often the device's clock was found set back.
    public static long TimeTravels
    {
        get => SavedData.LoadLong("TIME_TRAVELS", 0);
        set => SavedData.SaveLong("TIME_TRAVELS", value);
    }

    /// Counts saves. Within one run it never falls, even when an older file is loaded.
    public static long SaveGameTicks
    {
        // The larger value wins: with 12 in memory, loading data that holds 9 still gives 12. With
        // nothing stored, the value in memory serves as the default.
        get => Math.Max(ticks, SavedData.LoadLong(SaveGameTicksKey, ticks));
        set
        {
            ticks = value;
            SavedData.SaveLong(SaveGameTicksKey, value);
        }
    }

    /// <summary>
    /// Empty when unknown, whereas `Country` gives "XX" for the same key.
    /// </summary>
    public static string CountryCode => SavedData.LoadString("countrycode", "");

    public static bool STARTERPACK_PURCHASED => SavedData.LoadBool("STARTER_PACK_purchased", false);

    public static bool isPremiumAdsOffer_purchased => SavedData.LoadBool("PremiumAdsOffer_purchased", false);

    /// <summary>
    /// Any non-empty stored key counts as active; no expiry is checked here.
    /// </summary>
    public static bool IsPremiumSubscriptionActive => !string.IsNullOrEmpty(SavedData.LoadString("CURRENT_SUBSCRIPTION_KEY", ""));

    public static bool FTUE_Mission_Cleared => SavedData.LoadInt("mission_trendesierto_1_nplayed", 0) > 0;

    /// <summary>
    /// Asks whether the key exists, not what number it holds.
    /// </summary>
    public static bool IsMissionCleared(string mission) => SavedData.HasData(mission + "_nplayed_OK");

    /// The row of the missions catalogue that is played next.
    public static int zs_nextmissionID => Prefs.GetInt("zs_nextmissionID");

    public static int video_rewards_seen
    {
        get => Prefs.GetInt("video_rewards_seen");
        set => Prefs.SetInt("video_rewards_seen", value);
    }

    public static int video_ads_seen
    {
        get => Prefs.GetInt("video_ads_seen");
        set => Prefs.SetInt("video_ads_seen", value);
    }

    public static int frecuencyInterAds => Prefs.GetInt("frecuencyInterAds", 6);

    /// Seconds since the game was installed.
    public static int secondsToInstall => Prefs.Has("install_date_zs") ? datetime_now() - Prefs.GetInt("install_date_zs") : 0;

    public static void ApplyFPS()
    {
        // Without a stored choice the current frame rate stays as it is.
        if (!Prefs.Has("Levelfps")) return;
        int chosen = Prefs.GetInt("Levelfps", 30);
        // Any other stored number falls back to the default: 45 gives 60.
        Time.TargetFrameRate = chosen is 30 or 60 or 120 ? chosen : DefaultFrameRate;
        Log.Info("SceneController, ApplyFPS: " + Time.TargetFrameRate);
    }

    public static void UpdateScreenResolution()
    {
        // Only the first size is recorded; later calls leave it alone even if the screen has
        // changed.
        if (!SavedData.HasData("screen_width"))
        {
            SavedData.SaveInt("screen_width", Screen.Width);
            SavedData.SaveInt("screen_height", Screen.Height);
        }
        // Lower graphics settings run the game slower: 0.9 for medium, 0.8 for low. This changes
        // only the target; `Time.Scale` takes it over when other code copies it, as
        // `TIMESCALING.RestoreTime` does.
        TIMESCALE_GLOBAL = GameOptions.Graphics switch
        {
            GameOptions.MediumGraphics => 0.9f,
            GameOptions.LowGraphics => 0.8f,
            _ => 1,
        };
    }
}
