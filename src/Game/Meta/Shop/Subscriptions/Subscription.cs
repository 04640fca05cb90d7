namespace Halvex.Game;

/// The premium membership. Waits are shorter and crates cheaper for a member.
public class Subscription : ISubscription
{
    public override string IdKey => "CURRENT_SUBSCRIPTION_KEY";

    public override string[] DateKeys => ["SUBSCRIPTION_DATE_KEY"];

    public override void OnPurchase() => SubscriptionsManager.ActivateSubscription(this);
}
