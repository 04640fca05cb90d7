namespace Halvex.Game;

/// One entry of a reward: copies of a card, or so much of the currency that the card stands for.
public record _SortedCards(DataCard card_info, int num_cards)
{
    /// A mission gives it for the first win.
    public bool isforzada { get; init; }

    /// The card counts up to half its amount first, and then doubles it.
    public bool intwotimes { get; init; }

    /// The amount holds what a subscription adds.
    public bool inpremium { get; init; }
}
