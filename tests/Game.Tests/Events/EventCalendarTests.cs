/*
 * Moves the test clock and checks which event the calendar shows and in which phase. Describe
 * turns a schedule into a text such as "Somna Available", and Now builds a fresh schedule for each
 * reading, so the answer follows the clock and the saved state of that moment. The order of steps
 * matters: set the time or let hours pass, start or close the event shown, then read again. Some
 * tests use the loaded list, others a list holding a single dated event.
 */
using static Halvex.Game.EventSchedule;

namespace Halvex.Tests;

public class EventCalendarTests : ShopTest
{
    /// <summary>
    /// Pass counts in hours, so whole days are given as multiples of 24.
    /// </summary>
    const int Day = 24;

    /// <summary>
    /// Two chapters make it last two days, 20 and 21 June, although the second has no missions.
    /// </summary>
    static readonly DataEvent yearly = new()
    {
        EventKey = "ev_yearly",
        EventType = DataEvent.DataEventType.DATE,
        AvailableDateDay = 20,
        AvailableDateMonth = 6,
        list_chapters = [new() { list_missions = [new() { MissionFile = "yearly_1" }] }, new()],
    };

    static string Now => Describe(new EventSchedule(DataEventsList.Load()));

    /// <summary>
    /// With nothing shown the title is empty, and Trim removes the leading space, leaving just
    /// "None".
    /// </summary>
    static string Describe(EventSchedule schedule) => $"{schedule.Shown?.Event.Title} {schedule.Present}".Trim();

    /// <summary>
    /// Usable only while an event is shown, since the null case is not handled. The schedule is
    /// built anew on each access, so after Close it may return the next event.
    /// </summary>
    static DataEvent Shown => new EventSchedule(DataEventsList.Load()).Shown.Event;

    [Fact]
    public void Events_follow_each_other_from_the_install_on_and_wait_for_who_comes_late_or_has_a_prize_to_fetch()
    {
        introScript.RecordInstall();
        Assert.Equal("Somna Upcoming", Now);
        Pass(2 * Day + 1);
        Assert.Equal("Somna Available", Now);
        Pass(30 * Day);
        Assert.Equal("Somna Available", Now);

        Shown.Start();
        // One objective saved as done leaves a prize to fetch, which is why Somna stays Ended
        // below until it is closed by hand.
        SavedData.SaveInt(Shown.list_chapters[0].list_missions[0].MissionFile + "_obj_0", 1);
        // Three days are 72 hours: at 71 the event still runs, and two hours later, at 73, it has
        // ended.
        Pass(3 * Day - 1);
        Assert.Equal("Somna Running", Now);
        Pass(2);
        Assert.Equal("Somna Ended", Now);
        Shown.Close();
        Assert.Equal("Horizon Upcoming", Now);
        Pass(3 * Day);
        Assert.Equal("Horizon Available", Now);
        Shown.Start();
        // Nothing was won in Horizon, so an hour after its last day the calendar moves on to
        // Oneira without a Close.
        Pass(Shown.list_chapters.Count * Day + 1);
        Assert.Equal("Oneira Upcoming", Now);
        Pass(3 * Day);
        Shown.Close();
        Assert.Equal("None", Now);
    }

    /// With a token shop, what is over closes by itself, and after the last event the first comes back.
    [Fact]
    public void With_a_token_shop_the_events_go_round()
    {
        Reach("mission_8", "season");
        // Somna stands at both ends of the round, so its second turn also shows that the milestone
        // taken in the first is free again.
        foreach (string title in (string[])["Somna", "Horizon", "Oneira", "Somna"])
        {
            Assert.Equal(title + " Upcoming", Now);
            Pass(6 * Day);
            Assert.Equal(title + " Available", Now);
            Assert.False(Shown.IsMilestoneTaken(0));
            Shown.Start();
            Shown.TakeMilestone(0);
            // An hour past the last chapter the event still counts as Running, but only for its
            // token shop. The further day at the end of the loop closes it and brings up the next
            // title.
            Pass(Shown.list_chapters.Count * Day + 1);
            Assert.Equal(title + " Running", Now);
            Assert.True(Shown.IsOpenOnlyForTokenShop(Clock.Now, Shown.TimeStarted));
            Pass(Day);
        }
    }

    [Fact]
    public void A_yearly_event_is_open_on_all_its_days_and_comes_back_with_its_prizes()
    {
        DataEventsList only = new() { list_events = [yearly] };
        foreach (var (date, present) in ((string, Phase)[])
            [("2030-05-01", Phase.None), ("2030-06-10", Phase.Upcoming), ("2030-06-20 12:00", Phase.Available),
             ("2030-06-21 12:00", Phase.Available), ("2030-06-22 12:00", Phase.None)])
        {
            SetLocalTime(date);
            var schedule = new EventSchedule(only);
            // The date stands on both sides only so that a failure names the row it came from.
            Assert.Equal((date, present), (date, schedule.Present));
            if (schedule.Shown is { } shown) Assert.Equal(new DateTime(2030, 6, 20), shown.StartDate);
        }

        SetLocalTime("2030-06-20 12:00");
        yearly.Start();
        yearly.TakeMilestone(0);
        yearly.Close();
        Assert.Equal(Phase.None, new EventSchedule(only).Present);
        SetLocalTime("2031-06-20 12:00");
        Assert.Equal(Phase.Available, new EventSchedule(only).Present);
        Assert.False(yearly.IsMilestoneTaken(0));
    }

    [Fact]
    public void A_yearly_event_runs_on_over_New_Year()
    {
        DataEvent feast = new()
        {
            EventKey = "ev_feast",
            EventType = DataEvent.DataEventType.DATE,
            AvailableDateDay = 31,
            AvailableDateMonth = 12,
            list_chapters = yearly.list_chapters,
        };
        // Noon on 1 January is the second day of an event that began on 31 December, so its start
        // must be found in the year before.
        SetLocalTime("2031-01-01 12:00");

        var schedule = new EventSchedule(new() { list_events = [feast] });

        Assert.Equal((Phase.Available, new DateTime(2030, 12, 31)), (schedule.Present, schedule.Shown?.StartDate));
    }

    [Fact]
    public void Who_has_met_all_events_meets_them_again_through_the_year()
    {
        var events = DataEventsList.Load().list_events;
        Assert.Distinct(events.Select(dated => dated.EventKey));
        Assert.Distinct(events.Select(dated => dated.id));
        SetLocalTime("2030-02-06 12:00");
        introScript.RecordInstall();
        Assert.Equal("Somna Upcoming", Now);
        // Starting and closing the first three entries marks them as met, after which the dates in
        // the table decide what appears.
        foreach (var first in events[..3])
        {
            first.Start();
            first.Close();
        }

        foreach (var (date, expected) in ((string, string)[])
            [("2030-02-06 12:00", "Somna Available"), ("2030-02-09 12:00", "None"), ("2030-03-20", "Horizon Upcoming"),
             ("2030-08-05", "Somna Available"), ("2030-12-04 12:00", "Oneira Available"), ("2031-01-01", "None"),
             ("2031-02-07", "Somna Available")])
        {
            SetLocalTime(date);
            Assert.Equal((date, expected), (date, Now));
            if (!expected.EndsWith("Available")) continue;

            // Somna appears more than once in the table, and an objective is saved each time, yet
            // a new appearance has to begin at zero.
            Assert.Equal(0, Shown.Progress);
            SavedData.SaveInt(Shown.list_chapters[0].list_missions[0].MissionFile + "_obj_0", 1);
            Shown.Start();
            Shown.Close();
        }

        SetLocalTime("2031-03-31");
        Assert.Equal("Horizon Upcoming", Now);
        NotificationsUtils.create_events_notifications(1);
        // Five days from 31 March is 5 April. The tolerance of 0.01 day is about 14 minutes.
        Assert.Equal(5, (Assert.Single(Reminders.Scheduled).Due - Clock.Now).TotalDays, 0.01);
    }

    [Fact]
    public void Every_mission_of_an_event_leads_back_to_it()
    {
        var missions = DataEventsList.Load().list_events.SelectMany(dated => dated.list_chapters)
            .SelectMany(day => day.list_missions).Select(mission => mission.MissionFile).Where(MLoadMission.Exists).ToList();
        // Without this check an empty list would let the loop pass without testing anything.
        Assert.NotEmpty(missions);
        foreach (string mission in missions)
        {
            MLoadMission.carga_mission(mission, 0);
            var header = MLoadMission.missionconfigData;
            Assert.Equal((mission, true, "events"), (mission, header.IsEventMission, header.next_mission));
        }
    }
}
