/*
 * Opens side missions from the saved results of the missions before them, and stores nothing
 * itself.
 */
namespace Halvex.Game;

/// Which side missions the saved results have opened.
public static class SecondaryMissionUtils
{
    public static bool IsSecondaryMissionUnlocked(SecondaryMissionData mission) => IsEmptyOrBeaten(mission.MissionToBeat);

    public static bool IsSecondaryMissionsUnlocked(SecondaryMissions missions) => IsBeaten(missions.MissionToBeat);

    /// <summary>
    /// A threshold of 1 or more replaces the mission to beat: with MinNumStars 10, 9 stars keep it
    /// shut whatever has been won.
    /// </summary>
    public static bool IsAlternativeMissionUnlocked(SecondaryMissionData mission, int currentStars) =>
        mission.MinNumStars >= 1 ? currentStars >= mission.MinNumStars : IsBeaten(mission.MissionToBeat);

    internal static bool IsEmptyOrBeaten(string mission) => string.IsNullOrEmpty(mission) || IsBeaten(mission);

    /// <summary>
    /// Objective 0 decides the win, and its normal-mode key is the one read.
    /// </summary>
    static bool IsBeaten(string mission) => SavedData.LoadInt(ObjetivesManager.ResultKey(mission, 0), 0) > 0;
}
