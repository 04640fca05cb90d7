/*
 * Checks the card market and the exchanges that turn gold into coins or event tokens. The stock is
 * a set of eight slots, each pairing a card with a currency; it is drawn at random, stored, and
 * replaced after eight hours or for gold. Open shows the market and waits for it, after which the
 * tests press slots and compare what the player holds and has spent. Some tests write the stored
 * slots directly, to reach states that a draw does not produce.
 */
using Currency = Halvex.Game.RuntimeItemShop.Currency;

namespace Halvex.Tests;

public class CardMarketTests : ShopTest
{
    public CardMarketTests()
    {
        Reach("mission_5");
        Enter(MenuRoutes.Hub);
    }

    static CanvasCardsMarket Open()
    {
        var market = CanvasCardsMarket.Create();
        Seconds(1.2f);
        return market;
    }

    /// <summary>
    /// Energy and tickets are sold as cards too, but they land in the player's counters instead of
    /// a card's count.
    /// </summary>
    static int Held(DataCard card) => card.rareza switch
    {
        DataCard._tiposrareza.energy => Korvane.player_energy,
        DataCard._tiposrareza.tickets => Korvane.player_tickets,
        _ => LoadCartas.GetCombinedDataCard(card).count,
    };

    /// <summary>
    /// Without scraps their two slots go to gold, and without videos that slot goes to money, so
    /// the total stays at eight.
    /// </summary>
    [Theory]
    [InlineData(200, true, "MONEY MONEY GOLD GOLD SCRAPS SCRAPS IAP VIDEO")]
    [InlineData(0, true, "MONEY MONEY GOLD GOLD GOLD GOLD IAP VIDEO")]
    [InlineData(200, false, "MONEY MONEY MONEY GOLD GOLD SCRAPS SCRAPS IAP")]
    public void Every_stock_has_eight_different_cards_and_the_slots_that_the_player_can_use(int scrap, bool videos, string slots)
    {
        Korvane.addscraps(scrap);
        Korvane.ShowVideos = videos;
        CanvasCardsMarket market = Open();

        // Draws are random, so the rules are tested on many of them.
        for (int draw = 0; draw < 50; draw++)
        {
            List<RuntimeItemShop> stock = market.SelectCandidates();
            Assert.Equal(slots, string.Join(' ', stock.Select(slot => slot.ItemCurrency).Order()));
            Assert.Equal(8, stock.DistinctBy(slot => slot.Item.Card.Card).Count(slot => slot.IsOnOffer));
        }
    }

    [Fact]
    public void The_search_keeps_a_card_for_the_currency_that_has_no_other()
    {
        // Giving the first card to money would leave nothing for gold; the search has to hand
        // money to moneyOnly and keep the other. With two gold slots and one card for them, there
        // is no solution.
        CardItemShop both = new() { Money = 1, Gold = 1 }, moneyOnly = new() { Money = 1 };

        Assert.Equal(
            [moneyOnly, both],
            CardItemProblem.Search([both, moneyOnly], [Currency.MONEY, Currency.GOLD]).Select(slot => slot.Item));
        Assert.Null(CardItemProblem.Search([both, moneyOnly], [Currency.GOLD, Currency.GOLD]));
    }

    [Theory]
    [InlineData(Currency.MONEY)]
    [InlineData(Currency.GOLD)]
    [InlineData(Currency.SCRAPS)]
    [InlineData(Currency.IAP)]
    [InlineData(Currency.VIDEO)]
    public void A_slot_sells_what_it_shows_once_and_stays_sold(Currency currency)
    {
        const int Wealth = 9000;
        (_, _, _) = (Korvane.addcoins(Wealth), Korvane.addgold(Wealth), Korvane.addscraps(Wealth));
        CanvasCardsMarket market = Open();
        int index = market.cards_generated.FindIndex(slot => slot.ItemCurrency == currency);
        RuntimeItemShop item = market.cards_generated[index];
        int before = Held(item.Item.Card.Card);

        Click($"Slot{index}/Buy");
        if (currency == Currency.IAP) Pay();
        if (currency == Currency.VIDEO) WatchVideo();
        TakeReward();
        Tap(Key.Escape);
        // Presses the same slot after reopening; a second sale would show up in both the quantity
        // and the amount spent.
        Open().PressThisItem(index);

        // All three purses start at Wealth, so what is missing from their sum is the price,
        // whichever currency was used.
        int spent = 3 * Wealth - Korvane.monedas() - Korvane.gold() - Korvane.scrap();
        // The comparison relies on the order of the enum: the currencies before IAP are paid from
        // a purse, the others cost nothing there.
        Assert.Equal(
            (item.Item.Card.Quantity, currency < Currency.IAP ? item.Price : 0), (Held(item.Item.Card.Card) - before, spent));
        Assert.False(CanvasUIUpper.IsBackBlocked || CanvasUIRecompensa.IsOpen);
    }

    [Fact]
    public void The_stock_changes_after_eight_hours_or_for_gold_and_a_lost_card_shifts_no_slot()
    {
        CanvasCardsMarket market = Open();
        RuntimeItemShop second = market.cards_generated[1];
        Tap(Key.Escape);
        // No card has this id. Its slot must read as null and the second must stay in place, or a
        // press would sell the wrong card.
        SavedData.SaveInt("ScrapStoreItemId_0", 77_777);
        Pass(7.9);
        Assert.Equal([null, second], Open().cards_generated.Take(2));

        // Together 8.1 hours have passed, which starts round 2; renewing for 10 gold then leads to
        // round 3.
        Pass(0.2);
        Seconds(1.1f);
        Korvane.addgold(10);
        Click("Renew");
        Tap(Key.Enter);
        Assert.Equal((3, 0), (ShopCardsUtils.GetCurrentRound(), Korvane.gold()));
    }

    [Fact]
    public void More_copies_of_a_finished_skill_are_neither_drawn_nor_sold()
    {
        Korvane.addgold(100);
        CanvasCardsMarket market = Open();
        for (int id = 1; id < 10; id++)
        {
            CombinedDataCards skill = LoadCartas.GetCombinedDataCard(LoadCartas.FindCard(id));
            // The last index of the upgrade list is the highest level, at which further copies are
            // of no use.
            skill.level = skill.datacard.nivelesMejora.Count - 1;
            LoadCartas.UpdateCombinedCard(skill);
        }
        Assert.DoesNotContain(market.SelectCandidates(), slot => LoadCartas.IsComplete(slot.Item.Card.Card));

        Tap(Key.Escape);
        // Puts a finished skill into slot 0 past the draw, so the refusal has to come from the
        // press itself.
        SavedData.SaveInt("ScrapStoreItemId_0", 1);
        SavedData.SaveInt("ScrapStoreItemCur_0", (int)Currency.GOLD);
        Open().PressThisItem(0);
        Assert.Equal(100, Korvane.gold());
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.8f)]
    public void A_stock_that_ends_before_the_players_eyes_is_renewed_there(float later)
    {
        Enter(MenuRoutes.Market);
        Seconds(later);
        Open();
        // The market stays open while its eight hours run out, so it must draw the next eight
        // slots without being reopened.
        Pass(8.1);
        Seconds(1.1f);
        Assert.Equal((2, 8), (ShopCardsUtils.GetCurrentRound(), SavedData.LoadInt("ScrapStoreItems")));
    }

    /// <summary>
    /// One gold covers 500 coins and the price is rounded up: 501 missing coins cost 2 gold. The
    /// last case needs 6 but has 5, which leads to the gold panel.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(501, 2, 2)]
    [InlineData(1500, 3, 3)]
    [InlineData(3000, 6, 5)]
    public void The_exchange_makes_up_missing_money_and_resumes_or_leads_to_the_shop(int missing, int price, int gold)
    {
        Korvane.addgold(gold);
        int moneyAtResume = 0;
        canvasuiconvertgoldtocash.Show(missing, "test", () => moneyAtResume = Korvane.monedas());
        Assert.Equal(price, Scene.Find<GoldExchange>().gold);
        Seconds(0.4f);

        Tap(Key.Enter);

        // The player gets exactly the missing amount, not the full 500 per gold. When gold is
        // short, the callback does not run and nothing is spent.
        Assert.Equal(
            gold >= price ? (missing, 0, false) : (0, gold, true), (moneyAtResume, Korvane.gold(), Bar.GoldPanel.isOpened()));
    }

    [Fact]
    public void The_token_exchange_pays_the_kind_that_is_missing_before_it_resumes()
    {
        Korvane.addgold(2);
        int tokensAtResume = 0;
        // The tokens are counted inside the callback, so 11 proves that they were paid before the
        // game resumes.
        canvasuiconvertgoldtoeventtokens.Show(
            11, DataEventToken.Type.Sniper, "test", () => tokensAtResume = Korvane.eventtokens(DataEventToken.Type.Sniper));
        Seconds(0.4f);

        Tap(Key.Enter);

        Assert.Equal((11, 0), (tokensAtResume, Korvane.gold()));
    }
}
