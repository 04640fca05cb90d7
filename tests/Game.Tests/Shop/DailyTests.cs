/*
 * Checks what the calendar does to daily tasks, the daily bonus, its boost and the road of free
 * prizes. The tests set a clock and a time zone by hand, change saved state through the game's own
 * calls or its save keys, then move the clock and read the result. State lives in SavedData and
 * static classes, so order matters: the zone has to be set before a local time is, and the
 * player's progress before the keys that it would overwrite. Some tests call the logic directly,
 * others click through the hub.
 */
using System.Globalization;

namespace Halvex.Tests;

public class DailyTests : ShopTest
{
    const string Kills = DailyRewardUtils.DAILY_REWARDS_KILLS_VARIABLE;

    /// <summary>
    /// Tells whether a bonus was due, and grants it if so. Day and its prize list are read before
    /// the grant, so they belong to the prize being paid.
    /// </summary>
    static bool TakeBonus()
    {
        if (!DailyBonusCollection.WillAppear()) return false;

        DailyBonusCollection.GrantPrize(DailyBonusCollection.Day, DailyBonusCollection.LoadCurrentDailyBonus(), null);
        return true;
    }

    [Theory]
    [InlineData(-8)]
    [InlineData(13)]
    public void Tasks_start_again_at_local_midnight_and_keep_what_is_done_after_it(int zone)
    {
        UseZone(zone);
        // The rows share one running count. 3 and 6 fall on 31 December and the new day begins at
        // 3. Setting the clock back to 30 December resets nothing, so 3 becomes 6, and 9 once 1
        // January returns.
        foreach (var (time, count) in new[]
        {
            ("2030-12-31 00:10", 3), ("2030-12-31 23:50", 6), ("2031-01-01 00:10", 3),
            ("2030-12-30 12:00", 6), ("2031-01-01 09:00", 9),
            ("2031-01-20 09:00", 3),
        })
        {
            SetLocalTime(time);
            DailyRewardUtils.AddDailyValue(Kills, 3);
            // Comes after the add on purpose: a reset made here would wipe the 3 just added, and a
            // new day would show 0.
            DailyRewardUtils.CheckPendingRewards();
            Assert.Equal((time, count), (time, DailyRewardUtils.GetDailyValue(Kills)));
        }
    }

    [Fact]
    public void A_finished_task_comes_first_and_pays_once_times_the_boost()
    {
        Reach("mission_6");
        Korvane.addVIPPoints(2500);
        DailyRewardUtils.AddDailyValue(Kills, 40);
        Enter(MenuRoutes.Hub);
        Assert.True(Bar.AchievementsNotification.IsOn);

        Click("Doors/Tasks");
        DailyRewardItemUI first = Bar.DailyRewards.dritems[0];
        Click(first.Name + "/Claim");
        // Repeats the claim behind the button's back. The balance must not grow, and the restart
        // shows that it was saved.
        first.OnClaimed();
        Restart();

        Assert.Equal((Kills, 500, false), (first.Data.VariableToCheckName, Korvane.monedas(), Bar.AchievementsNotification.IsOn));
    }

    [Theory]
    [InlineData(400, "x1.5", 22)]
    [InlineData(400, "x1.5", 22, "ar-EG")]
    [InlineData(2500, "x2", 30)]
    public void A_task_pays_its_points_times_the_larger_boost(int vipPoints, string shown, int points, string device = "")
    {
        // A decimal separator taken from the device would spoil the text "x1.5".
        CultureInfo.CurrentCulture = new(device);
        Reach("mission_6");
        Korvane.addVIPPoints(vipPoints);
        DailyRewardUtils.AddDailyValue(Kills, 40);
        Enter(MenuRoutes.Hub);
        // Read after the progress is set up, so only the claim counts. The rows fit a base of 15
        // points: 15 × 2 is 30, and 15 × 1.5 is 22.5, which is paid as 22.
        int before = Korvane.player_RankPoints;
        Click("Doors/Tasks");
        DailyRewardItemUI first = Bar.DailyRewards.dritems[0];
        Click(first.Name + "/Claim");
        Seconds(3);
        Assert.Equal((shown, points), (first.Prizes[2].MultiplierLbl.Text, Korvane.player_RankPoints - before));
    }

    [Fact]
    public void A_claimed_task_can_be_claimed_again_the_next_day()
    {
        Reach("mission_6");
        Enter(MenuRoutes.Hub);
        DailyReward task = DailyRewardUtils.LoadRewardsList().Find(each => each.VariableToCheckName == Kills);
        // The second pass fails if either the claim or the count of the first day survives the 24
        // hours.
        for (int day = 0; day < 2; day++)
        {
            DailyRewardUtils.AddDailyValue(Kills, task.Quantity);
            DailyRewardUtils.CheckPendingRewards();
            Assert.True(DailyRewardUtils.CanClaim(task), $"day {day}");
            DailyRewardUtils.Claim(task);
            Pass(24);
        }
    }

    [Theory]
    [InlineData(-8)]
    [InlineData(0)]
    [InlineData(13)]
    public void The_bonus_pays_once_a_local_day_and_begins_its_next_list_after_six(int zone)
    {
        UseZone(zone);
        // A quiet Reach would mark today's bonus as taken, and the first row could not pay.
        Reach("mission_7", isQuiet: false);
        // 23:30 and 00:30 are an hour apart and both pay, because the local date changes. At zone
        // -8 they are 07:30 and 08:30 of the same UTC day. Going back to 25 December pays nothing,
        // and the gap up to 9 January does not restart the list.
        foreach (var (time, pays) in new[]
        {
            ("2030-12-30 00:30", true), ("2030-12-30 08:00", false), ("2030-12-30 23:30", false), ("2030-12-31 23:30", true),
            ("2031-01-01 00:30", true), ("2030-12-25 12:00", false), ("2030-12-25 18:00", false), ("2031-01-09 07:00", true),
            ("2031-01-10 07:00", true), ("2031-01-11 07:00", true), ("2031-01-12 07:00", true),
        })
        {
            SetLocalTime(time);
            Assert.Equal((time, pays), (time, TakeBonus()));
        }
        // Seven rows pay: six use up a list and the seventh is the first prize of the next, hence
        // Day 0.
        Assert.Equal((0, 500), (DailyBonusCollection.Day, DailyBonusCollection.LoadCurrentDailyBonus().Prizes[0].cards[0].Quantity));
    }

    /// Older games stopped there.
    [Fact]
    public void A_bonus_that_stands_behind_its_last_prize_goes_on()
    {
        Reach("mission_7");
        // One past the last index. Both keys must be written after Reach, which has just marked
        // the bonus as taken.
        SavedData.SaveInt("dbd", DailyBonusCollection.Days);
        SavedData.SaveBool("dbg", false);
        Pass(24);
        Assert.True(TakeBonus());
        Assert.Equal(0, DailyBonusCollection.Day);
    }

    [Fact]
    public void A_clock_set_back_gives_up_the_prize_that_waits()
    {
        SetLocalTime("2031-01-02 12:00");
        Reach("mission_7", isQuiet: false);
        Assert.True(TakeBonus());
        Pass(24);
        Assert.True(DailyBonusCollection.WillAppear());

        // Lands on 31 December, two days before the prize that was already taken.
        Pass(-72);
        Assert.False(DailyBonusCollection.WillAppear());
    }

    [Fact]
    public void The_boost_of_a_bonus_day_ends_at_midnight_and_leaves_the_VIP_his_own()
    {
        UseZone(9);
        SetLocalTime("2031-03-03 23:00");
        Reach("mission_7", isQuiet: false);
        SavedData.SaveInt("dbd", 3);
        Korvane.addVIPPoints(400);

        TakeBonus();
        TemporalBoostsManager.RestoreBoosts();
        Assert.Equal(2, Korvane.XPMultiplier);
        // 66 minutes after 23:00 it is 00:06 local time but still 15:06 UTC on the same date, so
        // only a local midnight can end the boost.
        Pass(1.1);
        TemporalBoostsManager.CheckSources();
        Assert.Equal(1.5f, Korvane.XPMultiplier);
    }

    [Fact]
    public void Four_videos_walk_the_road_of_free_prizes_which_starts_again_after_23_hours()
    {
        Reach("mission_7");
        Enter(MenuRoutes.Hub);
        Click("FreePrizes");
        for (int step = 1; step <= FreePrizesManager.Steps; step++)
        {
            Click($"Prize{step}/Watch");
            WatchVideo();
            TakeReward();
        }
        Assert.Equal((3, 4), (Korvane.gold(), DailyRewardUtils.GetDailyValue(DailyRewardUtils.DAILY_REWARDS_VIDEOADS)));

        Pass(23);
        Seconds(1.1f);
        // The 23 hours are over, yet the index stays at 4 while the road is open. It returns to 0
        // only after Escape.
        Assert.Equal(4, FreePrizesManager.indiceActual);
        Tap(Key.Escape);
        Seconds(1.1f);
        Assert.Equal(0, FreePrizesManager.indiceActual);
    }
}
