namespace Halvex.Game;

/// The memberships side by side.
public class SubscriptionComparer : Component
{
    public List<SubscriptionItemUI> items = [];

    protected override void OnEnabled()
    {
        foreach (var (item, subscription) in items.Zip(SubscriptionsManager.GetSubscriptions().subscriptions_to_show_comparer))
        {
            item.DefaultPopUp = GetInParent<GoldPanelUI>().SPopUp;
            item.SetPurchaseableItem(subscription);
            item.Object.IsOn = true;
        }
    }
}
