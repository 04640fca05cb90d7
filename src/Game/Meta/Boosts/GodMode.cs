namespace Halvex.Game;

/// A try at a mission with a player who cannot die, and no stars. The first is free.
public static class GodMode
{
    public const int Gold = Korvane.DEFAULT_GODMODE_GOLD;
    const string UsesKey = "GMC";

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
        Korvane.MODE_DIOS = true;
        return true;
    }

    /// It lasts for one try. The hero whom a developer films keeps it.
    public static void End() => Korvane.MODE_DIOS &= Korvane.MODE_TRAILER;
}
