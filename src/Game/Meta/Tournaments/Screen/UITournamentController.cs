/*
 * Runs the tournament screen from its opening until it leaves for another scene. Open loads the
 * schedule, which starts the countdown, and shows the base. Proceed then leads to the results of a
 * finished tournament, or through checkTournament to EnterTournament or GiveUp. EnterTournament
 * starts Connect, which asks the clock again and registers the player. These steps share
 * connectionAvailable and last_requested, both set by AskTheTime, and schedule, which is null
 * until the clock has first answered.
 */
namespace Halvex.Game;

/// The tournament screen. This file is its spine: which tournament runs, entering it, and what follows its end.
public partial class UITournamentController : MenuScreen, IBackButtonHandler
{
    public const string BaseScene = "base_selva", TournamentScene = "tournament";

    const string NoConnection = "NO CONNECTION", NoTournament = "NO SKIRMISH";
    const string OfferedCupsKey = "cups_offered";
    const float ErrorStepSeconds = 1;

    public float REPEAT_RATE = 1;
    public TournamentSimulation? Simulator;
    public Group UIRoot;
    public Button? CurrentTournamentButton;
    public SceneObject skirmish_oldmodel_obj, skirmish_rivalrank_obj;
    public TournamentRivalRank rivalrank, rivalrank_result;
    public TournamentResultsUI TournamentResults;
    public RivalRankResultUI RivalRankResults;
    public CurrencyConversion ConversionUI;
    public List<SceneObject> developerPanels = [];

    public Label title_tournament, rr_title_tournament, tournament_time_text, characters_compatibles_text;
    public Label title_nexttournament, nexttournament_time_text, next_characters_compatibles_text;
    public Image imagebg, tipomission, nexttipomission;

    /// By `DataTournament.list_modes`.
    public List<Picture> spritesTipoMission = [];

    public int actualLevelCombat;

    DataTournaments? alltournaments;
    TournamentSchedule? schedule;

    /// The last answer of the clock, moved on by the countdown's ticks.
    DateTime last_requested;
    bool connectionAvailable;
    /// <summary>
    /// True while Connect runs. It holds off a second Connect, and tells the countdown that the
    /// player was just entering.
    /// </summary>
    bool connecting;
    bool showsConnecting;

    /// The running tournament, or else the next to open.
    public DataTournament? CurrentTournament => schedule?.Current?.tournament;

    static CanvasUIUpper UIUpper => CanvasUIUpper.Obtain();

    static bool HasRivalRank => Korvane.isUserWithABTest_NewSkirmishRivalRank;

    protected override void OnCreated()
    {
        RestoreAvatar();
        developerPanels.ForEach(panel => panel.IsOn = App.IsDeveloper);
    }

    protected override void OnStarted() => StartRoutine(Open());

    /// <summary>
    /// Gives up the shared panel if the screen goes while it still holds it.
    /// </summary>
    protected override void OnDestroyed() => ShowConnecting(false);

    /// Leads to the prizes of the player's last tournament if that is over, and else into the running one.
    public void Proceed()
    {
        // If the current run is not the one that the player entered, the one he did enter is over.
        // Without a schedule this is false, and a mark set earlier decides alone.
        bool isOver = schedule?.Current is { } current && !PlayerDataHelper.IsEnteredIn(current);
        if (isOver && PlayerDataHelper.HasPlayerTookPlaceInTournament()) PlayerDataHelper.SetPendingRewards(true);

        if (PlayerDataHelper.HasTournamentPendingRewards()) StartRoutine(ShowTournamentResults());
        else checkTournament();
    }

    public void EnterTournament()
    {
        Log.Info("[EnterTournament]");
        ShowFirstPanel(TournamentInfo, Korvane.SCREENS.tournament);
        // The panel opens with the figures known so far. Register calls UpdateInfo again when the
        // clock has answered.
        StartRoutine(Connect());
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        updateInfo();
        updateTournamentGeneralData();
    }

    public void Tournament_OnEnd()
    {
        // The mark must be set before the scene loads again, since Proceed looks for it there to
        // open the results.
        PlayerDataHelper.SetPendingRewards(true);
        GotoScene(BaseScene);
    }

    /// The results' claim button. The record is wiped and the prizes are promised in one save.
    public void ShowRewards() => SavePoint.After(() =>
    {
        // TournamentResults has kept its rank since ShowResults, so wiping the record first does
        // not lose the prizes.
        PlayerDataHelper.ResetTournamentData();
        if (HasRivalRank) RivalRankUtils.StartNewRivalRank();
        var screen = HasRivalRank ? RivalRankResults.ShowRewards() : TournamentResults.ShowRewards();
        // Without prizes there is no reward screen whose closing could lead on, so the scene is
        // changed here.
        if (screen == null)
        {
            GotoScene(TournamentScene);
            return;
        }
        Metricas.AddReward("TOURNAMENT_END", "tournament_end_rewards", screen.ToTransaction());
        screen.HasOwnRoute = true;
        screen.Closed += checkTournament;
    });

    public void CloseTournamentResults()
    {
        PlayerDataHelper.ResetTournamentData();
        UIUpper.ShowCanvas();
        checkTournament();
    }

    public void GotoScene(string scene)
    {
        UIRoot.Reacts = false;
        if (scene == TournamentScene) Simulator.Live?.Object.Destroy();
        // The tournament scene is announced as base_selva too; the hub alone counts as the menu.
        MenuRoutes.Go(scene == MenuRoutes.Hub ? Korvane.SCREENS.menu : Korvane.SCREENS.base_selva, scene, saveToCloud: true);
    }

    protected override void Refresh()
    {
        UpdateInfo();
        checkRewards();
        // It lets the rivals play on too, so it must wait until the player has entered.
        if (HasRivalRank && schedule?.Current is { } run && PlayerDataHelper.IsEnteredIn(run))
            rivalrank.UpdateRankData(run.tournament, last_requested, withanimation: false, isfinished: false);
    }

    IEnumerator Open()
    {
        (Time.Scale, Input.IsMouseCaptured) = (Korvane.TIMESCALE_GLOBAL, false);
        UIUpper.Show();
        // The cards must be ready before DrawCrateCards picks from them.
        LoadCartas.initializeCards();
        LoadBase();
        ShowConnecting(true);
        DrawCrateCards();
        alltournaments = DataTournaments.Load();
        // Without tournament data the clock is not asked, so connectionAvailable stays false, and
        // checkTournament reports no connection.
        if (alltournaments != null) yield return StartRoutine(loadTournaments());

        ShowFirstPanel(MainButtons, Korvane.SCREENS.base_selva);
        actualLevelCombat = LoadCartas.ActualLevelCombat;
        ShowConnecting(false);
        (skirmish_oldmodel_obj.IsOn, skirmish_rivalrank_obj.IsOn) = (!HasRivalRank, HasRivalRank);

        // With news of cups the conversion panel comes first, and Proceed is not called from here.
        if (TakeNewsOfCups()) ConversionUI.Show("cups", Korvane.cups());
        else Proceed();
        LoadAttack();
    }

    /// A player who keeps his cups for the store is not asked again before he has won more.
    static bool TakeNewsOfCups()
    {
        int known = SavedData.LoadInt(OfferedCupsKey);
        // A lower count is saved as well: after 50, a visit with 20 brings no news, but a later
        // one with 30 does.
        SavedData.SaveInt(OfferedCupsKey, Korvane.cups());
        return Korvane.cups() > known;
    }

    IEnumerator loadTournaments()
    {
        yield return AskTheTime();
        if (!connectionAvailable) yield break;

        schedule = new(alltournaments!, last_requested);
        Korvane.CurrentTournamentID = schedule.RunningId;
        // One date serves two cases: the end of the open tournament, or else the start of the
        // following one.
        if (schedule.IsOpen)
            (Korvane.CurrentTournamentName, Korvane.CurrentTournamentDate) = (CurrentTournament!.name, schedule.Current.End);
        else if (schedule.Following is { } later) Korvane.CurrentTournamentDate = later.Start;

        // With none open the button still serves a player who took part in one, as his results may
        // be waiting.
        CurrentTournamentButton?.Usable = schedule.IsOpen || PlayerDataHelper.HasPlayerTookPlaceInTournament();
        // Current may also be a tournament yet to open, so the countdown runs towards a start as
        // well as an end.
        if (schedule.Current != null) StartRoutine(UpdateCounterDown());
    }

    /// <summary>
    /// Callers must wait for this routine before they read connectionAvailable. A failed request
    /// leaves last_requested as it was.
    /// </summary>
    Routine AskTheTime() => TournamentClock.Ask(this, response =>
    {
        connectionAvailable = response.IsReachable();
        if (connectionAvailable) last_requested = response.date;
    });

    /// When the time is up the scene loads again, and finds out what has ended or begun.
    IEnumerator UpdateCounterDown()
    {
        // Without a connection the loop goes on past the end, as a scene loaded again could not
        // learn anything new.
        while (!connectionAvailable || last_requested < schedule!.NextChange)
        {
            updateInfo();
            // The step and the wait must be the same value, or the countdown drifts from real
            // time.
            last_requested = last_requested.AddSeconds(REPEAT_RATE);
            yield return Wait.Seconds(REPEAT_RATE);
        }
        // If the time runs out in the middle of Connect, a player with a place is marked for his
        // rewards at once. Otherwise Proceed finds that out after the load.
        if (connecting && PlayerDataHelper.HasPlayerTookPlaceInTournament()) Tournament_OnEnd();
        else GotoScene(BaseScene);
    }

    void updateInfo()
    {
        if (CurrentTournament is not { } current) return;
        Describe(current, title_tournament, characters_compatibles_text, tipomission);
        imagebg.Picture = TextureSpriteManager.GetSpriteFromAsset(current.imageloading);
        rr_title_tournament.Text = LoadLanguage.gettext("RANKING POSITION");

        var next = schedule!.Following;
        Describe(next?.tournament, title_nexttournament, next_characters_compatibles_text, nexttipomission);
        tournament_time_text.Text = schedule.Countdown(last_requested);
        nexttournament_time_text.Text = next == null ? "" : TournamentSchedule.CountdownText(false, next.Start - last_requested);
        // Comes last, to overwrite both countdowns: offline they would rest on an old time.
        if (!connectionAvailable)
            tournament_time_text.Text = nexttournament_time_text.Text = LoadLanguage.gettext("REQUIRES INTERNET CONNECTION");
    }

    void Describe(DataTournament? tournament, Label title, Label characters, Image mode)
    {
        title.Text = tournament == null ? "" : LoadLanguage.gettext(tournament.name);
        // For no tournament the chain gives null, and the empty list in its place makes an empty
        // text.
        characters.Text = string.Join(" - ",
            tournament?.characters_compatibles.Select(character => LoadLanguage.gettext(character.name)) ?? []);
        // The mode's number is the index, so a new mode needs its picture at the same position, or
        // this throws.
        mode.Picture = tournament == null ? null : spritesTipoMission[(int)tournament.mode_player];
    }

    void checkTournament()
    {
        if (connectionAvailable && schedule!.IsOpen) EnterTournament();
        else StartRoutine(GiveUp(connectionAvailable ? NoTournament : NoConnection));
    }

    /// Enters the player in the running tournament, with what his matches have brought since he was last here.
    IEnumerator Connect()
    {
        if (connecting)
        {
            Log.Info("[Connect] Already Connecting");
            yield break;
        }
        (connecting, UIRoot.Reacts) = (true, false);
        yield return AskTheTime();
        // Unlike GiveUp this stays in the scene: showerror returns to the bare base, and input is
        // freed below.
        if (!connectionAvailable) yield return StartRoutine(showerror(NoConnection));
        // After a long absence the cup may be over. The countdown is about to notice.
        else if (last_requested < schedule!.NextChange) SavePoint.After(Register);
        (connecting, UIRoot.Reacts) = (false, true);
    }

    void Register()
    {
        // Must be read before SetPlayerEntry below records the running tournament as the one
        // entered.
        var last = alltournaments!.Find(PlayerDataHelper.LastTournamentPlayed());
        Log.Info($"[UITournamentController Connect] last: {last?.name} myactualtournament: {CurrentTournament!.name}");
        // There are three cases. The same tournament keeps its record and adds the new results to
        // it. Another one has its record wiped first. With none found, nothing is wiped. The last
        // two also set the base combat level anew.
        if (last != null && last != CurrentTournament) PlayerDataHelper.ResetTournamentData();
        if (last != CurrentTournament) PlayerDataHelper.SetBaseLevelCombat(actualLevelCombat);
        TournamentMissionTempData.ClearValues();

        var record = PlayerDataHelper.LoadTournamentData();
        if (last == CurrentTournament) PlayerDataHelper.UpdateTournamentResult(record);
        PlayerDataHelper.SetPlayerEntry(CurrentTournament.id, last_requested);
        PlayerDataHelper.SaveTournamentData(record);

        UpdateInfo();
        if (HasRivalRank) rivalrank.UpdateRankData(CurrentTournament, last_requested, withanimation: true, isfinished: false);
    }

    IEnumerator ShowTournamentResults()
    {
        UIRoot.Reacts = false;
        yield return AskTheTime();
        // The pattern also fails for a null alltournaments, so the code below can use it freely.
        if (!connectionAvailable || alltournaments is not { list_tournaments.Count: > 0 })
        {
            yield return StartRoutine(GiveUp(connectionAvailable ? NoTournament : NoConnection));
            yield break;
        }

        UIRoot.Reacts = true;
        // A tournament that is no longer listed has no results to show, so its record is wiped and
        // the player moves on.
        if (alltournaments.Find(PlayerDataHelper.LastTournamentPlayed()) is not { } finished)
        {
            CloseTournamentResults();
            yield break;
        }
        // Must come before ShowResults, which takes the rank from the recorded points.
        PlayerDataHelper.SettlePoints();
        UIUpper.Dismiss(this);
        // No panel equals null, so all of them go off and leave the view to the results.
        ShowPanel(null, Korvane.SCREENS.base_selva);
        if (HasRivalRank)
        {
            rivalrank_result.UpdateRankData(finished, last_requested, withanimation: false, isfinished: true);
            RivalRankResults.ShowResults(finished);
        }
        else
        {
            TournamentResults.ShowResults(finished);
        }
    }

    IEnumerator GiveUp(string message)
    {
        // Input stays off during the message, because the hub is loaded right after it.
        UIRoot.Reacts = false;
        yield return StartRoutine(showerror(message));
        GotoScene(MenuRoutes.Hub);
    }

    /// <summary>
    /// Takes two seconds: one with the connecting panel, and one with the message before the base
    /// returns.
    /// </summary>
    IEnumerator showerror(string message)
    {
        ShowConnecting(true);
        yield return Wait.Seconds(ErrorStepSeconds);
        ShowConnecting(false);
        MenuRoutes.Toast(message);
        yield return Wait.Seconds(ErrorStepSeconds);
        ShowFirstPanel(MainButtons, Korvane.SCREENS.base_selva);
    }

    /// The shared panel counts who holds it.
    void ShowConnecting(bool isShown)
    {
        // Lets this screen hold the panel once at most, so that a repeated call cannot upset the
        // count.
        if (isShown == showsConnecting) return;
        showsConnecting = isShown;
        if (isShown) AppExitManager.instance.ShowConnectingPanel();
        else AppExitManager.instance.Live?.HideConnectingPanel();
    }
}
