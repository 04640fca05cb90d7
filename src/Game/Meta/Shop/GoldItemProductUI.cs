/*
 * Shows one gold product's title, amount, bonus and VIP points; the panel that copies the tile
 * sets `product` first, since `Refresh` reads everything from it.
 */
namespace Halvex.Game;

/// One gold product in the shop.
public class GoldItemProductUI : Component
{
    public GoldPurchase product;
    public Transform heap;
    public Label ProductTitle;
    public Label GoldCantidadTitle;
    public Label BonusText;
    public Label VipPointsText;
    public Button buy;

    /// `size` runs up to 1 for the largest product.
    public void Refresh(float size, bool canBuy)
    {
        // The first-time bonus and the VIP's share together: 1000 gold with 0.5 and 10 percent
        // extra gives 600.
        int bonus = product.GoldOnOffer - product.Quantity;
        heap.LocalScale = new(Maths.Lerp(0.55f, 1, size));
        ProductTitle.Text = LoadLanguage.gettext(product.DefaultName);
        GoldCantidadTitle.SetNumber(product.Quantity);
        BonusText.Text = bonus > 0 ? LoadLanguage.Format("SHOP_BONUS", bonus) : "";
        VipPointsText.Text = $"+{product.VIPPoints} VIP";
        buy.Usable = canBuy;
    }
}
