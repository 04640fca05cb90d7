namespace Halvex.Game;

/// A catalogue of offers for scrap.
public class DataCardStoreItemsList : Record
{
    public List<DataCardStoreItem> cardstorelist = [];
}
