/*
 * Builds one `FTUEData` for each landmark and passes it to `Metricas.AddFTUEStep`, which offers it
 * to the receivers one by one. Tutorial landmarks have fixed numbers and names here, while mission
 * landmarks take their number from the caller and their name from `FTUEMissionData`. Landmarks of
 * a fight also carry a snapshot of `MissionTempData`, so they must be reported while that still
 * describes the mission in question.
 */
using static Halvex.Game.FTUEMissionData;

namespace Halvex.Game;

/// The landmarks that a new player passes, by number and name. Play reports none of them; the workshop does.
public static class FTUEMetrics
{
    /// <summary>
    /// The number and the name together identify a landmark in the reports, so changing either
    /// breaks the comparison with data already collected.
    /// </summary>
    public static void AddTutorialShootAimStep() => Post(15, "tutorialShootAim");
    public static void AddTutorialShootKillStep() => Post(16, "tutorialShootKill");
    public static void AddShowCharacterStep() => Post(46, "showNewCharacter");
    public static void AddTutorialZoomShowStep() => Post(52, "tutorialZoomShow");
    public static void AddTutorialZoomEndStep() => Post(53, "tutorialZoomEnd");
    public static void AddTutorialCardStartStep() => Post(81, "tutorialCardStart");
    public static void AddTutorialCardShowTypesStep() => Post(82, "tutorialCardShowTypes");
    public static void AddTutorialCardSelectStep() => Post(83, "tutorialCardSelect");
    public static void AddTutorialCardBuyStep() => Post(84, "tutorialCardBuy");
    public static void AddTutorialCardLevelUpStep() => Post(85, "tutorialCardLevelUp");
    public static void AddTutorialCardCombatLevelStep() => Post(86, "tutorialCardShowCombatLevel");
    public static void AddTutorialCardCombatLevelOkStep() => Post(87, "tutorialCardCombatLevelOK");
    public static void AddTutorialCardShowMainMenu() => Post(88, "showMainMenu");
    public static void AddTutorialCardShowMap() => Post(89, "showMap");

    /// <summary>
    /// The caller chooses the step number; nothing here checks that it fits the mission or is used
    /// only once.
    /// </summary>
    public static void AddMissionLoadingStart(int mission, int step) => Post(step, BuildMissionLoadingStarName(mission));
    public static void AddMissionLoadingEnd(int mission, int step) => Post(step, BuildMissionLoadingEndName(mission));
    public static void AddMissionCinematicStart(int mission, int step) => Post(step, BuildMissionCinematicStartName(mission));
    public static void AddShowStarsStep(int mission, int step) => Post(step, BuildMissionStarsShowName(mission));
    public static void AddShowRankStep(int mission, int step) => Post(step, BuildMissionRankShowName(mission));
    public static void AddGachaShowStep(int mission, int step) => Post(step, BuildMissionGachaShowName(mission));
    public static void AddGachaFirstOpenStep(int mission, int step) => Post(step, BuildMissionGachaFirstOpenName(mission));
    public static void AddGachaLastOpenStep(int mission, int step) => Post(step, BuildMissionGachaLastOpenName(mission));

    /// <summary>
    /// Only the skip value is filled in; health, cover, attempts and stars stay at -1 because no
    /// fight is measured here.
    /// </summary>
    public static void AddMissionCinematicEnd(int mission, int step, int skip) =>
        Post(step, BuildMissionCinematicEndName(mission), new() { skip_video = skip });

    public static void AddMissionWaveStart(int mission, int step, int wave) =>
        Post(step, BuildWaveStartName(mission, wave), Fight());

    public static void AddMissionWaveFK(int mission, int step, int wave) =>
        Post(step, BuildWaveFirstKill(mission, wave), Fight());

    public static void AddMissionWaveEnd(int mission, int step, int wave, int grenadehit) =>
        Post(step, BuildWaveEndName(mission, wave), Fight(grenadeHit: grenadehit));

    /// <summary>
    /// The stars are the objectives completed at the moment of the call, so the objectives must be
    /// settled before the win is reported.
    /// </summary>
    public static void AddMissionWin(int mission, int step) =>
        Post(step, BuildMissionWinName(mission), Fight(stars: MissionTempData.ObjetivesCompleted));

    /// <summary>
    /// Health, cover and attempts are read when the landmark is built. The two optional values keep
    /// -1 unless given, which tells "not measured" apart from a true 0, such as a wave in which no
    /// grenade hit.
    /// </summary>
    static FTUEData Fight(int grenadeHit = -1, int stars = -1) => new()
    {
        health = MissionTempData.PlayerHealth,
        cover = MissionTempData.CoverHealth,
        attempts = MissionTempData.Attempts,
        grenade_hit = grenadeHit,
        stars = stars,
    };

    static void Post(int step, string name, FTUEData? landmark = null)
    {
        Log.Info($"[FTUE] {step} {name}");
        // A landmark without measurements gets a fresh object with its fields at -1. Step and name
        // are set here for both kinds, so callers need not fill them in.
        landmark ??= new();
        (landmark.step, landmark.name) = (step, name);
        Metricas.AddFTUEStep(landmark);
    }
}
