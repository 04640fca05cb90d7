namespace Halvex.Game;

/// What the crates hold, by crate type.
public class CratesData : Record
{
    public const int Classic = 0, Rare = 1, Epic = 2, Tournament = 3;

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

        /// Written once, it stands in its slot this many times.
        public int shares = 1;

        public int Most => Math.Max(num_value_max - 1, num_value_min);
    }

    public List<CrateData> Crates = [];

    protected override void OnLoaded()
    {
        foreach (var slot in Crates.SelectMany(crate => crate.cartas))
            slot.cartas_probables = [.. slot.cartas_probables.SelectMany(card => Enumerable.Repeat(card, card.shares))];
    }
}
