/*
 * Builds the mission record that the menus show, and fetches a mission's cards or its full name
 * directly from the file. The public readers that take a mission or path call Open with the
 * sections they need and then read the shared xmlDoc, so Open must come first and its result must
 * be checked. When it returns false they give an initial record, null or an empty string.
 * ReadIdentity and ReadRewards also serve the loading for play, so a change there affects both.
 */
namespace Halvex.Game;

// What the menus read of a mission. None of it touches the mission being played.
public static partial class MLoadMission
{
    /// <summary>
    /// Passed to ReadIdentity for an unreadable CombatLevel, where play passes 20.
    /// </summary>
    const int UnreadableLevelInMenus = 500;
    /// <summary>
    /// Used when the time limit in the file cannot be read, so that the limit is practically out of
    /// reach.
    /// </summary>
    const float EndlessTimeAttack = 999999;

    /// A record with its initial values when there is no such file.
    public static MissionConfigData carga_mission_formenu(string missionPath) =>
        ReadForMenu(missionPath, Path.GetFileNameWithoutExtension(missionPath));

    /// <summary>
    /// Only the path gets the suffix. Mission "A1" with mode 1 reads "A1_HARD" but keeps "A1" as
    /// its missionstring; other modes read the plain file.
    /// </summary>
    public static MissionConfigData carga_mission_formenu(string indicemision, int mode_dificultad) =>
        ReadForMenu(defaultdirectorymissions + indicemision + (mode_dificultad == 1 ? "_HARD" : ""), indicemision);

    public static void fill_menu_data(MissionElement xmlDoc, MissionConfigData missionconfigData)
    {
        var config = missionconfigData;
        var header = Header(xmlDoc);
        ReadIdentity(header, config, UnreadableLevelInMenus);
        config.offsetXmenu = header.Soft("offsetXmenu", config.offsetXmenu);
        config.offsetYmenu = header.Soft("offsetYmenu", config.offsetYmenu);
        config.showLC = header.Plain("ShowCL", false);
        config.initialTimeAttack = header.Plain("initialTimeAttack", 0f);
        config.max_timeattack_time = header.Read("max_timeattack_time", config.max_timeattack_time, EndlessTimeAttack);
        config.IsSecondaryMission = header.Soft("is_secondary_mission", config.IsSecondaryMission);
        config.HelicopterPath = header.Plain("HelicopterPath", config.HelicopterPath);
        config.JeepPlayerPath = header.Soft("JeepPlayerPath", config.JeepPlayerPath);
        config.JeepPlayerSystem = header.Soft("JeepPlayerSystem", config.JeepPlayerSystem);
        config.Previous_mission = header.Plain("Previous_mission", "");
        config.next_mission = header.Plain("next_mission", "");

        // Appends to the list, so the record passed in should be fresh, as it is from ReadForMenu.
        fill_objetives(xmlDoc.Children("Objetivos/Objetivo"), config.objetives);
        ReadRewards(xmlDoc, config);
    }

    /// The cards that the mission can give; none when it gives none.
    public static List<int>? cardsids_mission(string indicemision)
    {
        if (!Open(defaultdirectorymissions + indicemision, "Recompensa")) return null;
        var cards = xmlDoc.All<int>("Recompensa/cards_potencialrewards");
        // Callers get null both for a missing file and for a mission without cards, never an empty
        // list.
        return cards.Count > 0 ? cards : null;
    }

    public static string Get_Full_Name_Mission(string indicemision)
    {
        if (!Open(defaultdirectorymissions + indicemision, "Player")) return "";
        var header = Header(xmlDoc);
        // An absent chapter shows as 0 and an unreadable one as 1; the mission number below
        // follows the same rule.
        string episode = LoadLanguage.Format("Episode", header.Read("capitulo", 0, bad: 1));
        string mission = $"{LoadLanguage.gettext("Mission")} {header.Read("mision", 0, bad: 1)}";
        return $"<size=15>{episode}  {mission}</size>\n{LoadLanguage.gettext(header.Plain("title", ""))}";
    }

    static MissionConfigData ReadForMenu(string path, string id)
    {
        // Without the file, the record has neither the path nor the id set.
        if (!Open(path, "Player", "Objetivos", "Recompensa")) return new MissionConfigData();
        var config = new MissionConfigData { mission_file_path = path, missionstring = id };
        fill_menu_data(xmlDoc, config);
        return config;
    }

    static void ReadRewards(MissionElement mission, MissionConfigData config)
    {
        config.monedas = Chance("monedas");
        config.prob_gold = Chance("prob_gold");
        config.prob_energy = Chance("prob_energy");
        config.percentage_cards_potencialrewards = Chance("percentage_cards_potencialrewards");
        config.percentage_cards_raras = Chance("percentage_cards_raras");
        config.percentage_cards_especiales = Chance("percentage_cards_especiales");
        config.cards_potencialrewards = Numbers("cards_potencialrewards");
        config.cards_potencialrewards_hard = Numbers("cards_potencialrewards_hard");
        // The file's keys say "forzada" where the fields say "forzadas"; the key must stay as the
        // files spell it.
        config.cards_forzadas_firsttime = Numbers("cards_forzada_firsttime");
        config.cards_forzadas_firsttime_count = Numbers("cards_forzada_firsttime_count");
        config.cards_forzadas_firsttime_pro = Numbers("cards_forzada_firsttime_pro");
        config.cards_forzadas_firsttime_pro_count = Numbers("cards_forzada_firsttime_pro_count");

        float Chance(string name) => mission.Plain("Recompensa/" + name, 0f);
        List<int> Numbers(string name) => mission.All<int>("Recompensa/" + name);
    }
}
