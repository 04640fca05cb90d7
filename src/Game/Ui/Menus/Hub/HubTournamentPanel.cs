/*
 * Asks for the present time once at the start and again when the app regains focus, and builds a
 * TournamentSchedule from the answer. Between answers OnFrame moves that time on by itself and
 * rebuilds the schedule when its next change has passed. Each new schedule goes through Adopt,
 * which publishes the running tournament, then updates the notices and the player's standing. The
 * gift for old players is a separate path, settled by one saved flag.
 */
namespace Halvex.Game;

/// The hub's tournament tile: its countdown, the player's rank, the call to fetch prizes, and a gift for players of old builds.
public class HubTournamentPanel : Component
{
    const float StartDelay = 0.3f;
    const string GiftKey = "rwolsk";
    const int LastBuildOfOldCups = 151;
    const int SmallestGift = 10, LargestGift = 50, VeteranGift = 80, VeteranPoints = 50, GoldPerPoint = 2;

    /// A longer wait for the next tournament means that the saved dates are wrong.
    const int MostDaysBetweenTournaments = 2;

    public MenuDoor door;
    public Label tournament_time_text;

    /// The line under the title, which tells the news when there is any.
    public Label line;
    public SceneObject TournamentNotification;
    public CarruselNews NewsPanel;
    public MenuPopup objRewardForChangingSkirmish;
    public SceneObject SkirmishSniperSeriesObj, rivalRankObj;
    public Label SkirmishSniperSeriesText, rivalrankPosition;

    DataTournaments? alltournaments;
    TournamentSchedule? schedule;
    DateTime last_requested_time;
    /// <summary>
    /// The second of the minute last written; -1 matches no real second and so forces a redraw.
    /// </summary>
    int shownSecond = -1;

    /// The tournament's own line among the hub's news.
    News? notice;

    protected override void OnStarted()
    {
        CheckRewardForOldSkirmish();
        StartRoutine(updateTournaments());
    }

    /// The countdown stands still while the device sleeps.
    protected override void OnAppFocus(bool hasFocus)
    {
        // Until a first schedule has been adopted, regaining focus starts nothing.
        if (hasFocus && schedule != null) StartRoutine(updateTournaments());
    }

    protected override void OnFrame()
    {
        // Without a next change there is nothing to count towards, so the time stands still too.
        if (schedule?.NextChange is not { } change) return;
        last_requested_time = last_requested_time.AddSeconds(Time.Delta);
        if (last_requested_time > change) Adopt(new(alltournaments!, last_requested_time));
        if (last_requested_time.Second != shownSecond) updateTournamentCountdown();
    }

    public void GotoTournament()
    {
        if (objRewardForChangingSkirmish.isOpened()) return;
        if (!door.IsOpen || TournamentSchedule.IsBaseOpen(schedule)) door.Press();
        else if (tournament_time_text.Text != "") MenuRoutes.ToastText(tournament_time_text.Text);
    }

    public void ReceiveRewardsForChangeSkirmish()
    {
        if (SavedData.LoadBool(GiftKey)) return;
        // Saved before the reward screen is made, so that a second call stops at the check above.
        SavedData.SaveBool(GiftKey, true);
        PlayerDataHelper.SetPendingRewards(false);

        int points = PlayerDataHelper.EarnedPoints;
        var screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        // 3 points give 6, raised to 10; 20 give 40; 49 give 98, cut to 50; from 50 points on it
        // is 80.
        screen.CreateSortedCardsFromClosedList(
            gold: points >= VeteranPoints ? VeteranGift : Math.Clamp(GoldPerPoint * points, SmallestGift, LargestGift));
    }

    void CheckRewardForOldSkirmish()
    {
        if (SavedData.LoadBool(GiftKey)) return;
        // Settles the matter for good: a player who wins that mission or earns points later is not
        // offered the gift.
        if (!Campaign.IsWon("mission_8", hard: false) || PlayerDataHelper.EarnedPoints <= 0) SavedData.SaveBool(GiftKey, true);
        else if (SavedData.LoadInt("idbuild") <= LastBuildOfOldCups)
            objRewardForChangingSkirmish.Open(ReceiveRewardsForChangeSkirmish);
    }

    IEnumerator updateTournaments()
    {
        yield return Wait.Seconds(StartDelay);
        WWWResponse response = null!;
        // The callback has to fill in the response before this wait ends, as the next line reads
        // it.
        yield return TournamentClock.Ask(this, answer => response = answer);
        if (!response.IsReachable()) tournament_time_text.Text = LoadLanguage.gettext("REQUIRES INTERNET CONNECTION");
        else if ((alltournaments = DataTournaments.Load()) != null) Adopt(SoundSchedule(last_requested_time = response.date));
    }

    TournamentSchedule SoundSchedule(DateTime now)
    {
        var saved = new TournamentSchedule(alltournaments!, now);
        // Days counts whole days, so 2 days and 23 hours still pass while 3 days do not. A missing
        // next change compares as false and is not far off.
        bool isFarOff = !saved.IsOpen && (saved.NextChange - now)?.Days > MostDaysBetweenTournaments;
        if (!isFarOff && saved.Running.Count <= 1) return saved;

        Log.Warning($"There is a problem with the {(isFarOff ? "time" : "number of tournaments")}. RESET TIME TOURNAMENTS");
        // The second schedule is built from the same list, so the dates have to be cleared first.
        TournamentUtils.ClearDates(alltournaments!.list_tournaments);
        return new(alltournaments, now);
    }

    void Adopt(TournamentSchedule present)
    {
        (schedule, shownSecond) = (present, -1);
        Korvane.CurrentTournamentID = schedule.RunningId;
        Korvane.CurrentTournamentDate = schedule.NextChange ?? Korvane.CurrentTournamentDate;
        // The methods below rely on a current tournament; without one, notices and standing stay
        // as they were.
        if (schedule.Current == null) return;

        Checknotifications();
        if (door.IsOpen) ShowStanding();
    }

    void Checknotifications()
    {
        bool hasPlayed = PlayerDataHelper.LastTournamentPlayed() >= 0;
        // A player who has played is marked for rewards as soon as the tournament is closed, or
        // the open one is not one he has entered.
        if (hasPlayed && !(schedule!.IsOpen && PlayerDataHelper.IsEnteredIn(schedule.Current)))
            PlayerDataHelper.SetPendingRewards(true);

        bool isNew = schedule!.IsOpen
            && (PlayerDataHelper.HasTournamentPendingRewards() || !(hasPlayed || PlayerDataHelper.HasPlayerTookPlaceInTournament()));
        // Waiting prizes outrank a new tournament, and a locked door tells neither.
        string? news = !door.IsOpen
            ? null
            : PlayerDataHelper.HasPrizesWaiting() ? "SKIRMISH_FINISHED_NOTIF" : isNew ? "NEW_SKIRMISH" : null;
        TournamentNotification.IsOn = news != null;
        TellNews(news);
        if (door.IsOpen) line.Say = news ?? schedule.Current!.tournament.description;
    }

    void TellNews(string? news)
    {
        // Adopt runs many times in a visit; taking the old line out first keeps the ticker from
        // filling up with copies.
        if (notice != null) NewsPanel.RemoveNewsNotification(NewsPanel.News.IndexOf(notice));
        notice = news == null ? null : NewsPanel.AddNewNotification(news, "tournament");
    }

    void ShowStanding()
    {
        int points = PlayerDataHelper.EarnedPoints;
        var current = schedule!.Current!.tournament;
        bool isPlaying = schedule.IsOpen && !PlayerDataHelper.HasTournamentPendingRewards();
        // Points count only if the tournament last played is the one shown here.
        bool hasScored = isPlaying && points > 0 && PlayerDataHelper.LastTournamentPlayed() == current.id;
        rivalRankObj.IsOn = isPlaying && Korvane.isUserWithABTest_NewSkirmishRivalRank;

        // Without a score the rank is -1, which hides the series label below and is still passed
        // to KeyAt.
        int rank = hasScored ? current.Rewards.IndexFor(points) : -1;
        SkirmishSniperSeriesObj.IsOn = rank >= 0 && !rivalRankObj.IsOn;
        SkirmishSniperSeriesText.Say = current.Rewards.KeyAt(rank);
        if (!rivalRankObj.IsOn) return;

        // Has to run before YourRanking is read; that ranking starts at 0, so the first place is
        // shown as 1.
        if (hasScored) RivalRankUtils.UpdateRankData(current, last_requested_time, isfinished: false);
        rivalrankPosition.Text = hasScored ? TournamentWidgets.Place(RivalRankUtils.YourRanking + 1) : "-";
    }

    void updateTournamentCountdown()
    {
        shownSecond = last_requested_time.Second;
        tournament_time_text.Text = !door.IsOpen ? ""
            : PlayerDataHelper.HasPrizesWaiting() ? LoadLanguage.gettext("GET REWARDS")
            : schedule!.Countdown(last_requested_time);
    }
}
