/*
 * Fills a shop item from a pass and opens the popup it was given for the details, with the price
 * shown, as ShowInfoUI does by default.
 */
namespace Halvex.Game;

/// A pass in the shop.
public class AdvancedUserItemUI : PurchaseableItemUI
{
    public AUInfoPopUp? PopUp;
    public AUInfoUI info;
    public SceneObject PreferableSign;

    protected override MenuPopup? Details => PopUp;

    public void MakePreferable(bool preferable) => PreferableSign.IsOn = preferable;

    protected override bool SetProduct(IPurchaseableProduct product)
    {
        // A product of another kind is refused before anything is drawn.
        if (product is not AdvancedUserIAP au) return false;

        ShowFace(au.DefaultName, au.imageasset_bg);
        info.Show(au);
        return true;
    }

    protected override void ShowDetails() => PopUp?.ShowInfoUI((AdvancedUserIAP)Product!);
}
