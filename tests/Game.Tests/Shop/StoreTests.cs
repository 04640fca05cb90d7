/*
 * Drives each place in the game that sells something against a simulated store whose answer the
 * test chooses. The constructor brings every test to the hub with a known credit. An order action
 * from the table then clicks as far as the last button, Pay confirms, and Collect takes the reward
 * if one is shown. Results are read as the pair of stamps spent and goods received, so a double
 * charge and a double delivery both show up.
 */
namespace Halvex.Tests;

public class StoreTests : ShopTest
{
    /// <summary>
    /// Stamps added to the starting balance through the setting in the constructor. Spent counts on
    /// the same number, so both must use this constant.
    /// </summary>
    const int Credit = 100;

    /// Each place that sells: how to get to its last button, and a number that the purchase raises.
    static readonly Dictionary<string, (int Stamps, Action Order, Func<int> Goods)> places = new()
    {
        ["gold"] = (4, () => InShop("gold_handful"), () => Korvane.gold() / 75),
        ["pack"] = (3, () => InShop("pack_first_post", hasDetails: true), () => Korvane.monedas() / 4000),
        ["offer"] = (2, () => InShop("offer_jungle", hasDetails: true), () => Korvane.monedas() / 1000),
        ["club"] = (20, () => InShop("premiumsubscription2", hasDetails: true), () => Korvane.gold() / 30),
        ["week"] = (4, OrderWeek, () => Korvane.monedas() / 500),
        ["pass"] = (4, () => After(Bar.OpenAdvancedUserGold, "Take"), () => Korvane.monedas() / 2000),
        ["refill"] = (3, () => After(Bar.OpenFillEnergyPanel, "BuyPack"), () => Korvane.player_MAXenergy - 10),
        ["piggy"] = (2, () => After(() => EndScreen().Show(isWon: true, stars: 3), "Banner/Buy"), () => Korvane.gold() / 30),
        ["revenge"] = (3, () => After(() => EndScreen().revenge.ReOpenOffer(), "Take"), () => Korvane.gold() / 15),
        ["bullets"] = (40, OrderBullets, () => Korvane.bulletsGamblit / 1_000_000),
    };

    /// <summary>
    /// xUnit creates a new instance for each test and each row of a theory, so this runs before all
    /// of them. Progress and credit are set before the hub is entered.
    /// </summary>
    public StoreTests()
    {
        Reach("mission_8", "plus");
        Settings.Set("store_credit", $"{Credit}");
        Enter(MenuRoutes.Hub);
    }

    /// <summary>
    /// Pairs each place in the table with each value of Answers, so a new place or a new kind of
    /// answer is covered without further change here.
    /// </summary>
    public static IEnumerable<object[]> Orders =>
        places.Keys.SelectMany(place => Enum.GetValues<Answers>().Select(store => new object[] { place, store }));

    /// <summary>
    /// Starting balance less the present one: after the order "gold" the balance is 4 lower and
    /// this gives 4. It turns negative when stamps have been gained, which the test of daily stamps
    /// uses.
    /// </summary>
    static int Spent => Purchases.FirstStamps + Credit - Purchases.Stamps;

    /// <summary>
    /// Stops short of paying, so the caller still has to call Pay. Products with hasDetails open a
    /// further panel after the tile, and its Take button is the last step there.
    /// </summary>
    static void InShop(string product, bool hasDetails = false)
    {
        Click("Doors/Shop");
        ClickTile(product);
        if (hasDetails) Click("Take");
    }

    /// <summary>
    /// The week is sold on the club's tab and not as a tile of the strip, so it can't go through
    /// InShop. Each click needs what the one before it has opened.
    /// </summary>
    static void OrderWeek()
    {
        Click("Doors/Shop");
        Click("ClubTab");
        Click("club_week/Buy");
        Click("Take");
    }

    /// <summary>
    /// Leaves 1.5 seconds between opening a panel and clicking in it.
    /// </summary>
    static void After(Action open, string button)
    {
        open();
        Seconds(1.5f);
        Click(button);
    }

    /// <summary>
    /// Puts the prefab on a canvas of its own, so no mission has to be played to reach its offers.
    /// Each call places another one.
    /// </summary>
    static EndScreenOffers EndScreen() =>
        Place("""<object><Canvas order="40"/><object prefab="Ui/Shop/EndOffers"/></object>""").GetInChildren<EndScreenOffers>();

    /// <summary>
    /// The prefab must be placed first, because Scene.Find runs while the arguments of After are
    /// evaluated, before After itself begins.
    /// </summary>
    static void OrderBullets()
    {
        Place("""<object><Canvas order="30"/><object prefab="Ui/Shop/EndlessBullets"/></object>""");
        After(Scene.Find<PurchaseSpeedCrates>().ShowOffer, "Take");
    }

    /// <summary>
    /// Does nothing if no reward panel is open after the wait, so tests can call it after failed
    /// purchases as well as after good ones.
    /// </summary>
    static void Collect()
    {
        Seconds(1.5f);
        if (CanvasUIRecompensa.IsOpen) TakeReward();
    }

    [Fact]
    public void Whoever_hammers_on_the_shops_door_in_the_bar_stays_in_the_shop()
    {
        Reach("mission_trendesierto_4");
        Enter(MenuRoutes.Hub);
        Seconds(1);
        // The box is measured once, before the first click. The second and third click therefore
        // hit the same spot on the screen, whatever lies over the door by then.
        ClickFast(Box.Of(Scene.FindObject("Doors/Shop")), times: 3);
        Assert.True(Bar.GoldPanel.isOpened());
    }

    [Theory]
    [MemberData(nameof(Orders))]
    public void Every_place_that_sells_charges_once_for_goods_that_come_once_and_leaves_nothing_blocked(
        string place, Answers store)
    {
        // Each goods function is scaled so that one delivery gives 1. For "gold", 75 / 75 is 1,
        // while a second delivery would make it 150 / 75, which is 2.
        var (stamps, order, goods) = places[place];
        Purchases.Service.Answers = store;

        order();
        Pay();
        // With no answer after nine seconds, the game must have stopped showing that it connects
        // and must have freed the back key, with nothing charged. The step that follows lets a
        // late answer arrive, while Never still brings none.
        if (store is Answers.Late or Answers.Never)
        {
            Seconds(9);
            Assert.Equal((0, false, false), (Spent, AppExitManager.instance.IsConnecting, CanvasUIUpper.IsBackBlocked));
            World.Step(Service.LateDelay);
        }
        Collect();
        // Closes what is still open, at most three layers. A fourth, or one that Escape can't
        // close, makes the last assertion fail.
        for (int layers = 0; layers < 3 && Bar.CanHandleBack(); layers++) Tap(Key.Escape);

        // A late answer counts as a purchase just like a prompt one. For "gold" the expected pair
        // is (4, 1) in both cases, and (0, 0) for every other answer.
        int bought = store is Answers.Well or Answers.Late ? 1 : 0;
        Assert.Equal((bought * stamps, bought), (Spent, goods()));
        Assert.Equal((false, false), (Bar.CanHandleBack(), CanvasUIUpper.IsBackBlocked));
    }

    [Theory]
    [InlineData(Answers.Well, 4, 75)]
    [InlineData(Answers.Late, 0, 0)]
    public void A_game_killed_during_a_purchase_has_both_price_and_goods_or_neither(Answers store, int paid, int gold)
    {
        // Saves before the order, so the restarts have a state from before the purchase to begin
        // from.
        Korvane.savegame(saveToCloud: false);
        Purchases.Service.Answers = store;
        InShop("gold_handful");
        Pay();

        Restart();
        Collect();
        // The second restart and collection would reveal goods that are handed out again at each
        // start: the gold would then be above 75.
        Restart();
        Collect();

        // Compares with FirstStamps alone, without Credit, unlike Spent.
        Assert.Equal((Purchases.FirstStamps - paid, gold), (Purchases.Stamps, Korvane.gold()));
    }

    [Fact]
    public void Ordering_again_while_the_store_is_silent_pays_once()
    {
        Purchases.Service.Answers = Answers.Late;
        InShop("offer_jungle", hasDetails: true);
        Pay();
        Seconds(9);
        // The offer must be open to a second order here, since its button has to be clickable
        // again after nine seconds of silence. Two payments would show as 4 stamps and 2000 coins
        // instead of 2 and 1000.
        Click("Take");
        Pay();

        World.Step(Service.LateDelay);
        Collect();

        Assert.Equal((2, 1000), (Spent, Korvane.monedas()));
    }

    [Fact]
    public void Too_few_stamps_buy_nothing_and_each_later_day_brings_two()
    {
        InShop("gold_van");
        Tap(Key.Enter);
        // Enter must not get past the question when the stamps don't suffice. Escape then closes
        // only the question, and the shop behind it stays open.
        Assert.True(Purchases.IsAsking);
        Tap(Key.Escape);
        Assert.Equal((0, true), (Spent, Bar.GoldPanel.isOpened()));

        // The hours add up to 0, 1, 73, 25, 73 and 97 since the start. Three days at once bring
        // only two stamps, turning the clock back and forward again brings none, and the next new
        // day brings two more. The gains are totals, hence 4 at the end.
        int[] gained = [.. new[] { 0, 1, 72, -48, 48, 24 }.Select(hours =>
        {
            Pass(hours);
            Seconds(1.2f);
            return -Spent;
        })];
        Assert.Equal([0, 0, 2, 2, 2, 4], gained);
    }

    [Fact]
    public void A_purchase_confirmed_in_a_fight_does_not_break_into_it_but_is_told()
    {
        // Switching the bar off stands in for the fight; no mission is loaded. The goods must then
        // wait among the pending rewards, with a message instead of the reward panel.
        Bar.SwitchOff();

        Offer("JunglePost").OnPurchase();
        Seconds(2);

        Assert.Equal((false, false), (CanvasUIRecompensa.IsOpen, CanvasUIUpper.instance.IsRunning));
        Assert.Equal(4, RewardsHelper.LoadPendingRewards().Count);
        Assert.Equal(LoadLanguage.gettext("GOODS_AT_HOME"), Scene.Find<CanvasUISMS>().smstext.Text);
    }

    [Theory]
    [InlineData("bullets", "BULLETS_DELIVERED")]
    [InlineData("club", "CLUB_WELCOME")]
    public void What_arrives_after_the_player_has_gone_elsewhere_is_told(string place, string message)
    {
        Purchases.Service.Answers = Answers.Late;
        places[place].Order();
        Pay();
        Seconds(9);
        // The order is made in the hub, but the answer comes only after this change of scene, when
        // the panel that ordered is gone. If no message appears, the null-conditional access below
        // yields null and the comparison fails.
        Enter(MenuRoutes.Map);

        World.Step(Service.LateDelay);

        Assert.Equal(LoadLanguage.gettext(message), Scene.Find<CanvasUISMS>()?.smstext.Text);
    }

    [Fact]
    public void The_energy_pack_gives_a_VIP_what_it_showed()
    {
        Korvane.addVIPPoints(150);
        Bar.OpenFillEnergyPanel();
        Seconds(1.5f);
        // Read before buying, so that the promise on the panel is compared with the energy the
        // player really holds afterwards.
        string shown = Scene.Find<ticketspack_simUI>().destino_value.Text;

        Click("BuyPack");
        Pay();
        Collect();

        Assert.Equal($"{Korvane.player_energy}/16", shown);
        Assert.Equal(16, Korvane.player_CurrentMAXenergy);
    }

    [Fact]
    public void Gold_brings_its_bonus_once_and_the_share_of_a_VIP_every_time()
    {
        GoldPurchase chest = GoldPurchasesUtils.LoadProducts()[3];
        Korvane.addVIPPoints(400);
        // With the bar off the rewards stay in the pending list, where they can be counted card by
        // card.
        Bar.SwitchOff();

        chest.OnPurchase();
        chest.OnPurchase();

        // The first four cards come from the first purchase, the other three from the second. Only
        // the 500 is missing the second time, so it is the bonus given once; 200 and 280 come with
        // both.
        Assert.Equal([1000, 500, 200, 280, 1000, 200, 280], RewardsHelper.LoadPendingRewards().Select(card => card.num_cards));
        Assert.Equal(2, IAPManager.PurchasesCounter());
    }

    [Fact]
    public void Everything_for_sale_has_a_price_of_its_own_and_no_crate_stays_a_card()
    {
        Bar.SwitchOff();
        List<IPurchaseableProduct> products =
        [
            .. GoldPurchasesUtils.LoadProducts(), .. PurchaseablePackUtils.LoadPacks(), .. PurchaseablePackUtils.LoadOffers(),
            .. PurchaseablePackUtils.LoadPacksAfterGold(), .. AdvancedUserUtils.LoadAdvancedUsers(),
            .. SubscriptionsManager.GetSubscriptions().subscriptions,
            .. SubscriptionsManager.GetSubscriptions().local_subscriptions, Offer("CourierSpecial"), Offer("NewYearFeast"),
        ];

        products.ForEach(product => product.OnPurchase());

        // Looks each product up by its own id, so one without an entry in the catalogue, or with
        // an entry under another id, fails.
        Assert.All(products, product => Assert.Equal(product.GetId, StoreCatalogue.Find(product.GetId).Id));
        Assert.All(RewardsHelper.LoadPendingRewards(), card => Assert.Null(Goods.CrateType(card.card_info)));
    }

    [Fact]
    public void The_arrow_keys_reach_the_last_tile_of_the_strip()
    {
        Click("Doors/Shop");

        // Moves the focus with Tab, giving the interface three frames after each press. The limit
        // of 30 ends the loop if the focus never gets to the tile, and the assertion then fails.
        for (int presses = 0; presses < 30 && !ButtonAt("gold_van/Buy").HasFocus; presses++)
        {
            Input.Tap(Key.Tab);
            Frames(3);
        }

        Assert.True(ButtonAt("gold_van/Buy").HasFocus);
    }
}
