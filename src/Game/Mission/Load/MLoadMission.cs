using static Halvex.Game.MissionConfigData;

namespace Halvex.Game;

/// Reads mission files and holds the mission being played. A file that breaks the rules raises a MissionFileException.
public static partial class MLoadMission
{
    /// The folders of the side missions, before the number of their scene.
    public const string Secondaries = "missions/Secondaries/Chapter";

    /// The root element of the file that was opened last.
    public static MissionElement xmlDoc;
    /// Its header; empty only while no mission is at hand.
    public static MissionConfigData missionconfigData;
    /// Only the player and the first point of the neighbouring missions are read.
    public static MissionConfigData? Previous_missionconfigData;
    public static MissionConfigData? Next_missionconfigData;
    /// Imposed by the mission that was picked on the map, in place of the player's own choice.
    public static DataCharacter? SelectedCharacter;
    public static DataWeapon? SelectedWeapon;

    /// What the map imposes, else what the mission's file does; none when the choice is the player's.
    public static DataCharacter? ImposedCharacter => SelectedCharacter ?? missionconfigData?.ForcedCharacter;

    public static DataWeapon? ImposedWeapon => SelectedWeapon ?? missionconfigData?.ForcedWeapon;

    public static string defaultdirectorymissions => "missions/";

    public static bool Exists(string mission) => Resources.Load<TextFile>(defaultdirectorymissions + mission) != null;

    /// Every mission file of the game; catalogues and shared parts lie in the same folders.
    public static IEnumerable<string> AllPaths() =>
        Resources.In(defaultdirectorymissions).Where(IsMissionFile).Select(file => file.Path);

    /// Where the mission with this id lies, be it of the campaign, a side line, an event or a cup.
    public static string? FindPath(string mission) => Resources.In(defaultdirectorymissions)
        .FirstOrDefault(file => Path.GetFileName(file.Path) == mission && IsMissionFile(file))?.Path;

    /// Loads a mission by its id. The difficulty does not change what is read.
    public static bool carga_mission(string indicemision, int mode_dificultad)
    {
        if (string.IsNullOrEmpty(indicemision))
        {
            Log.Info("[carga_mission] Failed! indicemision null or empty");
            return false;
        }

        string path = defaultdirectorymissions + indicemision;
        if (Install(path, indicemision)) return true;
        Log.Info("[carga_mission] Failed! TextAsset Not Find: " + path);
        return false;
    }

    public static bool carga_mission(string missionPath) => Install(missionPath, Path.GetFileNameWithoutExtension(missionPath));

    /// Completes a record that a menu has read, and makes it the mission being played.
    public static bool carga_mission(MissionConfigData config)
    {
        if (!Open(config.mission_file_path)) return false;
        // The menus do not read this factor, and at 0 the player could not aim.
        config.factor_desplaz_zoom = Header(xmlDoc).Plain("FactorDesplazZoom", 1f);
        fill_mission_data(xmlDoc, config);
        missionconfigData = config;
        return true;
    }

    public static void UnloadMissionConfig() => missionconfigData = null!;

    /// The hub for a mission that names no scene or cannot be read.
    public static string scenename_from_mission(string missionPath)
    {
        try
        {
            return Open(missionPath, "Player") ? xmlDoc.Plain("Player/scene", MenuRoutes.Hub) : MenuRoutes.Hub;
        }
        catch (MissionFileException failure)
        {
            Log.Error(failure.Message);
            return MenuRoutes.Hub;
        }
    }

    public static string build_secondary_missions_path(string mission, string scene)
    {
        int position = Korvane.SCENES.IndexOf(scene);
        return position < 0 ? mission : SecondaryPath(position + 1, mission);
    }

    public static string build_alternative_missions_path(string mission, string scene) =>
        build_secondary_missions_path(mission, scene);

    public static string SecondaryPath(int chapter, string file) => $"{Secondaries}{chapter}/{file}";

    public static int cartaPlayer_subtipo(list_skin_player skin) => skin switch
    {
        list_skin_player.ChineseGirl => 1,
        list_skin_player.Ruso => 2,
        _ => 0,
    };

    public static int cartaArma_subtipo(list_modes_player mode) => mode switch
    {
        list_modes_player.sniper => 1,
        list_modes_player.bazooka => 2,
        _ => 0,
    };

    static bool IsMissionFile(ContentFile file) => file.Text.Contains("<mission>");

    static bool Install(string path, string id)
    {
        if (!Open(path)) return false;
        missionconfigData = new MissionConfigData { mission_file_path = path, missionstring = id };
        fill_mission_basic_data(xmlDoc, missionconfigData);
        fill_mission_data(xmlDoc, missionconfigData);
        return true;
    }

    static bool Open(string path, params string[] sections)
    {
        if (ReadFile(path, sections) is not { } mission) return false;
        xmlDoc = mission;
        return true;
    }

    static MissionElement? ReadFile(string path, params string[] sections)
    {
        if (string.IsNullOrEmpty(path) || Resources.FileAt(path) is not { } file) return null;
        try
        {
            var root = MissionElement.Parse(file.Text, file.FileName, sections);
            return root.Name == "mission" ? root : throw root.Fault("stands where <mission> was expected");
        }
        catch (System.Xml.XmlException failure)
        {
            throw new MissionFileException(file.FileName, failure.LineNumber, failure.Message);
        }
    }
}
