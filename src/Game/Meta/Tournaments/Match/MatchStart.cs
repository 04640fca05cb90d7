namespace Halvex.Game;

/// The way from a choice of opponent into the match.
public static class MatchStart
{
    const string LastPlayedKey = "lastplayedtournamentmission";

    /// Takes the mission after the last one, or one by chance that is not the last, and loads its file. None when that fails.
    public static SceneMissionTournament? SelectMission(bool byChance)
    {
        var choices = DataTournament.missions;
        int last = SavedData.LoadInt(LastPlayedKey, -1);
        int index = byChance ? Random.Range(0, choices.Count) : last;
        if (index == last) index++;
        if (index < 0 || index >= choices.Count) index = 0;
        SavedData.SaveInt(LastPlayedKey, index);

        var chosen = choices[index];
        try
        {
            if (MLoadMission.carga_mission(chosen.mission, 0) && MLoadMission.missionconfigData.scene == chosen.scene)
                return chosen;
            Log.Warning($"[SelectMission] {chosen.mission} is missing, or does not play in {chosen.scene}");
        }
        catch (MissionFileException failure)
        {
            Log.Warning($"[SelectMission] {failure.Message}");
        }
        return null;
    }

    /// Tells the player when there is nothing to start.
    public static bool CanStart(SceneMissionTournament? match)
    {
        if (match == null) MenuRoutes.Toast("MISSION_LOADING_ERROR");
        return match != null;
    }

    public static void PlayTournament(SceneMissionTournament match)
    {
        if (MenuRoutes.IsLeaving) return;
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_TOURNAMENT_VARIABLE, 1);
        LoadCartas.forzarEmpezarSinCartas = true;
        MissionTempData.ForgetChoices();
        Korvane.mission_load = match.mission;
        MenuRoutes.Go(Korvane.SCREENS.battleTournament, match.scene, saveToCloud: true);
    }
}
