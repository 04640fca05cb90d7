/*
 * Shows a GoldPurchase in two steps: SetProduct writes the title and picture once, while Refresh,
 * called right after it and then each second by GoldPanelUI, rewrites the amounts. The
 * first-purchase bonus therefore disappears from a tile on display soon after the product is
 * bought.
 */
namespace Halvex.Game;

/// One gold product in the shop, with whatever would come on top of it.
public class GoldItemProductUI : PurchaseableItemUI
{
    public Label GoldCantidadTitle;
    public Label VipPointsText;
    public Label FirstTimeGoldText;
    public SceneObject FirstTimeGoldRoot;
    public Label VipExtraGoldText;
    public SceneObject VipExtraGoldRoot;

    /// <summary>
    /// Needs a Product that SetProduct has accepted, since a refused one leaves it null.
    /// </summary>
    public override void Refresh()
    {
        var gold = (GoldPurchase)Product!;
        GoldCantidadTitle.Text = InGold(gold.Quantity);
        VipPointsText.Text = $"+{gold.VIPPoints} {LoadLanguage.gettext("VIP POINTS")}";
        (FirstTimeGoldRoot.IsOn, FirstTimeGoldText.Text) = (gold.FirstTimeBonus > 0, "+" + InGold(gold.FirstTimeBonus));
        (VipExtraGoldRoot.IsOn, VipExtraGoldText.Text) = (gold.VipExtra > 0, "+" + InGold(gold.VipExtra));
    }

    protected override bool SetProduct(IPurchaseableProduct product)
    {
        if (product is not GoldPurchase gold) return false;

        ShowFace(gold.DefaultName, gold.Picture);
        return true;
    }

    static string InGold(int amount) => $"{amount} {LoadLanguage.gettext("GOLD")}";
}
