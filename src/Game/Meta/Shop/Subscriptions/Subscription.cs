namespace Halvex.Game;

/// The premium membership. The store would tell when it ends; the game itself never ends it.
public class Subscription : ISubscription
{
    public override string IdKey => "CURRENT_SUBSCRIPTION_KEY";

    public override string[] DateKeys => ["SUBSCRIPTION_DATE_KEY"];

    public override void OnPurchase() => SubscriptionsManager.ActivateSubscription(this);
}
