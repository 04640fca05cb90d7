/*
 * Store packs the mission's kind, place, mode, time and health into four preference keys, and
 * Forget deletes the same four, so a key added to one belongs in the other too.
 */
namespace Halvex.Game;

/// A note in the preferences of where the player stood, kept for as long as the game is in the background during play.
static class InterruptedMission
{
    const string WhichKey = "missionEnd_v1";
    const string StateKey = "missionEnd_v2";
    const string PerksKey = "missionEnd_v3";
    const string LevelKey = "missionEnd_v4";

    public static void Store(MissionConfigData? mission)
    {
        // A null mission ends here as well, since its name then reads as null.
        if (string.IsNullOrEmpty(mission?.missionstring) || mission.IsMissionTournament) return;

        string kind = mission.IsEventMission ? EventMissionTempData.EventName + "_" : "history-";
        string number = $"{MissionTempData.EpisodioId}_{MissionTempData.MissionNumberId}";
        int wonBefore = MissionResults.Wins(mission.missionstring, isHard: false) > 0 ? 1 : 0;
        // The 1 on both sides keeps an initial health of 0 from dividing by zero: 49 of 99 gives
        // 50 * 100 / 100 = 50.
        int health = Maths.FloorToInt((MissionTempData.PlayerHealth + 1) * 100 / (MissionTempData.PlayerInitialHealth + 1));

        // Episode 2, mission 5, mode 0 and an earlier win give history-2_5_0_1.
        Prefs.SetString(WhichKey, $"{kind}{number}_{(int)mission.mode_player}_{wonBefore}");
        Prefs.SetString(StateKey, $"{Maths.CeilToInt(MissionTempData.tiempojuego)}_{health}_0");
        Prefs.SetString(PerksKey, "0_0_0");
        Prefs.SetInt(LevelKey, mission.RecommendedCL);
        Log.Info($"[InterruptedMission] Saved {mission.missionstring}");
    }

    public static void Forget()
    {
        foreach (string key in (string[])[WhichKey, StateKey, PerksKey, LevelKey]) Prefs.Delete(key);
    }
}
