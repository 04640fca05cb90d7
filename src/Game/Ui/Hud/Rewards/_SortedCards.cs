namespace Halvex.Game;

/// One entry of a reward: copies of a card, or so much of the currency that the card stands for.
public record _SortedCards(DataCard card_info, int num_cards);
