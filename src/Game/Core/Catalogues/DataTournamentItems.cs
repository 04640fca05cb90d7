namespace Halvex.Game;

/// An offer of the cup store.
public class DataTournamentItems : Record
{
    public int id;
    public string name = "";
    public DataCard mycard;
    public int counter_cards;
    public int price_cups;
}
