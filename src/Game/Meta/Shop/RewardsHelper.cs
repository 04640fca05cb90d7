namespace Halvex.Game;

/// The rewards that have been promised and not yet handed over. They live in the progress file, so they outlast a crash.
public static partial class RewardsHelper
{
    const string PENDING_REWARDS_KEY = "PENDING_REWARDS";
    const string PENDING_REWARDS_QUANTIY_KEY = "NUM_PENDING_REWARDS";
    const int MostOnOneScreen = 7;

    public static bool ExistsPendingRewards() => SavedData.LoadBool(PENDING_REWARDS_KEY, false);

    /// Entries that name no card of the catalogue, or no amount, are passed over.
    public static List<_SortedCards> LoadPendingRewards()
    {
        List<_SortedCards> cards = [];
        for (int i = 0; i < SavedData.LoadInt(PENDING_REWARDS_QUANTIY_KEY, 0) && SavedData.HasData(IdKey(i)); i++)
        {
            int amount = SavedData.LoadInt(AmountKey(i), 0);
            if (amount > 0 && LoadCartas.FindCard(SavedData.LoadInt(IdKey(i), 0)) is { } card) cards.Add(new(card, amount));
        }

        return cards;
    }

    public static void AddPendingRewards(List<_SortedCards> cards) => SetPendingRewards([.. LoadPendingRewards(), .. cards]);

    /// Of two equal entries only the first goes.
    public static void ConsumePending(_SortedCards card)
    {
        List<_SortedCards> cards = LoadPendingRewards();
        if (cards.Remove(card)) SetPendingRewards(cards);
    }

    /// Whether a reward screen was opened. What does not fit on it waits for the next time.
    public static bool ShowPendingRewards()
    {
        List<_SortedCards> cards = LoadPendingRewards();
        if (cards.Count == 0 || Scene.Find<CanvasUIRecompensa>() != null) return false;
        CanvasUIRecompensa.Create().SetSortedCards([.. cards.Take(MostOnOneScreen)], frompendingrewards: true);
        return true;
    }

    static void SetPendingRewards(List<_SortedCards> cards)
    {
        SavedData.SaveBool(PENDING_REWARDS_KEY, cards.Count > 0);
        SavedData.SaveInt(PENDING_REWARDS_QUANTIY_KEY, cards.Count);
        for (int i = 0; i < cards.Count; i++)
        {
            SavedData.SaveInt(IdKey(i), cards[i].card_info.id);
            SavedData.SaveInt(AmountKey(i), cards[i].num_cards);
        }
    }

    static string IdKey(int index) => $"PENDING_REWARDS_{index}";

    static string AmountKey(int index) => $"PENDING_REWARDS_{index}_QUANTITY";
}
