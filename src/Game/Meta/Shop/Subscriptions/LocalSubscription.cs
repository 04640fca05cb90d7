namespace Halvex.Game;

/// A membership whose start the game notes, and which it ends itself.
public class LocalSubscription : ISubscription
{
    public override (string, string) Keys => ("C_S_K", "C_S_D_K");

    public override void OnPurchase() => SubscriptionsManager.ActivateSubscription(this);
}
