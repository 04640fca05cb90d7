namespace Halvex.Game;

/// The offers of the scrap market: "Data/cardstoreitems_list".
public class DataCardStoreItemsList : Record
{
    public List<DataCardStoreItem> cardstorelist = [];
}
