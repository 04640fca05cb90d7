/*
 * Keeps the running perk cards in one static list that is read from the saved data on first use.
 * Adding, reordering and running down time change only that list until SaveInfoToDisk writes it
 * out; taking away the last card through RemovePerk writes at once. Each slot has two keys, one
 * for the card's id and one for its seconds, and a card's place in the list is its slot number.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// The perk cards in play, each with the seconds that it has left.
public static class ActiveCardList
{
    const int SlotsRead = 10;

    public class ActivePerkCardInfo
    {
        public DataCard datacard;
        public float activeseconds_left;
    }

    static List<ActivePerkCardInfo>? cards;

    /// <summary>
    /// The live list, not a copy. ReOrderBy and LoadInfoFromDisk put a new one in its place, so a
    /// reference held across them goes stale.
    /// </summary>
    public static List<ActivePerkCardInfo> myactivePerkCards
    {
        get
        {
            if (cards == null) LoadInfoFromDisk();
            return cards;
        }
    }

    public static List<DataCard> activePerkDatacardlist() => [.. myactivePerkCards.Select(perk => perk.datacard)];

    [MemberNotNull(nameof(cards))]
    public static void LoadInfoFromDisk()
    {
        cards = [];
        for (int slot = 0; slot < SlotsRead; slot++)
        {
            // A slot without a saved id reads as -1. Slots that yield no card are skipped, so the
            // cards behind a gap move up.
            if (LoadCartas.FindCard(SavedData.LoadInt(IdKey(slot), -1)) is not { } card) continue;
            cards.Add(new ActivePerkCardInfo { datacard = card, activeseconds_left = SavedData.LoadFloat(TimeKey(slot), 0) });
        }
    }

    /// An empty list is not written: it may never have been read.
    public static void SaveInfoToDisk()
    {
        if (cards is { Count: > 0 }) WriteSlots();
    }

    /// The state at launch.
    public static void CleanList() => cards = null;

    /// <summary>
    /// Each entry is the old place of the card that comes there: [2, 0, 1] turns A, B, C into C, A,
    /// B. A place that is left out drops its card.
    /// </summary>
    public static void ReOrderBy(List<int> positions) => cards = [.. positions.Select(position => myactivePerkCards[position])];

    public static void AddPerkCard(DataCard card, int times = 1)
    {
        for (int i = 0; i < times; i++)
            myactivePerkCards.Add(new ActivePerkCardInfo { datacard = card, activeseconds_left = card.duration_powerup });
    }

    public static void RemoveTimeToPerk(int position, float seconds)
    {
        if (myactivePerkCards.ElementAtOrDefault(position) is not { } perk) return;

        perk.activeseconds_left -= seconds;
        // Removal moves later cards down one place, so a loop over positions must run from the
        // last to the first.
        if (perk.activeseconds_left <= 0) RemovePerk(perk);
    }

    public static void RemovePerk(ActivePerkCardInfo perk)
    {
        // SaveInfoToDisk skips an empty list, so the slots are cleared here; otherwise the last
        // card would be back after the next load.
        if (myactivePerkCards.Remove(perk) && cards!.Count == 0) WriteSlots();
    }

    static string IdKey(int slot) => $"ActiveCard_{slot}_id";

    static string TimeKey(int slot) => $"ActiveCard_{slot}_timeleft";

    static void WriteSlots()
    {
        for (int slot = 0; slot < Korvane.num_max_active_perk_slots; slot++)
        {
            if (slot < cards!.Count)
            {
                SavedData.SaveInt(IdKey(slot), cards[slot].datacard.id);
                SavedData.SaveFloat(TimeKey(slot), cards[slot].activeseconds_left);
                continue;
            }
            // Clears what a longer list left behind.
            SavedData.RemoveData(IdKey(slot));
            SavedData.RemoveData(TimeKey(slot));
        }
    }
}
