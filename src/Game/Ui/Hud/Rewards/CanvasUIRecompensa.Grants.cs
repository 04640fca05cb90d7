using static Halvex.Game.DataCard;

namespace Halvex.Game;

// What a card that has been turned over gives.
public partial class CanvasUIRecompensa
{
    const int MostGoldForSpares = 5;

    readonly List<DataCard> newCharacterWeaponUnlocked = [];
    int indexSorteCardsAccepted;

    /// The kind of event token that was won here; money while there is none.
    public _tiposrareza eventRareza { get; private set; } = _tiposrareza.money;

    /// Grants an entry without showing it. The caller saves.
    public static void ConsumeSortedCard(_SortedCards card)
    {
        if (!PayCurrency(card.card_info, card.num_cards)) Collect(card.card_info, card.num_cards);
    }

    /// What copies of a hero or a weapon are worth to whoever has it.
    public static int GoldForSpares(int copies) => Math.Clamp((copies + 1) / 2, 1, MostGoldForSpares);

    /// Grants the next entry and draws it on the widget.
    public void GetSortedCard(CartaUI cartaUIrequested)
    {
        _SortedCards entry = RandomSortedCards[indexSorteCardsAccepted];
        if (indexSorteCardsAccepted++ < pendingEntries) RewardsHelper.ConsumePending(entry);

        var (card, amount) = entry;
        bool isSpare = LoadCartas.isCharacterOrWeaponUnlocked(card);
        // Whoever gives a boost puts it in force; its card is only shown.
        if (card.rareza != _tiposrareza.boosts) ConsumeSortedCard(entry);
        if (card.IsEventToken() && Korvane.isUserWithABTest_EventsB) eventRareza = card.rareza;
        SavedData.VAR_SET_BOOL_CARDUNLOCKED(card.id, true);

        cartaUIrequested.UpdateCarta(card, indicarRareza: false, amount, entry.intwotimes, entry.inpremium);
        if (isSpare) PayForSpares(amount, cartaUIrequested);
        else Announce(card, cartaUIrequested);
        Report(card, amount);
        if (entry.card_info.id == Goods.Money) btn_getMoreMoney.AddCoins(entry.num_cards);
        if (entry.card_info.IsEventToken()) btn_getMoretokens.AddEventTokens(entry.num_cards, entry.card_info.rareza);
    }

    static void SaveCards() => Korvane.savegame(saveToCloud: true);

    /// Through the top bar where there is one, so that it counts up. False for a card that belongs in the collection.
    static bool PayCurrency(DataCard card, int amount)
    {
        var tokens = (DataEventToken.Type)(card.rareza - _tiposrareza.event_token_zombie);
        (Action<CanvasUIUpper> ThroughBar, Action Directly)? pay = card.rareza switch
        {
            _tiposrareza.money => (bar => bar.AddMoney(amount), () => Korvane.addcoins(amount)),
            _tiposrareza.gold => (bar => bar.AddGold(amount), () => Korvane.addgold(amount)),
            _tiposrareza.cups => (bar => bar.AddCups(amount), () => Korvane.addcups(amount)),
            _tiposrareza.vip => (bar => bar.AddVIPPoints(amount), () => Korvane.addVIPPoints(amount)),
            _tiposrareza.energy => (bar => bar.AddEnergy(amount, isclamp: false), () => Refill.Energy.Add(amount)),
            _tiposrareza.tickets => (bar => bar.AddTickets(amount, isclamp: false), () => Refill.Tickets.Add(amount)),
            _tiposrareza.eventtickets =>
                (bar => bar.AddeventTickets(amount, isclamp: false), () => Refill.EventTickets.Add(amount)),
            _ when card.IsEventToken() =>
                (bar => bar.AddEventTokens(amount, tokens), () => Korvane.addeventtokens(amount, tokens)),
            _ => null,
        };
        if (CanvasUIUpper.instance is { } shownBar) pay?.ThroughBar(shownBar);
        else pay?.Directly();
        return pay != null && card.rareza != _tiposrareza.vip;
    }

    static void Collect(DataCard card, int copies)
    {
        LoadCartas.AddSpecificCard(card, copies);
        if (card.perkability is not { } perk) return;

        perk.Charges += card.perkability_valueToApply * copies;
        CanvasUIUpper.instance?.UpdateTwoPerks();
    }

    void PayForSpares(int copies, CartaUI widget)
    {
        int gold = GoldForSpares(copies);
        UpperUI.AddGold(gold);
        widget.ActivateConversionToCash(gold);
    }

    /// Both questions are answered with yes only once, so they are asked here and not whenever a card is drawn.
    void Announce(DataCard card, CartaUI widget)
    {
        if (LoadCartas.isNewCharacterOrWeaponUnlocked(card))
        {
            newCharacterWeaponUnlocked.Add(card);
            widget.Announce(card.character_owned != null ? "NEW CHARACTER!" : "NEW WEAPON!");
        }
        else if (card.categoria != _categoria.carta_temporal && LoadCartas.isNewCardUnlocked(card))
        {
            widget.Announce("NEW CARD!");
        }
    }

    void Report(DataCard card, int amount)
    {
        Metricas.Add_Card(card, amount);
        string source = cofrePrevio ? $"chest_{tipoCofre}" : source_id;
        bool isReported = card.rareza is _tiposrareza.money or _tiposrareza.gold or _tiposrareza.energy
            or _tiposrareza.tickets or _tiposrareza.eventtickets;
        if (isReported && source != "")
            FirebaseMetrics.earn_virtual_currency($"{card.rareza}".ToUpperInvariant(), amount, source);
    }
}
