/*
 * Works out the texts and times of reminders for crates, tournaments, events and chapters. The
 * builders that take an id are chained, each given what the one before returned, and they pass
 * their reminders through Schedule to AddScheduledLocalNotification. The chapter's reminder stands
 * outside the chain with an id of its own. They must run after CreateNotifications, which
 * withdraws everything scheduled before it.
 */
using static Halvex.Game.LoadLanguage;

namespace Halvex.Game;

// Reminders of things that will be ready. A builder is given the first free id, and answers the next one.
public static partial class NotificationsUtils
{
    const int ChapterId = 80;

    static readonly TimeSpan lastCall = TimeSpan.FromHours(12);

    public static int create_crates_notifications(int current)
    {
        if (CratesStack.CurrentCrateTime() < 1) return current;
        var ready = CratesStack.start_time.AddSeconds(CratesStack.CurrentCrateTime());
        return Schedule(current, NotificationType.CRATE, (gettext("New free crate! Claim it!"), ready));
    }

    public static int create_tournaments_notifications(int current)
    {
        if (SavedData.LoadInt("mission_10_nplayed_OK") < 1) return current;

        // The end of the tournament that is running, or else the start of the next.
        var date = Korvane.CurrentTournamentDate;
        int runningId = Korvane.CurrentTournamentID, enteredId = PlayerDataHelper.LastTournamentPlayed();
        // A default date must not get past this test, because taking twelve hours from the
        // smallest DateTime throws.
        bool isEnding = runningId >= 0 && date != default;
        // Comparing DateTimes ignores their Kind, so a UTC date is moved to the clock's zone
        // before it meets Clock.Now.
        if (date.Kind == DateTimeKind.Utc) date = TimeZoneInfo.ConvertTimeFromUtc(date, Clock.Zone);

        if (PlayerDataHelper.HasPrizesWaiting()) Remind("SKIRMISH_FINISHED_NOTIF", Clock.Now.AddHours(1));
        if (isEnding && enteredId == runningId) Remind("SKIRMISH_ALMOST_FINISHED", date - lastCall);
        if (isEnding && enteredId < 0) Remind("SKIRMISH_TAKE_PART", date - lastCall);
        if (runningId < 0) Remind("NEW_SKIRMISH", date);
        return current;

        // Writes the next free id back to current, so that several reminders in one call get
        // different ids.
        void Remind(string key, DateTime time) => current = Schedule(current, NotificationType.SKIRMISH, (gettext(key), time));
    }

    /// Of the days of the event at hand, and of the next event.
    public static int create_events_notifications(int current)
    {
        var opened = EventLocalNotificationUtils.CurrentOpened;
        // The first day is skipped, so three chapters give reminders at one and two chapter
        // lengths after the start. Without an open event the range is empty and opened is not
        // touched.
        var newDays = Enumerable.Range(0, opened?.list_chapters.Count ?? 0).Skip(1).Select(day => (
            Format("NAME_AND_VALUE", gettext(opened!.Title), gettext("NEW_EVENT_DAY_AVAILABLE")),
            opened.TimeStarted.AddSeconds(day * opened.duracionChapter)));
        var newEvents = EventLocalNotificationUtils.Pending.Select(next => (
            Format("NAME_AND_VALUE", gettext("NEW_EVENT_AVAILABLE"), gettext(next.Title)),
            next.CalculateOpenDate(next.Reference() ?? Clock.Now)));
        return Schedule(current, NotificationType.EVENT, newDays.Concat(newEvents));
    }

    /// For the first chapter that is still being waited for.
    public static void create_chapter_notification()
    {
        if (Campaign.Chapters.Find(chapter => ChapterCountdown.SecondsLeft(chapter) > 0) is not { } waiting) return;
        var unlockTime = Clock.Now.AddSeconds(ChapterCountdown.SecondsLeft(waiting));
        AddScheduledLocalNotification(ChapterId, NotificationType.CHAPTER, Format("PLAY CHAPTER NOW", waiting.id), unlockTime);
    }

    static int Schedule(int id, NotificationType type, params IEnumerable<(string Text, DateTime Time)> reminders)
    {
        // A time that has passed uses up no id: from 5, with one of three reminders past, ids 5
        // and 6 are used and 7 is returned.
        foreach (var (text, time) in reminders.Where(reminder => reminder.Time > Clock.Now))
            AddScheduledLocalNotification(id++, type, text, time);
        return id;
    }
}
