/*
 * Fills its slots anew whenever it is enabled, local memberships first.
 */
namespace Halvex.Game;

/// The memberships side by side.
public class SubscriptionComparer : Component
{
    public List<SubscriptionItemUI> items = [];

    protected override void OnEnabled()
    {
        SubscriptionsList list = SubscriptionsManager.GetSubscriptions();
        List<ISubscription> shown = [.. list.local_subscriptions, .. list.subscriptions_to_show_comparer];
        // Zip stops at the shorter list, so surplus memberships are left out and surplus slots
        // stay as they were.
        foreach (var (item, subscription) in items.Zip(shown))
        {
            item.DefaultPopUp = GetInParent<GoldPanelUI>()!.SPopUp;
            item.SetPurchaseableItem(subscription);
            item.Object.IsOn = true;
        }
    }
}
