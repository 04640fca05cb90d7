/*
 * Fills its views from a mission's config each time the start panel calls Show, which can be
 * repeated for another mission or mode. The caller works out the required level, while the
 * player's level, the opponent and the stars are looked up here. ModeOf turns the config's mode
 * into the player's mode, and RoleKey turns that into a text key.
 */
namespace Halvex.Game;

/// What the start panel says about a mission: its name, its level and its objectives.
public class MissionBriefing : Component
{
    /// A view of each mission, taken in play; its file is named after the mission.
    const string PhotoFolder = "Pictures/Missions/";

    public Label number;
    public Label title;
    public Label level;
    public Label yourLevel;
    public Image portrait;
    public Image photo;

    /// Where there is no photo.
    public ChapterScenery scenery;

    /// Each with the children "Star", "Text" and "Done".
    public List<Transform> objectiveRows = [];
    public MissionLoadout loadout;

    public static string RoleKey(modeplayer.mode_player mode) => mode switch
    {
        modeplayer.mode_player.sniper => "SNIPER",
        modeplayer.mode_player.bazooka => "DEMOLITION",
        modeplayer.mode_player.hacker => "HACKER",
        _ => "ASSAULT",
    };

    public void Show(MissionConfigData mission, int requiredLevel)
    {
        int ownLevel = LoadCartas.ActualLevelCombat;
        number.Text = Campaign.PlaceBeside(mission)
            ?? LoadLanguage.Format("CHAPTER_MISSION", mission.capitulo_id, mission.mission_id);
        title.Text = LoadLanguage.Upper(mission.mission_title);
        level.Text = LoadLanguage.Format("MISSION_LEVEL", requiredLevel);
        yourLevel.Text = LoadLanguage.Format("YOUR_LEVEL", ownLevel);
        yourLevel.Color = ownLevel >= requiredLevel ? Palette.LightGreen : Palette.Red;
        // Searched by mission in the campaign, then the events, then the side missions. The first
        // opponent found is shown, and with none the picture is null.
        portrait.Picture = Campaign.Find(mission.missionstring)?.Opponent
            ?? DataEventsList.FindMission(mission.missionstring)?.Opponent?.Value
            ?? Campaign.FindSide(mission.missionstring)?.Opponent;
        photo.Picture = Resources.Load<Picture>(PhotoFolder + mission.missionstring);
        photo.Object.IsOn = photo.Picture != null;
        scenery.Object.IsOn = !photo.Object.IsOn;
        (scenery.Chapter, scenery.Place) = (mission.capitulo_id, mission.scene);
        for (int i = 0; i < objectiveRows.Count; i++)
            ShowObjective(objectiveRows[i], mission, i);
        loadout.Show(mission);
    }

    static void ShowObjective(Transform row, MissionConfigData mission, int index)
    {
        // Rows beyond the mission's objectives go off: with two objectives, the row at index 2 is
        // hidden and left unwritten.
        row.Object.IsOn = index < mission.objetives.Count;
        if (!row.Object.IsOn) return;

        // The same index picks the star and the objective, so both must keep one order.
        bool isDone = Campaign.HasStar(mission.missionstring, index, MissionTempData.IsHardIn(mission));
        row.Find("Text")!.Get<Label>()!.Say = mission.objetives[index].Name;
        row.Find("Star")!.Get<Image>()!.Color = isDone ? Palette.Gold : Palette.Disabled;
        row.Find("Done")!.Object.IsOn = isDone;
    }

    /// <summary>
    /// A mode without an entry counts as submachinegun, which RoleKey then calls ASSAULT. A new
    /// mode therefore needs an entry in both.
    /// </summary>
    public static modeplayer.mode_player ModeOf(MissionConfigData mission) => mission.mode_player switch
    {
        MissionConfigData.list_modes_player.sniper => modeplayer.mode_player.sniper,
        MissionConfigData.list_modes_player.bazooka => modeplayer.mode_player.bazooka,
        MissionConfigData.list_modes_player.drone => modeplayer.mode_player.hacker,
        _ => modeplayer.mode_player.submachinegun,
    };
}
