namespace Halvex.Game;

/// Counts the card market's stocks, and remembers in which one each card was last offered.
public static class ShopCardsUtils
{
    const string RoundKey = "scul_cr";

    public static bool IsUpdatedToNewStore() => SavedData.HasData(RoundKey);

    public static int GetCurrentRound() => SavedData.LoadInt(RoundKey);

    public static void NewRound() => SavedData.SaveInt(RoundKey, GetCurrentRound() + 1);

    public static int GetLastRoundAppearance(DataCard card) => SavedData.LoadInt($"scula_{card.id}");

    public static void SetLastRoundAppearance(DataCard card, int number) => SavedData.SaveInt($"scula_{card.id}", number);
}
