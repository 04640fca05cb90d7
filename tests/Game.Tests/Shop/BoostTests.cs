/*
 * Checks boosts and where they come from: timed passes, subscriptions, VIP levels and permanent
 * rewards, together with the energy and tickets they affect. Most tests activate a source, move
 * the clock by hours with Pass, and then call CheckSources or restart, since boosts are brought up
 * to date at those points. The results are read from the player's current maximums and extra gold.
 * The later tests go through the hub's bar and its panels.
 */
namespace Halvex.Tests;

public class BoostTests : ShopTest
{
    static AdvancedUserIAP WeekPass => AdvancedUserUtils.LoadAdvancedUsers()[2];

    static bool HasInstantSkills => TemporalBoostsManager.IsBoostActive(VIPRewardData.VipRewardType.NO_SKILLS_TIMES);

    /// <summary>
    /// With isAbsoluteValue off, the quantity is added to the maximum rather than replacing it.
    /// </summary>
    static VipReward Energy(int quantity, bool isTemporal) => new()
    {
        Reward = Resources.Load<VIPRewardData>("Data/vips/Rewards/Energy"),
        Quantity = quantity,
        Temporal = isTemporal,
        isAbsoluteValue = false,
    };

    [Fact]
    public void A_boost_that_another_source_still_gives_comes_back_when_the_larger_one_ends()
    {
        Korvane.addVIPPoints(150);
        Pass(24);
        AdvancedUserUtils.ActivateAU(WeekPass);
        // The pass and the subscription both raise the extra gold, and the larger value counts
        // rather than the sum.
        SubscriptionsManager.GetSubscriptions().subscriptions[0].OnPurchase();
        (int, int) After(int hours)
        {
            Pass(hours);
            TemporalBoostsManager.CheckSources();
            return (Korvane.player_CurrentMAXenergy, Korvane.player_CurrentExtraGold);
        }

        // The pass is 145 hours old at the first check and 169 at the second, one hour beyond its
        // 168; its 15 then gives way to the 10 that is still granted.
        Assert.Equal((10, 15), After(6 * 24 + 1));
        Assert.Equal((10, 10), After(24));
    }

    [Fact]
    public void Boosts_hold_over_a_restart_and_one_that_ran_out_meanwhile_is_gone()
    {
        Reach("mission_4");
        AdvancedUserUtils.ActivateAU(WeekPass);
        Restart();
        Assert.Equal((15, true), (Korvane.player_CurrentExtraGold, HasInstantSkills));

        // The pass runs out between two starts, so the restart itself has to drop its boosts.
        Pass(168);
        Restart();
        Assert.Equal((0, false, 0), (Korvane.player_CurrentExtraGold, HasInstantSkills, AdvancedUserUtils.GetAULevel()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_membership_ends_a_year_after_it_was_bought_or_without_a_date_after_it_was_first_seen(bool hasDate)
    {
        Subscription club = SubscriptionsManager.GetSubscriptions().subscriptions[1];
        club.OnPurchase();
        // Without the stored date, the year counts from the first check, which is why
        // IsMemberAfter(0) has to come first.
        if (!hasDate) SavedData.RemoveData(club.DateKeys[0]);
        bool IsMemberAfter(int days)
        {
            Pass(24 * days);
            TemporalBoostsManager.CheckSources();
            return Korvane.IsPremiumSubscriptionActive;
        }

        Assert.Equal((true, true), (IsMemberAfter(0), IsMemberAfter(364)));
        // The days add up, 0 + 364 + 1, so this check falls on day 365. The membership is then
        // over and can be bought again.
        Assert.Equal((false, 0, true), (IsMemberAfter(1), Korvane.player_CurrentExtraGold, club.IsAvailable()));
    }

    [Fact]
    public void An_added_boost_does_not_pile_up_and_a_permanent_gain_shows_beside_a_boost()
    {
        // The same boost is activated and saved at three starts. From a base of 10 the maximum
        // must be 15, not 20 or 25.
        for (int starts = 0; starts < 3; starts++)
        {
            Restart();
            TemporalBoostsManager.ActivateBoost(Energy(5, isTemporal: true));
            Korvane.savegame(saveToCloud: false);
        }
        Assert.Equal(15, Korvane.player_CurrentMAXenergy);

        // The permanent 5 raises the base from 10 to 15, and the temporary 5 goes on top, which
        // gives 20.
        VIPUtils.ActivateReward(Energy(5, isTemporal: false));
        Korvane.addVIPPoints(150);
        TemporalBoostsManager.RestoreBoosts();
        Assert.Equal((15, 20), (Korvane.player_MAXenergy, Korvane.player_CurrentMAXenergy));
    }

    [Fact]
    public void A_pass_bought_after_the_clock_once_ran_ahead_gets_its_hours()
    {
        AdvancedUserUtils.ActivateAU(WeekPass);
        Pass(1000);
        // Has the pass noticed as expired while the clock is ahead; that must not shorten the one
        // bought after the clock is set back.
        AdvancedUserUtils.CheckAdvancedUsers();
        Pass(-1000);

        AdvancedUserUtils.ActivateAU(WeekPass);
        // One hour short of the 168 that a pass lasts.
        Pass(167);

        Assert.True(AdvancedUserUtils.IsAUActive(WeekPass));
    }

    [Fact]
    public void A_local_membership_begun_on_the_31st_ends_with_February()
    {
        Resources.AddText("Data/products/subscriptions/Subscriptions", """
            <records>
              <SubscriptionsList local_subscriptions="#Month"/>
              <LocalSubscription name="Month" Id="month" Periodicity="MONTHLY">
                <Boosts><VipReward Reward="Data/vips/Rewards/NoWait" Quantity="1"/></Boosts>
              </LocalSubscription>
            </records>
            """);
        // February 2031 has 28 days, so a month from the 31st at 9:00 ends on the 28th at 9:00.
        // The checks fall at 8:59 and, after 0.1 hours, at 9:05.
        Clock.UtcNow = new DateTime(2031, 1, 31, 9, 0, 0);
        SubscriptionsManager.GetSubscriptions().local_subscriptions[0].OnPurchase();

        Clock.UtcNow = new DateTime(2031, 2, 28, 8, 59, 0);
        TemporalBoostsManager.RestoreBoosts();
        Assert.True(HasInstantSkills);
        Pass(0.1);
        TemporalBoostsManager.CheckSources();
        Assert.Equal((false, null), (HasInstantSkills, SubscriptionsManager.GetLocalActiveSubscription()));
    }

    [Fact]
    public void Without_a_connection_a_local_membership_rests_until_the_next_start()
    {
        Reach("mission_8");
        SubscriptionsManager.GetSubscriptions().local_subscriptions[0].OnPurchase();
        Restart();
        Assert.Equal(5, Korvane.player_CurrentExtraGold);

        // Takes the boosts away for the running session and shows an error, but the membership
        // itself stays stored, so the restart below brings the 5 back.
        SubscriptionsManager.DeactivateCurrentCustomSubscriptionAndNotify("");
        Seconds(1.5f);
        Assert.Equal(
            (0, true, false),
            (Korvane.player_CurrentExtraGold, AppExitManager.instance.Error.IsOpen, Scene.Find<SubscriptionControlUI>() != null));

        Restart();
        Assert.Equal(5, Korvane.player_CurrentExtraGold);
    }

    [Fact]
    public void Back_from_a_long_absence_the_hub_hands_over_what_is_owed()
    {
        Reach("mission_4");
        Enter(MenuRoutes.Hub);
        Bar.ShowVIPPanel();
        RewardsHelper.Queue([Goods.Of(Goods.Gold, 7)]);

        // An hour without focus makes the hub start over: the VIP panel is closed and the queued
        // gold is handed out.
        App.SetFocused(false);
        Pass(1);
        App.SetFocused(true);
        Seconds(0.4f);

        TakeReward();
        Assert.Equal((7, false), (Korvane.gold(), Bar.VipPanel.isOpened()));
    }

    [Fact]
    public void The_carousel_opens_on_the_players_level_and_stops_at_its_ends()
    {
        Reach("mission_4");
        Korvane.addVIPPoints(1000);
        Enter(MenuRoutes.Hub);
        Click("Right/Vip");
        Assert.Equal(4, Bar.VipPanel.currentLevel);

        Tap(Key.D);
        // The first step goes from level 4 to 5, the last; this second one must change nothing.
        Tap(Key.D);
        Assert.Equal((5, false), (Bar.VipPanel.currentLevel, Bar.VipPanel.btn_right.IsOn));
    }

    [Fact]
    public void Endless_energy_and_event_tickets_cannot_be_refilled_for_gold()
    {
        Korvane.addgold(100);
        // This many points bring endless energy, so neither refill has anything to sell.
        Korvane.addVIPPoints(2500);
        Enter(MenuRoutes.Hub);

        Bar.FillEnergyPanel.Purchase();
        Bar.FillEventsTicketsPanel.Purchase();

        Assert.Equal(100, Korvane.gold());
    }

    [Fact]
    public void Energy_that_comes_while_it_is_endless_is_there_afterwards()
    {
        Korvane.player_energy = 4;
        Korvane.addVIPPoints(2500);
        Refill.Energy.Add(15);
        // While energy is endless the count reads 10; the true amount, 4 + 15 = 19, shows once the
        // boosts are cleared.
        Assert.Equal(10, Korvane.player_energy);

        TemporalBoostsManager.ClearAllActiveBoosts();
        Assert.Equal(19, Korvane.player_energy);
    }

    [Fact]
    public void Energy_grows_back_while_it_is_endless()
    {
        Refill.Energy.Spend(10);
        AdvancedUserUtils.ActivateAU(WeekPass);
        Pass(167.9);
        Refill.Energy.Step();
        // The countdown must stay within one interval after a long endless spell instead of
        // running up a backlog.
        Assert.InRange(Refill.Energy.SecondsToNext, 1, Korvane.seconds_newenergy);

        Pass(0.1);
        TemporalBoostsManager.CheckSources();
        Refill.Energy.Step();
        // The energy was spent down to 0 before the pass, so the 10 must have grown back during
        // its 168 hours.
        Assert.Equal((false, 10), (Korvane.HasEndlessEnergy, Korvane.player_energy));
    }

    [Fact]
    public void The_energy_panel_closes_when_the_next_one_has_come()
    {
        Reach("mission_4");
        Enter(MenuRoutes.Hub);
        Bar.QuitaEnergy(3);
        Bar.OpenFillEnergyPanel();
        Seconds(3);
        Assert.Equal((7, true), (Korvane.player_energy, Bar.FillEnergyPanel.isOpened()));

        // Pass takes hours, so the interval in seconds is divided by 3600.
        Pass(Korvane.seconds_newenergy / 3600.0);
        Seconds(1.2f);
        Assert.Equal((8, false), (Korvane.player_energy, Bar.FillEnergyPanel.isOpened()));
    }

    [Fact]
    public void Each_VIP_level_keeps_what_the_one_before_it_gave()
    {
        List<VipReward> kept = [];
        foreach (VIPLevel level in VIPUtils.LoadVipLevels())
        {
            List<VipReward> rewards = [.. level.NotableRewards, .. level.ExtraRewards];
            bool isEndless = rewards.Exists(reward => reward.Reward.RewardType == VIPRewardData.VipRewardType.INFINITE_ENERGY);
            // Endless energy makes a higher maximum pointless, so a level that grants it need not
            // repeat those rewards.
            if (isEndless) kept.RemoveAll(reward => reward.Reward.RewardType == VIPRewardData.VipRewardType.MAX_ENERGY);

            // Every earlier reward must return with at least the same quantity. As kept then
            // becomes this level's rewards, comparing neighbours covers the whole chain.
            Assert.All(kept, old => Assert.Contains(rewards, one => one.Reward == old.Reward && one.Quantity >= old.Quantity));
            kept = rewards;
        }
    }
}
