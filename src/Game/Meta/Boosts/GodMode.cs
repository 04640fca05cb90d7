namespace Halvex.Game;

/// A try at a mission with a player who cannot die, for its first star alone. The first try is free.
public static class GodMode
{
    public const int Gold = Korvane.DEFAULT_GODMODE_GOLD;
    const string UsesKey = "GMC";

    /// The price of the try whose fight has not begun.
    const string UnusedKey = "GMC_unused";

    public static int Price(int goldneeded = Gold) => SavedData.LoadInt(UsesKey) > 0 ? goldneeded : 0;

    /// Takes the price and switches it on; with too little gold it opens the shop instead.
    public static bool TryBuy(int goldneeded)
    {
        int price = Price(goldneeded);
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        if (Korvane.gold() < price)
        {
            bar.OfferMissingGold(price - Korvane.gold());
            return false;
        }

        bar.QuitaGold(price);
        SavedData.SaveInt(UsesKey, SavedData.LoadInt(UsesKey) + 1);
        SavedData.SaveInt(UnusedKey, price);
        Korvane.MODE_DIOS = true;
        return true;
    }

    public static void BeginFight() => SavedData.RemoveData(UnusedKey);

    /// It lasts for one try. Whoever has not fought gets back what it cost. The hero whom a developer films keeps it.
    public static void End()
    {
        Korvane.MODE_DIOS &= Korvane.MODE_TRAILER;
        if (!SavedData.HasData(UnusedKey)) return;

        Korvane.addgold(SavedData.LoadInt(UnusedKey));
        SavedData.SaveInt(UsesKey, SavedData.LoadInt(UsesKey) - 1);
        SavedData.RemoveData(UnusedKey);
    }
}
