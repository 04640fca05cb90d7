/*
 * Checks when shop offers run, when they are shown, what they pay and how the piggy bank fills and
 * is sold. Most tests reach a mission, set the purchaser level under "p_level" and then ask
 * PurchaseablePackUtils, or enter the hub or map and look at the pop-up and the gold panel. Time
 * comes from the test clock and the local zone. Offers that were already announced are saved too,
 * so a quiet Reach hides pop-ups while a test of pop-ups must ask for a loud one. The piggy bank
 * tests place the end screen's offers on their own, without playing a mission.
 */
namespace Halvex.Tests;

public class OfferTests : ShopTest
{
    /// <summary>
    /// Asks for the current moment on every call, so the same name may give another answer after
    /// the clock moves.
    /// </summary>
    static bool Runs(string name) => PurchaseablePackUtils.RunningOffers(Clock.UtcNow).Contains(Offer(name));

    [Theory]
    [InlineData(-8)]
    [InlineData(0)]
    [InlineData(13)]
    public void An_earned_offer_runs_its_two_days_in_every_zone(int zone)
    {
        UseZone(zone);
        Reach("mission_3");
        Assert.False(Runs("JunglePost"));

        Reach("mission_4");
        // Leaves 36 seconds of the 48 hours. The next step of 72 seconds goes past the end, in
        // whatever zone.
        Pass(47.99);
        Assert.True(Runs("JunglePost"));
        Pass(0.02);
        Assert.False(Runs("JunglePost"));
    }

    [Theory]
    [InlineData(-8, "NewYearPost")]
    [InlineData(13, "NewYearPost")]
    [InlineData(0, "NewYearFeast")]
    public void A_yearly_offer_spans_New_Year_by_the_local_calendar_and_reminds_again_next_time(int zone, string name)
    {
        UseZone(zone);
        Reach("mission_4");
        OfferPack offer = Offer(name);
        // A decline lowers the level. This start leaves the player at the minimum afterwards, so
        // the level cannot be what hides the offer now or keeps it away next year.
        SavedData.SaveInt("p_level", offer.MinimumPurchaserLevel + offer.purchaserExperienceOnDecline);
        // The first two rows are two minutes apart around local midnight. At zone -8, 23:59 on the
        // 29th is already 07:59 on the 30th in UTC, so a window kept in UTC would open too early.
        foreach (var (time, runs) in new[]
        {
            ("2030-12-29 23:59", false), ("2030-12-30 00:01", true), ("2031-01-01 00:30", true), ("2031-01-03 23:59", true),
        })
        {
            SetLocalTime(time);
            Assert.Equal((time, runs), (time, Runs(offer.Name)));
        }
        PurchaseablePackUtils.SetMessageShowed(offer, 1);
        PurchaseablePackUtils.PackOnDeclined(offer);
        Assert.False(Runs(offer.Name));

        SetLocalTime("2031-12-30 08:00");
        // Last year's decline and the message marked as shown no longer count: the offer runs and
        // begins again with message 0.
        Assert.Equal((true, 0), (Runs(offer.Name), PurchaseablePackUtils.IsMessageAvailable(offer, Clock.UtcNow)));
        SetLocalTime("2032-01-04 00:01");
        Assert.False(Runs(offer.Name));
    }

    [Fact]
    public void A_due_offer_waits_for_the_daily_bonus_and_its_cards_and_comes_once()
    {
        // Keeps both the bonus and the offer unseen, so that they compete for the hub.
        Reach("mission_7", isQuiet: false);
        Enter(MenuRoutes.Hub);
        Seconds(2);
        Assert.Null(ShownOffer);

        Click("Collect");
        // The bonus has been collected, but its cards are still to be taken, and the offer has to
        // wait for them as well.
        Assert.Null(ShownOffer);
        TakeReward();
        Seconds(1.2f);
        Assert.Equal(("JunglePost", false), (ShownOffer.pack.Name, ShownOffer.isLastChance));

        Tap(Key.Escape);
        // Closing the pop-up must also release the back key, or the hub would stay stuck.
        Assert.Equal((null, false), (ShownOffer, CanvasUIUpper.IsBackBlocked));
        Enter(MenuRoutes.Hub);
        Seconds(2);
        Assert.Null(ShownOffer);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void A_last_chance_asks_before_it_is_discarded_but_not_after_a_purchase(bool buys, int level)
    {
        Reach("mission_4", isQuiet: false);
        SavedData.SaveInt("p_level", 2);
        Assert.True(Runs("JunglePost"));
        // Leaves 3 of the 48 hours, which makes the pop-up a last chance.
        Pass(45);
        Enter(MenuRoutes.Hub);
        Tap(Key.Escape);
        // The first Escape brings up the question and the second backs out of it, so the offer is
        // still there.
        Tap(Key.Escape);
        Assert.True(ShownOffer.isLastChance);

        if (buys)
        {
            Click("Take");
            Pay();
            TakeReward();
        }
        else
        {
            Tap(Key.Escape);
            // Confirms the question that Escape has raised, and thereby discards the offer.
            Tap(Key.Enter);
        }
        Seconds(2);

        // The level starts at 2: declining takes it to 1 and buying to 3. A purchase must not
        // bring up the question on its way out.
        Assert.Equal((null, level), (ShownOffer, PurchaseablePackUtils.PurchaserLevel));
        Assert.False(Runs("JunglePost"));
        Assert.Equal((false, false), (Bar.CanHandleBack(), CanvasUIUpper.IsBackBlocked));
    }

    [Theory]
    [InlineData(2, false, false, "DesertPost")]
    [InlineData(3, false, false, "CourierSpecial")]
    [InlineData(3, true, false, "DesertPost")]
    [InlineData(3, false, true, "DesertPost")]
    public void A_chain_leads_a_good_customer_to_its_exclusive_level_until_he_has_seen_it_or_owns_its_like(
        int level, bool hasSeen, bool hasTrainBox, string name)
    {
        Reach("mission_trendesierto_1");
        // Set after Reach, which marks the offers reached by then as shown. The second row needs
        // CourierSpecial to be unseen.
        SavedData.SaveInt("p_level", level);
        SavedData.SaveBool("TrainBox_purchased", hasTrainBox);
        if (hasSeen) PurchaseablePackUtils.SetMessageShowed(Offer("CourierSpecial"), 0);

        // Compares the whole list in order, so CourierSpecial has to replace DesertPost, not join
        // it.
        Assert.Equal(["STARTER_PACK", name], PurchaseablePackUtils.RunningOffers(Clock.UtcNow).Select(offer => offer.Name));
    }

    [Fact]
    public void An_exclusive_offer_counts_no_time_down()
    {
        Reach("mission_trendesierto_1");
        SavedData.SaveInt("p_level", Offer("CourierSpecial").MinimumPurchaserLevel);
        Enter(MenuRoutes.Map);
        Bar.ShowGoldPanel();

        var tiles = Bar.GoldPanel.items.OfType<OfferPackItemUI>();
        // Both offers have a tile, but only the starter pack's shows a countdown.
        Assert.Equal([("offer_starter", true), ("offer_special", false)], tiles.Select(tile => (tile.Name, tile.countdown.IsOn)));
    }

    [Fact]
    public void The_shop_is_locked_before_its_mission_and_announces_an_offer_once()
    {
        Reach("mission_3");
        Enter(MenuRoutes.Hub);
        Click("Doors/Shop");
        // The door can be clicked before mission_4, but the panel stays closed.
        Assert.False(Bar.GoldPanel.isOpened());

        Reach("mission_4");
        Enter(MenuRoutes.Map);
        Assert.True(Bar.shop_notification.IsOn);
        Enter(MenuRoutes.Hub);
        // The visit to the map has used up the announcement.
        Assert.False(Bar.shop_notification.IsOn);

        // The pack for newcomers is no news to a buyer.
        Reach("mission_5");
        // Buys directly, without the store, so that the player counts as a buyer before the map
        // opens.
        PurchaseablePackUtils.LoadOffers()[0].OnPurchase();
        Enter(MenuRoutes.Map);
        Assert.False(Bar.shop_notification.IsOn);
    }

    [Fact]
    public void An_end_of_advertisements_is_held_out_until_the_first_purchase()
    {
        Reach("mission_8", "trials");
        Enter(MenuRoutes.Hub);
        Enter(MenuRoutes.Map);
        Assert.True(Bar.tag_removeAds.IsOn);

        IAPManager.SetConsumer();
        // The tag has to go within this time on the open map, without a change of scene.
        Seconds(1.2f);
        Assert.False(Bar.tag_removeAds.IsOn);
    }

    [Fact]
    public void What_is_sold_once_or_only_to_newcomers_leaves_the_strip_after_a_purchase()
    {
        Reach("mission_8");
        Enter(MenuRoutes.Hub);
        Bar.ShowGoldPanel();
        // Copies the names now, because the panel is shown again after the purchase and its items
        // may differ.
        List<string> before = Bar.GoldPanel.items.ConvertAll(item => item.Name);

        PurchaseablePackUtils.LoadPacks()[1].OnPurchase();
        Seconds(0.4f);
        TakeReward();
        Bar.ShowGoldPanel();

        // Only names that have gone are compared. Buying one pack removes two others: the one for
        // newcomers and the one that ends advertisements.
        Assert.Equal(["offer_starter", "pack_no_ads"], before.Except(Bar.GoldPanel.items.Select(item => item.Name)));
    }

    [Fact]
    public void A_box_pays_gold_for_what_the_player_has_bought_before_in_one_sum()
    {
        Reach("mission_11");
        PurchaseablePack box = PurchaseablePackUtils.LoadPacks().Find(pack => pack.Name == "HarbourBox");
        // The first two lines count as bought before. Their gold must arrive as one entry of 58,
        // not as two.
        foreach (PurchaseableCard line in box.Cards[..2])
            Unlockable.Of(line.Card).CountAsBought();

        box.OnPurchase();
        Assert.Equal([("Gold", 58), ("Coins", 3000)],
            RewardsHelper.LoadPendingRewards().Select(reward => (reward.card_info.Name, reward.num_cards)));
    }

    [Theory]
    [InlineData(19, false)]
    [InlineData(20, true)]
    public void A_box_for_tournaments_waits_for_crowns_and_not_for_a_mission(int crowns, bool isSold)
    {
        // No mission is reached here, so the crowns alone decide. 20 is the first number that is
        // enough.
        SavedData.SaveInt("crowns", crowns);
        List<PurchaseablePack> sold = PurchaseablePackUtils.OnSale(PurchaseablePackUtils.LoadPacks());
        Assert.Equal(isSold, sold.Exists(pack => pack.Name == "TournamentBox"));
    }

    [Fact]
    public void A_layout_that_stands_in_its_pop_up_stays_there_and_is_filled_anew()
    {
        var popUp = Place("""
            <object prefab="KorvanePrefabs/CanvasUIOffer">
              <change name="Pack"><object prefab="Ui/Shop/OfferInfo" name="Layout"/></change>
            </object>
            """).Get<OfferPopUp>();
        var layout = popUp.GetInChildren<PackInfo>(includeOff: true);
        // The second offer goes into the layout that the first has filled. Four cards must be
        // counted again, not eight.
        foreach (string name in new[] { "JunglePost", "DesertPost" })
        {
            int closed = 0;
            popUp.ShowPackPromoUI(Offer(name), layout, lastChance: false, () => closed++);
            Frames(2);
            Assert.Equal((4, false), (layout.cards.Transform.Children.Count, popUp.oldPrice.IsOn));
            popUp.Leave();
            // Leaving calls back once per showing and must not destroy the layout, which the next
            // showing needs.
            Assert.Equal((1, true), (closed, layout != null));
        }
    }

    [Theory]
    [InlineData(240, 3, 250, true)]
    [InlineData(0, 9, 50, false)]
    [InlineData(70, -2, 70, false)]
    public void The_piggy_bank_fills_up_to_its_tier(int before, int stars, int after, bool isFull)
    {
        Reach("mission_5");
        SavedData.SaveInt(piggybank.GoldKey, before);
        var piggy = Place("""<object><Canvas/><object prefab="Ui/Shop/EndOffers"/></object>""").GetInChildren<piggybank>();

        // A star is worth 10 gold. 240 + 30 stops at the tier's 250, nine stars add no more than
        // 50, and a negative number takes nothing away.
        piggy.Activate(stars);
        Seconds(3.2f);

        Assert.Equal(($"{after}", isFull), (piggy.goldText.Text, piggy.timeobj.Object.IsOn));
        // The pack on sale must hold the amount that the label shows.
        Assert.Equal(after, piggy.pack.GetCards[0].Amount);
    }

    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    [InlineData(49, false, "PiggyBank")]
    [InlineData(100, true, "PiggyBank", "BigPiggyBank")]
    public void A_piggy_bank_is_sold_once_it_holds_what_its_stamps_buy_elsewhere(int gold, bool isSold, params string[] broken)
    {
        Reach("mission_5");
        SavedData.SaveInt(piggybank.GoldKey, gold);
        // Each broken bank moves the player on to the next tier, where the least amount for a sale
        // is higher: 25 is enough at first, 49 is too little after one.
        foreach (string name in broken) SavedData.SaveBool(name + "_purchased", true);
        var piggy = Place("""<object><Canvas/><object prefab="Ui/Shop/EndOffers"/></object>""").GetInChildren<piggybank>();
        // Zero stars bring the display up to date without adding gold.
        piggy.Activate(0);
        Enter(MenuRoutes.Map);
        Bar.ShowGoldPanel();

        bool isInShop = Bar.GoldPanel.items.Exists(item => item.Name == piggy.pack.GetId);
        // The button on the end screen and the tile in the shop must agree.
        Assert.Equal((isSold, isSold), (piggy.PrizeBtText.Object.IsOn, isInShop));
    }

    /// Every third win shows a beginner's offer instead.
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void What_the_end_screen_puts_into_the_piggy_bank_outlasts_a_sudden_end(int turn)
    {
        Reach("mission_5");
        SavedData.SaveInt("end_offer_turn", turn);
        var offers = Place("""<object><Canvas/><object prefab="Ui/Shop/EndOffers"/></object>""").GetInChildren<EndScreenOffers>();

        offers.Show(isWon: true, stars: 3);
        Assert.Equal(turn == 2, offers.starterPack.pack != null);
        // Follows Show without a single frame between, so the 30 gold must be saved at once and
        // not when the counting ends. This holds on turn 2 too, when the starter pack is shown
        // instead.
        Relaunch();

        Assert.Equal(30, SavedData.LoadInt(piggybank.GoldKey));
    }
}
