/*
 * Holds the step numbers for one mission's loading, cinematics, waves and closing screens, and
 * builds the matching event names. The numbers are plain mutable fields to be filled from outside,
 * while the name builders are static and depend only on their arguments, so the two sides are not
 * linked here.
 */
namespace Halvex.Game;

/// The numbers under which a new player's steps through one mission are reported; -1 for a step that is not.
public class FTUEMissionData
{
    /// Waves count from 1 here, so the first entry of each array is unused.
    public const int WaveEntries = 5;

    /// <summary>
    /// Steps start out as not reported, so only those that are given a number count.
    /// </summary>
    public int missionLoadingStart_step = -1;
    public int missionLoadingEnd_step = -1;
    public int missionCinematicStart_step = -1;
    public int missionCinematicEnd_step = -1;
    /// <summary>
    /// The five entries must match WaveEntries by hand. Indexes 1 to 4 stand for waves, and a wave
    /// 5 would be out of range.
    /// </summary>
    public int[] waves_start_step = [-1, -1, -1, -1, -1];
    public int[] waves_fk_step = [-1, -1, -1, -1, -1];
    public int[] waves_end_step = [-1, -1, -1, -1, -1];
    /// <summary>
    /// Sized by the constant, with every entry starting as false.
    /// </summary>
    public bool[] notify_grenades = new bool[WaveEntries];
    public int missionWin_step = -1;
    public int missionStarsShow_step = -1;
    public int missionRankShow_step = -1;
    public int missionGachaShow_step = -1;
    public int missionGachaFirstOpen_step = -1;
    public int missionGachaLastOpen_step = -1;

    /// <summary>
    /// The text ends in "LoadingStart", although the method's name lacks the last letter.
    /// </summary>
    public static string BuildMissionLoadingStarName(int missionId) => $"mission{missionId}LoadingStart";
    public static string BuildMissionLoadingEndName(int missionId) => $"mission{missionId}LoadingEnd";
    public static string BuildMissionCinematicStartName(int missionId) => $"mission{missionId}CinematicStart";
    public static string BuildMissionCinematicEndName(int missionId) => $"mission{missionId}CinematicEnd";
    /// <summary>
    /// Mission 3 and wave 2 give "mission3Wave2Start"; the wave number is used as passed, without a
    /// range check.
    /// </summary>
    public static string BuildWaveStartName(int missionId, int wave) => $"mission{missionId}Wave{wave}Start";
    public static string BuildWaveFirstKill(int missionId, int wave) => $"mission{missionId}Wave{wave}FirstKill";
    public static string BuildWaveEndName(int missionId, int wave) => $"mission{missionId}Wave{wave}End";
    public static string BuildMissionWinName(int missionId) => $"mission{missionId}Win";
    public static string BuildMissionStarsShowName(int missionId) => $"mission{missionId}StarsShow";
    public static string BuildMissionRankShowName(int missionId) => $"mission{missionId}RankShow";
    public static string BuildMissionGachaShowName(int missionId) => $"mission{missionId}GachaShow";
    public static string BuildMissionGachaFirstOpenName(int missionId) => $"mission{missionId}GachaFirstOpen";
    public static string BuildMissionGachaLastOpenName(int missionId) => $"mission{missionId}GachaLastOpen";
}
