namespace Halvex.Game;

/// The memberships, in the order of the shop.
public class SubscriptionsList : Record
{
    public List<Subscription> subscriptions = [];
    public List<LocalSubscription> local_subscriptions = [];
    public List<Subscription> subscriptions_to_show_comparer = [];
}
