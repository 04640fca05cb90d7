namespace Halvex.Game;

/// What crates hold, by crate type: "Data/crates".
public class CratesData : Record
{
    public List<CrateData> Crates = [];
}

/// A crate gives one card for each of its slots.
public class CrateData
{
    public string crateName = "";
    public List<CrateCardList> cartas = [];
}

/// A slot of a crate: one of its candidates is drawn, all equally likely.
public class CrateCardList
{
    public List<CrateCardData> cartas_probables = [];
}

/// A kind of card and how many copies of it; the upper bound is never reached.
public class CrateCardData
{
    public DataCard._categoria categories;
    public DataCard._tiposrareza oddity;
    public int num_value_min;
    public int num_value_max;
}
