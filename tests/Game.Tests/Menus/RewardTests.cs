/*
 * Checks that chapter crates and other card rewards are paid out in full and only once, even if
 * the game ends halfway. Tests save the stars of the first chapter, open the map there and claim
 * by click or with Enter; TakeReward then presses Enter until the reward screen closes. The totals
 * are read from Korvane and the card collection, in some tests after Relaunch.
 */
namespace Halvex.Tests;

public class RewardTests : MenuTest
{
    const int CrateCoins = 1000, CrateGold = 10;

    static CanvasUIRecompensa? Rewards => Scene.Find<CanvasUIRecompensa>();

    static int Copies(int cardId) => LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(cardId)).count;

    static void OpenMapAtFirstChapter()
    {
        // With the first chapter won, the map would otherwise move on to the next one. A return
        // from a fight in mission_selva_6 brings it back while stars are left there.
        SavedData.SaveString("last_mission_selected", "mission_selva_6");
        SavedData.SaveBool("show_last_mission_selected", true);
        Enter(MenuRoutes.Map);
    }

    [Theory]
    [InlineData(1, false, 0)]
    [InlineData(0, false, 1)]
    [InlineData(0, true, 2)]
    public void A_chapter_pays_once_for_its_end_and_once_for_all_its_stars(int lacking, bool hasAllStars, int crates)
    {
        for (int mission = 1; mission <= Campaign.Chapters[0].num_missions - lacking; mission++)
        {
            for (int star = 0; star < (hasAllStars ? 3 : 1); star++)
                SavedData.SaveInt($"mission_selva_{mission}_obj_{star}", 1);
        }

        for (int crate = 0; crate < crates; crate++)
        {
            OpenMapAtFirstChapter();
            // With all stars won the map no longer opens Chapter1, so its crates are reached
            // through the preview: first the one for the end, then the one for the stars.
            // Otherwise the button is in the open details.
            Click((hasAllStars, crate) switch
            {
                (false, _) => "Chapter1/Picture/Details/Claim",
                (_, 0) => "Chapter1/Picture/Preview/Claim",
                _ => "Chapter1/Picture/Preview/StarsCrate",
            });
            TakeReward();
        }

        Relaunch();
        Enter(MenuRoutes.Map);
        // Claims directly, past any hidden button, to show that nothing more is paid after a
        // restart, or at all while a mission is lacking.
        Scene.FindObject("Chapter1").Get<EpisodioUI>().ClaimEndChapterReward();

        Assert.Null(Rewards);
        Assert.Equal((crates * CrateCoins, crates * CrateGold), (Korvane.monedas(), Korvane.gold()));
        // The draw is random, so the copies of cards 1 to 10 are checked as a range: 8 to 12 for
        // one crate, 16 to 24 for two.
        Assert.InRange(Enumerable.Range(1, 10).Sum(Copies), crates * 8, crates * 12);
    }

    [Fact]
    public void Cards_left_face_down_when_the_game_ends_are_handed_over_at_the_hub_and_none_twice()
    {
        WinFirstChapter();
        OpenMapAtFirstChapter();
        Tap(Key.Enter);
        Seconds(3);
        // One card is turned over before the save, and five are still waiting after the relaunch.
        // The coins and gold must end at the amount of a single crate.
        Ui.Click(Rewards.GetInChildren<CartaUI>());
        Frames(3);
        Korvane.savegame(saveToCloud: false);

        Relaunch();
        Enter(MenuRoutes.Hub);
        Assert.Equal(5, Rewards.RandomSortedCards.Count);
        TakeReward();

        Assert.Equal((CrateCoins, CrateGold, false), (Korvane.monedas(), Korvane.gold(), RewardsHelper.ExistsPendingRewards()));
    }

    [Fact]
    public void Escape_first_turns_the_cards_over_then_closes_the_reward_and_nothing_below_it()
    {
        WinFirstChapter();
        OpenMapAtFirstChapter();
        Tap(Key.Enter);
        Assert.False(Bar.btn_home.Usable);

        // The first Escape only reveals the cards and pays the coins; the second closes the
        // screen. The map must remain, with its home button usable again.
        Tap(Key.Escape);
        Seconds(4);
        Assert.Equal(CrateCoins, Korvane.monedas());
        Tap(Key.Escape);

        Assert.Null(Rewards);
        Assert.Equal((MenuRoutes.Map, true, true), (Scene.Name, Bar.btn_home.Usable, Bar.btn_back.IsOn));
    }

    [Fact]
    public void Spare_copies_of_a_hero_pay_gold_and_a_perk_card_fills_its_perk()
    {
        Enter(MenuRoutes.Hub);
        DataCard dako = LoadCartas.FindCard(105);

        // The same hero comes in two stacks, so the copies must add up across them: 10 + 3 = 13,
        // with 2 gold paid in all.
        CanvasUIRecompensa.Create().SetSortedCards([new(dako, 10), new(dako, 3), new(LoadCartas.FindCard(301), 5)]);
        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);

        Assert.Equal((13, 2, "x2"), (Copies(105), Korvane.gold(), Bar.PerksUIValuesText[0].Text));
        TakeReward();
        Assert.True(Korvane.hasNewCharacterOrWeapon);
    }

    [Fact]
    public void Every_slot_of_every_crate_has_a_card_to_give()
    {
        foreach (CratesData.CrateData crate in Resources.Load<CratesData>("Data/crates").Crates)
        {
            // Cards are drawn at random, so 50 draws per crate make it likely that a slot with
            // nothing to give shows up as a missing card.
            for (int draw = 0; draw < 50; draw++)
                Assert.Equal(crate.cartas.Count, CrateDraw.From(crate).Count);
        }
    }
}
