using Halvex.Game;

namespace Halvex.Desktop;

/// What the fights of a run add up to.
sealed class PlayRecord
{
    string lastOutcome = Startup.Outcome;

    public int Won { get; private set; }
    public int Lost { get; private set; }

    /// Game time in fights.
    public double Seconds { get; private set; }

    /// Of the missions that have ended.
    public int Shots { get; private set; }
    public int Hits { get; private set; }
    public int HeadShots { get; private set; }
    public int Beaten { get; private set; }
    public int Objectives { get; private set; }

    /// How often each row of the objectives was won.
    public int[] ObjectiveRows { get; } = new int[MissionTempData.MostObjectives];

    /// What the player has left, or had at the end of the last fight.
    public float LifeShare { get; private set; }

    /// Once a frame. True when a fight has just ended.
    public bool Watch()
    {
        if (Startup.IsFighting)
        {
            Seconds += Time.Delta;
            LifeShare = SceneController.instance!.PlayerHealthShare;
        }
        if (Startup.Outcome == lastOutcome) return false;

        lastOutcome = Startup.Outcome;
        if (lastOutcome == "playing") return false;
        if (lastOutcome == "won") Won++;
        else Lost++;
        Objectives += MissionTempData.ObjetivesCompleted;
        for (int row = 0; row < ObjectiveRows.Length; row++)
            if (MissionTempData.ObjetiveCompleted[row]) ObjectiveRows[row]++;
        Beaten += MissionTempData.enemiesDied;
        HeadShots += MissionTempData.headshots;
        Hits += MissionTempData.disparos_Certeros;
        Shots += MissionTempData.disparos_Certeros + MissionTempData.disparos_Fallidos;
        return true;
    }
}
