namespace Halvex.Game;

/// Every card of the game: "Data/card_list".
public class DataCards : Record
{
    /// Without a list, all cards of the file.
    public List<DataCard> cards = [];

    protected override void OnLoaded()
    {
        if (cards.Count == 0) cards.AddRange(OfSameFile.OfType<DataCard>());
    }
}
