namespace Halvex.Game;

/// Every perk: "Data/perks_list".
public class DataPerks : Record
{
    public List<DataPerk> perkslist = [];
}
