namespace Halvex.Game;

/// The offers of the cup store: "Data/tournamentstoreitems_list".
public class DataTournametItemsList : Record
{
    public List<DataTournamentItems> storeitems = [];
}
