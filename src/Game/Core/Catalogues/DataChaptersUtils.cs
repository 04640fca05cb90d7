namespace Halvex.Game;

/// How this player may open a chapter that is still waiting, and which ones were paid for.
public static class DataChaptersUtils
{
    public enum UnlockType { NONE, GOLD, IAP }

    const string UnlockTypeKey = "ch_ut";

    public static UnlockType Default;

    public static bool HasUnlockingType() => SavedData.HasData(UnlockTypeKey);

    public static UnlockType UnlockingType() => (UnlockType)SavedData.LoadInt(UnlockTypeKey, (int)Default);

    public static void UnlockingType(UnlockType type) => SavedData.SaveInt(UnlockTypeKey, (int)type);

    public static void SaveDefault() => UnlockingType(Default);

    public static bool UnlockedByPayment(int chapter) => SavedData.LoadBool($"ch_{chapter}_p", false);

    public static void UnlockByPayment(int chapter) => SavedData.SaveBool($"ch_{chapter}_p", true);
}
