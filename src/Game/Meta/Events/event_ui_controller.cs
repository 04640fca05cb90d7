namespace Halvex.Game;

/// The card of one day: when it opens, how many of its missions are won, and what the whole day pays.
public class event_ui_controller : Component
{
    /// One of these three is shown, or none when the event is over.
    public SceneObject open_obj, locked_obj, completeprevious_obj;
    public SceneObject eventFinished;

    /// Frames of a day in progress, and of one that is done and not yet paid.
    public SceneObject bg_opened, bg_completed;
    public SceneObject done;
    public Image bgimage;
    public Label chapter_title_txt, day_txt, chapter_progression_txt, chapter_mission_number_text;
    public Image chapter_progression_circle;
    public SceneObject rewards_obj, btn_getChapterReward;
    public Label chapter_rewards_value_txt;
    public Image chapter_rewards_icon;
    public Label openin_txt, completedprevious_txt;
    public Button button;

    EventMenuController eventmenucontroller;
    DataEventRangeDates dates;
    int chapter_id;
    bool ispreviouschapterFinished;

    DataEvent dataevent => dates.Event;

    EventChapterData eventchapter => dataevent.list_chapters[chapter_id];

    /// The first mission that is not yet won; none when all are.
    string missiontoplay => eventchapter.list_missions.Find(mission => !mission.IsWon)?.MissionFile ?? "";

    DateTime OpensAt => dates.StartDate.AddSeconds(chapter_id * dataevent.duracionChapter);

    public void UpdateValues(EventMenuController screen, DataEventRangeDates shown, int chapter)
    {
        (eventmenucontroller, dates, chapter_id) = (screen, shown, chapter);
        ispreviouschapterFinished = chapter == 0 || dataevent.list_chapters[chapter - 1].list_missions[^1].IsWon;
        bgimage.Picture = eventchapter.image_bgchapter?.Value;
        Refresh();
        InvokeRepeating(nameof(ShowState), 0, 1);
    }

    public void Refresh()
    {
        var token = dataevent.tokenData;
        bool paysTokens = Korvane.isUserWithABTest_EventsB;
        day_txt.Text = LoadLanguage.Format("DB_DAY", chapter_id + 1);
        chapter_title_txt.Text = LoadLanguage.Upper(eventchapter.ChapterTitle);
        chapter_mission_number_text.Text =
            LoadLanguage.Format("{0} of {1}", eventchapter.MissionsWon, eventchapter.list_missions.Count);
        chapter_progression_txt.SetNumber(Maths.FloorToInt(eventchapter.Progress * 100), LoadLanguage.PercentFormat);
        chapter_progression_circle.Fill = eventchapter.Progress;
        day_txt.Color = chapter_progression_txt.Color = chapter_progression_circle.Color = token.color.Lighter(0.3f);
        chapter_rewards_value_txt.SetNumber(paysTokens ? eventchapter.chapter_reward_tokens : eventchapter.chapter_reward_gold);
        if (paysTokens) chapter_rewards_icon.Picture = token.sprite?.Value;
        ShowState();
    }

    public void StartGame()
    {
        if (open_obj.IsOn && missiontoplay != "") eventmenucontroller.showMissionInfo(missiontoplay);
    }

    /// The mark is set first, so that nothing is paid twice when the game ends in between.
    public void GetChapterReward()
    {
        if (!btn_getChapterReward.IsOn) return;

        dataevent.TakeMilestone(chapter_id);
        var screen = eventmenucontroller.OpenRewards();
        if (Korvane.isUserWithABTest_EventsB)
            screen.CreateSortedCardsFromClosedList([(dataevent.tokenData.cardId, eventchapter.chapter_reward_tokens)]);
        else
            screen.CreateSortedCardsFromClosedList(gold: eventchapter.chapter_reward_gold);
        Metricas.AddReward(
            "EVENT_MILESTONE", $"event_{dataevent.Title}_milestone_{chapter_id}_rewards", screen.ToTransaction());
        Metricas.AddEventMilestone(chapter_id);
        Refresh();
    }

    void ShowState()
    {
        var left = OpensAt - Clock.Now;
        bool isOver = eventmenucontroller.IsOnlyShopOpen || dataevent.Status == DataEvent.Stage.Closed;
        bool isLocked = !isOver && (left > TimeSpan.Zero || dataevent.Status != DataEvent.Stage.Started);
        bool isOpen = !isOver && !isLocked && ispreviouschapterFinished, isWon = eventchapter.Progress >= 1;
        bool isTaken = dataevent.IsMilestoneTaken(chapter_id);

        // Without a token shop the last day is paid with the whole event.
        bool isPaid = Korvane.isUserWithABTest_EventsB || chapter_id < dataevent.list_chapters.Count - 1;
        (eventFinished.IsOn, locked_obj.IsOn, open_obj.IsOn) = (isOver, isLocked, isOpen);
        completeprevious_obj.IsOn = !isOver && !isLocked && !ispreviouschapterFinished;
        (bg_opened.IsOn, done.IsOn) = (isOpen && !isWon, isOpen && isWon);
        // Tokens that were won can still be fetched while the shop takes them.
        btn_getChapterReward.IsOn = bg_completed.IsOn =
            (isOpen || eventmenucontroller.IsOnlyShopOpen) && isWon && isPaid && !isTaken;
        rewards_obj.IsOn = isPaid && !isTaken && (!isOver || btn_getChapterReward.IsOn);
        button.Object.IsOn = isOpen && !isWon;
        openin_txt.Text = EventTexts.Countdown(left);
        completedprevious_txt.Text = $"{LoadLanguage.gettext("COMPLETE")} {LoadLanguage.Format("DB_DAY", chapter_id)}";
    }
}
