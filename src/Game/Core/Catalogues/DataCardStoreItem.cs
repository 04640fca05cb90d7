namespace Halvex.Game;

/// An offer for scrap. The dealer makes up his own stock, so no catalogue lists any.
public class DataCardStoreItem : Record
{
    public int id;
    public string name = "";
    public DataCard? mycard;
    public int counter_cards;
    public int price_scrapcoins;
}
