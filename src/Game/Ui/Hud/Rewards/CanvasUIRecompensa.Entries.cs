/*
 * Turns a reward from a list, a crate, a ranking or a mission into RandomSortedCards and
 * totalstars, the number of free cards at its front. Most entries end in Promise, which filters
 * the cards through Take, records the free ones as pending and saves. Chests pass through
 * PromiseChest first, which shuffles the free cards and sets the chest's state. A secondary
 * mission goes straight to Take.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

// The ways to fill the screen; a caller takes exactly one, in the frame in which he made the screen. They save, so a price
// that was taken before reaches the file together with the goods that are now owed for it.
public partial class CanvasUIRecompensa
{
    public enum origenCofre { MercadoNegro, Torneos, Eventos, MisionEspecial, END_CHAPTER, TIMED_CRATE }

    /// Tables that take the place of the caller's: for everybody, and for two experiment groups.
    public CratesData? cratesData, cratesDataB, cratesDataC;
    public bool hardmode;

    /// <summary>
    /// Set to the number of free cards, whether they were made pending here or had been before.
    /// </summary>
    int pendingEntries;
    bool cofrePrevio, iscompleted, MissionRewards, ismissionboss;

    /// In the order in which they are revealed, whichever card is chosen.
    public List<_SortedCards> RandomSortedCards { get; private set; } = [];

    /// How many cards are free; the rest are for sale.
    public int totalstars { get; private set; }
    public int tipoCofre { get; private set; }
    public int MultiplierOpenedByGold { get; private set; } = 1;

    /// <summary>
    /// Every card is free here. Cards that come from the pending rewards must say so, or they would
    /// be recorded a second time.
    /// </summary>
    public void SetSortedCards(List<_SortedCards> cards, bool frompendingrewards = false) =>
        Promise(cards, cards.Count, frompendingrewards);

    public void CreateSortedCardsFromClosedList(
        int money = 0, int gold = 0, int gold2 = 0, int gold3 = 0, int cups = 0, int energy = 0, int tickets = 0,
        int eventtickets = 0, int vippoints = 0, List<DataCard>? aditionallistcards = null, List<int>? cantidad = null)
    {
        // A mismatch is logged but does not stop the reward: Zip pairs up to the shorter list, so
        // three cards with two amounts give two entries.
        if (aditionallistcards != null && aditionallistcards.Count != cantidad?.Count)
            Log.Error("Canvasuirecompensa: el numero de cartas de la lista no coincide con el numero de cantidades");

        (_tiposrareza Kind, int Amount)[] currencies =
        [
            (_tiposrareza.money, money), (_tiposrareza.gold, gold), (_tiposrareza.gold, gold2), (_tiposrareza.gold, gold3),
            (_tiposrareza.cups, cups), (_tiposrareza.energy, energy), (_tiposrareza.tickets, tickets),
            (_tiposrareza.eventtickets, eventtickets), (_tiposrareza.vip, vippoints),
        ];
        iscompleted = true;
        // Currencies come first, in the fixed order above, then the extra cards. Amounts of zero
        // are passed on too, because Take drops them; the three gold amounts stay separate cards.
        SetSortedCards(
        [
            .. currencies.Select(currency => new _SortedCards(CardDraw.Currency(currency.Kind)!, currency.Amount)),
            .. (aditionallistcards ?? []).Zip(cantidad ?? [], (card, amount) => new _SortedCards(card, amount)),
        ]);
    }

    public void CreateSortedCardsFromClosedListTickets(
        int money = 0, int gold = 0, int cups = 0, int energy = 0, int tickets = 0, int eventtickets = 0, int vippoints = 0,
        List<DataCard>? aditionallistcards = null, List<int>? cantidad = null) =>
        CreateSortedCardsFromClosedList(
            money, gold, gold2: 0, gold3: 0, cups, energy, tickets, eventtickets, vippoints, aditionallistcards, cantidad);

    public void CreateSortedCardsFromClosedList(List<(int Id, int Amount)> idqty, bool frompendingrewards = false) =>
        SetSortedCards(idqty.ConvertAll(pair => Goods.Of(pair.Id, pair.Amount)), frompendingrewards);

    public void CreateSorterCardsFromCofre(CratesData? data, int tipocofrePrevio)
    {
        // The first table that exists wins: group C's, group B's, the common one, then the
        // caller's. A group whose table is not set falls through to the next. With none at all the
        // screen gets no cards.
        CratesData? table = (Korvane.isUserWithABTest_CratesDataC ? cratesDataC : null)
            ?? (Korvane.isUserWithABTest_BigBalance01 ? cratesDataB : null) ?? cratesData ?? data;
        if (table == null) return;

        List<_SortedCards> cards = CrateDraw.From(table.Crates[tipocofrePrevio]);
        // The swap comes before PromiseChest, so the featured card is the one recorded as owed.
        if (tipocofrePrevio == CratesData.Epic && Korvane.isUserWithABTest_FeaturedHero) CrateDraw.SwapInFeatured(cards);
        PromiseChest(cards, cards.Count, tipocofrePrevio);
    }

    public void CreateSorterCardsFromCofre(
        int numCardsToShow, int numCardToOpen, bool showcofreprevio, int tipocofrePrevio, List<DataCard>? ManualListCards,
        DataCard? manualForzadaCard, List<DataCard>? cartaspocaprobabilidad, origenCofre origen)
    {
        MultiplierOpenedByGold = tipocofrePrevio switch { CratesData.Rare => 5, CratesData.Epic => 10, _ => 1 };
        List<_SortedCards> cards =
            CrateDraw.From(ManualListCards, manualForzadaCard, cartaspocaprobabilidad, numCardsToShow, tipocofrePrevio, origen);
        PromiseChest(cards, numCardToOpen, tipocofrePrevio);
        // Has to follow PromiseChest, which sets cofrePrevio to true and would overwrite the
        // caller's choice.
        cofrePrevio = showcofreprevio;
    }

    public void CreateSorterCardsFromRivalRank(List<CratesData.CrateCardData>? data)
    {
        if (data != null) PromiseChest(CrateDraw.From(data), data.Count, CratesData.Classic);
    }

    public void CreateSorterCardsFromTournament(List<CratesData.CrateCardData>? data)
    {
        if (data != null) PromiseChest(CrateDraw.From(data), data.Count, CratesData.Tournament);
    }

    public void CreateSorterCardsFromMission(int numcardstoopen, bool completado, int numcapitulo, bool isbossmission)
    {
        (MissionRewards, iscompleted, ismissionboss) = (true, completado, isbossmission);
        var draw = new MissionDraw(MLoadMission.missionconfigData, numcardstoopen, numcapitulo, isbossmission, hardmode);
        // Not shuffled, so the order of the draw decides what is free: of six cards with three to
        // open, the first three are owed and the others are for sale.
        Promise(draw.Draw(), numcardstoopen);
    }

    /// The one entry point that stores nothing.
    public void CreateSortedCardsFromSecondaryMission(int numcardstoopen)
    {
        MissionRewards = true;
        int money = MissionDraw.SecondaryMoney(MLoadMission.missionconfigData);
        Take([new(CardDraw.Currency(_tiposrareza.money)!, money)], numcardstoopen);
    }

    /// The entries as the analytics want them.
    public MyTransaction ToTransaction(TradeCurrency? paid = null)
    {
        var transaction = new MyTransaction { paid = paid };
        // Covers the whole list, including cards that are for sale and not yet owned.
        Metricas.FillTransaction(RandomSortedCards.Select(entry => (entry.card_info, entry.num_cards)), transaction);
        return transaction;
    }

    void PromiseChest(List<_SortedCards> cards, int picks, int crateType)
    {
        (tipoCofre, cofrePrevio, iscompleted) = (crateType, true, true);
        // Mixes just the free cards at the front, so the order of reveal changes but no card for
        // sale slips in among them. The clamp keeps the range inside the list when there are more
        // picks than cards.
        MiscUtils.Shuffle(cards, 0, Math.Clamp(picks, 0, cards.Count));
        Promise(cards, picks);
    }

    void Promise(List<_SortedCards> cards, int picks, bool isPendingAlready = false)
    {
        // Comes first because the lines below rely on the filtered list and the clamped
        // totalstars.
        Take(cards, picks);
        pendingEntries = totalstars;
        // Cards for sale are left out, since nothing is owed for them until they are bought.
        if (!isPendingAlready) RewardsHelper.AddPendingRewards(RandomSortedCards[..totalstars]);
        SaveCards();
    }

    void Take(List<_SortedCards> cards, int picks)
    {
        // Entries without a card or an amount go before the count is clamped: five picks with
        // three cards left make totalstars 3, which keeps the slice in Promise within the list.
        RandomSortedCards = cards.FindAll(entry => entry.card_info != null && entry.num_cards > 0);
        totalstars = Math.Clamp(picks, 0, RandomSortedCards.Count);
    }
}
