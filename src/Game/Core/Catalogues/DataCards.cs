namespace Halvex.Game;

/// Every card of the game: "Data/card_list".
public class DataCards : Record
{
    public List<DataCard> cards = [];
}
