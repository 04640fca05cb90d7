/*
 * Keeps the scrap dealer's corner of the market: the countdown to his next stock, its paid
 * renewal, his shelf of crates and the offer to convert scrap. OpenScrapCorner sets the prices and
 * starts CountToRefresh once a second; the end of the wait and a payment both lead to refresh,
 * which discards the stock and saves the next time. The shelf is separate: load_crates draws it
 * from saved kinds, and refresh leaves it alone.
 */
namespace Halvex.Game;

// The corner of the scrap dealer, and the two crates that he has on his shelf.
public partial class MarketController
{
    const string FirstVisitKey = "nextScrapMarket", RefreshKey = "nextRefreshScrapMarket";
    const int RefreshSeconds = 14_400;

    /// <summary>
    /// Weights by kind, in the order of crateCards; they add up to 1.
    /// </summary>
    static readonly float[] ShelfWeights = [0.85f, 0.10f, 0.05f];

    public CurrencyConversion ConversionUI;
    public SceneObject btn_scrapmarket;
    public Label counterTime_refresh;
    public Label costrefresh, popup_costrefresh;
    public MenuPopup popup_confirm;
    public List<Image> Slots = [];

    public void checkIfHaveScrap() => btn_scrapmarket.IsOn = Korvane.scrap() > 0;

    public void OpenScrapMarket()
    {
        btn_scrapmarket.IsOn = false;
        CanvasCardsMarket.Create(closed: checkIfHaveScrap);
    }

    public void RefreshShop() => popup_confirm.Open();

    public void ConfirmNewItems()
    {
        popup_confirm.Close();
        // Checked before anything is taken; a player who is short gets an offer for just the
        // missing gold, and the stock stays.
        if (Korvane.gold() < Korvane.coste_refresh_card_market)
        {
            UpperUI.OfferMissingGold(Korvane.coste_refresh_card_market - Korvane.gold());
            return;
        }
        UpperUI.QuitaGold(Korvane.coste_refresh_card_market);
        refresh();
    }

    public void CountToRefresh()
    {
        // While the stall is open, it renews its own stock.
        if (SecondsToRefresh < 0 && Scene.Find<CanvasCardsMarket>() == null) refresh();
        counterTime_refresh.Text = ConvertTime.convertLongToTimeString(SecondsToRefresh);
    }

    public void load_crates()
    {
        // The first slot answers for the whole shelf, since generate_crates saves the slots
        // together.
        if (!SavedData.HasData(ShelfKey(0))) generate_crates();
        foreach (var (slot, picture) in Slots.Index())
        {
            // A slot with nothing saved falls back on the kind of its own number; a kind without a
            // card leaves the picture empty.
            DataCard? crate = crateCards.ElementAtOrDefault(SavedData.LoadInt(ShelfKey(slot), slot));
            picture.Picture = crate?.card_jpg_texture_delayed?.Value;
        }
    }

    public void generate_crates()
    {
        foreach (var (slot, kind) in MiscUtils.SUS(ShelfWeights, Slots.Count).Index()) SavedData.SaveInt(ShelfKey(slot), kind);
    }

    static long SecondsToRefresh => ConvertTime.diference_inseconds_to_timefuture(SavedData.LoadLong(RefreshKey, 0));

    /// <summary>
    /// Saved keys count from 1, so slot 0 is "s_cs_1".
    /// </summary>
    static string ShelfKey(int slot) => $"s_cs_{slot + 1}";

    static void refresh()
    {
        CanvasCardsMarket.DiscardStock();
        SavedData.SaveLong(RefreshKey, ConvertTime.convert_seconds_timenow() + RefreshSeconds);
        SavedData.saveAllDataLocal();
    }

    void OpenScrapCorner()
    {
        if (!SavedData.HasData(FirstVisitKey))
            SavedData.SaveLong(FirstVisitKey, ConvertTime.convert_seconds_timenow() + RefreshSeconds);
        costrefresh.SetNumber(Korvane.coste_refresh_card_market);
        popup_costrefresh.SetNumber(Korvane.coste_refresh_card_market);
        InvokeRepeating(nameof(CountToRefresh), 0, 1);
        if (Korvane.scrap() > 0) ConversionUI.Show("scrap", Korvane.scrap());
    }
}
