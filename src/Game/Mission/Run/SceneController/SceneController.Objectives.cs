using static Halvex.Game.MissionObjetiveTypes;

namespace Halvex.Game;

// When the objectives are judged, and which verdicts end the mission.
public partial class SceneController
{
    const float ShortestCheckInterval = 0.25f;
    const float CheckPeriod = 1;
    const float CheckDelay = 0.2f;

    /// Requests before this time are dropped.
    public float lastCheckObjetivesTime;

    public MissionObjetive? MainObjective => objetives.Count > 0 ? objetives[0] : null;

    /// An objective asks for it, and it isn't too late.
    public bool MustStayUnseen =>
        !HasBeenDetected && objetives.Exists(objective => objective.ObjType is STEALTH or STEALTH_FIRSTOBJETIVE);

    public bool IsMainObjetiveAccomplished => MainObjective is { Accomplished: true };

    public bool IsMainObjetiveAccomplishedAfterShooting(WeaponShootResult shoot) =>
        MainObjective != null && ObjetivesManager.CheckObjectiveBeforeShoot(MainObjective, this, shoot.Stats);

    /// Asks for an evaluation a moment from now, so that everything one blast does is judged together.
    public void CheckObjetives()
    {
        if (Time.Now < lastCheckObjetivesTime) return;
        lastCheckObjetivesTime = Time.Now + ShortestCheckInterval;
        Invoke(nameof(ReallyCheckObjetives), CheckDelay);
    }

    public void ReallyCheckObjetives()
    {
        // Before the start button nothing is won or lost, not even a mission without enemies.
        if (!isplayingmision) return;

        for (int row = 0; row < objetives.Count; row++)
        {
            if (objetives[row].IsDecided) ObjetivesManager.Translate(objetives[row], this);
            else ObjetivesManager.IsObjectiveAccomplished(objetives[row], this);
            if (!myplayercontrol.isDead) Hud.ObjetivesPanel.RefreshObjetiveData(row);
        }
        if (IsMainObjetiveAccomplished || IsMainObjectiveLostForGood) EndMission();
        else PassEmptyStage();

        if (IsDuel) CheckMatchMakingProgression();
        else if (Mission.IsMissionTournament) CheckProgression();
    }

    /// After any other failure the player fights on to the end.
    bool IsMainObjectiveLostForGood => MainObjective is { Failed: true, ObjType: var kind }
        && (kind is TIME or STEALTH_FIRSTOBJETIVE || IsLostByBystanders);

    public bool IsLostByBystanders => MainObjective is { ObjType: CIVS_KILLED } && Mission.IsEventMission;

    /// The rows are filled from the first frame of play; the first verdict comes a second later.
    void WatchObjectives()
    {
        for (int row = 0; row < objetives.Count; row++)
        {
            ObjetivesManager.Describe(objetives[row], this, MissionTempData.CopyData());
            Hud.ObjetivesPanel.RefreshObjetiveData(row);
        }
        InvokeRepeating(nameof(CheckObjetives), CheckPeriod, IsDuel ? DuelCheckPeriod : CheckPeriod);
    }

    void loadObjetives()
    {
        objetives = Mission.objetives;
        if (objetives.Count == 0) return;

        ObjetivesManager.LoadObjectivesData(mission_name, objetives, MissionTempData.isModeHard);
        Hud.ObjetivesPanel.Show(false);
        objetives.ForEach(Prepare);
        for (int row = 0; row < MissionTempData.MostObjectives; row++)
        {
            if (row < objetives.Count) Hud.ObjetivesPanel.SetObjetiveContent(row, objetives[row]);
            Hud.ObjetivesPanel.ShowObjetive(row, row < objetives.Count);
        }
        shownSecondsLeft = -1;
    }

    void Prepare(MissionObjetive objective)
    {
        // A replay uses the records of the run before.
        objective.ResetRun();
        if (objective is BlackboardObjetive scripted) scripted.condition.SetBlackboard(Blackboard!);
        if (objective.ObjType != TIME || MissionTempData.objetive_isCounterTimeActivo) return;

        MissionTempData.objetive_isCounterTimeActivo = true;
        MissionTempData.tiempoObjetivo = objective.Value;
    }
}
