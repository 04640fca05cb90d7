/*
 * Sells the offers of five saved slots, each a catalogue index with a sold mark, until the saved
 * end of the period. OnEnabled builds the tiles from the slots and starts a check each second,
 * which draws a new list when the time is up. PressNewItems and ConfirmNewItems reach the same
 * draw for gold. The position in items_generated is the slot number, so CreateItems must have
 * filled that list before PressThisItem or IsSold can use it.
 */
namespace Halvex.Game;

/// The cup store: five offers, each to be bought once, and drawn anew every eight hours or for gold.
public class CanvasTournamentMarket : Component
{
    public const string Control = "tournamentMarket";

    const string RefreshKey = "nextRefreshTournamentMarket";
    const int Slots = 5;
    const long RefreshSeconds = 8 * 60 * 60;
    const float TilePitch = 190, TileDelay = 0.1f;
    const float SoldCardAlpha = 0.35f;

    public Button item_template;
    public MenuPopup popup_confirm;
    public Label popup_costrefresh, counterTime_refresh, balance;

    readonly List<(DataTournamentItems Offer, Button Tile)> items_generated = [];

    static List<DataTournamentItems> Catalogue =>
        Resources.Load<DataTournametItemsList>("Data/tournamentstoreitems_list")!.storeitems;

    static CanvasUIUpper UIUpper => CanvasUIUpper.Obtain();

    protected override void OnEnabled()
    {
        // On the first visit nothing is drawn. Just the period starts, and CreateItems falls back
        // to the first entries of the catalogue.
        if (!SavedData.HasData(RefreshKey)) RestartPeriod();
        CreateItems();
        InvokeRepeating(nameof(CheckCounterRefreshItems), 0, 1);
    }

    protected override void OnDisabled() => CancelInvoke();

    public void CheckCounterRefreshItems()
    {
        // GenerateNewList restarts the period, so the text below already counts down the new one.
        if (SecondsLeft() < 0) GenerateNewList();
        counterTime_refresh.Text = ConvertTime.convertLongToTimeString(SecondsLeft());
    }

    /// <summary>
    /// Draws without repeats from the entries whose card is not complete yet. If three are left,
    /// slots 0 to 2 are written, and slots 3 and 4 keep their index and sold mark.
    /// </summary>
    public void GenerateNewList()
    {
        List<int> undrawn = Enumerable.Range(0, Catalogue.Count).ToList()
            .FindAll(index => !LoadCartas.IsComplete(Catalogue[index].mycard));
        for (int slot = 0; slot < Slots && undrawn.Count > 0; slot++)
        {
            int index = Random.Pick(undrawn);
            // Remove takes the value, not the position: the list holds catalogue indexes.
            undrawn.Remove(index);
            SavedData.SaveInt(SlotKey(slot), index);
            SavedData.RemoveData(SoldKey(slot));
        }
        RestartPeriod();
        SavedData.saveAllDataLocal();
        CreateItems();
    }

    public void PressThisItem(int indexpress)
    {
        Log.Info("Press item:" + indexpress);
        var offer = items_generated[indexpress].Offer;
        // MarkAsSold changes just the looks of a tile, so this check is what stops a second
        // purchase.
        if (IsSold(indexpress)) return;
        if (Korvane.cups() < offer.price_cups)
        {
            Log.Info("BUY cups!!");
            MenuRoutes.Toast("NOT_ENOUGH_CUPS");
            return;
        }

        // The price, the cards and the sold mark belong to one purchase, so a new step of it goes
        // into this block too.
        SavePoint.After(() =>
        {
            UIUpper.QuitaCups(offer.price_cups);
            CanvasUIRecompensa.ConsumeSortedCard(new(offer.mycard, offer.counter_cards));
            SavedData.VAR_SET_BOOL_CARDUNLOCKED(offer.mycard.id, true);
            SavedData.SaveBool(SoldKey(indexpress), true);
        });
        // All tiles are checked again, because this purchase can complete a card that another slot
        // offers as well.
        ShowSold();
        // On the bar, so that it comes to its end also when the store is left.
        if (LoadCartas.isNewCharacterOrWeaponUnlocked(offer.mycard))
            UIUpper.StartRoutine(CanvasUINuevoPersonaje.Greet(offer.mycard));
        balance.SetNumber(Korvane.cups());
        Sound.Play(Resources.Load<Clip>("Sounds/ui/reward"));
        Metricas.AddTransaction("market", "tournament", "PURCHASE", new()
        {
            paid = new() { name = "Cups", type = "PREMIUM", quantity = offer.price_cups },
            items = [new() { name = offer.mycard.name, type = "Card", quantity = offer.counter_cards }],
        });
    }

    public void PressNewItems()
    {
        popup_costrefresh.SetNumber(Korvane.coste_refresh_market_tournament);
        UIUpper.SetNotInteractable();
        // The bar stays blocked behind the popup, which is handed SetInteractable to free it
        // again.
        popup_confirm.Open(UIUpper.SetInteractable);
    }

    public void ConfirmNewItems()
    {
        int price = Korvane.coste_refresh_market_tournament;
        if (Korvane.gold() < price)
        {
            Log.Info("BUY MONEY!!");
            popup_confirm.Close();
            // Asks for the missing part alone: with 30 gold and a price of 50, that is 20.
            canvasuinogold.Show(price - Korvane.gold());
            return;
        }
        UIUpper.QuitaGold(price);
        popup_confirm.Close();
        GenerateNewList();
    }

    void CreateItems()
    {
        Metricas.AddUIInteraction(Control, Korvane.currentScreen.ToString(), "show");
        // Stops a reveal that is still running, which would otherwise walk through the list while
        // it is cleared.
        StopAllRoutines();
        items_generated.ForEach(item => item.Tile.Object.Destroy());
        items_generated.Clear();
        balance.SetNumber(Korvane.cups());

        foreach (int slot in Enumerable.Range(0, Math.Min(Slots, Catalogue.Count)))
        {
            // The slot's own number serves twice: as the index when none is saved, and as the
            // fallback when the saved one lies outside the catalogue. The Math.Min above keeps
            // that fallback in range.
            var offer = Catalogue.ElementAtOrDefault(SavedData.LoadInt(SlotKey(slot), slot)) ?? Catalogue[slot];
            var tile = item_template.CopyBeside(new(TilePitch * slot, 0));
            tile.GetInChildren<CartaUI>()!.UpdateCarta(offer.mycard, indicarRareza: false, offer.counter_cards);
            tile.Transform.FindDeep("price")!.Get<Label>()!.SetNumber(offer.price_cups);
            // The foreach gives each turn its own slot variable, so each handler keeps its own
            // number. The counter of a for loop would be shared by them all.
            tile.Clicked += () => PressThisItem(slot);
            tile.Object.IsOn = false;
            items_generated.Add((offer, tile));
        }
        ShowSold();
        StartRoutine(showitems());
    }

    /// Bought since the last draw, or of no more use to the player.
    bool IsSold(int slot) => SavedData.LoadBool(SoldKey(slot)) || LoadCartas.IsComplete(items_generated[slot].Offer.mycard);

    void ShowSold()
    {
        for (int slot = 0; slot < items_generated.Count; slot++)
        {
            if (IsSold(slot)) MarkAsSold(slot);
        }
    }

    void MarkAsSold(int indexpress)
    {
        var tile = items_generated[indexpress].Tile;
        CartaUI card = tile.GetInChildren<CartaUI>()!;
        card.Get<Group>()!.Alpha = SoldCardAlpha;
        card.newcard_text?.Object.IsOn = false;
        tile.Transform.FindDeep("sold")!.Get<Group>()!.Alpha = 1;
        tile.Transform.FindDeep("price")!.Object.IsOn = tile.Transform.FindDeep("iconcup")!.Object.IsOn = false;
    }

    /// <summary>
    /// CreateItems leaves the tiles switched off. They come on one by one, the fifth after about
    /// half a second.
    /// </summary>
    IEnumerator showitems()
    {
        foreach (var (_, tile) in items_generated)
        {
            yield return Wait.Seconds(TileDelay);
            tile.Object.IsOn = true;
        }
    }

    static void RestartPeriod() => SavedData.SaveLong(RefreshKey, ConvertTime.convert_seconds_timenow() + RefreshSeconds);

    static long SecondsLeft() => ConvertTime.diference_inseconds_to_timefuture(SavedData.LoadLong(RefreshKey));

    static string SlotKey(int slot) => $"TournamentStoreItemId_{slot}";

    static string SoldKey(int slot) => SlotKey(slot) + "_sold";
}
