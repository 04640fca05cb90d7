using static Halvex.Game.DataEvent;

namespace Halvex.Game;

/// The calendar of the timed events at one moment. Hub and events screen read the same one, so that the hub announces what
/// the screen opens.
public class EventSchedule
{
    public enum Phase { None, Ended, Running, Available, Upcoming }

    const int DaysAhead = 20;

    readonly Dictionary<Phase, List<DataEventRangeDates>> found = [];

    public EventSchedule(DataEventsList? catalogue)
    {
        var events = catalogue?.list_events ?? [];
        events.ForEach(Enter);
        if (found.Count == 0 && events.Count > 0 && Korvane.isUserWithABTest_EventsB)
        {
            DataEvent.Reset(events);
            events.ForEach(Enter);
        }
        Present = found.Keys.Order().FirstOrDefault();
        if (Present != Phase.None) Shown = Present < Phase.Available ? found[Present][0] : Pick(found[Present]);
        TellReminders();
    }

    public DateTime Now { get; } = Clock.Now;

    public Phase Present { get; }

    /// The one event that is shown: first what is over and not yet paid, then what runs, can start, or comes next.
    public DataEventRangeDates? Shown { get; }

    void Enter(DataEvent dated)
    {
        if (dated.Reference() is not { } reference) return;

        bool isYearly = dated.EventType == DataEventType.DATE, isOpen = dated.IsOpen(Now, reference);
        bool isLastYears = isYearly && (!isOpen || dated.TimeStarted < dated.LatestDay(Now));
        if (isLastYears && dated.Status == Stage.Closed) dated.Forget();
        if (dated.Status == Stage.Started) EnterStarted(new(dated, dated.TimeStarted));
        if (dated.Status >= Stage.Started || !IsOffered(dated)) return;

        bool isAvailable = isOpen || dated.IsOpenLate(Now, reference);
        var start = isYearly && isOpen ? dated.LatestDay(Now) : dated.CalculateOpenDate(reference);
        if (isAvailable) Add(Phase.Available, new(dated, start));
        else if (start >= Now && start < Now.AddDays(DaysAhead)) Add(Phase.Upcoming, new(dated, start));
    }

    /// What is over waits for the player to fetch his prize, if he has won anything in it.
    void EnterStarted(DataEventRangeDates dates)
    {
        if (Now < dates.StartDate + dates.Length) Add(Phase.Running, dates);
        else if (!Korvane.isUserWithABTest_EventsB && dates.Event.Progress > 0) Add(Phase.Ended, dates);
        else dates.Event.Close();
    }

    void Add(Phase phase, DataEventRangeDates dates)
    {
        if (!found.TryGetValue(phase, out var list)) found[phase] = list = [];
        list.Add(dates);
    }

    void TellReminders()
    {
        EventLocalNotificationUtils.CurrentOpened = Present is Phase.Running or Phase.Available ? Shown!.Event : null;
        EventLocalNotificationUtils.Pending.Clear();
        if (Present == Phase.Upcoming) EventLocalNotificationUtils.Pending.Add(Shown!.Event);
    }

    static bool IsOffered(DataEvent dated) =>
        dated.MaxIdBuild < 0 || dated.MaxIdBuild >= SavedData.LoadInt("idbuild", Korvane.CONTROL_VERSION);

    /// The earliest, unless a yearly event begins while that one runs.
    static DataEventRangeDates Pick(List<DataEventRangeDates> dates)
    {
        dates.Sort(DataEventRangeDates.Comparer);
        var first = dates[0];
        var yearly = dates.Find(each => each.Event.EventType == DataEventType.DATE);
        return yearly != null && yearly.StartDate < first.StartDate + first.Length ? yearly : first;
    }
}
