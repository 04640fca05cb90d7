namespace Halvex.Game;

/// Every so many crowns fill a crate, which waits on the tournament screen.
public static class TournamentCrates
{
    const string CrownsKey = "crowns", PendingKey = "tpendingc";

    public static int Pending
    {
        get => SavedData.LoadInt(PendingKey);
        set => SavedData.SaveInt(PendingKey, value);
    }

    public static int CrownsInNext => SavedData.LoadInt(CrownsKey) % Korvane.CrownsPerChest;

    /// A match's crowns count for the next crate and for the rank.
    public static void Collect(int crowns)
    {
        if (CrownsInNext + crowns >= Korvane.CrownsPerChest) Pending++;
        SavedData.SaveInt(CrownsKey, SavedData.LoadInt(CrownsKey) + crowns);
        PlayerDataHelper.EarnedPoints += crowns;
    }
}
