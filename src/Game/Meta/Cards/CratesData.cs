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

        /// How many times each of them counts in that draw; without it, once.
        public int[] chances = [];

        /// A shorter way to write a slot for any skill: the fewest and the most copies.
        public int[] skill = [];
    }

    public class CrateCardData
    {
        public DataCard._categoria categories;
        public DataCard._tiposrareza oddity;
        public int num_value_min;

        /// Exclusive.
        public int num_value_max;

        public int Most => Math.Max(num_value_max - 1, num_value_min);
    }

    // With as many entries as there are skills of a rarity, every skill is equally likely.
    static readonly (DataCard._tiposrareza Rarity, int Skills)[] skillsByRarity =
        [(DataCard._tiposrareza.gris, 5), (DataCard._tiposrareza.azul, 3), (DataCard._tiposrareza.dorada, 2)];

    public List<CrateData> Crates = [];

    protected override void OnLoaded()
    {
        foreach (var slot in Crates.SelectMany(crate => crate.cartas))
        {
            if (slot.skill.Length > 0) slot.cartas_probables = AnySkill(fewest: slot.skill[0], most: slot.skill[1]);
            if (slot.chances.Length == 0) continue;

            var counted = slot.cartas_probables.Zip(slot.chances, Enumerable.Repeat);
            slot.cartas_probables = [.. counted.SelectMany(same => same)];
        }
    }

    static List<CrateCardData> AnySkill(int fewest, int most) =>
    [
        .. skillsByRarity.SelectMany(group => Enumerable.Repeat(
            new CrateCardData { oddity = group.Rarity, num_value_min = fewest, num_value_max = most + 1 }, group.Skills)),
    ];
}
