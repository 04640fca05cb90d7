/*
 * Leads from the choice of an opponent into a match. At the start it makes three opponents, loads
 * the next mission and fills the cards; Press keeps the choice, and StartPlay writes it to
 * TournamentMissionTempData before the scene changes. One number serves as card index, opponent
 * index and difficulty, so `cards` has to run from easy to hard.
 */
namespace Halvex.Game;

/// The classic choice of an easy, an average or a hard opponent for the next match in turn.
public class SelectOpponentController : Component
{
    const int Average = 1, None = -1;
    const float StartDelay = 0.2f, PressGuardSeconds = 1.5f;
    const int SimulatedWinsInTen = 6;

    public UITournamentController UITournament;
    public List<OpponentCard> cards = [];
    public Label yourLevelCombat, missionTitle;
    public Button button_start;

    int opponent_selected_id = None;
    bool ispressplay;
    /// <summary>
    /// Null when the mission couldn't be loaded; StartPlay then goes no further.
    /// </summary>
    SceneMissionTournament? sm;

    protected override void OnStarted()
    {
        LoadOpponents.CalculateNewOpponents();
        sm = MatchStart.SelectMission(byChance: false);
        // The settings are read after SelectMission has loaded them. After a failure, blank ones
        // still let the cards be shown.
        var mission = sm == null ? new() : MLoadMission.missionconfigData;
        foreach (var (type, card) in cards.Index()) card.Show(LoadOpponents.opponents_selected[type], type, mission);
        missionTitle.Say = mission.mission_title;
        yourLevelCombat.SetNumber(UITournament.actualLevelCombat);
        // Nothing is chosen yet, so this selects the average opponent instead of taking him back.
        Press(Average);
    }

    /// A second press takes the choice back.
    public void Press(int opponent)
    {
        opponent_selected_id = opponent == opponent_selected_id ? None : opponent;
        foreach (var (type, card) in cards.Index()) card.select.IsOn = type == opponent_selected_id;
        button_start.Object.IsOn = opponent_selected_id != None;
    }

    public void StartPlay()
    {
        // CanStart comes last because it shows a message, which only a press that counts should
        // bring.
        if (ispressplay || opponent_selected_id == None || !MatchStart.CanStart(sm)) return;
        ispressplay = true;
        // Written before the delay, so a card pressed meanwhile no longer changes the match.
        FillRecord();
        Invoke(nameof(PlayTournament), StartDelay);
        // The lock outlasts the start delay, then opens again in case the menu is still there.
        Invoke(nameof(RestorePressbool), PressGuardSeconds);
    }

    /// For the developer's panel: ends a match by chance, without playing it.
    public void SimulatedFinish()
    {
        if (opponent_selected_id == None) return;
        FillRecord();
        TournamentMissionTempData.isWIN = Random.Range(0, 10) < SimulatedWinsInTen;
        // The result screen reads isWIN when it opens, so the outcome is settled before it is
        // spawned.
        Resources.Spawn("KorvanePrefabs/CanvasUIRecompensaTournament")!.Name = "recompensa";

        var record = PlayerDataHelper.LoadTournamentData();
        record.Score += TournamentMissionTempData.rankedpointsWin;
        if (TournamentMissionTempData.isWIN) record.Victories++;
        if (opponent_selected_id < Average) record.Easy++;
        else if (opponent_selected_id == Average) record.Normal++;
        else record.Hard++;
        // Without a live simulator only the stored record changes.
        UITournament.Simulator.Live?.UpdatePlayerData(record, Clock.UtcNow);
        PlayerDataHelper.SaveTournamentData(record);
    }

    void FillRecord()
    {
        var (type, tournament) = (opponent_selected_id, UITournament.CurrentTournament);
        TournamentMissionTempData.Begin(LoadOpponents.opponents_selected[type], type, tournament, UITournament.actualLevelCombat);
        TournamentMissionTempData.rankedpointsWin = new Tier().PointsAgainst(type);
        // Without a current tournament the mode is cleared, so none carries over from an earlier
        // match.
        TournamentMissionTempData.mode_player = tournament?.mode_player;
    }

    void PlayTournament() => MatchStart.PlayTournament(sm!);

    void RestorePressbool() => ispressplay = false;
}
