/*
 * Checks which reminders are scheduled, when they are due and what they say, for tournaments,
 * crates, event days and chapters. Each test sets the player's state against a fixed clock, calls
 * the create methods and compares Scheduled, a one-line summary of ids and hours. The crate, event
 * and tournament methods take the first free id and return the next one, so their calls are
 * chained.
 */
using static Halvex.Game.NotificationsUtils;

namespace Halvex.Tests;

public class ReminderTests : SaveTest
{
    const int Hour = 3600;

    /// <summary>
    /// A fixed start in UTC makes the hours until each reminder predictable.
    /// </summary>
    public ReminderTests() => (Clock.Zone, Clock.UtcNow) = (TimeZoneInfo.Utc, new DateTime(2030, 1, 1));

    static string Scheduled =>
        string.Join(", ", Reminders.Scheduled.Select(it => $"{it.Id} in {(it.Due - Clock.Now).TotalHours:0}h"));

    [Theory]
    [InlineData(2, 2, true, "1 in 1h, 2 in 18h", "Hold your place")]
    [InlineData(2, -1, false, "1 in 18h", "left to join")]
    [InlineData(2, 1, true, "1 in 1h", "is over")]
    [InlineData(-1, -1, false, "1 in 30h", "has begun")]
    public void Tournament_reminders_follow_where_the_player_stands(
        int running, int entered, bool hasRewards, string scheduled, string lastText)
    {
        (Korvane.CurrentTournamentID, Korvane.CurrentTournamentDate) = (running, Clock.UtcNow.AddHours(30));
        // A negative number in the test data means that the player entered no tournament.
        if (entered >= 0) PlayerDataHelper.SetPlayerEntry(entered, Clock.UtcNow);
        PlayerDataHelper.EarnedPoints = 10;
        PlayerDataHelper.SetPendingRewards(hasRewards);
        // Getting the same id back shows that nothing is scheduled before mission 10 has been won.
        Assert.Equal(1, create_tournaments_notifications(1));

        SavedData.SaveInt("mission_10_nplayed_OK", 1);
        int next = create_tournaments_notifications(1);
        Assert.Equal((scheduled, Reminders.Scheduled.Count + 1), (Scheduled, next));
        Assert.Contains(lastText, Reminders.Scheduled[^1].Text);
    }

    [Fact]
    public void Crates_event_days_and_chapters_are_announced_only_while_they_lie_ahead()
    {
        SavedData.SaveInt("install_date", Korvane.datetime_now() - 30 * Hour);
        int next = create_crates_notifications(1);
        Assert.Equal(CratesStack.NextFreeCrateTimeLeft().TotalSeconds, (Reminders.Scheduled[0].Due - Clock.Now).TotalSeconds,
            1.0);
        // The event opens 99 hours after an install 30 hours ago, hence in 69h; its running day
        // began 29 hours ago, so the next boundary, at 48, is in 19h.
        DataEvent somna = DataEventsList.Load().list_events[0];
        (EventLocalNotificationUtils.CurrentOpened, somna.SecondsToOpenFromInstall) = (somna, 99 * Hour);
        EventLocalNotificationUtils.Pending.Add(somna);
        somna.Start(secondsAgo: 29 * Hour);
        create_events_notifications(next);

        Campaign.Chapters[1].TimeToUnlockSeconds = 5 * Hour;
        create_chapter_notification();
        string gate = Campaign.GateOf(Campaign.Chapters[1]);
        DataChaptersUtils.UnlockingType(DataChaptersUtils.UnlockType.GOLD);
        SavedData.SaveInt(gate + "_obj_0", 1);
        Campaign.NoteFirstWin(gate, hard: false);
        // The call is repeated once the gate mission is won, and the list still ends with a single
        // reminder 80.
        create_chapter_notification();

        Assert.EndsWith("h, 2 in 19h, 3 in 69h, 80 in 5h", Scheduled);
        Assert.Equal(
            ["New free crate! Claim it!", "SOMNA: A new day is open", "New event: SOMNA", "Chapter 2 is open. Play it now!"],
            Reminders.Scheduled.Select(reminder => reminder.Text));
    }
}
