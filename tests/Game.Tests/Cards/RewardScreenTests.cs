/*
 * Follows rewards from their creation to their payment: crates, fixed lists, extra cards for gold
 * or videos, and rank-ups. A reward is created, its cards are saved as pending, the player turns
 * them over, and taking them pays and clears them. Relaunch between these steps checks that
 * nothing is lost or paid twice. Timing matters in many tests, because buttons ignore presses
 * while a card is still turning. Rewards finds the current screen and FaceDown its unopened cards,
 * so both change as the test goes on.
 */
namespace Halvex.Tests;

public class RewardScreenTests : CardTest
{
    public RewardScreenTests() => Enter(MenuRoutes.Hub);

    /// <summary>
    /// Filtered anew at each read, so index 0 is a different card once the first has been opened.
    /// </summary>
    static List<CartaUI> FaceDown => Rewards.GetAllInChildren<CartaUI>().FindAll(card => !card.iscardacepted);

    /// One free card and four for sale, all of them the same skill.
    static void OfferExtraCards(int crateType = CratesData.Rare)
    {
        CanvasUIRecompensa.Create().CreateSorterCardsFromCofre(
            5, 1, showcofreprevio: false, crateType, [Card(FirmGrip)], null, null, CanvasUIRecompensa.origenCofre.Eventos);
        Seconds(2);
        // Takes the free card, which leaves four for sale.
        Click(FaceDown[0]);
    }

    [Fact]
    public void A_fixed_list_is_saved_as_pending_before_it_shows_and_is_paid_once_after_a_kill()
    {
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList(money: 500, gold: 10, gold2: 10, energy: 3, cups: 0);

        // No time passes after the creation, so the pending entries must have been saved within
        // that call.
        Relaunch();
        Enter(MenuRoutes.Hub);
        Assert.Equal([500, 10, 10, 3], Rewards.RandomSortedCards.Select(entry => entry.num_cards));
        TakeReward();
        Relaunch();
        Enter(MenuRoutes.Hub);

        // The two gold entries add up to 20, and the 3 energy come on top of the 10 a new player
        // has. No reward may open the second time.
        Assert.Equal((null, 500, 20, 13), (Rewards, Korvane.monedas(), Korvane.gold(), Korvane.player_energy));
    }

    [Fact]
    public void Cards_lie_hidden_until_the_chest_has_burst()
    {
        CanvasUIRecompensa.Create().CreateSorterCardsFromCofre(Crates, CratesData.Classic);
        // At 1.4 seconds the chest is still closed; at 3.2 seconds it has gone and the four cards
        // lie there.
        Seconds(1.4f);
        Assert.Empty(FaceDown);

        Seconds(1.8f);

        Assert.Equal((4, null), (FaceDown.Count, Scene.Find<cofreopenEvent>()));
    }

    [Fact]
    public void An_epic_crate_gives_any_hero_once_none_is_featured_any_more()
    {
        // An id of a featured hero is still saved, but at least two different heroes over twenty
        // crates show that it no longer decides the draw.
        SavedData.SaveInt("feature_idhero", 4);
        HashSet<DataCard> heroes = [];
        for (int crate = 0; crate < 20; crate++)
        {
            CanvasUIRecompensa screen = CanvasUIRecompensa.Create();
            screen.CreateSorterCardsFromCofre(Crates, CratesData.Epic);
            heroes.UnionWith(screen.RandomSortedCards.Select(entry => entry.card_info).Where(card => card.categoria == Card(Dako).categoria));
        }
        Assert.InRange(heroes.Count, 2, 20);
    }

    [Fact]
    public void On_the_way_to_a_level_up_no_card_stays_face_down_and_a_new_hero_is_presented()
    {
        OpenDoors();
        SavedData.SaveInt("fucards", 1);
        LoadCartas.SetInitialUpgrade(Card(FirmGrip), 0, 0);
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList([(FirmGrip, 50), (Dako, 50)]);
        Seconds(2);
        Click(FaceDown[0]);
        CartaUI skill = Rewards.CartasElegidas[0];

        // Dako still lies face down, so this press turns him over and stays in the hub. The next
        // press goes on, and presents the new hero before the team.
        Click(skill.upgradeAvailableOro.Get<Button>());
        Seconds(2);
        Assert.Equal((0, MenuRoutes.Hub), (Rewards.PicksLeft, Scene.Name));

        Click(skill.upgradeAvailableOro.Get<Button>());
        Seconds(2);
        Assert.Equal(Card(Dako), Scene.Find<CanvasUINuevoPersonaje>()?.cartalinked);
        Tap(Key.Escape);
        Assert.Equal(MenuRoutes.Team, Scene.Name);
    }

    [Fact]
    public void An_extra_card_costs_gold_once_is_saved_with_its_price_and_leaves_other_pending_rewards_alone()
    {
        Korvane.addgold(7);
        OfferExtraCards();
        _SortedCards bought = Rewards.RandomSortedCards[1];
        // An equal entry is promised from elsewhere. Buying the card must clear its own entry and
        // leave this one, which the last check counts.
        RewardsHelper.AddPendingRewards([bought]);
        int held = Copies(FirmGrip);
        CartaUI card = FaceDown[0];

        Click(card.openbygold_obj.Transform.Get<Button>());
        // The free card has just been turned, so this press is too early and costs nothing.
        Assert.Equal(7, Korvane.gold());
        Seconds(1);
        Click(card.openbygold_obj.Transform.Get<Button>());
        // Repeats the purchase while the card is turning. It must neither charge again nor open
        // the gold panel.
        card.OpenByGold();
        Assert.False(Rewards.btncontinue.Usable);
        Seconds(1.5f);
        Click(FaceDown[0].openbygold_obj.Transform.Get<Button>());
        // Of 7 gold 5 are spent, and the remaining 2 do not pay for another card, so the gold
        // panel opens.
        Assert.True(Bar.GoldPanel.isOpened());

        Relaunch();
        // The free card was already counted in held, so the difference is the bought card alone.
        Assert.Equal((2, held + bought.num_cards), (Korvane.gold(), Copies(FirmGrip)));
        Assert.Single(RewardsHelper.LoadPendingRewards());
    }

    [Fact]
    public void After_an_extra_card_upgrade_still_leads_to_the_team()
    {
        OpenDoors();
        // The price of exactly one extra card. The coins and copies that follow make the upgrade
        // possible.
        Korvane.addgold(5);
        Korvane.addcoins(10000);
        Give(FirmGrip, 50);
        OfferExtraCards();
        Seconds(1.5f);
        Click(FaceDown[0].openbygold_obj.Transform.Get<Button>());
        Seconds(2);
        Click(Rewards.CartasElegidas[0].upgradeAvailable.Get<Button>());
        Seconds(1);
        Assert.Equal(MenuRoutes.Team, Scene.Name);
    }

    [Fact]
    public void Gold_bought_for_an_extra_card_comes_at_once_and_the_card_is_still_for_sale()
    {
        OfferExtraCards();
        CanvasUIRecompensa crate = Rewards;
        Seconds(1.5f);
        Click(FaceDown[0].openbygold_obj.Transform.Get<Button>());

        ClickTile("gold_handful");
        Pay();
        Seconds(2);
        // The bought gold has a reward screen of its own on top of the crate. The limit of ten
        // presses ends the loop if that screen does not close.
        for (int presses = 0; presses < 10 && Scene.FindAll<CanvasUIRecompensa>().Count() > 1; presses++) Tap(Key.Enter);
        Assert.Equal((75, crate), (Korvane.gold(), Rewards));

        Click(FaceDown[0].openbygold_obj.Transform.Get<Button>());
        // The card costs 5 of the 75 gold, and three of the four remain.
        Assert.Equal((70, 3), (Korvane.gold(), FaceDown.Count));
    }

    [Fact]
    public void After_one_video_the_other_cards_offer_theirs_again()
    {
        OfferExtraCards(CratesData.Classic);
        for (int video = 0; video < 2; video++)
        {
            Assert.All(FaceDown, card => Assert.True(card.buttonvideo.IsOn));
            Click(FaceDown[0].buttonvideo.Get<Button>());
            WatchVideo();
        }

        Assert.Equal(2, FaceDown.Count);
    }

    /// <summary>
    /// One video is left for the day. Watched, it opens a card and leaves 3 cards and no videos;
    /// failed, it leaves both counts as they were.
    /// </summary>
    [Theory]
    [InlineData(Answers.Well, 3, 0)]
    [InlineData(Answers.Badly, 4, 1)]
    public void The_last_video_of_the_day_opens_a_card_only_when_it_was_watched(Answers ads, int faceDown, int videosLeft)
    {
        OfferExtraCards(CratesData.Classic);
        SavedData.SaveInt("cardsvpdl", 1);
        Ads.Service.Answers = ads;

        Click(FaceDown[0].buttonvideo.Get<Button>());
        // Pressed while the video is still pending. The screen has to stay, because the cards are
        // counted on it afterwards.
        Rewards.PressContinue();
        Seconds(12);

        Assert.Equal((faceDown, videosLeft), (FaceDown.Count, SavedData.LoadInt("cardsvpdl")));
        Assert.False(AppExitManager.IsNativePopupOnForeground);
        if (videosLeft > 0) return;

        Assert.DoesNotContain(FaceDown, card => card.buttonvideo.IsOn);
        // A day later, asking for the buttons again fills the allowance up to 5.
        Clock.UtcNow += TimeSpan.FromDays(1);
        Rewards.ShowButtonsVideo();
        Assert.Equal(5, SavedData.LoadInt("cardsvpdl"));
    }

    [Fact]
    public void A_second_reward_takes_the_place_of_the_first_whose_cards_stay_pending_and_whose_caller_is_still_told()
    {
        int told = 0;
        CanvasUIRecompensa first = CanvasUIRecompensa.Create();
        first.Closed += () => told++;
        first.CreateSortedCardsFromClosedList(money: 100);
        Seconds(1);

        // The second entry has an id that no known card carries. It must not stop the rest of the
        // list from being paid.
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList([(FirmGrip, 2), (123_456, 1)]);
        TakeReward();

        // The first screen reports its closing once although its money was not taken, and the bar
        // is usable again.
        Assert.Equal((1, 0, 2, false), (told, Korvane.monedas(), Copies(FirmGrip), Bar.IsTempDisabled()));
        Assert.Equal([new(Card(Coins), 100)], RewardsHelper.LoadPendingRewards());
    }

    [Fact]
    public void A_promised_card_that_only_a_later_version_knows_stays_promised()
    {
        // A pending reward is stored as a count and, for each place, an id and a quantity. The
        // unknown id has to keep its place while the money is added and removed around it.
        SavedData.SaveInt("NUM_PENDING_REWARDS", 1);
        SavedData.SaveInt("PENDING_REWARDS_0", 123_456);
        SavedData.SaveInt("PENDING_REWARDS_0_QUANTITY", 1);
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList(money: 100);
        TakeReward();

        Assert.Equal(100, Korvane.monedas());
        Assert.Equal((1, 123_456), (SavedData.LoadInt("NUM_PENDING_REWARDS"), SavedData.LoadInt("PENDING_REWARDS_0")));
    }

    [Fact]
    public void An_empty_reward_can_be_left()
    {
        CanvasUIRecompensa.Create().CreateSortedCardsFromClosedList();
        // The call itself is the check: it has to get through a screen without any card.
        TakeReward();
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 5)]
    [InlineData(2, 10)]
    public void Each_new_rank_pays_once_even_when_the_game_is_killed_while_the_bar_fills(int ranks, int gold)
    {
        List<int> thresholds = Korvane.getRank;
        Korvane.player_RankPoints = thresholds[2];
        // One point past the threshold of the wanted rank, or a single point for the row without a
        // new rank.
        int points = thresholds[2 + ranks] - thresholds[2] + 1;

        Bar.AddExperience(points, showCanvas: true);
        Seconds(0.2f);
        // Stops the game 0.2 seconds in, so points and payment must be saved before the bar has
        // finished.
        Relaunch();

        Assert.Equal(thresholds[2] + points, Korvane.player_RankPoints);
        // Each rank pays 5 gold and 5 energy, and the energy starts at 10.
        Assert.Equal((gold, 10 + gold), (Korvane.gold(), Korvane.player_energy));
    }

    [Fact]
    public void The_first_points_leave_a_new_player_his_rank_and_his_combat_level()
    {
        Enter(MenuRoutes.Hub);
        var (rank, combatLevel) = (Bar.rank_text.Text, LoadCartas.ActualLevelCombat);

        Bar.AddExperience(20);

        Assert.Equal((rank, combatLevel), (Bar.rank_text.Text, LoadCartas.ActualLevelCombat));
    }

    [Fact]
    public void The_rank_overlay_runs_again_for_a_second_rank_and_ends_at_the_last()
    {
        List<int> thresholds = Korvane.getRank;
        // One point short of the last rank but one. The first round adds that point, and the
        // second adds the exact distance to the last threshold.
        Korvane.player_RankPoints = thresholds[^2] - 1;
        foreach (int points in (int[])[1, thresholds[^1] - thresholds[^2]])
        {
            Bar.AddExperience(points);
            Seconds(3);
            Click("CanvasUIRankOverlay(Clone)/Object/Done");
        }

        // Two ranks at 5 gold each, with the overlay gone and the bar released even though no
        // further rank follows.
        Assert.Equal((10, false, null), (Korvane.gold(), Bar.IsTempDisabled(), Scene.Find<CanvasUIRank>()));
    }
}
