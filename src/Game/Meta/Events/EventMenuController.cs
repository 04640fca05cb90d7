/*
 * Shows the one event that the calendar picks, and leads from it to missions, shop and prizes.
 * ReadCalendar asks a new EventSchedule, keeps its answer in dates, starts an event that is
 * available, and builds the day cards anew. Tick runs each second and reads the calendar again
 * once the start or the end has passed; until then it renews the countdown. A card calls
 * showMissionInfo, which loads a mission and opens the start panel, and StartMission then leaves
 * for whatever mission was loaded last. The two GetFinalRewards methods pay the player and close
 * the event.
 */
using static Halvex.Game.EventSchedule;

namespace Halvex.Game;

/// The events screen: the days of the event at hand, the missions behind them, and what they pay.
public class EventMenuController : MenuScreen, IBackButtonHandler
{
    // The cards share this width, and stand so far left of the middle of their template.
    const int RowWidth = 900, RowShift = -80, CardGap = 14;
    const float StartPanelDelay = 0.26f;

    // What is paid for a part of an event.
    const int MostMoney = 40000, MostPoints = 10000;

    public event_ui_controller chapter_template_obj;
    public Image reward_bg_image;
    public Label title, description, time;
    public SceneObject event_obj, nothing_obj;
    public Image progression_circle;
    public Label progression_txt;
    public canvasui_event_showrewards show_rewards_obj;
    public SceneObject rewards_btn, tokenshop_btn;
    public EventTokenShop tokenshop;
    public SceneObject veil;

    public SceneObject finalRewardsObj, result_OK, result_NOK, eventClosed_obj;
    public Label finalresult_title, finalresult_finalcompletion, finalresult_conversiontext1, finalresult_conversiontext2;
    public Label finalresult_worth;

    readonly List<event_ui_controller> event_ui_list = [];
    /// <summary>
    /// Null when the calendar has nothing to show. As eventoSeleccionado is read from here, an
    /// event at hand means that dates is set, and the code below relies on that.
    /// </summary>
    DataEventRangeDates? dates;
    CanvasUIUpper upper;
    CanvasUIInicio uiinicial;

    public DataEvent? eventoSeleccionado => dates?.Event;

    /// <summary>
    /// Only Refresh sets this, so it must run before ShowResult or MoneyForPart can give the right
    /// numbers.
    /// </summary>
    public float progression_total { get; private set; }

    /// The days are over, and what is left of the event is its shop.
    public bool IsOnlyShopOpen => eventoSeleccionado?.IsOpenOnlyForTokenShop(Clock.Now, dates!.StartDate) == true;

    public int BacksCounter { get; set; }

    /// <summary>
    /// Rounded down and capped: half an event gives 20000.
    /// </summary>
    int MoneyForPart => Math.Min(MostMoney, Maths.FloorToInt(progression_total * MostMoney));

    protected override void OnStarted()
    {
        LoadCartas.initializeCards();
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        Input.IsMouseCaptured = false;
        upper = CanvasUIUpper.Obtain();
        upper.show_backButton(this);
        uiinicial = CanvasUIInicio.instance ?? Resources.Spawn<CanvasUIInicio>("KorvanePrefabs/CanvasUIInicio")!;
        uiinicial.ServeEvents(this);
        uiinicial.HideCanvas();

        // Comes after upper and uiinicial are set, because the refresh in it may write tokens to
        // the bar, and Tick asks whether the start panel is open.
        ReadCalendar();
        InvokeRepeating(nameof(Tick), 1, 1);
    }

    protected override void OnFrame() => veil.IsOn = uiinicial.showingcanvas;

    public void showMissionInfo(string missiontoplay)
    {
        // A card passes an empty mission when all of its day are won. Before the event has
        // started, or while the screen is being left, nothing opens either.
        if (eventoSeleccionado is not { Status: DataEvent.Stage.Started } || missiontoplay == "" || MenuRoutes.IsLeaving) return;

        if (!MLoadMission.Exists(missiontoplay))
        {
            Log.Warning("La mision no existe: " + missiontoplay);
            MenuRoutes.Toast("Coming soon");
            return;
        }
        MissionTempData.ForgetChoices();
        MLoadMission.carga_mission(missiontoplay, 0);
        Korvane.mission_load = missiontoplay;
        uiinicial.updateTextMission(MLoadMission.missionconfigData);
        uiinicial.ShowCanvas(StartPanelDelay);
    }

    public void StartMission()
    {
        if (eventoSeleccionado == null || MenuRoutes.IsLeaving) return;

        upper.btn_back.IsOn = false;
        LoadCartas.forzarEmpezarSinCartas = true;
        // Leaves the event's key for the battle, whose scene comes from the mission that
        // showMissionInfo has loaded.
        EventMissionTempData.EventName = eventoSeleccionado.EventKey;
        MenuRoutes.Go(Korvane.SCREENS.battleEvent, MLoadMission.missionconfigData.scene);
    }

    public void ShowRewards()
    {
        if (eventoSeleccionado != null) show_rewards_obj.Show(eventoSeleccionado);
    }

    public void ShowTokenShop()
    {
        if (eventoSeleccionado != null) tokenshop.Populate(eventoSeleccionado);
    }

    /// For the part of the event that was done.
    public void GetFinalRewardsNOK()
    {
        // The share of the money follows progression_total, and the event's gold that was not yet
        // taken comes on top.
        int money = MoneyForPart;
        int gold = eventoSeleccionado!.TakeGoldLeft();
        CloseEvent();
        var screen = OpenRewards();
        screen.source_id = "events";
        screen.CreateSortedCardsFromClosedList(money: money, gold: gold);
        Metricas.AddReward("EVENT_FAILED", $"event_{eventoSeleccionado.Title}_failed_rewards", screen.ToTransaction());
    }

    public void GetFinalRewardsOK()
    {
        // Each prize becomes a pair of card id and amount. Gold joins the list only when some is
        // left, so no card for zero gold is made.
        List<(int Card, int Count)> prizes = eventoSeleccionado!.eventRewards.ConvertAll(prize => (prize.card.id, prize.valor));
        if (eventoSeleccionado.TakeGoldLeft() is > 0 and var gold) prizes.Add((Goods.Gold, gold));
        CloseEvent();
        var screen = OpenRewards();
        screen.CreateSortedCardsFromClosedList(prizes);
        Metricas.AddReward("EVENT_COMPLETED", $"event_{eventoSeleccionado.Title}_completed_rewards", screen.ToTransaction());
    }

    /// <summary>
    /// The day cards open their rewards through this too, so a change here reaches both the daily
    /// and the final payments.
    /// </summary>
    public CanvasUIRecompensa OpenRewards()
    {
        var screen = CanvasUIRecompensa.Create();
        (screen.InvokerScene, screen.HasOwnRoute) = ("EVENT", true);
        return screen;
    }

    public void GotoMainMenu() => MenuRoutes.Go(Korvane.SCREENS.menu, MenuRoutes.Hub);

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        BacksCounter--;
        PressBackButton();
    }

    public void PressBackButton()
    {
        // The first press closes the start panel, and only a press without that panel leaves for
        // the hub.
        if (uiinicial.showingcanvas) uiinicial.HideCanvas();
        else GotoMainMenu();
    }

    protected override void Refresh()
    {
        (event_obj.IsOn, nothing_obj.IsOn) = (eventoSeleccionado != null, eventoSeleccionado == null);
        // Without an event only the two switches above change, and the labels keep their old
        // content.
        if (eventoSeleccionado == null) return;

        progression_total = eventoSeleccionado.Progress;
        reward_bg_image.Picture = eventoSeleccionado.image_promo?.Value;
        title.Text = LoadLanguage.gettext(eventoSeleccionado.Title);
        description.Say = eventoSeleccionado.Description;
        progression_txt.Text = CardTexts.Percent(progression_total);
        progression_circle.Fill = progression_total;
        progression_circle.Color = progression_txt.Color = eventoSeleccionado.tokenData.color;
        tokenshop_btn.IsOn = Korvane.isUserWithABTest_EventsB;
        rewards_btn.IsOn = !Korvane.isUserWithABTest_EventsB;
        event_ui_list.ForEach(card => card.Refresh());
        ShowTime();
    }

    void ReadCalendar()
    {
        tokenshop.Close();
        var schedule = new EventSchedule(DataEventsList.Load());
        dates = schedule.Shown;
        // Must come before the cards are made: Begin replaces dates with ones that count from the
        // moment of starting, and the cards work out their opening times from them.
        if (schedule.Present == Phase.Available) Begin();
        event_ui_list.ForEach(card => card.Object.Destroy());
        event_ui_list.Clear();
        Refresh();
        if (eventoSeleccionado == null) return;

        CreateCards();
        // Without the token shop, a fully won event shows its result at once, even with time left.
        // One that is over gets here only with some progress, since the schedule closes the rest.
        if (!Korvane.isUserWithABTest_EventsB && (progression_total >= 1 || schedule.Present == Phase.Ended)) ShowResult();
    }

    /// An event may begin or end while the player looks on.
    void Tick()
    {
        if (eventoSeleccionado is not { Status: not DataEvent.Stage.Closed } shown) return;

        // The next change is the start for an event still to come, and the end of the whole
        // length, not of the playable part, for one that runs.
        var change = dates!.StartDate + (shown.Status == DataEvent.Stage.Started ? dates.Length : TimeSpan.Zero);
        // While the start panel or the result is open, the new reading waits, and a later tick
        // tries again.
        if (Clock.Now > change && !uiinicial.showingcanvas && !finalRewardsObj.IsOn) ReadCalendar();
        else ShowTime();
    }

    void Begin()
    {
        eventoSeleccionado!.Start();
        // Saved at once, so that the start is kept if the game ends right after.
        SavedData.saveAllDataLocal();
        dates = new(eventoSeleccionado, eventoSeleccionado.TimeStarted);
    }

    void CreateCards()
    {
        // Needs at least one day, as the width is divided by their count. Three days give a step
        // of 300, places at -530, -230 and 70, and cards 286 wide.
        int count = eventoSeleccionado!.list_chapters.Count, step = RowWidth / count;
        for (int i = 0; i < count; i++)
        {
            var card = chapter_template_obj.CopyBeside(new(step * (i - count / 2f) + RowShift, 0));
            Box.Of(card).Width = step - CardGap;
            card.UpdateValues(this, dates!, i);
            event_ui_list.Add(card);
        }
    }

    /// The bar puts the tokens away whenever it is refreshed.
    void ShowTime()
    {
        if (Korvane.isUserWithABTest_EventsB) upper.UpdateEventTokens();
        var now = Clock.Now;
        // The arm for the shop must stand first, because the event is still in the Started stage
        // then. A closed event takes the present as its moment, which is never later than now, and
        // so reads as over.
        var (key, moment) = eventoSeleccionado!.Status switch
        {
            DataEvent.Stage.Started when IsOnlyShopOpen => ("SHOP WILL BE CLOSED IN", dates!.StartDate + dates.Length),
            DataEvent.Stage.Started => ("WILL BE CLOSED IN", dates!.StartDate + dates.LengthPlayable),
            DataEvent.Stage.Closed => ("", now),
            _ => ("THIS EVENT WILL BE OPENED IN", dates!.StartDate),
        };
        time.Text = moment > now
            ? $"{LoadLanguage.gettext(key)} {EventTexts.Countdown(moment - now)}"
            : LoadLanguage.gettext("EVENT_OVER");
    }

    void ShowResult()
    {
        bool isDone = progression_total >= 1;
        finalRewardsObj.IsOn = true;
        (result_OK.IsOn, result_NOK.IsOn) = (isDone, !isDone);
        finalresult_title.Text = LoadLanguage.gettext(eventoSeleccionado!.Title);
        finalresult_finalcompletion.Text = $"{CardTexts.Percent(progression_total)} {LoadLanguage.gettext("COMPLETED")}";
        finalresult_conversiontext1.Text = CardTexts.Percent(progression_total);
        // Half an event shows 5000 points, and the line below states their worth as 20000.
        finalresult_conversiontext2.SetNumber(Maths.FloorToInt(progression_total * MostPoints));
        finalresult_worth.Text = LoadLanguage.Format("EVENT_POINTS", MoneyForPart);
    }

    void CloseEvent()
    {
        eventClosed_obj.IsOn = true;
        finalRewardsObj.IsOn = false;
        // dates stays as it is, so that the callers can still read the event's title for the
        // metrics.
        eventoSeleccionado!.Close();
    }
}
