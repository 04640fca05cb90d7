/*
 * Fixes the numbers the game is balanced by and builds its rank tables when the class is
 * initialized. The `const` values can't change at run time, while the plain static fields can be
 * assigned by other code. Several defaults feed the properties in the other part of `Korvane`, as
 * fallbacks for missing data and as lower limits on what is saved. `ranks` takes its tail from
 * `ranks_old`, so `ranks_old` has to stay declared above it, because static initializers run in
 * textual order.
 */
namespace Halvex.Game;

// Constants, tuning values and tables.
public static partial class Korvane
{
    /// The build number that a first install records. The gates compare with that record.
    public const int CONTROL_VERSION = 1;

    public const int RATE_MIN_TIMES = 3;
    public const int OBJECTIVE_FT_ACCOMPLISHED_XP = 250;
    public const int OBJECTIVE_ACCOMPLISHED_XP = 50;
    public const float TIME_ATTACK_EXTRA_TIME_ENEMY = 2;
    public const float TIME_ATTACK_EXTRA_TIME_HEADSHOT = 4;
    public const int SESSION_HOURS_EXPIRATION_TIME = 30;

    public const float subscription_morebucks = 1.5f;
    public const float subscription_morepgrade = 0.5f;
    public const int subscription_fasterenergy = 300;
    public const float subscription_cratesoff = 0.1f;
    public const float subscription_cratesdeliveries = 0.75f;

    /// <summary>
    /// Does three jobs: the fallback for a missing maximum, the lowest maximum that can be saved,
    /// and the reading of `player_energy` while energy is endless.
    /// </summary>
    public const int DEFAULT_ENERGY = 10;
    public const int DEFAULT_TICKETS = 5;
    /// <summary>
    /// Both the floor and the cap of the event ticket maxima, so their setters can't move them: 5
    /// is stored as 9,999, and 20,000 is read back as 9,999.
    /// </summary>
    public const int DEFAULT_EVENTTICKETS = 9999;
    public const int DEFAULT_REPLAYS = 3;
    public const int DEFAULT_NPLAYED_TO_GODMODE = 99;
    public const int DEFAULT_GODMODE_GOLD = 30;
    public const int DEFAULT_GOLD_PERC = 0;

    public const float TASA_CONVERSION_GOLD_TO_CASH = 0.002f;
    public const float TASA_CONVERSION_GOLD_TO_EVENTTOKENS = 0.1f;
    public const float TASA_REDUCCION_PERK = 1;
    public const int COSTE_REFILL_MISSION = 30;

    // Combat
    public static int ejes = 1;
    public static float factor_desptouchsinzoom = 7;
    public static float default_cam_size = 30;
    public static float multiplier_cam_size_aditional = 0.7f;
    public static float curver_smooth_factor = 10;
    public static int granadas_enemigos_alavez_permitidos = 1;
    public static int num_max_active_perk_slots = 9;
    public static int bulletsByWin = 20;
    public static int bulletsByAds = 25;
    public static bool is3DAudio = true;

    // Waiting times in seconds
    public static int seconds_newreload = 28_800;
    public static int seconds_newtickets = 3_600;
    public static int seconds_neweventtickets = 3_600;
    public static int SECONDS_COMPLETE_UPDATE_BY_VIDEO = 301;
    public static long time_next_cofre_classic = 600;
    /// <summary>
    /// In seconds like its neighbours: 23,200 is 6 h 26 min 40 s, 43,200 is twelve hours and 86,400
    /// a whole day.
    /// </summary>
    public static long time_next_cofre_classic_aftermaxday = 23_200;
    public static long time_next_cofre_rare = 43_200;
    public static long time_next_cofre_rare_aftermaxday = 86_400;
    public static long time_next_cofre_epic = 86_400;
    public static long time_next_cofre_epic_aftermaxday = 86_400;

    // Free crates a day, and prices
    public static int max_cofree_classic_day = 3;
    public static int max_cofree_rare_day = 2;
    public static int max_cofree_epic_day = 1;
    public static int coste_refresh_market_tournament = 10;
    public static int coste_refresh_card_market = 10;

    /// A scene's position, counted from 1, is the chapter number in the paths of its secondary missions.
    public static readonly string[] SCENES =
    [
        "scene01", "scene_trenDesierto", "scene03_desert", "scene_selva", "scene02_lab",
        "scene_nieve", "scene_nieve_exterior", "scene_metro", "scene_metro_2", "scene_metro_3",
    ];

    public static readonly List<string> low_tier_countries = ["ES", "IR", "MX", "EG", "PH", "CO", "VN", "BR", "IN"];
    public static readonly List<string> firebase_include_countries = ["ES", "US", "CA", "UK", "FR", "JA", "DE", "KR", "AU"];
    public static readonly List<string> included_countries = ["US", "ES"];
    public static readonly List<string> crosspromo_countries = ["FR", "US", "DE", "UK", "GB", "JA", "JP", "KR", "CA"];

    /// Entry i is the number of points at which rank i begins.
    public static readonly List<int> ranks_old = OldRanks();

    /// Slower at first than `ranks_old`, which it joins at 58,250 points.
    public static readonly List<int> ranks =
        [0, 100, 4_000, 10_000, 14_000, 17_500, 21_000, 28_500, 36_000, 43_500, 51_000, .. ranks_old[12..]];

    /// <summary>
    /// Builds 95 ascending thresholds: three fixed ones, 88 from the loop and four at the end.
    /// `ranks` has only eleven entries before the shared tail, which starts at entry 12 here, so
    /// 58,250 points is entry 12 in this table but entry 11 in `ranks`.
    /// </summary>
    static List<int> OldRanks()
    {
        List<int> thresholds = [0, 100, 2_000];
        // Each gap is 750 wider than the one before: 2,000 + 2,250 = 4,250, then + 3,000 = 7,250,
        // and so on up to 3,071,000. Changing the start or the increment also moves the point
        // where `ranks` joins.
        for (int step = 2_250; step <= 67_500; step += 750)
            thresholds.Add(thresholds[^1] + step);
        // The last rank begins exactly at the cap that `player_RankPoints` puts on its reading, so
        // it can still be reached.
        return [.. thresholds, 4_000_000, 6_000_000, 8_000_000, MaxRankPoints];
    }
}
