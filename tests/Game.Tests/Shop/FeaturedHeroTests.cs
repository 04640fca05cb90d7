/*
 * Checks which offer the hub shows, the starter pack or a hero paired with a weapon, and how that
 * pair is replaced, sold and withdrawn. The game keeps the current pair as two saved indices,
 * which the tests read back while they move the clock and let the hub run for a few seconds to
 * notice the change. Ownership is produced by adding exactly the cards that an item needs.
 */
namespace Halvex.Tests;

public class FeaturedHeroTests : ShopTest
{
    /// <summary>
    /// Looked up anew at each use, so it changes with the saved index. A test that must remember a
    /// pair has to copy it first.
    /// </summary>
    static DataCharacter Hero => LoadCartas.mycharacters.characterslist[SavedData.LoadInt("feature_idhero")];

    static DataWeapon Weapon => LoadCartas.myweapons.weaponslist[SavedData.LoadInt("feature_idweapon")];

    /// The starter pack has run out.
    static void EnterLater()
    {
        Reach("mission_8", "plus");
        Pass(24 * 5);
        // Must follow the jump of five days, since it stamps the current time. Done earlier, it
        // would leave a new bonus due on the hub.
        SkipDailyBonus();
        Enter(MenuRoutes.Hub);
    }

    [Theory]
    [InlineData("mission_4", "plus", false)]
    [InlineData("mission_5", "first", false)]
    [InlineData("mission_5", "plus", true)]
    public void A_newer_player_of_the_right_edition_is_shown_the_starter_pack(string won, string edition, bool isShown)
    {
        Reach(won, edition);
        Enter(MenuRoutes.Hub);

        // One of the two is shown and the other is not. The pair is not for sale in any of these
        // rows.
        Assert.Equal((isShown, !isShown), (ButtonAt("offer_starter/Buy") != null, Scene.FindObject("HeroName") != null));
        Assert.Null(ButtonAt("BuyHero"));
    }

    [Fact]
    public void A_pair_lasts_three_hours_also_over_a_restart_and_is_followed_by_a_hero_whom_he_lacks_with_a_weapon_of_his()
    {
        EnterLater();
        string first = Hero.name;
        Pass(2.9);
        // Keeps the clock, so the pair is still 2.9 hours old and has to come back from the save.
        Restart();
        Assert.Equal(first, Hero.name);
        // Makes the shown hero owned, so the first change already has to pass over someone he has.
        LoadCartas.AddSpecificCard(Hero.CardLinkedToUnlock, Hero.numCardsToUnlock);

        for (int period = 0; period < 8; period++)
        {
            DataCharacter last = Hero;
            Pass(3);
            Seconds(2.5f);
            Assert.True(Hero != last && !Unlockable.Of(Hero).IsOwned);
            Assert.Equal(Hero.tipoPlayer, Weapon.modeplayer);
        }
    }

    [Fact]
    public void Nobody_is_sold_a_pair_that_he_has_and_who_has_everything_sees_his_own_hero()
    {
        EnterLater();
        List<DataWeapon> weapons = LoadCartas.myweapons.weaponslist;
        foreach (DataCharacter hero in LoadCartas.mycharacters.characterslist) Own(Unlockable.Of(hero));
        // Leaves one weapon out. With all heroes owned, a pair is still sold as long as its weapon
        // is missing.
        foreach (DataWeapon weapon in weapons[..^1]) Own(Unlockable.Of(weapon));
        Seconds(2.5f);
        Assert.Same(weapons[^1], Weapon);

        Own(Unlockable.Of(weapons[^1]));
        Seconds(2.5f);
        Assert.Equal((null, true), (ButtonAt("BuyHero"), Scene.FindObject("HeroName") != null));
        // Builds the hub afresh, since the check before it only covered a hub that was already
        // open.
        Enter(MenuRoutes.Hub);
        Assert.Equal((null, true), (ButtonAt("BuyHero"), Scene.FindObject("HeroName") != null));

        static void Own(Unlockable item) => LoadCartas.AddSpecificCard(item.Card, item.CardsNeeded);
    }

    [Theory]
    [InlineData(Answers.Well, true)]
    [InlineData(Answers.Late, true)]
    [InlineData(Answers.Badly, false)]
    public void He_gets_the_pair_that_he_ordered_whatever_is_shown_when_the_store_answers(Answers store, bool isGranted)
    {
        Settings.Set("store_credit", "100");
        EnterLater();
        Purchases.Service.Answers = store;
        // Copied before the order, because Hero and Weapon will name the next pair by the time the
        // store answers.
        var (hero, weapon) = (Hero, Weapon);

        Click("BuyHero");
        Pay();
        // Lets the pair run out while the order is under way.
        Pass(3);
        Seconds(9);
        World.Step(Service.LateDelay);
        Seconds(1.5f);
        if (isGranted) TakeReward();

        // Without this change of pair the test would prove nothing about which one is granted.
        Assert.NotSame(hero, Hero);
        Assert.Equal(isGranted, LoadCartas.CheckIfUnlockCharacter(hero));
        if (isGranted) Assert.True(LoadCartas.CheckIfUnlockWeapon(weapon));
        Seconds(1.5f);
        int owned = LoadCartas.mycharacters.characterslist.Count(one => Unlockable.Of(one).IsOwned);
        // The counter on the hub must agree with a fresh count of owned heroes, whether the
        // purchase went through or not.
        Assert.StartsWith($"{owned}/", Scene.Find<MainMenuController>().characters_counter_text.Text);
    }
}
