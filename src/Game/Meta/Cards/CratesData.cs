namespace Halvex.Game;

/// What the crates hold, by crate type.
public class CratesData : Record
{
    public class CrateData
    {
        public string crateName = "";

        /// One slot for each card that the crate gives.
        public List<CrateCardList> cartas = [];
    }

    public class CrateCardList
    {
        /// One of them is drawn, all with the same chance.
        public List<CrateCardData> cartas_probables = [];
    }

    public class CrateCardData
    {
        public DataCard._categoria categories;
        public DataCard._tiposrareza oddity;
        public int num_value_min;

        /// Exclusive.
        public int num_value_max;
    }

    public List<CrateData> Crates = [];
}
