/*
 * Draws one slot of the market from the item and the flags passed to `Show`, which keeps the item
 * in `shown` so that `Refresh` can write the card and price again.
 */
using Currency = Halvex.Game.RuntimeItemShop.Currency;

namespace Halvex.Game;

/// A card on the market's stall, over its price.
public class MarketSlot : MenuScreen
{
    public CartaUI card;
    public Button buy;
    public Label price;
    public Image icon;

    /// By currency.
    public List<Picture> icons = [];
    public List<Color> colors = [];
    public SceneObject sold;
    public SceneObject notavailable;

    RuntimeItemShop shown;

    public void Show(RuntimeItemShop? item, bool isSold, bool isWanted)
    {
        Object.IsOn = item != null;
        if (item == null) return;

        shown = item;
        // A number that names no currency is drawn as scraps, in line with how its price and
        // payment are handled. Both lists need an entry for each currency, in the order of the
        // enum.
        int currency = (int)(Enum.IsDefined(item.ItemCurrency) ? item.ItemCurrency : Currency.SCRAPS);
        (icon.Picture, price.Color) = (icons[currency], colors[currency]);
        (sold.IsOn, notavailable.IsOn, buy.Object.IsOn) = (isSold, !isSold && !isWanted, !isSold && isWanted);
        Refresh();
    }

    protected override void Refresh()
    {
        card.UpdateCarta(shown.Item.Card.Card, true, shown.Item.Card.Quantity);
        price.Text = shown.ItemCurrency switch
        {
            Currency.VIDEO => LoadLanguage.gettext("WATCH"),
            Currency.IAP => Purchases.PriceText(shown.Item.Id),
            _ => shown.Price.ToString(),
        };
    }
}
