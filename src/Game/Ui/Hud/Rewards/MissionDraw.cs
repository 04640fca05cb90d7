/*
 * Builds the list of cards for one finished mission, five or ten by experiment group. Draw asks
 * Forced for each place first and falls back on ByChance, which rolls a card, rejects repeats and
 * sets the amount. The counters for forced cards, skills and money steer later rolls through
 * Bands, so the order of drawing matters. An instance keeps its entries and counters, so each
 * mission needs a new one. Saved counts of gold openings and of tripled cards carry over between
 * missions.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Draws the cards that a mission pays, by the chances that its file gives.
public class MissionDraw(MissionConfigData mission, int picks, int chapter, bool isBoss, bool isHard)
{
    const int PatientAttempts = 50;
    const int RepeatsFromInTenCards = 6;
    const int TripledInHardMode = 4;
    /// <summary>
    /// Both counts live in the saved data under these keys; renaming one starts its count again at
    /// 0.
    /// </summary>
    const string TripledKey = "cbh", GoldOpeningsKey = "num_veces_openbygold";
    const int GoldOpeningsInOrder = 3;

    static readonly float[] MONEY_MISSIONS_DIST = [50, 45, 5];
    static readonly float[] SKILLS_DIST = [75, 25];
    static readonly float[] SKILLS_DIST_FIRST = [65, 32, 3];
    static readonly float[] OTHER_DIST_FIRST = [37, 27, 20, 10, 5, 1];
    static readonly float[] OTHER_DIST = [57, 25, 15, 3];

    static readonly int[] MoneyByLuck = [250, 500, 1000];

    // By chapter, for the experiment groups.
    static readonly int[] SkillCopiesB = [1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8];
    /// <summary>
    /// Starts at chapter 2: Money puts the value for chapter 1, 500 or 600, in front.
    /// </summary>
    static readonly int[] LaterMoneyB = [750, 900, 1100, 1250, 1400, 1550, 1700, 1850, 2000, 2150, 2300, 2450, 2600, 3000];
    static readonly int[] MoneyCratesC =
        [250, 350, 450, 500, 600, 650, 750, 850, 900, 1000, 1100, 1200, 1350, 1400, 1550, 1600, 1750, 1800, 1900];
    static readonly int[] MoneyMissionsC =
        [500, 750, 900, 1000, 1100, 1200, 1250, 1350, 1400, 1500, 1600, 1700, 1850, 2000, 2150, 2300, 2450, 2600, 3000];

    readonly List<_SortedCards> entries = [];
    int forcedTaken, skills, moneys;

    static bool IsTenCards => Korvane.isUserWithABTest_TenCards;

    /// <summary>
    /// The hard reward list alone decides this, for the forced cards too: while it is empty, a hard
    /// mission uses the normal forced list.
    /// </summary>
    bool HasHardLists => isHard && mission.cards_potencialrewards_hard.Count > 0;

    public static void CountGoldOpening() => SavedData.SaveInt(GoldOpeningsKey, SavedData.LoadInt(GoldOpeningsKey, 0) + 1);

    public static int SecondaryMoney(MissionConfigData mission) =>
        WithSubscription(1000 + 500 * mission.capitulo_id + 250 * Korvane.WeightedChoice(CardDraw.MONEY_DIST));

    /// The picks first, then what can only be bought.
    public List<_SortedCards> Draw()
    {
        // Roll relies on the money card as its last resort, so without one nothing can be drawn.
        if (CardDraw.Currency(_tiposrareza.money) == null) return entries;

        while (entries.Count < (IsTenCards ? 10 : 5)) entries.Add(Forced() ?? ByChance());
        // The two parts are shuffled apart, so no card crosses between the free picks and those
        // for sale.
        int free = Math.Clamp(picks, 0, entries.Count);
        MiscUtils.Shuffle(entries, 0, free);
        // Up to 3 gold openings, the cards for sale keep the order of drawing, in which Bands
        // favours skills before money; from the 4th on they are mixed.
        if (SavedData.LoadInt(GoldOpeningsKey, 0) > GoldOpeningsInOrder) MiscUtils.Shuffle(entries, free, entries.Count);
        return entries;
    }

    static int WithSubscription(int money) =>
        Korvane.IsPremiumSubscriptionActive ? Maths.CeilToInt(money * Korvane.subscription_morebucks) : money;

    _SortedCards? Forced()
    {
        List<int> ids = HasHardLists ? mission.cards_forzadas_firsttime_pro : mission.cards_forzadas_firsttime;
        List<int> amounts = HasHardLists ? mission.cards_forzadas_firsttime_pro_count : mission.cards_forzadas_firsttime_count;
        int wins = SavedData.LoadInt(mission.missionstring + (isHard ? "_nplayed_pro_OK" : "_nplayed_OK"), 0);
        int limit = mission.IsEventMission && Korvane.isUserWithABTest_EventsB ? ids.Count : Math.Min(ids.Count, picks);
        // The limit is tested before ids is indexed. An id without a card also ends the forced
        // ones, since forcedTaken does not move past it.
        if (wins > 1 || forcedTaken >= limit || LoadCartas.FindCard(ids[forcedTaken]) is not { } card) return null;

        int place = forcedTaken++;
        skills++;
        if (place < amounts.Count) return new(card, amounts[place]) { isforzada = true };

        int luck = Korvane.WeightedChoice(card.categoria == _categoria.carta_habilidad ? OTHER_DIST_FIRST : SKILLS_DIST_FIRST);
        // In chapter 5 with luck 2 this is floor(4 * 0.25 * 2) + 1 = 3 copies; chapter 1 gives 1
        // whatever the luck.
        return new(card, Maths.FloorToInt((chapter - 1) * 0.25f * luck) + 1);
    }

    _SortedCards ByChance()
    {
        DataCard card;
        int attempts = 0;
        // The 51st attempt is forced to money, which is never refused, so the loop ends even when
        // all the listed cards are already drawn.
        do card = Roll(isForcedToMoney: ++attempts > PatientAttempts);
        while (IsRefused(card));

        bool isMoney = card.rareza == _tiposrareza.money;
        if (isMoney) moneys++;
        if (card.categoria == _categoria.carta_habilidad) skills++;
        return new(card, AmountOf(card) * HardFactor())
        {
            inpremium = isMoney && !mission.IsEventMission && Korvane.IsPremiumSubscriptionActive,
        };
    }

    /// <summary>
    /// Money may repeat at any time; other cards may do so only in a draw of ten, from the seventh
    /// entry on.
    /// </summary>
    bool IsRefused(DataCard card) =>
        card.rareza != _tiposrareza.money && entries.Exists(entry => entry.card_info == card)
        && !(IsTenCards && entries.Count >= RepeatsFromInTenCards);

    /// The chances lie side by side on a line from 0 to 1; what lies beyond the last is money too.
    DataCard Roll(bool isForcedToMoney)
    {
        DataCard money = CardDraw.Currency(_tiposrareza.money)!;
        var (moneyBand, extraForCards) = Bands();
        float roll = Random.Value - moneyBand;
        if (isForcedToMoney || roll <= 0) return money;

        // Each test takes its band off the roll, so their order is the order on the line. With
        // money 0.5, gold 0.1 and energy 0.1, a value of 0.65 leaves 0.15, then 0.05, then -0.05:
        // energy.
        DataCard? card = (roll -= mission.prob_gold) <= 0 ? CardDraw.Currency(_tiposrareza.gold)
            : (roll -= mission.prob_energy) <= 0 ? CardDraw.Currency(_tiposrareza.energy)
            : (roll -= mission.percentage_cards_potencialrewards + extraForCards) <= 0 ? CardDraw.RandomCard(Listed())
            : (roll -= mission.percentage_cards_raras) <= 0 ? CardDraw.RandomCard(_tiposrareza.morada)
            : roll <= mission.percentage_cards_especiales ? CardDraw.RandomCard(_tiposrareza.roja)
            : null;
        return card ?? money;
    }

    /// <summary>
    /// The hard list adds to the normal one. An id that is on both takes two rows and so has twice
    /// the chance.
    /// </summary>
    List<int> Listed() => [.. HasHardLists ? mission.cards_potencialrewards_hard : [], .. mission.cards_potencialrewards];

    /// Behind the picks lie skills until there are enough of them, and then only money.
    (float Money, float ExtraForCards) Bands()
    {
        (float, float) noMoney = (0, mission.monedas), onlyMoney = (1, 0);
        // noMoney hands the money band to the listed cards, so the other bands keep their places;
        // onlyMoney spans the whole line. Skills among the picks and forced cards count too.
        if (mission.percentage_cards_potencialrewards > 0 && entries.Count >= picks)
            return skills < (IsTenCards ? 4 : 2) ? noMoney : onlyMoney;
        // In this group the second card makes up for the first: it is sure to be money if none has
        // been rolled yet.
        if (entries.Count == 1 && Korvane.isUserWithABTest_BigBalance01) return moneys > 0 ? noMoney : onlyMoney;
        return (mission.monedas, 0);
    }

    /// <summary>
    /// The first match wins, so a currency is settled before its category is looked at. In the last
    /// case luck 0 and 1 both give one copy.
    /// </summary>
    int AmountOf(DataCard card) => card switch
    {
        { rareza: _tiposrareza.money } => Money(),
        { rareza: _tiposrareza.gold } => Random.Range(1, 3),
        { rareza: _tiposrareza.energy } or { categoria: _categoria.carta_temporal } => 1,
        { categoria: _categoria.carta_habilidad } => SkillCopies(Korvane.WeightedChoice(SKILLS_DIST)),
        _ => Math.Max(Korvane.WeightedChoice(OTHER_DIST), 1),
    };

    /// <summary>
    /// Outside the group, chapter 4 with luck 1 gives 1 + floor(2 + 0.6) + 1 = 4 copies.
    /// </summary>
    int SkillCopies(int luck) => luck + (Korvane.isUserWithABTest_BigBalance01
        ? OfChapter(SkillCopiesB)
        : Maths.FloorToInt(0.5f * chapter + 0.1f * (chapter - 1) * (luck + 1)) + 1);

    int Money()
    {
        if (mission.IsEventMission) return Korvane.isUserWithABTest_EventsB ? 1000 : 2500;

        // A player in several groups gets the first table that matches.
        int[]? table = Korvane.isUserWithABTest_CratesDataC ? MoneyCratesC
            : Korvane.isUserWithABTest_MissionsC ? MoneyMissionsC
            : Korvane.isUserWithABTest_BigBalance02 ? [500, .. LaterMoneyB]
            : Korvane.isUserWithABTest_BigBalance01 ? [600, .. LaterMoneyB]
            : null;
        // A table value varies by a tenth either way and is rounded up to tens: 350 becomes 320 to
        // 390, doubled for a boss. Without a table a boss pays no extra.
        int money = table == null
            ? mission.capitulo_id * MoneyByLuck[Korvane.WeightedChoice(MONEY_MISSIONS_DIST)]
            : Maths.CeilToInt(OfChapter(table) * Random.Range(0.9f, 1.1f) / 10) * 10 * (isBoss ? 2 : 1);
        return WithSubscription(IsTenCards ? (money + 1) / 2 : money);
    }

    /// <summary>
    /// Chapters below 1 use the first value and those past the end the last.
    /// </summary>
    int OfChapter(int[] table) => table[Math.Clamp(mission.capitulo_id - 1, 0, table.Length - 1)];

    int HardFactor()
    {
        if (!isHard) return 1;

        // Calling this uses up a tripling, so ByChance calls it once per accepted card and not per
        // roll. From a count of 0, five such cards get 3, 3, 3, 3 and 2.
        int tripled = SavedData.LoadInt(TripledKey, 0);
        if (tripled >= TripledInHardMode) return 2;

        SavedData.SaveInt(TripledKey, tripled + 1);
        return 3;
    }
}
