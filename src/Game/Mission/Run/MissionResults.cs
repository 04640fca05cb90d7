/*
 * Counts plays, wins and losses in the saved game under keys made of the mission's name and a
 * suffix, and adds finished runs to the lifetime Statistics. A missing key reads as 0, so a
 * mission that was never played needs no entry. The run's own figures come from MissionTempData
 * and must be read before its next reset.
 */
namespace Halvex.Game;

/// What the saved game remembers of each mission's runs, and the player's lifetime statistics.
public static class MissionResults
{
    public static int Plays(string mission) => SavedData.LoadInt(mission + "_nplayed", 0);

    public static int Wins(string mission, bool isHard) => SavedData.LoadInt(WinsKey(mission, isHard), 0);

    public static int Losses(string mission) => SavedData.LoadInt(mission + "_nplayed_NOK", 0);

    /// Losses that a weak team does not explain.
    public static int LossesAtRecommendedLevel(string mission) => SavedData.LoadInt(mission + "_nplayed_NOK_NCR", 0);

    public static void CountPlay(string mission) => Increase(mission + "_nplayed");

    public static void CountWin(string mission, bool isHard)
    {
        // This has to come before the increase, as only a count of 0 marks a first win. Normal and
        // hard wins are counted apart, so each mode has a first win of its own.
        if (Wins(mission, isHard) == 0) Campaign.NoteFirstWin(mission, isHard);
        Increase(WinsKey(mission, isHard));
    }

    public static void CountLoss(string mission, bool isUnderLevel)
    {
        Increase(mission + "_nplayed_NOK");
        // A loss at the proper level goes into both counts, one under level only into the total.
        if (!isUnderLevel) Increase(mission + "_nplayed_NOK_NCR");
    }

    public static void MarkPlayed(string mission, bool isHard) =>
        SavedData.SaveBool(mission + (isHard ? "_isplayed_pro" : "_isplayed"), true);

    /// Only runs of a mission that has never been won say how good the player is.
    public static void RateFirstAttempt(bool isWon, bool isBossMission, bool isUnderLevel)
    {
        if (isWon)
        {
            // One star gives -1, two give 0 and three give 1. A boss mission won under level with
            // three stars thus adds 1 + 2 + 2 = 5.
            int beyondTwoStars = Math.Sign(MissionTempData.ObjetivesCompleted - 2);
            Statistics.First_Missions_Win++;
            Statistics.Indice_Gamer += beyondTwoStars + (isBossMission ? 2 : 0) + (isUnderLevel ? 2 : 0);
        }
        else
        {
            Statistics.First_Missions_Loses++;
            // Being under level is tested first, so a weak team that loses to a boss costs 1 and
            // not 10.
            Statistics.Indice_Gamer -= isUnderLevel ? 1 : isBossMission ? 10 : 5;
        }
    }

    public static void AddRunToStatistics(bool isWon, float health)
    {
        if (isWon) Statistics.Missions_Win++;
        else Statistics.Missions_Loses++;

        Statistics.Num_Missions_Played++;
        Statistics.Add_Health_Assault(Maths.CeilToInt(health));
        Statistics.AddStars(MissionTempData.ObjetivesCompleted);
        // Rounded up for each run, so 61.2 seconds count as 62.
        Statistics.Playing_Time_Seconds += Maths.CeilToInt(MissionTempData.tiempojuego);
        Statistics.Disparos_Certeros += MissionTempData.disparos_Certeros;
        Statistics.Disparos_Fallidos += MissionTempData.disparos_Fallidos;
        Statistics.Disparos_Total += MissionTempData.num_disparos;
        Statistics.Enemies_Died += MissionTempData.enemiesDied;
        Statistics.Enemies_Headshots += MissionTempData.headshots;
        Statistics.Enemies_DoubleKill += MissionTempData.num_dosmuertosUnaBala;
        Statistics.Enemies_TripleKill += MissionTempData.num_tresmuertosUnaBala;
        Statistics.Enemies_Turrets += MissionTempData.num_torretas_destrozadas;
    }

    static string WinsKey(string mission, bool isHard) => mission + (isHard ? "_nplayed_pro_OK" : "_nplayed_OK");

    static void Increase(string key) => SavedData.SaveInt(key, SavedData.LoadInt(key, 0) + 1);
}
