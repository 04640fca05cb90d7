using Currency = Halvex.Game.RuntimeItemShop.Currency;

namespace Halvex.Game;

/// Finds a card for every slot of the card market, so that each card is sold once and for a currency that it has a price in.
public static class CardItemProblem
{
    /// The slots come grouped by currency. None when there is no way.
    public static List<RuntimeItemShop>? Search(List<CardItemShop> candidates, List<Currency> slots)
    {
        List<RuntimeItemShop> placed = [];
        return Place(first: 0) ? placed : null;

        // Within one currency the order does not matter, so each slot only tries cards after the one before it.
        bool Place(int first)
        {
            if (placed.Count == slots.Count) return true;

            Currency currency = slots[placed.Count];
            for (int i = first; i < candidates.Count; i++)
            {
                if (!CanTake(candidates[i], currency)) continue;

                placed.Add(new(candidates[i], currency));
                bool isSameNext = placed.Count < slots.Count && slots[placed.Count] == currency;
                if (CanBeSolved() && Place(isSameNext ? i + 1 : 0)) return true;
                placed.RemoveAt(placed.Count - 1);
            }
            return false;
        }

        bool CanTake(CardItemShop card, Currency currency) =>
            new RuntimeItemShop(card, currency).IsOnOffer && !placed.Exists(slot => slot.Item == card);

        bool CanBeSolved() => slots.Skip(placed.Count).CountBy(currency => currency)
            .All(open => candidates.Count(card => CanTake(card, open.Key)) >= open.Value);
    }
}
