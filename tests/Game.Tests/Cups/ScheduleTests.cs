/*
 * Checks when tournament cups run and how computer rivals gather points beside the player. The
 * schedule tests build small cups with Cup, move them through TournamentUtils or
 * TournamentSchedule at a chosen moment, and compare the resulting run or id. The rival test works
 * on saved values and on the static state of RivalRankUtils, so its steps build on each other and
 * can't be reordered.
 */
using static Halvex.Game.DataTournament;

namespace Halvex.Tests;

public class ScheduleTests : WorldTest
{
    const string FirstStart = "01/01/2020 10:00:00";

    static DateTime Utc(string text) => ConvertTime.convertStringUTCDateIgnoreYear(text, default);

    /// <summary>
    /// The default run lasts twelve hours, from 10:00 to 22:00 on the first day. Tests vary the
    /// period, the number of periods per move, the id or the end.
    /// </summary>
    static DataTournament Cup(TournamentPeriodicity period, int next = 1, int id = 1, string end = "01/01/2020 22:00:00") =>
        new() { id = id, Periodicity = period, Next = next, DateTimeStringStart = FirstStart, DateTimeStringEnd = end };

    /// <summary>
    /// At 23:00 on the 3rd that day's run has ended, so the start moves to the 4th; at exactly
    /// 22:00 it still counts as running. Weekly with a step of 2 moves 14 days, from the 1st to the
    /// 15th, and a month counts as 28 days, from the 1st to the 29th. A step of 0 leaves the start
    /// where it was.
    /// </summary>
    [Theory]
    [InlineData(TournamentPeriodicity.DAILY, 1, "03/01/2020 23:00:00", "04/01/2020 10:00:00")]
    [InlineData(TournamentPeriodicity.DAILY, 1, "03/01/2020 22:00:00", "03/01/2020 10:00:00")]
    [InlineData(TournamentPeriodicity.WEEKLY, 2, "02/01/2020 00:00:00", "15/01/2020 10:00:00")]
    [InlineData(TournamentPeriodicity.MONTHLY, 1, "02/01/2020 00:00:00", "29/01/2020 10:00:00")]
    [InlineData(TournamentPeriodicity.DAILY, 0, "02/01/2020 00:00:00", "01/01/2020 10:00:00")]
    public void A_run_that_is_over_moves_on_by_whole_periods(TournamentPeriodicity period, int next, string now, string start)
    {
        var cup = Cup(period, next);
        TournamentUtils.CalculateNextDates(cup, Utc(now));

        Assert.Equal(Utc(start), TournamentUtils.RunOf(cup, Utc(now)).Start);
    }

    /// <summary>
    /// Neither number is a valid Windows file time, so converting one directly would throw instead
    /// of giving a date.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(long.MaxValue)]
    public void A_saved_date_that_is_none_counts_as_missing(long fileTime)
    {
        SavedData.SaveLong("TOURNAMENT_1_START_DATE", fileTime);
        SavedData.SaveLong("TOURNAMENT_1_END_DATE", fileTime);
        SavedData.SaveLong("Tournament_TS", fileTime);

        Assert.Equal(1, new TournamentSchedule(new() { list_tournaments = [Cup(TournamentPeriodicity.DAILY)] }, Utc(FirstStart)).RunningId);
        // With no usable timestamp the current time is returned; the minute allows for the clock
        // moving on between the two reads.
        Assert.Equal(Clock.UtcNow, PlayerDataHelper.LastTournamentTimestamp(), TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void Of_two_that_start_together_the_rarer_is_the_current_one()
    {
        List<DataTournament> cups = [Cup(TournamentPeriodicity.DAILY), Cup(TournamentPeriodicity.WEEKLY, id: 2)];

        Assert.Equal(2, new TournamentSchedule(new() { list_tournaments = cups }, Utc(FirstStart)).RunningId);
    }

    [Fact]
    public void The_games_cups_take_turns_and_never_run_together()
    {
        List<int> ids = [];
        // Hourly samples at half past cover two weeks. An id is noted only when it differs from
        // the last one noted, and -1 stands for no running cup, so the expected list also demands
        // a gap after each cup.
        for (var now = Utc("29/04/2030 00:30:00"); now < Utc("13/05/2030 00:00:00"); now = now.AddHours(1))
        {
            var schedule = new TournamentSchedule(DataTournaments.Load(), now);
            Assert.InRange(schedule.Running.Count, 0, 1);
            if (ids.LastOrDefault() != schedule.RunningId) ids.Add(schedule.RunningId);
        }
        Assert.Equal([1, -1, 2, -1, 1, -1, 2, -1], ids);
    }

    [Theory]
    [InlineData(1, "st")]
    [InlineData(102, "nd")]
    [InlineData(23, "rd")]
    [InlineData(112, "th")]
    [InlineData(0, "0")]
    public void Ordinals(int place, string suffix) => Assert.Equal(suffix, RivalRankUtils.GetOrdinal(place));

    [Fact]
    public void Rivals_gather_points_over_the_cup_keep_them_over_a_restart_and_grow_with_a_player_who_beats_them()
    {
        // This cup lasts ten days, so days 4 and 8 fall inside it and day 11 lies past its end.
        var cup = Cup(TournamentPeriodicity.MONTHLY, end: "11/01/2020 10:00:00");
        int RivalsAfter(double days)
        {
            RivalRankUtils.UpdateRankData(cup, Utc("01/01/2020 10:00:00").AddDays(days), isfinished: false);
            return RivalRankUtils.list_ranking_ordenada.Sum(line => line.IsPlayer ? 0 : line.points);
        }

        int early = RivalsAfter(4);
        Assert.Equal(0.32f, SavedData.LoadFloat("RRPerc"), precision: 3);
        SavedData.saveAllDataLocal();
        Relaunch();
        // Asking again for the same moment after a relaunch must add nothing, which shows that
        // progress is read back from the save.
        Assert.Equal(early, RivalsAfter(4));
        Assert.InRange(RivalsAfter(8), early + 10, 130);

        SavedData.SaveString("RR_2", "99:0:0");
        PlayerDataHelper.SaveTournamentData(new() { Score = 70 });
        RivalsAfter(11);
        Assert.Equal(0, RivalRankUtils.YourRanking);

        SavedData.SaveInt("RRIS", 6);
        RivalRankUtils.StartNewRivalRank();
        // Two calls in a row store 1.5 and then 1.25, so the offset depends on what the previous
        // call left behind.
        Assert.Equal((1, 1.5f), (SavedData.LoadInt("RRIS"), SavedData.LoadFloat("RROffsetPt")));
        RivalRankUtils.StartNewRivalRank();
        Assert.Equal(1.25f, SavedData.LoadFloat("RROffsetPt"));
    }
}
