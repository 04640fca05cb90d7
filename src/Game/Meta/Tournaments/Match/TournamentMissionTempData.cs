namespace Halvex.Game;

/// What a cup match carries into its mission and out of it.
public static class TournamentMissionTempData
{
    const string TestName = "Dako";
    const float TestParticipants = 5000;

    public static bool isactive;
    public static bool isWIN;
    public static bool isTimeOut;

    /// The share of the enemies' health that the player has taken.
    public static float completion;
    public static OpponentData? opponentData;

    /// 0 easy, 1 average, 2 hard.
    public static int OpponentType;
    public static int rankedpointsWin;

    /// The metal that the fallen have paid.
    public static int Metal;
    public static int Crowns;
    public static int player_lc;
    public static TournamentOpponentDifficultyLevel? DifficultyParams;

    /// The weapon that the tournament asks for, where it is not left to the mission.
    public static DataTournament.list_modes? mode_player;
    public static int your_matchpoints;
    public static int opponent_matchpoints;
    public static int your_rank;

    public static void ClearValues()
    {
        (isactive, opponentData, DifficultyParams, mode_player, rankedpointsWin) = (false, null, null, null, 0);
        ClearScore();
    }

    /// For another try at the same match.
    public static void ClearScore()
    {
        isWIN = isTimeOut = false;
        completion = Crowns = your_matchpoints = opponent_matchpoints = 0;
    }

    public static void Begin(OpponentData opponent, int type, DataTournament? tournament, int playerLevel)
    {
        ClearValues();
        (isactive, opponentData, OpponentType) = (true, opponent, type);
        (DifficultyParams, player_lc) = (tournament?.Difficulty, playerLevel);
        MissionTempData.isModeHard = false;
    }

    /// For a match that was started without the tournament screen: the opponent that the mission file asks to try.
    public static void CreateTestData(MissionConfigData missionconfig)
    {
        MLoadMission.fill_debug_tournamentdata(MLoadMission.xmlDoc, missionconfig);
        var catalogue = DataTournaments.Load()!;
        var tournament = catalogue.Find(missionconfig.DebugTournamentId) ?? catalogue.list_tournaments[0];
        float standing = Maths.Clamp01(1 - missionconfig.DebugPositionTournament / TestParticipants);
        int type = missionconfig.DebugTournamentOpponentToSimulate;

        var opponent = new OpponentData { name = TestName, LevelCombat = LoadOpponents.LowestLevel };
        for (int easier = 0; easier <= type; easier++)
        {
            int level = missionconfig.DebugLevelCombat + tournament.Difficulty.LevelsAbove(easier, standing);
            opponent.LevelCombat = Math.Max(opponent.LevelCombat, level);
        }
        if (Korvane.isUserNewMatchMaking) opponent.match_enemydata = MatchMaking_enemydata.Select(0, missionconfig.missionstring);
        Begin(opponent, type, tournament, missionconfig.DebugLevelCombat);
    }
}
