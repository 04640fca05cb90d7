namespace Halvex.Game;

/// The tries that are left of each mission. They come back with time, or all at once for gold.
public static class Replays
{
    const string LeftKey = "_numreplaysdisponibles", SinceKey = "_replaylasttime";
    const int RefillGold = 30;

    public static int Left(string mission) => SavedData.LoadInt(mission + LeftKey, Korvane.player_MAXreplays);

    /// One try for each whole period since the last count, and never fewer than there were.
    public static void Regenerate(string mission)
    {
        int now = Korvane.datetime_now();
        int periods = (now - SavedData.LoadInt(mission + SinceKey, now)) / Korvane.seconds_newreload;
        if (periods > 0) Raise(mission, Math.Min(periods, Korvane.player_MAXreplays));
    }

    /// Whether the player could pay; if not, he is shown what he lacks.
    public static bool TryRefill(string mission)
    {
        int cost = SavedData.LoadBool("firstrefill", false) ? RefillGold : 0;
        if (Korvane.gold() < cost)
        {
            canvasuinogold.Show(cost - Korvane.gold());
            return false;
        }
        if (cost > 0) CanvasUIUpper.Obtain().QuitaGold(cost);
        Raise(mission, Korvane.player_CurrentMaxReplays);
        Metricas.AddTransaction("refill_retry", "mission", "PURCHASE", new MyTransaction
        {
            paid = new TradeCurrency { name = "Gold", type = "PREMIUM", quantity = cost },
            currencies = [new TradeCurrency { name = "Replays", type = "GRIND", quantity = Korvane.player_CurrentMaxReplays }],
        });
        return true;
    }

    static void Raise(string mission, int tries)
    {
        SavedData.SaveInt(mission + LeftKey, Math.Max(tries, Left(mission)));
        SavedData.SaveInt(mission + SinceKey, Korvane.datetime_now());
    }
}
