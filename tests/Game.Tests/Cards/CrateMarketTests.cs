/*
 * Drives the crate market, the free crate stack and a crate timer, then compares gold, saved
 * counters and rewards with fixed numbers. xUnit makes a new instance for each case, so the
 * constructor leaves every case at mission_8 with no gold. A test sets its balance or saved values
 * first, enters a scene, presses, and reads the result. Where Restart stands between the press and
 * the check, the outcome has to come from what was saved.
 */
namespace Halvex.Tests;

public class CrateMarketTests : CardTest
{
    public CrateMarketTests()
    {
        Reach("mission_8");
        // Adding the negated balance brings gold to zero, so the sums added later are the whole
        // balance.
        Korvane.addgold(-Korvane.gold());
    }

    static MarketController Market => Scene.Find<MarketController>();

    /// <summary>
    /// All rows start from 120 gold. A classic crate costs 20 and leaves 100, unless a saved "frc"
    /// credit pays for it. Rare costs 50 and epic 100, and a rare crate leaves the credit alone.
    /// </summary>
    [Theory]
    [InlineData(CratesData.Classic, 0, 100, 4)]
    [InlineData(CratesData.Classic, 1, 120, 4)]
    [InlineData(CratesData.Rare, 1, 70, 6)]
    [InlineData(CratesData.Epic, 0, 20, 8)]
    public void A_crate_is_paid_once_and_a_kill_keeps_its_cards(int kind, int credits, int goldLeft, int cards)
    {
        Korvane.addgold(120);
        SavedData.SaveInt("frc", credits);
        Enter(MenuRoutes.Market);

        Market.Button_Buy_5_Direct(kind);
        // The second press must do nothing. In the classic row without credit the gold would cover
        // it, and a second charge would leave 80 instead of 100.
        Market.Button_Buy_5_Direct(kind);
        Restart();

        Assert.Equal((goldLeft, cards), (Korvane.gold(), RewardsHelper.LoadPendingRewards().Count));
        Assert.Equal(kind == CratesData.Classic ? 0 : credits, SavedData.LoadInt("frc", 0));
    }

    [Fact]
    public void Without_the_gold_no_crate_opens()
    {
        // One short of the 50 that a rare crate costs.
        Korvane.addgold(49);
        Enter(MenuRoutes.Market);

        Market.Button_Buy_5_Direct(CratesData.Rare);

        Assert.Equal((49, null), (Korvane.gold(), Rewards));
        Assert.NotNull(Scene.Find<canvasuinogold>());
    }

    [Fact]
    public void A_group_that_pays_more_gets_fuller_crates()
    {
        // In this group the classic crate takes the full 45 gold, against 20 in the rows above.
        Join("abtest_cratesDataC");
        Korvane.addgold(45);
        Enter(MenuRoutes.Market);

        Market.Button_Buy_5_Direct(CratesData.Classic);

        var skills = Rewards.RandomSortedCards.FindAll(entry => entry.card_info.categoria == DataCard._categoria.carta_habilidad);
        Assert.Equal((0, 2), (Korvane.gold(), skills.Count));
        Assert.InRange(skills.Sum(entry => entry.num_cards), 12, 20);
    }

    [Fact]
    public void A_video_that_did_not_come_can_be_asked_for_again()
    {
        Ads.Service.Answers = Answers.Badly;
        Enter(MenuRoutes.Market);
        Click(Market.VideoButton.Get<Button>());
        Seconds(4);

        Ads.Service.Answers = Answers.Well;
        Click(Market.VideoButton.Get<Button>());
        WatchVideo();
        Assert.NotNull(Rewards);
    }

    [Fact]
    public void Videos_pay_three_crates_a_day()
    {
        // The market is entered anew for each crate because the video reward takes the player away
        // from it.
        for (int crate = 0; crate < 3; crate++)
        {
            Enter(MenuRoutes.Market);
            Click(Market.VideoButton.Get<Button>());
            WatchVideo();
            Assert.NotNull(Rewards);
        }
        Enter(MenuRoutes.Market);
        Assert.False(Market.VideoButton.IsOn);

        Pass(hours: 24);
        Enter(MenuRoutes.Market);
        Assert.True(Market.VideoButton.IsOn);
    }

    [Fact]
    public void Back_from_one_crate_shows_the_three_again()
    {
        Enter(MenuRoutes.Market);
        Market.SelectCrate(CratesData.Epic);

        Tap(Key.Escape);

        Assert.Equal((MenuRoutes.Market, true, false), (Scene.Name, Market.buttonboxcanvas.IsOn, Market.chosenOffer.Object.IsOn));
    }

    [Theory]
    [InlineData(Key.Escape, 200, 0)]
    [InlineData(Key.Enter, 0, 2000)]
    public void Scrap_is_only_taken_when_its_pay_is_collected(Key answer, int scrap, int pay)
    {
        // The two rows differ in the key: Enter turns 200 scrap into 2000 money, Escape leaves
        // both balances as they were.
        SavedData.SaveInt("scrap", 200);
        SavedData.saveAllDataLocal();
        int money = Korvane.monedas();
        Enter(MenuRoutes.Market);

        Tap(answer);
        if (pay > 0) TakeReward();
        Restart();

        Assert.Equal((scrap, money + pay), (Korvane.scrap(), Korvane.monedas()));
    }

    [Fact]
    public void Free_crates_repeat_their_kinds_keep_the_last_wait_and_never_pile_up()
    {
        List<int> kinds = [], waits = [];
        for (int crate = 0; crate < 11; crate++)
        {
            Assert.False(CratesStack.NewCrateAvailable());
            waits.Add((int)CratesStack.NextFreeCrateTimeLeft().TotalMinutes);
            // Thirty hours outlast the longest wait of 240 minutes many times over, yet one claim
            // empties the stack, as the check at the top of the next round shows.
            Pass(hours: 30);
            Assert.True(CratesStack.NewCrateAvailable());
            kinds.Add(CratesStack.PendingCrate);
            CratesStack.ClaimPendingCrate();
        }

        // The tenth and eleventh kinds equal the first two, which is where the sequence starts
        // over.
        Assert.Equal([0, 2, 0, 0, 1, 0, 0, 1, 0, 0, 2], kinds);
        Assert.Equal([5, 5, 15, 60, 120, 240, 240, 240, 240, 240, 240], waits);
    }

    [Fact]
    public void Gold_makes_the_free_crate_ready_at_a_falling_price_and_a_second_press_claims_it()
    {
        Korvane.addgold(30);
        Enter(MenuRoutes.Hub);
        // This is 160 seconds. The divisor is a double because whole-number division would give
        // zero hours.
        Pass(hours: 160 / 3600.0);
        Seconds(1);

        Click("Sooner/Unfold");
        Click("Offer/ForGold");
        Restart();
        // The first press costs 10 of the 30 gold and opens no reward yet.
        Assert.Equal((20, null), (Korvane.gold(), Rewards));
        Click("CrateStack/Claim");
        Restart();

        Assert.Equal((4, false), (Rewards.RandomSortedCards.Count, CratesStack.NewCrateAvailable()));
    }

    [Fact]
    public void A_timer_gives_a_few_crates_after_short_waits_and_then_waits_long()
    {
        // The clock stands still between the calls, so SecondsLeft is the full wait. With two in a
        // row the second call brings the long wait, and the third starts a new row with 60.
        var timer = new CheckFreeCrates("test", mostInARow: 2, shortWait: 60, longWait: 3600);
        Assert.True(timer.IsFree);

        List<long> waits = [];
        for (int crate = 0; crate < 3; crate++)
        {
            timer.CalculateNextFree();
            waits.Add(timer.SecondsLeft);
        }

        Assert.Equal([60, 3600, 60], waits);
    }
}
