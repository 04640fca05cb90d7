namespace Halvex.Game;

/// An offer of the scrap market.
public class DataCardStoreItem : Record
{
    public int id;
    public string name = "";
    public DataCard? mycard;
    public int counter_cards;
    public int price_scrapcoins;
}
