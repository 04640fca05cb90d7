namespace Halvex.Game;

// How far the player has come in it.
public partial class DataEvent
{
    public enum Stage { Unopened, Announced, Started, Closed }

    const string StageKey = "_status", StartKey = "_timestarted";
    const string ResetKey = "events_B_has_reset", ResetDateKey = "events_B_reset_on_date";

    public Stage Status
    {
        get => (Stage)SavedData.LoadInt(EventKey + StageKey, 0);
        set => SavedData.SaveInt(EventKey + StageKey, (int)value);
    }

    public DateTime TimeStarted => TimeStartedOf(EventKey);

    public float Progress => list_chapters.Average(chapter => chapter.Progress);

    /// The moment from which its opening is counted: now for a yearly event, else the install, the last reset, or the start
    /// of the event before it. None while that event has not closed.
    public DateTime? Reference()
    {
        if (SecondsToOpenFromPreviousEvent > 0)
        {
            bool hasClosed = SavedData.LoadInt(PreviousEventClosedToOpenThis + StageKey, 0) >= (int)Stage.Closed;
            if (!hasClosed) return null;
        }
        if (EventType == DataEventType.DATE) return Clock.Now;
        if (SecondsToOpenFromPreviousEvent > 0) return TimeStartedOf(PreviousEventClosedToOpenThis);

        int installed = SavedData.LoadInt("install_date", Korvane.datetime_now());
        return Korvane.from_seconds(HasReset ? SavedData.LoadInt(ResetDateKey, installed) : installed);
    }

    public void Start(int secondsAgo = 0)
    {
        Status = Stage.Started;
        SavedData.SaveInt(EventKey + StartKey, Korvane.datetime_now() - secondsAgo);
    }

    /// Its missions are forgotten: another event may hold them again.
    public void Close()
    {
        Status = Stage.Closed;
        Metricas.AddEventCompleted();
        ForgetMissions();
    }

    /// As if it had never been, so that it can come back.
    public void Forget()
    {
        SavedData.RemoveData(EventKey + StageKey);
        SavedData.RemoveData(EventKey + StartKey);
        for (int chapter = 0; chapter < list_chapters.Count; chapter++) SavedData.RemoveData(MilestoneKey(chapter));
        foreach (string sold in Preferences) Prefs.Delete(sold);
        ForgetMissions();
    }

    /// All events begin anew, counted from this moment.
    public static void Reset(List<DataEvent> events)
    {
        SavedData.SaveBool(ResetKey, true);
        SavedData.SaveInt(ResetDateKey, Korvane.datetime_now());
        events.ForEach(each => each.Forget());
    }

    public bool IsMilestoneTaken(int chapter) => SavedData.LoadBool(MilestoneKey(chapter), false);

    public void TakeMilestone(int chapter) => SavedData.SaveBool(MilestoneKey(chapter), true);

    /// Where it is noted what its shop has sold.
    public IEnumerable<string> Preferences => eventShopTokenItems.Select(SoldKey);

    public bool IsSold(EventShopItem offer) => Prefs.GetInt(SoldKey(offer)) > 0;

    public void MarkSold(EventShopItem offer) => Prefs.SetInt(SoldKey(offer), 1);

    /// The gold of days that were won but not collected. The last day is paid with the whole event.
    public int TakeGoldLeft()
    {
        int gold = 0;
        for (int chapter = 0; chapter < list_chapters.Count - 1; chapter++)
        {
            if (list_chapters[chapter].Progress < 1 || IsMilestoneTaken(chapter)) continue;
            gold += list_chapters[chapter].chapter_reward_gold;
            TakeMilestone(chapter);
        }
        return gold;
    }

    static bool HasReset => Korvane.isUserWithABTest_EventsB && SavedData.LoadBool(ResetKey);

    /// An event that has not begun begins in the next second.
    static DateTime TimeStartedOf(string key) =>
        Korvane.from_seconds(SavedData.LoadInt(key + StartKey, Korvane.datetime_now() + 1));

    void ForgetMissions() => list_chapters.ForEach(chapter => chapter.list_missions.ForEach(mission => mission.Forget()));

    string MilestoneKey(int chapter) => $"{EventKey}_ch_{chapter}";

    string SoldKey(EventShopItem offer) => $"{id}_{offer.card.id}";
}
