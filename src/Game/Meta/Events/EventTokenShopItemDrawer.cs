/*
 * Shows an offer with its price and carries out the purchase. Populate must run first, since it
 * sets the event and the offer that all else reads. Purchase compares the price with what the
 * player holds, and either opens a screen for what is missing or trades.
 */
using static Halvex.Game.EventShopItem;

namespace Halvex.Game;

/// One offer of the token shop. What costs tokens is sold once, what costs gold as often as wanted.
public class EventTokenShopItemDrawer : Component
{
    const float SoldAlpha = 0.2f;

    public Group canvasggroup;
    public CartaUI card;
    public Label typeText;
    public Image priceIcon;
    public Asset<Picture> goldIcon;
    public Label priceText;

    DataEvent dataEvent;
    EventShopItem item;

    bool IsForGold => item.priceCurrency == PriceCurrency.Gold;

    DataEventToken.Type Token => dataEvent.tokenData.type;

    public void Populate(DataEvent shownEvent, EventShopItem offer)
    {
        (dataEvent, item) = (shownEvent, offer);
        card.UpdateCarta(offer.card, indicarRareza: false, offer.value);
        typeText.Say = offer.card.IsGoods() ? "" : CardTexts.CategoryKey(offer.card);
        priceIcon.Picture = IsForGold ? goldIcon.Value : dataEvent.tokenData.sprite?.Value;
        priceText.SetNumber(offer.price);
        ShowWhetherSold();
    }

    /// The exchange that makes up for missing tokens calls this again.
    public void Purchase()
    {
        // A price of 50 with 30 in hand leaves 20 missing. Zero or less means that he can pay.
        int missing = item.price - (IsForGold ? Korvane.gold() : Korvane.eventtokens(Token));
        if (missing > 0)
        {
            // Only the exchange for tokens gets Purchase to call back. Without enough gold the
            // attempt ends here.
            if (IsForGold) canvasuinogold.Show(missing);
            else canvasuiconvertgoldtoeventtokens.Show(missing, Token, dataEvent.id.ToString(), Purchase);
            return;
        }
        SavePoint.After(Trade);
        ShowWhetherSold();
    }

    void Trade()
    {
        var bar = CanvasUIUpper.Obtain();
        if (IsForGold)
        {
            bar.QuitaGold(item.price);
        }
        else
        {
            bar.QuitaEventTokens(item.price, Token);
            // The mark is what ShowWhetherSold reads to fade the row. Offers for gold get none.
            dataEvent.MarkSold(item);
        }
        var screen = CanvasUIRecompensa.Create();
        screen.HasOwnRoute = true;
        screen.CreateSortedCardsFromClosedList([(item.card.id, item.value)]);
    }

    void ShowWhetherSold()
    {
        bool isSold = !IsForGold && dataEvent.IsSold(item);
        (canvasggroup.Alpha, canvasggroup.Reacts) = (isSold ? SoldAlpha : 1, !isSold);
    }
}
