namespace Halvex.Game;

/// The header of a mission file: who plays, where, how hard, and for what.
public class MissionConfigData
{
    public enum list_modes_player { sniper, bazooka, submachinegun, drone, turret, turretHelicopter, boss, jeep }

    public enum list_skin_player { American, Ruso, ChineseGirl, HackerGirl }

    public const float DefaultFoV = 18;
    public static readonly Vector3 DefaultCameraOffset = new(1, 2, -10);

    public string missionstring = "";
    public string mission_file_path = "";
    // Stays empty on purpose: a replay is recognised by it being equal to the emptied Korvane.mission_load.
    public string mission_name = "";
    public string scene = "";
    public int capitulo_id;
    public int mission_id;
    public string Previous_mission = "";
    public string next_mission = "";
    public bool isFinalBossMission;
    public bool IsMissionTournament;
    public bool IsEventMission;
    public bool IsSecondaryMission;
    public bool hasBoss;

    // Menus
    public string mission_title = "";
    public bool mission_title_is_color_white = true;
    public string mission_description = "";
    public string missionImageIconName = "";
    public List<string> tip = [];
    public int offsetXmenu;
    public int offsetYmenu;
    public bool showLC;
    public int energyneeded;
    public bool isReplaying;
    public bool forceMainFirstTime;
    public int IAP_OnLose;

    // Difficulty
    public int CombatLevel;
    public int CombatLevelPro;
    public int RecommendedCL;
    public float factor_hard;

    // The fight
    public List<MissionObjetive> objetives = [];
    /// For each wave, the kills after which each of its turns gives way to the next.
    public Dictionary<int, List<int>> enemiesDiedToNextTurno_enOleadaActual;
    public bool isInitialDetectado;
    public bool hasDisparoFinalAssault;
    public int idtutorial;
    public string initialAudio = "";
    public string movie = "";
    public string movie_finish = "";

    /// Paths of ready-made objects that change the scene's light for this mission.
    public string hour = "", weather = "";

    public bool IsFTUEMission;
    public FTUEMissionData? FTUEData;

    // The player
    public string prefab_player_name = "";
    public list_modes_player mode_player;
    public list_skin_player skin_player;
    public int id_player_forced;
    public int id_weapon_forced;
    public string SpawnPlayer = "";
    public bool IsMissionApoyo;
    public PlayerSupportData? supportData;

    // The camera
    public float FoV;
    public float factor_desplaz_zoom;
    public float defaultOffsetPlayerX;
    public float defaultOffsetPlayerY;
    public float defaultOffsetPlayerZ;
    public float DepthProfundidad;
    public float FollowCamMultiplier;
    public bool Zbuffer3person;
    public bool Zbuffer1person;

    // Rides
    public string HelicopterPath = "";
    public string HelicopterSpawn = "";
    public int HelicopterPos;
    public float HelicopterSpeed;
    public string dronePath = "";
    public string dronePathSpawn = "";
    public float dronePathSpeed;
    public int JeepPlayerSystem;
    public int JeepPlayerPath;
    public float JeepPlayerTime;
    public bool JeepPlayerLoop;
    public float OffsetPathInitial;
    public float RailOffsetPathInitial;
    public float RailPathTime;

    // Rewards: the six chances are consecutive slices of one draw for each card.
    public float monedas;
    public float prob_gold;
    public float prob_energy;
    public float percentage_cards_potencialrewards;
    public float percentage_cards_raras;
    public float percentage_cards_especiales;
    public List<int> cards_potencialrewards = [];
    public List<int> cards_potencialrewards_hard = [];
    public List<int> cards_forzadas_firsttime = [];
    public List<int> cards_forzadas_firsttime_count = [];
    public List<int> cards_forzadas_firsttime_pro = [];
    public List<int> cards_forzadas_firsttime_pro_count = [];

    // Tournaments
    public float initialTimeAttack = 10;
    public float max_timeattack_time = 39;
    public bool countdown_active;
    public bool SaveTime;
    public int DebugTournamentOpponentToSimulate = 1;
    public int DebugPositionTournament = 2500;
    public int DebugTournamentId;
    public int DebugLevelCombat = 510;

    /// Campaign and secondary missions, as opposed to those of tournaments and timed events.
    public bool IsStoryMission => !IsMissionTournament && !IsEventMission;

    /// False when "next_mission" is empty or names a screen.
    public bool HasNextMission => next_mission is not ("" or "menu" or "events" or "main");

    public DataCharacter? ForcedCharacter => LoadCartas.FindCharacter(id_player_forced);

    public DataWeapon? ForcedWeapon => LoadCartas.GetActualWeaponDatabyId(id_weapon_forced);

    public static list_modes_player convert_string_to_mode(string modetxt) => modetxt switch
    {
        "sniper" => list_modes_player.sniper,
        "bazooka" => list_modes_player.bazooka,
        _ => list_modes_player.submachinegun,
    };
}
