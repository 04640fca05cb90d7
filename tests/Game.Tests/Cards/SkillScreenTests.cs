/*
 * Drives the skill screen of the team menu by clicks, passed time and restarts, and checks the
 * levels, money, gold and remaining wait that result. The constructor prepares the cards and
 * balances first and enters the screen last, so that its tiles show the prepared state.
 * StartUpgrade begins a paid wait, while the static properties read the game afresh at each use
 * and so can be compared before and after a step. Tests that need another balance save it before
 * they call StartUpgrade.
 */
namespace Halvex.Tests;

public class SkillScreenTests : CardTest
{
    const int Purse = 50_000;

    /// Two skills at a level whose next takes a long wait, with copies for several more.
    public SkillScreenTests()
    {
        Reach("mission_5");
        foreach (int id in (int[])[FirmGrip, SharpEye])
        {
            Give(id, 500);
            LoadCartas.GetCombinedDataCard(Card(id)).level = 5;
        }
        SavedData.SaveInt("monedas", Purse);
        // Adding the negated balance leaves exactly zero, so a test that calls addgold(500) has
        // 500 and can subtract a price from it.
        Korvane.addgold(-Korvane.gold());
        Enter(MenuRoutes.Team);
    }

    static SkillUI Tile => Scene.FindObject("FirmGrip").Get<SkillUI>();
    static int Level => LoadCartas.LevelCard(Card(FirmGrip));
    /// <summary>
    /// The index is fixed, so this stays the entry for the step from 5 to 6 even after Level has
    /// become 6.
    /// </summary>
    static DataMejora Step => Card(FirmGrip).nivelesMejora[5];

    static long SecondsLeft
    {
        get
        {
            LoadCartas.UpdateTimeCountdownOro(Card(FirmGrip), out long left);
            return left;
        }
    }

    static void StartUpgrade(string skill = "FirmGrip")
    {
        Click(skill);
        Click(skill + "/ForMoney");
    }

    [Theory]
    [InlineData(MenuRoutes.Team)]
    [InlineData(MenuRoutes.Hub)]
    [InlineData(MenuRoutes.Market)]
    public void The_wait_runs_while_the_game_is_closed_and_ends_once_on_any_screen(string screen)
    {
        StartUpgrade();
        Restart();
        // Read after the restart, so a sum below Purse shows that the payment itself was saved and
        // not only the wait.
        int money = Korvane.monedas();
        Assert.Equal((5, true), (Level, money < Purse));

        Pass(hours: 48);
        Enter(screen);
        Seconds(3);
        Assert.Equal(6, Level);
        Restart();
        Enter(MenuRoutes.Team);
        Seconds(3);

        // A second level-up would give 7 and a second charge would lower the money, so both are
        // compared again after another restart.
        Assert.Equal((6, money), (Level, Korvane.monedas()));
    }

    [Fact]
    public void The_gold_price_falls_with_the_wait_and_the_price_shown_is_charged_once()
    {
        Korvane.addgold(500);
        StartUpgrade();
        // 55 % of the wait passes and 45 % is left, so the price is 0.45 of the full one, cut to a
        // whole number, plus one: 210 would give 94 + 1 = 95.
        Pass(hours: SecondsLeft * 0.55 / 3600);
        Seconds(1.1f);
        int price = int.Parse(Tile.prize_upgrade_gold.Text);
        Assert.Equal((int)(Step.OroNecesario * 0.45f) + 1, price);

        Click("FirmGrip");
        Click("FirmGrip/Sooner/ForGold");
        // The handler is called once more after the click has paid. Only one price may be missing
        // from the 500 at the end.
        Tile.Press_Upgrade_by_Gold();
        Restart();

        Assert.Equal((6, 500 - price), (Level, Korvane.gold()));
    }

    [Fact]
    public void A_price_that_the_last_level_up_has_put_out_of_reach_is_red()
    {
        // The money covers exactly one step, so the first upgrade spends it all and the other tile
        // must recolour its price without being touched.
        SavedData.SaveInt("monedas", Step.MoneyNecesario);
        StartUpgrade();
        Click("SharpEye");
        Assert.Equal(Palette.Red, Scene.FindObject("SharpEye").Get<SkillUI>().prize_upgrade_money.Color);
    }

    [Fact]
    public void Without_the_gold_the_shop_opens_and_the_wait_goes_on()
    {
        StartUpgrade();
        Click("FirmGrip");

        Click("FirmGrip/Sooner/ForGold");

        Assert.Equal((5, 0, true), (Level, Korvane.gold(), Bar.GoldPanel.isOpened()));
        // The missing amount depends on the wait that is left, so any number is accepted.
        Assert.Matches(@"^You need \d+ more gold\.$", Scene.Find<CanvasUISMS>().smstext.Text);
    }

    [Fact]
    public void A_video_takes_a_quarter_off_a_long_wait_and_ends_a_short_one()
    {
        StartUpgrade();
        long wait = SecondsLeft;
        Click("FirmGrip");
        Click("FirmGrip/Sooner/ForVideo");
        WatchVideo();
        // The margins allow for seconds that pass during the clicks and for rounding: a wait of
        // 8000 may become 5990 to 6001.
        Assert.InRange(SecondsLeft, wait * 3 / 4 - 10, wait * 3 / 4 + 1);

        // Leaves about 60 seconds, which the second video must end outright instead of cutting
        // them to 45.
        Pass(hours: (SecondsLeft - 60) / 3600.0);
        Click("FirmGrip/Sooner/ForVideo");
        WatchVideo();

        Assert.Equal(6, Level);
    }

    [Fact]
    public void A_level_up_beyond_the_limit_is_refused_and_costs_nothing()
    {
        // A value of 1 lets a single upgrade wait, so FirmGrip takes the only place and SharpEye
        // is refused.
        SavedData.SaveInt("nctuat", 1);
        StartUpgrade();
        int money = Korvane.monedas();

        StartUpgrade("SharpEye");

        Assert.Equal((money, false), (Korvane.monedas(), LoadCartas.IsUpgradeWaiting(Card(SharpEye))));
    }

    [Fact]
    public void The_call_for_more_cards_lasts_only_while_no_skill_can_rise()
    {
        StartUpgrade();
        StartUpgrade("SharpEye");
        Assert.True(Bar.tag_get_more_cards.IsOn);

        Pass(hours: 48);
        Seconds(1.5f);

        Assert.Equal((6, false), (Level, Bar.tag_get_more_cards.IsOn));
    }

    [Fact]
    public void Cards_that_are_bought_on_this_screen_count_at_once()
    {
        SkillUI tile = Scene.FindObject("GoodWall").Get<SkillUI>();
        StartUpgrade();
        StartUpgrade("SharpEye");
        Assert.Equal((false, true), (tile.CanBeUpgraded, Bar.tag_get_more_cards.IsOn));

        // The constructor gives GoodWall no copies. The screen is not entered again after the
        // reward, so the tile on show has to notice the new ones itself.
        RewardsHelper.Give([new(tile.mycartadata, 100)], "PACK");
        Frames(2);
        TakeReward();
        Frames(2);

        Assert.Equal((true, false), (tile.CanBeUpgraded, Bar.tag_get_more_cards.IsOn));
    }

    [Fact]
    public void Without_the_money_nothing_starts()
    {
        SavedData.SaveInt("monedas", 1);

        StartUpgrade();

        Assert.Equal((1, false), (Korvane.monedas(), LoadCartas.IsUpgradeWaiting(Card(FirmGrip))));
        Assert.NotNull(Scene.Find<canvasuiconvertgoldtocash>());
    }
}
