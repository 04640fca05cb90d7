/*
 * Holds the mutable static state that the rest of `Korvane`, the menus and classes such as
 * `TIMESCALING` share by reading and writing the fields directly. Each field starts from the value
 * given here at launch. `ticks`, `videoViewer` and `last_id_event` are copies in memory of values
 * that are also saved, so change them through `SaveGameTicks`, `ShowVideos` and `ResetEvents`, or
 * the two will differ.
 */
namespace Halvex.Game;

// Values that last for one run of the program and are never stored.
public static partial class Korvane
{
    // The mission to come
    public static string mission_load = "";
    public static MissionConfigData.list_modes_player mode_player = MissionConfigData.list_modes_player.submachinegun;
    public static MissionConfigData.list_skin_player skin_player = MissionConfigData.list_skin_player.ChineseGirl;
    public static List<DataPerk> CurrentPerks = [];
    public static DateTime StartMissionTS;
    /// <summary>
    /// Serves until `Set_zs_nextmissionID` can load a catalogue that is not empty and puts its
    /// count here. Indexes start at 0, so with 29 missions index 29 starts a new round.
    /// </summary>
    public static int maxmission = 29;

    /// The time scale to which slow motion and the pause return.
    public static float TIMESCALE_GLOBAL = 1;
    public static float factor_sensibilidad_touch = 1;
    public static bool show_bloodfx = true;

    // Tournaments, events and boosts
    public static int CurrentTournamentID;
    public static string CurrentTournamentName = "";
    public static DateTime CurrentTournamentDate;
    public static bool DirectLink_enterOnTourmament;
    public static int EventMissionsCompleted;
    /// <summary>
    /// -1 matches no event number, so the first draw can give any of the three.
    /// </summary>
    public static int last_id_event = -1;
    public static float DRMultiplier = 1;
    public static float XPMultiplier = 1;

    // What the menus remember between scenes
    public static bool isshowtips = true;
    public static int lasttip = -1;
    public static int lasttip_textid;
    public static int openEquipment;
    public static bool hasNewCharacterOrWeapon;
    public static bool onenotificationCrates;
    public static bool hasSpendGoldToPlayGambling;
    public static float showmoneycrate = -290;
    public static float lasttimePressShowOfferMainMenu = -20;

    // Services
    public static bool firebaseStarted;
    public static bool isGoogleGamesInstalled = true;
    public static bool videoViewer = true;
    public static string Ads_LastClick = "";
    public static int counter_interstitial;
    public static int counter_show_popup_skarnfield;
    /// <summary>
    /// `can_show_rateus` asks for five of these when its flag is set.
    /// </summary>
    public static int rateus_happysituations;
    public static int firsttimetoshow_rateus;
    /// <summary>
    /// Remembers whose turn it is in `ShowCrossPromobyCountry`: false means that the next eligible
    /// call shows the promotion.
    /// </summary>
    public static bool alter_show;
    /// <summary>
    /// The lower limit for `SaveGameTicks` in this run.
    /// </summary>
    public static long ticks;

    // Developer switches
    public static bool MODE_DIOS;
    public static bool MODE_AUTOMATICPLAYER;
    /// <summary>
    /// Makes `bulletsGamblit` report a fixed 90; the stored stock is not touched.
    /// </summary>
    public static bool MODE_TRAILER;
    public static Vector3 MODE_TRAILER_OFFSET;
    public static bool HIDE_INTERFACE_GAMEPLAY;
    public static bool HIDE_MUZZLE;
    public static bool METRICAS_SAVELOCALTXT;
}
