/*
 * Rebuilds the chapter's row of marks from nothing at each UpdateData. It destroys the copies held
 * in circles_list, makes a new one from circle_template for each mission id, and gets the colours
 * from ColorOf, which reads stars and openness for the present difficulty.
 */
namespace Halvex.Game;

/// A row of marks, one for each mission of the chapter: won, open or still ahead, with the present one standing out.
public class missionprogressindicator : Component
{
    const int WidestLevelGap = 20;
    const float Width = 26, CurrentWidth = 54, BossWidth = 38;

    public Image circle_template;
    public Color color_noplayed;
    public Color color_missionavailabe;
    public Color color_playedNotCompleted;
    public Color color_playerFullCompleted;
    public Color color_mission_blocked;
    public Color color_actual;

    readonly List<Image> circles_list = [];

    public void UpdateData(MissionConfigData mission)
    {
        circles_list.ForEach(mark => mark.Object.Destroy());
        circles_list.Clear();
        Object.IsOn = mission.IsStoryMission && !mission.IsSecondaryMission;

        List<string> missions = MLoadMission.GetListMissionsFromChapterString(mission.capitulo_id);
        int level = MissionTempData.isModeHard ? mission.CombatLevelPro : mission.RecommendedCL;
        // Decided once, from the shown mission's level, and used for every open mark. At combat
        // level 30, a mission of level 50 still counts as available, while 51 gives the blocked
        // colour.
        Color open = LoadCartas.ActualLevelCombat + WidestLevelGap < level ? color_mission_blocked : color_missionavailabe;
        foreach (string id in missions)
        {
            bool isCurrent = id == mission.missionstring;
            Image mark = circle_template.Copy(Transform);
            mark.Object.IsOn = true;
            mark.Color = isCurrent ? color_actual : ColorOf(id, open);
            // Being current outranks being last, so the chapter's final mission gets BossWidth
            // only while another one is shown.
            mark.Box.Width = isCurrent ? CurrentWidth : id == missions[^1] ? BossWidth : Width;
            circles_list.Add(mark);
        }
    }

    /// <summary>
    /// The full count must be tested first, so that the next arm catches only a partial win.
    /// Without stars, an open mission takes the colour passed in.
    /// </summary>
    Color ColorOf(string id, Color open) => Campaign.Stars(id, MissionTempData.isModeHard) switch
    {
        Campaign.StarsPerMission => color_playerFullCompleted,
        > 0 => color_playedNotCompleted,
        _ => Campaign.IsOpen(id, MissionTempData.isModeHard) ? open : color_noplayed,
    };
}
