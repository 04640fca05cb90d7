namespace Halvex.Game;

/// A guest's membership: it brings a gift and boosts, and can run beside a premium one.
public class LocalSubscription : ISubscription
{
    public override string IdKey => "C_S_K";

    /// The second is when its gifts began.
    public override string[] DateKeys => ["C_S_D_K", "C_S_DR_D_K"];

    public override void OnPurchase() => SubscriptionsManager.ActivateSubscription(this);
}
