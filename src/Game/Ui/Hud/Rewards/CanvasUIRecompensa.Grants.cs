using static Halvex.Game.DataCard;

namespace Halvex.Game;

// What a card that has been turned over gives.
public partial class CanvasUIRecompensa
{
    const int MostGoldForSpares = 5;

    void Grant(_SortedCards entry, CartaUI widget)
    {
        var (card, amount) = entry;
        bool wasUnlocked = LoadCartas.isCharacterOrWeaponUnlocked(card);
        if (!PayCurrency(card, amount)) Collect(card, amount);
        SavedData.SaveBool($"CardIDUnlocked{card.id}", true);

        bool isUnlockedNow = !wasUnlocked && LoadCartas.isCharacterOrWeaponUnlocked(card);
        Korvane.hasNewCharacterOrWeapon |= isUnlockedNow;
        widget.UpdateCarta(card, amount, isNew: isUnlockedNow || LoadCartas.isNewCardUnlocked(card));
        if (!wasUnlocked) return;

        int gold = Math.Clamp((amount + 1) / 2, 1, MostGoldForSpares);
        UpperUI.AddGold(gold);
        widget.ActivateConversionToCash(gold);
    }

    /// False for a card that is no currency.
    bool PayCurrency(DataCard card, int amount)
    {
        switch (card.rareza)
        {
            case _tiposrareza.money:
                UpperUI.AddMoney(amount);
                Report("MONEY", amount);
                return true;
            case _tiposrareza.gold:
                UpperUI.AddGold(amount);
                Report("GOLD", amount);
                return true;
            case _tiposrareza.energy:
                UpperUI.AddEnergy(amount, isclamp: false);
                Report("ENERGY", amount);
                return true;
            case _tiposrareza.tickets:
                UpperUI.AddTickets(amount, isclamp: false);
                Report("TICKETS", amount);
                return true;
            case _tiposrareza.eventtickets:
                UpperUI.AddeventTickets(amount, isclamp: false);
                Report("EVENTTICKETS", amount);
                return true;
            case _tiposrareza.cups:
                UpperUI.AddCups(amount);
                return true;
            case _tiposrareza.vip:
                UpperUI.AddVIPPoints(amount);
                return true;
            case var token when card.IsEventToken():
                UpperUI.AddEventTokens(amount, (DataEventToken.Type)(token - _tiposrareza.event_token_zombie));
                return true;
            default:
                // Whoever gives a boost puts it in force; its card is only shown.
                return card.rareza == _tiposrareza.boosts;
        }
    }

    void Collect(DataCard card, int copies)
    {
        LoadCartas.AddSpecificCard(card, copies);
        if (card.perkability is not { } perk) return;
        string key = $"perkvalue{perk.id}";
        SavedData.SaveFloat(key, SavedData.LoadFloat(key, 0) + card.perkability_valueToApply * copies);
        UpperUI.UpdateTwoPerks();
    }

    void Report(string currency, int amount)
    {
        if (source_id != "") FirebaseMetrics.earn_virtual_currency(currency, amount, source_id);
    }
}
