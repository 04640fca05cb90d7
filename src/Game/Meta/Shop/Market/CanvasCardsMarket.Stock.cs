using static Halvex.Game.DataCard;
using Currency = Halvex.Game.RuntimeItemShop.Currency;

namespace Halvex.Game;

// Drawing a stock. It favours cards that have not been offered for long, cards that are needed and stores that are empty.
public partial class CanvasCardsMarket
{
    const int PerkPicks = 2, MostOfAKind = 3;

    public ShopCardsList Products;
    public int VideosPerRefresh = 1, MoneyItemsPerRefresh = 2, GoldItemsPerRefresh = 2;
    public int ScrapItemsPerRefresh = 2, IAPsPerRefresh = 1;
    public int NumCards = 8, NumEnergies = 1, NumPerks = 1, NumSkills = 1, NumCharacters = 1, NumWeapons = 1;

    /// Weight by the stocks since a card was last offered, and by how much of it is lacking; both as shares.
    public Curve AppearancePerRoundWeights_Skills, CardWeights_Quantity;

    /// The amount level that suits a card best, by the copies that are lacking, up to `PreferableCard_SkillMax`.
    public Curve PreferableCard_Skills;
    public int PreferableCard_SkillMax = 1;

    /// Changes nothing. When not every slot can be filled, the stock is smaller.
    public List<RuntimeItemShop> SelectCandidates()
    {
        List<CardItemShop> candidates = [.. Compose(out bool hasSpareSkills).Select(SelectPreferableCard)];
        List<Currency> slots = SlotsFor(candidates, spare: hasSpareSkills ? Currency.MONEY : Currency.GOLD);
        List<RuntimeItemShop>? stock;
        while ((stock = CardItemProblem.Search(candidates, slots)) == null)
            slots.RemoveAt(slots.Count - 1);
        MiscUtils.Shuffle(stock);
        return stock;
    }

    /// The level that suits the player has twice the chance of each other one.
    public CardItemShop SelectPreferableCard(CardItemShop entry)
    {
        if (entry.Levels.Count == 0) return entry;
        if (entry.Card.Card.categoria > _categoria.carta_weapon) return Random.Pick(entry.Levels);

        int preferred = (int)PreferableCard_Skills.Evaluate(Math.Min(Lacking(entry.Card.Card), PreferableCard_SkillMax));
        int drawn = Random.Range(0, entry.Levels.Count + 1);
        return entry.Levels[Math.Min(drawn < entry.Levels.Count ? drawn : preferred, entry.Levels.Count - 1)];
    }

    List<CardItemShop> Compose(out bool hasSpareSkills)
    {
        var energies = Pick(card => RefillOf(card) != null, int.MaxValue, EnergyWeight);
        var perks = Pick(card => card.perkability != null && card.porcentajeAparicion > 0, PerkPicks, Freshness);
        var skills = Pick(
            card => card.categoria == _categoria.carta_habilidad && !LoadCartas.IsComplete(card), int.MaxValue, CollectedWeight);
        var characters = Pick(card => card.categoria == _categoria.carta_personaje, MostOfAKind, CollectedWeight);
        var weapons = Pick(card => card.categoria == _categoria.carta_weapon, MostOfAKind, CollectedWeight);

        int free = NumCards - NumEnergies - NumPerks - NumSkills - NumCharacters - NumWeapons;
        int moreCharacters = Random.Range(0, Math.Max(Math.Min(MostOfAKind - NumCharacters, free), 1));
        List<CardItemShop> mixed =
            [.. characters.Take(NumCharacters + moreCharacters), .. weapons.Take(NumWeapons + free - moreCharacters)];
        MiscUtils.Shuffle(mixed);

        List<CardItemShop> chosen =
        [
            .. energies.Take(NumEnergies), .. perks.Take(NumPerks), .. skills.Take(NumSkills), .. mixed,
            .. energies.Skip(NumEnergies).Take(1), .. perks.Skip(NumPerks).Take(1),
        ];
        hasSpareSkills = chosen.Count < NumCards && skills.Count > NumSkills;
        return [.. chosen.Concat(skills.Skip(NumSkills)).Take(NumCards)];
    }

    /// A currency that none of the cards can be had for gives its slots away.
    List<Currency> SlotsFor(List<CardItemShop> candidates, Currency spare)
    {
        IEnumerable<Currency> Slots(Currency currency, int count, Currency instead) => Enumerable.Repeat(
            candidates.Exists(card => new RuntimeItemShop(card, currency).IsOnOffer) ? currency : instead, count);

        List<Currency> slots =
        [
            .. Slots(Currency.VIDEO, VideosPerRefresh, Currency.MONEY),
            .. Slots(Currency.MONEY, MoneyItemsPerRefresh, Currency.GOLD),
            .. Slots(Currency.GOLD, GoldItemsPerRefresh, Currency.MONEY), .. Slots(Currency.SCRAPS, ScrapItemsPerRefresh, spare),
            .. Slots(Currency.IAP, IAPsPerRefresh, spare),
        ];
        return [.. slots.OrderBy(currency => currency == Currency.VIDEO ? -1 : (int)currency)];
    }

    /// The weight is told the number of entries of the kind.
    List<CardItemShop> Pick(Predicate<DataCard> isOfKind, int count, Func<DataCard, int, float> weigh)
    {
        List<CardItemShop> entries = Products.Cards.FindAll(entry => isOfKind(entry.Card.Card));
        var weighed = entries.Select(entry => (Entry: entry, Weight: weigh(entry.Card.Card, entries.Count)))
            .OrderByDescending(pair => pair.Weight).ToList();
        if (weighed is not [{ Weight: > 0 }, ..]) return [];

        return MiscUtils.SUS([.. weighed.Select(pair => pair.Weight)], count).ConvertAll(index => weighed[index].Entry);
    }

    /// Its age is counted for the stock that is being drawn.
    float Freshness(DataCard card, int ofKind)
    {
        int age = ShopCardsUtils.GetCurrentRound() + 1 - ShopCardsUtils.GetLastRoundAppearance(card);
        return 1f / ofKind + AppearancePerRoundWeights_Skills.Evaluate(Maths.Clamp01((float)age / ofKind));
    }

    float CollectedWeight(DataCard card, int ofKind)
    {
        if (LoadCartas.isCharacterOrWeaponUnlocked(card)) return 0;

        float scale = card.categoria == _categoria.carta_weapon ? ofKind : PreferableCard_SkillMax;
        return Freshness(card, ofKind) + CardWeights_Quantity.Evaluate(Maths.Clamp01(Lacking(card) / scale))
            + card.porcentajeAparicion;
    }

    float EnergyWeight(DataCard card, int ofKind)
    {
        Refill store = RefillOf(card)!;
        if (store == Refill.Tickets && Korvane.CurrentTournamentID < 0) return 0;
        if (store == Refill.EventTickets && !DataEventsList.EventAvailable()) return 0;

        return Freshness(card, ofKind) + CardWeights_Quantity.Evaluate(1 - Maths.Clamp01((float)store.Balance / store.Maximum));
    }

    static Refill? RefillOf(DataCard card) => card.rareza switch
    {
        _tiposrareza.energy => Refill.Energy,
        _tiposrareza.tickets => Refill.Tickets,
        _tiposrareza.eventtickets => Refill.EventTickets,
        _ => null,
    };

    static int Lacking(DataCard card)
    {
        CombinedDataCards owned = LoadCartas.GetCombinedDataCard(card);
        return Math.Max(owned.num_cards_needed_thislevel - owned.num_cards_actual_thislevel, 0);
    }
}
