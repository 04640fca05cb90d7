namespace Halvex.Game;

/// Keeps the boosts of the pass that was bought last in force while its hours run.
public static class AdvancedUserUtils
{
    const string LevelKey = "AU_LEVEL";

    static readonly GuardedWindow window = new("AU_ACTIVATE_DATE", "AU_ACTIVATE_LAST_DATE_KEY");

    public static List<AdvancedUserIAP> LoadAdvancedUsers() =>
        Resources.Load<AUList>("Data/products/advanceduser/AUList")?.levels ?? [];

    public static int GetAULevel() => SavedData.LoadInt(LevelKey);

    public static AdvancedUserIAP? GetAU() => LoadAdvancedUsers().Find(static au => au.IsAvailable());

    public static TimeSpan TimeLeft(AdvancedUserIAP au) => TimeSpan.FromHours(au.Hours) - window.Elapsed;

    /// The hours start now, also for a pass that was running already.
    public static void ActivateAU(AdvancedUserIAP au)
    {
        SavedData.SaveInt(LevelKey, au.Level);
        window.Start();
        TemporalBoostsManager.ActivateBoosts(au.Boosts);
        CanvasUIUpper.instance?.AUControl.CheckAU();
        IAPManager.SetConsumer();
        RewardsHelper.Give(PurchaseableCard.ToRewards(au.Cards), "IAP_" + au.Id, "ADVANCED_USER");
    }

    public static void CheckAdvancedUsers()
    {
        if (GetAU() is { } au && IsAUActive(au)) TemporalBoostsManager.ActivateBoosts(au.Boosts);
    }

    /// Ends the pass when its hours are over.
    public static bool IsAUActive(AdvancedUserIAP au)
    {
        if (!au.IsAvailable()) return false;

        window.Advance();
        if (TimeLeft(au) > TimeSpan.Zero) return true;

        DeactivateAU(au);
        return false;
    }

    /// For developers: as if no pass had ever been bought.
    public static void ResetAUData()
    {
        if (GetAU() is { } au) DeactivateAU(au);
        window.Start();
    }

    public static void DeactivateAU(AdvancedUserIAP au)
    {
        SavedData.SaveInt(LevelKey, 0);
        TemporalBoostsManager.DeactivateAndUpdateBoosts(au.Boosts);
    }
}
