namespace Halvex.Game;

/// The numbers under which a new player's steps through one mission are reported; -1 for a step that is not.
public class FTUEMissionData
{
    /// Waves count from 1 here, so the first entry of each array is unused.
    public const int WaveEntries = 5;

    public int missionLoadingStart_step = -1;
    public int missionLoadingEnd_step = -1;
    public int missionCinematicStart_step = -1;
    public int missionCinematicEnd_step = -1;
    public int[] waves_start_step = [-1, -1, -1, -1, -1];
    public int[] waves_fk_step = [-1, -1, -1, -1, -1];
    public int[] waves_end_step = [-1, -1, -1, -1, -1];
    public bool[] notify_grenades = new bool[WaveEntries];
    public int missionWin_step = -1;
    public int missionStarsShow_step = -1;
    public int missionRankShow_step = -1;
    public int missionGachaShow_step = -1;
    public int missionGachaFirstOpen_step = -1;
    public int missionGachaLastOpen_step = -1;
}
