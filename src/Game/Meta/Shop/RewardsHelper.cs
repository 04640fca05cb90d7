namespace Halvex.Game;

/// The rewards that have been promised and not yet handed over. They live in the progress file, so they outlast a crash.
public static partial class RewardsHelper
{
    const string PENDING_REWARDS_KEY = "PENDING_REWARDS";
    const string PENDING_REWARDS_QUANTIY_KEY = "NUM_PENDING_REWARDS";
    const int MostOnOneScreen = 7;

    public static bool ExistsPendingRewards() => SavedData.LoadBool(PENDING_REWARDS_KEY, false);

    /// What this version of the game can hand over.
    public static List<_SortedCards> LoadPendingRewards() =>
        [.. LoadEntries().Select(entry => Goods.Of(entry.Id, entry.Amount)).Where(card => card.card_info != null)];

    public static void AddPendingRewards(List<_SortedCards> cards) =>
        SetPendingRewards([.. LoadEntries(), .. cards.Select(Entry)]);

    /// Of two equal entries only the first goes.
    public static void ConsumePending(_SortedCards card)
    {
        List<(int, int)> entries = LoadEntries();
        if (entries.Remove(Entry(card))) SetPendingRewards(entries);
    }

    /// Whether a reward screen was opened. What does not fit on it waits for the next time.
    public static bool ShowPendingRewards()
    {
        List<_SortedCards> cards = LoadPendingRewards();
        if (cards.Count == 0 || Scene.Find<CanvasUIRecompensa>() != null) return false;
        CanvasUIRecompensa.Create().SetSortedCards([.. cards.Take(MostOnOneScreen)], frompendingrewards: true);
        return true;
    }

    /// Also the cards that only a later version of the game knows, which wait for it.
    static List<(int Id, int Amount)> LoadEntries()
    {
        List<(int, int)> entries = [];
        for (int i = 0; i < SavedData.LoadInt(PENDING_REWARDS_QUANTIY_KEY, 0) && SavedData.HasData(IdKey(i)); i++)
            if (SavedData.LoadInt(AmountKey(i), 0) is > 0 and var amount) entries.Add((SavedData.LoadInt(IdKey(i), 0), amount));
        return entries;
    }

    static (int Id, int Amount) Entry(_SortedCards card) => (card.card_info.id, card.num_cards);

    static void SetPendingRewards(List<(int Id, int Amount)> entries)
    {
        SavedData.SaveBool(PENDING_REWARDS_KEY, entries.Count > 0);
        SavedData.SaveInt(PENDING_REWARDS_QUANTIY_KEY, entries.Count);
        foreach (var (i, entry) in entries.Index())
        {
            SavedData.SaveInt(IdKey(i), entry.Id);
            SavedData.SaveInt(AmountKey(i), entry.Amount);
        }
    }

    static string IdKey(int index) => $"PENDING_REWARDS_{index}";

    static string AmountKey(int index) => $"PENDING_REWARDS_{index}_QUANTITY";
}
