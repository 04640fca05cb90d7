namespace Halvex.Game;

/// One card of the player's collection.
public class CombinedDataCards
{
    public DataCard datacard;

    /// Copies received in all; a level-up never lowers it.
    public int count;
    public int level;
    public int num_cards_needed_thislevel;
    public int num_cards_actual_thislevel;

    public bool IsReadyToUpgrade => num_cards_needed_thislevel >= 1 && num_cards_actual_thislevel >= num_cards_needed_thislevel;
}
