/*
 * Reads the "Player" section of a mission file, with a few sections beside it, into a
 * MissionConfigData. fill_mission_basic_data takes what identifies the mission, through a reader
 * the menus share; fill_mission_data takes what is needed to play it and also loads the objectives
 * and actors. Many reads pass the record's present value as the fallback, so the values it arrives
 * with serve as defaults. The neighbouring missions' headers go to static records and not into the
 * config. Mistakes in the funnel steps or in a neighbour's file are caught here; others go on to
 * the caller.
 */
using System.Xml.Linq;
using static Halvex.Game.MissionConfigData;

namespace Halvex.Game;

// The section "Player" of a mission file, and the small sections that end up in the header.
public static partial class MLoadMission
{
    /// <summary>
    /// Added to the normal level when the file gives no level for hard mode: CombatLevel 12 without
    /// CombatLevelPro gives 42.
    /// </summary>
    const int HardModeLevels = 30;
    /// <summary>
    /// Stands in for a CombatLevel that is present but not a number. The menus pass a different
    /// value to the same reader.
    /// </summary>
    const int UnreadableLevelInPlay = 20;

    public static void fill_mission_basic_data(MissionElement xmlDoc, MissionConfigData config)
    {
        var header = Header(xmlDoc);
        ReadIdentity(header, config, UnreadableLevelInPlay);
        // Reset on each call, so a record that is filled again does not keep the flag from before.
        config.hasBoss = false;
        config.factor_desplaz_zoom = header.Plain("FactorDesplazZoom", 1f);
        config.mission_title_is_color_white = header.Plain("title_color_white", true);
    }

    /// <summary>
    /// The order matters in places: ReadRules must run before the support test, which uses the
    /// IsMissionApoyo it has just read. ConfigEnemigos is a required section; support_data and
    /// ftuedata are optional.
    /// </summary>
    public static void fill_mission_data(MissionElement xmlDoc, MissionConfigData config)
    {
        var header = Header(xmlDoc);
        ReadRules(header, config);
        ReadCamera(header, config);
        ReadRides(header, config);
        ReadRewards(xmlDoc, config);
        // Support data needs both the flag and the element; a file that has support_data without
        // the flag leaves supportData as it was.
        if (config.IsMissionApoyo && header.Child("support_data") is { } support) fill_tournament_support_data(support, config);
        ReadNeighbours(header, config);

        // fill_objetives only appends, so the list is renewed first; otherwise loading into the
        // same record twice would double the objectives.
        config.objetives = [];
        fill_objetives(xmlDoc.Children("Objetivos/Objetivo"), config.objetives);
        // Goes to the static actor lists and not into config, so this call also replaces the
        // actors of the mission loaded before.
        LoadActors(xmlDoc);
        ReadKillsPerTurn(xmlDoc.RequiredChild("ConfigEnemigos"), config);
        if (xmlDoc.Child("ftuedata") is { } funnel) config.IsFTUEMission = fill_ftue_data(funnel, config);
    }

    /// <summary>
    /// Reads the cover to start from and the list of changes, each with a wave, a turn and whether
    /// to shoot. The changes keep file order and are not sorted by wave or turn.
    /// </summary>
    public static void fill_tournament_support_data(MissionElement xml, MissionConfigData config)
    {
        var support = config.supportData = new PlayerSupportData();
        support.start_cover = xml.Required<string>("initial_spawn");
        support.id_support_player_forced = xml.Plain("id_support_player_forced", 0);

        var changes = xml.RequiredChild("changes");
        // Nodes also yields indentation, which is skipped. Other text and comments are faults,
        // while an element is accepted under whatever name it has.
        foreach (var node in changes.Nodes())
        {
            if (node is XText text && string.IsNullOrWhiteSpace(text.Value)) continue;
            var change = new MissionElement(node as XElement ?? throw changes.Fault("may hold only elements"));
            support.changes.Add(new PlayerSupportData.SupportChanges
            {
                wave = change.Required<int>("wave"),
                turn = change.Required<int>("turn"),
                shoot = change.Strict<bool>("shoot"),
            });
        }
    }

    /// Funnel steps never stop a mission from loading: with any mistake in them there are none.
    public static bool fill_ftue_data(MissionElement ftue_node, MissionConfigData config)
    {
        try
        {
            // ReadFunnel returns only a finished record, so when it throws, FTUEData keeps its
            // earlier value and never holds half the steps.
            config.FTUEData = ReadFunnel(ftue_node);
            return true;
        }
        catch (MissionFileException)
        {
            return false;
        }
    }

    /// <summary>
    /// Each setting falls back to the value already in the record, so a file without the debug
    /// fields changes nothing.
    /// </summary>
    public static void fill_debug_tournamentdata(MissionElement xmlDoc, MissionConfigData config)
    {
        var header = Header(xmlDoc);
        config.DebugPositionTournament = header.Strict("debug_tournament_position", config.DebugPositionTournament);
        config.DebugTournamentOpponentToSimulate =
            header.Strict("debug_opponent_to_simulate", config.DebugTournamentOpponentToSimulate);
        config.DebugTournamentId = header.Strict("debug_tournament_id", config.DebugTournamentId);
    }

    /// <summary>
    /// A mission without the section gets an empty one, so the readers need no null checks and
    /// their fallbacks apply.
    /// </summary>
    static MissionElement Header(MissionElement mission) => mission.Child("Player") ?? new MissionElement(new XElement("Player"));

    /// What the game and the menus read alike.
    static void ReadIdentity(MissionElement header, MissionConfigData config, int unreadableLevel)
    {
        // A file without prefab_player leaves both the name and the skin alone. They are set
        // together because the skin is derived from the name.
        if (PlayerSetting(header, "prefab_player") is { } prefab)
        {
            config.prefab_player_name = prefab;
            config.skin_player = SkinOf(prefab);
        }
        if (PlayerSetting(header, "mode_player") is { } mode) config.mode_player = ModeOf(mode);
        config.id_player_forced = header.Plain("id_player_forced", 0);
        config.id_weapon_forced = header.Plain("id_weapon_forced", 0);

        // An absent number keeps the record's value, while one that cannot be read becomes 1.
        config.capitulo_id = header.Read("capitulo", config.capitulo_id, bad: 1);
        config.mission_id = header.Read("mision", config.mission_id, bad: 1);
        config.scene = header.Plain("scene", config.scene);
        config.mission_title = header.Plain("title", config.mission_title);
        config.mission_description = header.Plain("description", config.mission_description);
        config.missionImageIconName = header.Plain("MissionImage", config.missionImageIconName);

        config.CombatLevel = header.Read("CombatLevel", config.CombatLevel, unreadableLevel);
        // CombatLevel must be read before this line and the next, because both use it as their
        // fallback.
        config.RecommendedCL = header.Plain("CombatLevelR", config.CombatLevel);
        config.CombatLevelPro = header.Plain("CombatLevelPro", config.CombatLevel + HardModeLevels);
        config.factor_hard = header.Plain("FactorHard", 1f);
        config.energyneeded = header.Plain("energyNeeded", 1);
        config.isReplaying = header.Soft("isReplaying", config.isReplaying);
        config.forceMainFirstTime = header.Soft("forceMainFirstTime", config.forceMainFirstTime);
        config.isFinalBossMission = header.Plain("isFinalBossMission", false);
    }

    /// <summary>
    /// Null means that the element is absent, and is logged. An empty element gives an empty
    /// string, which the callers treat as a setting.
    /// </summary>
    static string? PlayerSetting(MissionElement header, string name)
    {
        string? text = header.Child(name)?.Value;
        if (text == null) Log.Warning("no existe nodo de confugracion de partida");
        return text;
    }

    /// <summary>
    /// Names must match exactly, including case. Any other prefab gets the American skin, although
    /// prefab_player_name keeps the text from the file.
    /// </summary>
    static list_skin_player SkinOf(string prefab) => prefab switch
    {
        "Player_Ruso" => list_skin_player.Ruso,
        "Player_Girl" => list_skin_player.ChineseGirl,
        "Player_Hacker" => list_skin_player.HackerGirl,
        _ => list_skin_player.American,
    };

    /// <summary>
    /// "drone" is answered here, and other texts go to convert_string_to_mode. The header of the
    /// previous mission is read through this as well, so both missions understand the same words.
    /// </summary>
    static list_modes_player ModeOf(string text) => text == "drone" ? list_modes_player.drone : convert_string_to_mode(text);

    /// <summary>
    /// Two kinds of fallback stand side by side. Fields that pass their own value keep what the
    /// record held; those with a literal, such as idtutorial with -1, are reset when the file is
    /// silent.
    /// </summary>
    static void ReadRules(MissionElement header, MissionConfigData config)
    {
        config.isInitialDetectado = header.Soft("inicio_en_alerta", config.isInitialDetectado);
        config.SpawnPlayer = header.Plain("SpawnPlayer", config.SpawnPlayer);
        config.hasDisparoFinalAssault = header.Plain("hasDisparoFinalAssault", false);

        config.IsMissionApoyo = header.Soft("IsMissionApoyo", config.IsMissionApoyo);
        config.IsEventMission = header.Soft("IsEventMission", config.IsEventMission);
        config.IsMissionTournament = header.Soft("IsMissionTournament", config.IsMissionTournament);
        config.IsSecondaryMission = header.Soft("is_secondary_mission", config.IsSecondaryMission);
        config.initialTimeAttack = header.Plain("initialTimeAttack", 0f);
        config.countdown_active = header.Soft("countdown_active", config.countdown_active);
        config.SaveTime = header.Soft("save_time", config.SaveTime);

        config.idtutorial = header.Plain("idtutorial", -1);
        // The element may be repeated, and all of its values are collected into the list.
        config.tip = header.All<string>("tip");
        config.initialAudio = header.Plain("initialAudio", "");
        config.movie = header.Plain("movie", "");
        config.movie_finish = header.Plain("movie_finish", "");
        config.hour = header.Plain("hour", "");
        config.weather = header.Plain("weather", "");
        config.IAP_OnLose = header.Plain("IAP_OnLose", 0);
    }

    /// <summary>
    /// The fallbacks are constants and not the record's present values, so a mission that sets no
    /// camera gets the standard one even in a reused record.
    /// </summary>
    static void ReadCamera(MissionElement header, MissionConfigData config)
    {
        config.FoV = header.Plain("FoV", DefaultFoV);
        config.defaultOffsetPlayerX = header.Plain("defaultOffsetPlayerX", DefaultCameraOffset.X);
        config.defaultOffsetPlayerY = header.Plain("defaultOffsetPlayerY", DefaultCameraOffset.Y);
        config.defaultOffsetPlayerZ = header.Plain("defaultOffsetPlayerZ", DefaultCameraOffset.Z);
        config.DepthProfundidad = header.Plain("DepthProfundidad", 12f);
        config.FollowCamMultiplier = header.Soft("FollowCamMultiplier", 1f);
        config.Zbuffer3person = header.Plain("Zbuffer3person", true);
        config.Zbuffer1person = header.Plain("Zbuffer1person", true);
    }

    static void ReadRides(MissionElement header, MissionConfigData config)
    {
        config.HelicopterPath = header.Plain("HelicopterPath", config.HelicopterPath);
        config.HelicopterSpawn = header.Plain("HelicopterSpawn", config.HelicopterSpawn);
        config.HelicopterSpeed = header.Plain("HelicopterSpeed", 2f);
        config.HelicopterPos = header.Plain("HelicopterPos", 0);

        // The file's keys differ from the fields: "dronPath" and "dronSpeed" have no e, while
        // "dronePathSpawn" has one.
        config.dronePath = header.Plain("dronPath", config.dronePath);
        config.dronePathSpeed = header.Plain("dronSpeed", 2f);
        config.dronePathSpawn = header.Plain("dronePathSpawn", config.dronePathSpawn);
        // Logged only when the file names a path, since dronePath may otherwise hold just the
        // value it had before.
        if (header.Has("dronPath")) Log.Info("dronePath:" + config.dronePath);

        config.JeepPlayerPath = header.Soft("JeepPlayerPath", config.JeepPlayerPath);
        config.JeepPlayerSystem = header.Soft("JeepPlayerSystem", config.JeepPlayerSystem);
        config.JeepPlayerTime = header.Soft("JeepPlayerTime", config.JeepPlayerTime);
        config.JeepPlayerLoop = header.Soft("JeepPlayerLoop", config.JeepPlayerLoop);
        config.OffsetPathInitial = header.Plain("OffsetPathInitial", 0f);
        config.RailOffsetPathInitial = header.Plain("RailOffsetPathInitial", 0f);
        config.RailPathTime = header.Plain("RailPathTime", 0f);
    }

    /// A neighbour without a file gives no header: a chapter may be packed before the next one is.
    static void ReadNeighbours(MissionElement header, MissionConfigData config)
    {
        // An empty name means that there is no neighbour. The fallback is empty, not the present
        // value, so a reused record does not keep the neighbour of another mission.
        config.Previous_mission = header.Plain("Previous_mission", "");
        config.next_mission = header.Plain("next_mission", "");

        if (config.Previous_mission != "")
        {
            // Only these three fields come from the neighbour's file; the rest of the record has
            // its initial values. A missing mode_player gives the enum's default, without the
            // warning that PlayerSetting would log.
            Previous_missionconfigData = HeaderOf(config.Previous_mission) is not { } previous ? null : new MissionConfigData
            {
                prefab_player_name = previous.Plain("prefab_player", ""),
                SpawnPlayer = previous.Plain("SpawnPlayer", ""),
                mode_player = previous.Child("mode_player") is { } mode ? ModeOf(mode.Value) : default,
            };
        }
        if (config.HasNextMission)
        {
            Next_missionconfigData = HeaderOf(config.next_mission) is not { } next ? null : new MissionConfigData
            {
                SpawnPlayer = next.Plain("SpawnPlayer", ""),
            };
        }
    }

    /// A mistake in a neighbour's file is reported when that mission is played; it does not cost the player this one.
    static MissionElement? HeaderOf(string mission)
    {
        // Null covers three cases alike: no file, a file without a "Player" section, and a file
        // with a mistake. Only the last is logged here.
        try
        {
            return ReadFile(defaultdirectorymissions + mission, "Player")?.Child("Player");
        }
        catch (MissionFileException failure)
        {
            Log.Warning($"[MLoadMission] {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// Groups the kill counts by wave, in file order. Entries 3 without a wave, then 5 and 4 with
    /// wave 1, give 0: [3] and 1: [5, 4].
    /// </summary>
    static void ReadKillsPerTurn(MissionElement section, MissionConfigData config)
    {
        var table = config.enemiesDiedToNextTurno_enOleadaActual = [];
        foreach (var entry in section.Children("saltoTurnos"))
        {
            // A missing attribute means wave 0, but one that is present has to be a number.
            int wave = entry.Attribute("wave") == null ? 0 : entry.RequiredAttribute<int>("wave");
            if (!table.TryGetValue(wave, out var turns)) table[wave] = turns = [];
            turns.Add(entry.As<int>());
        }
    }

    /// <summary>
    /// The ten steps outside the waves are required, and one missing makes fill_ftue_data drop the
    /// whole funnel. The steps of a wave are optional.
    /// </summary>
    static FTUEMissionData ReadFunnel(MissionElement section)
    {
        var funnel = new FTUEMissionData
        {
            missionLoadingStart_step = section.Required<int>("loading_start_step"),
            missionLoadingEnd_step = section.Required<int>("loading_end_step"),
            missionCinematicStart_step = section.Required<int>("cinematic_start_step"),
            missionCinematicEnd_step = section.Required<int>("cinematic_end_step"),
            missionWin_step = section.Required<int>("win_step"),
            missionStarsShow_step = section.Required<int>("stars_step"),
            missionRankShow_step = section.Required<int>("rank_step"),
            missionGachaShow_step = section.Required<int>("gacha_show_step"),
            missionGachaFirstOpen_step = section.Required<int>("gacha_first_step"),
            missionGachaLastOpen_step = section.Required<int>("gacha_last_step"),
        };
        // Waves count from 1, so entry 0 of the arrays is left untouched and the last wave read is
        // WaveEntries - 1.
        for (int wave = 1; wave < FTUEMissionData.WaveEntries; wave++)
        {
            // -1 marks a wave for which the file gives no step.
            funnel.waves_start_step[wave] = section.Strict($"wave_{wave}_start_step", -1);
            funnel.waves_end_step[wave] = section.Strict($"wave_{wave}_end_step", -1);
            funnel.waves_fk_step[wave] = section.Strict($"wave_{wave}_fk_step", -1);
            funnel.notify_grenades[wave] = section.Strict($"wave_{wave}_grenades", false);
        }
        return funnel;
    }
}
