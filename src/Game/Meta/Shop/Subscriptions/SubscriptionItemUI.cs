/*
 * Shows a subscription product as a shop entry with its gift and boosts, and hands it to the
 * shared pop-up for details.
 */
namespace Halvex.Game;

/// A membership in the shop.
public class SubscriptionItemUI : PurchaseableItemUI
{
    public SubscriptionsPopUp DefaultPopUp;
    public PackContents contents;

    protected override MenuPopup? Details => DefaultPopUp;

    protected override bool SetProduct(IPurchaseableProduct product)
    {
        if (product is not ISubscription subscription) return false;

        ShowFace(subscription.DefaultName, subscription.Picture);
        contents.Show(SubscriptionsPopUp.GiftOf(subscription), subscription.Boosts);
        return true;
    }

    /// <summary>
    /// The cast throws for any product that SetProduct would turn down.
    /// </summary>
    protected override void ShowDetails() => DefaultPopUp.Show((ISubscription)Product!);
}
