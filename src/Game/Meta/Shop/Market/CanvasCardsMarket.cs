/*
 * Runs a card stall whose state lives in `SavedData`: the stock, the sold marks and the time of
 * the next change. A new stock is written there first, and `create_cards` reads it back to build
 * the slots, just as it does for a stock from an earlier visit. A press leads through payment in
 * the slot's currency to `sellCard`, which marks the slot, reports the deal and grants the card.
 * Videos and the store answer later, so the round number tells whether the slot still holds the
 * same card.
 */
using Currency = Halvex.Game.RuntimeItemShop.Currency;

namespace Halvex.Game;

/// A stall of single cards, each for one currency. Its stock is saved, and changes every eight hours or for gold.
public partial class CanvasCardsMarket : MenuPopup
{
    const string NextRefreshKey = "nextRefreshScrapMarket";
    const string CountKey = "ScrapStoreItems";
    const string Deal = "scrapmarket";
    const int StockSeconds = 8 * 3600;
    const float RevealInterval = 0.1f;

    public MarketSlot item_template;
    public Transform slots;
    public MenuPopup popup_confirm;
    public Label popup_costrefresh;
    public Label costrefresh;
    public Label counterTime_refresh;
    public Label Scraps;

    /// By slot; none where the catalogue no longer has the saved card.
    public List<RuntimeItemShop?> cards_generated { get; } = [];

    /// <summary>
    /// The upper bar shows the scraps for as long as the stall is open; closing hides them,
    /// destroys the stall and only then runs `closed`.
    /// </summary>
    public static CanvasCardsMarket Create(Action? closed = null)
    {
        var market = Resources.Spawn<CanvasCardsMarket>("KorvanePrefabs/CanvasUICardMarket")!;
        CanvasUIUpper.Obtain().showScrapObj();
        market.Open(() =>
        {
            CanvasUIUpper.Obtain().hideScrapObj();
            market.Object.Destroy();
            closed?.Invoke();
        });
        return market;
    }

    /// The next visit finds a new stock.
    public static void DiscardStock() => SavedData.SaveInt(CountKey, 0);

    protected override void OnStarted()
    {
        costrefresh.Text = popup_costrefresh.Text = Korvane.coste_refresh_card_market.ToString();
        // A saved stock is used only if a round has been counted and its size is above 0, which
        // `DiscardStock` undoes. The timer below starts afterwards, and its first tick replaces a
        // stock that has run out.
        if (ShopCardsUtils.IsUpdatedToNewStore() && SavedData.LoadInt(CountKey, NumCards) > 0) create_cards();
        else generate_new_cards();
        InvokeRepeating(nameof(CheckCounterRefreshItems), 0, 1);
    }

    public void CheckCounterRefreshItems()
    {
        long left = ConvertTime.diference_inseconds_to_timefuture(SavedData.LoadLong(NextRefreshKey));
        counterTime_refresh.Text = ConvertTime.convertLongToTimeString(left);
        Scraps.SetNumber(Korvane.scrap());
        // Replaces the stock even while the player looks at it. If none can be drawn, the saved
        // time stays in the past and the next tick tries again.
        if (left < 0) generate_new_cards();
    }

    public void PressNewItems() => popup_confirm.Open();

    public void ConfirmNewItems()
    {
        popup_confirm.Close();
        // With 30 gold and a cost of 50, `missing` is 20: the player is offered that gold and the
        // stock stays as it is.
        int missing = Korvane.coste_refresh_card_market - Korvane.gold();
        if (missing > 0) CanvasUIUpper.Obtain().OfferMissingGold(missing);
        else generate_new_cards(Korvane.coste_refresh_card_market);
    }

    public void PressThisItem(int indexpress)
    {
        if (cards_generated.ElementAtOrDefault(indexpress) is not { } item || IsSold(indexpress) || !IsWanted(item)) return;

        // A video or the store may answer when the stock has changed.
        int round = ShopCardsUtils.GetCurrentRound();
        // After a change of stock the index belongs to another card, so the paid card is still
        // granted but no slot is marked as sold.
        void Sell() => sellCard(item, round == ShopCardsUtils.GetCurrentRound() ? indexpress : null);

        if (item.ItemCurrency == Currency.VIDEO) RewardedVideo.Request("", Sell);
        else if (item.ItemCurrency == Currency.IAP)
            CanvasUIUpper.PurchaseProduct(item.Item.Id, receipt => SellIf(receipt != null));
        else SellIf(TryPay(item));

        void SellIf(bool isPaid)
        {
            if (isPaid) Sell();
        }
    }

    /// Nothing is charged unless there is a stock to be had.
    void generate_new_cards(int price = 0)
    {
        List<RuntimeItemShop> stock = SelectCandidates();
        if (stock.Count == 0) return;

        if (price > 0) CanvasUIUpper.Obtain().QuitaGold(price);
        // The round goes up before the loop stamps the cards with it, so they count as offered in
        // this stock and not in the last.
        ShopCardsUtils.NewRound();
        SavedData.SaveInt(CountKey, stock.Count);
        foreach (var (i, (item, currency)) in stock.Index())
        {
            SavedData.SaveInt($"ScrapStoreItemId_{i}", item.Card.Card.id);
            SavedData.SaveInt($"ScrapStoreItemQty_{i}", item.Card.Quantity);
            SavedData.SaveInt($"ScrapStoreItemCur_{i}", (int)currency);
            // The keys go by slot and are used again for each stock, so an old mark would make the
            // new card look sold.
            SavedData.SaveBool(SoldKey(i), false);
            ShopCardsUtils.SetLastRoundAppearance(item.Card.Card, ShopCardsUtils.GetCurrentRound());
        }
        SavedData.SaveLong(NextRefreshKey, ConvertTime.convert_seconds_timenow() + StockSeconds);
        SavedData.saveAllDataLocal();
        create_cards();
    }

    void create_cards()
    {
        cards_generated.Clear();
        slots.DestroyChildren();
        // Never more than `NumCards` slots, even if a larger stock was saved.
        for (int i = 0; i < Math.Min(SavedData.LoadInt(CountKey, NumCards), NumCards); i++)
        {
            // Each click handler needs its own copy: `i` is shared by the whole loop and would be
            // past the last slot when a click comes.
            int index = i;
            cards_generated.Add(LoadSlot(i));
            MarketSlot slot = item_template.Copy(slots);
            slot.Name = $"Slot{i}";
            slot.Get<Entrance>()!.Delay = (i + 1) * RevealInterval;
            slot.buy.Clicked += () => PressThisItem(index);
        }
        ShowSlots();
    }

    /// <summary>
    /// Slot `i` must be child `i` of `slots`, so nothing else may be placed under it. A sale
    /// redraws them all, because the cards just granted may change what is still wanted.
    /// </summary>
    void ShowSlots()
    {
        foreach (var (i, item) in cards_generated.Index())
            slots.Children[i].Get<MarketSlot>()!.Show(item, IsSold(i), isWanted: item != null && IsWanted(item));
    }

    RuntimeItemShop? LoadSlot(int index)
    {
        int id = SavedData.LoadInt($"ScrapStoreItemId_{index}", index);
        if (Products.Cards.Find(entry => entry.Card.Card.id == id) is not { } found) return null;

        // Only id, amount and currency are saved, so prices come from the present catalogue. An
        // amount that is no longer among the levels gives the first level, or the entry itself if
        // it has none.
        CardItemShop level = found.LevelOf(SavedData.LoadInt($"ScrapStoreItemQty_{index}", -1));
        return new(level, (Currency)SavedData.LoadInt($"ScrapStoreItemCur_{index}"));
    }

    /// <summary>
    /// Takes the whole price or nothing. With 300 money and a price of 500 it offers an exchange
    /// for the missing 200 and returns false; no resume action is passed, so the slot has to be
    /// pressed again afterwards.
    /// </summary>
    static bool TryPay(RuntimeItemShop item)
    {
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        switch (item.ItemCurrency)
        {
            case Currency.MONEY when Korvane.monedas() < item.Price:
                canvasuiconvertgoldtocash.Show(item.Price - Korvane.monedas(), Deal);
                return false;
            case Currency.MONEY:
                bar.QuitaMoney(item.Price);
                return true;
            case Currency.GOLD when Korvane.gold() < item.Price:
                bar.OfferMissingGold(item.Price - Korvane.gold());
                return false;
            case Currency.GOLD:
                bar.QuitaGold(item.Price);
                return true;
            // Scraps, and also a saved number that names no currency. With too few, the press has
            // no effect.
            default:
                bool canPay = Korvane.scrap() >= item.Price;
                if (canPay) bar.QuitaScraps(item.Price);
                return canPay;
        }
    }

    void sellCard(RuntimeItemShop item, int? index)
    {
        PurchaseableCard sold = item.Item.Card;
        // Marked before the redraw below, which reads the mark back from the saved data.
        if (index is { } slot) SavedData.SaveBool(SoldKey(slot), true);
        Report(item);
        RewardsHelper.Give([new(sold.Card, sold.Quantity)], Deal);
        // A late answer may find the stall destroyed; the card has been granted by then, and only
        // the redraw is left out.
        if (this != null) ShowSlots();
    }

    static void Report(RuntimeItemShop item)
    {
        var (name, type) = item.ItemCurrency switch
        {
            Currency.GOLD => ("GOLD", "PREMIUM"),
            Currency.VIDEO => ("VIDEO", "GRIND"),
            Currency.SCRAPS => ("SCRAP", "GRIND"),
            _ => ("MONEY", "GRIND"),
        };
        Metricas.AddTransaction(Deal, Deal, "PURCHASE", new MyTransaction
        {
            paid = new TradeCurrency { name = name, type = type, quantity = item.Price },
            items = [new TradeItem { name = item.Item.Card.Card.name, type = "Card", quantity = item.Item.Card.Quantity }],
        });
    }

    /// What is of no more use to the player, or out of the game, is not sold.
    static bool IsWanted(RuntimeItemShop item) =>
        !LoadCartas.IsComplete(item.Item.Card.Card) && item.Item.Card.Card.porcentajeAparicion > 0;

    static bool IsSold(int index) => SavedData.LoadBool(SoldKey(index));

    static string SoldKey(int index) => $"ScrapStoreItemId_{index}_sold";
}
