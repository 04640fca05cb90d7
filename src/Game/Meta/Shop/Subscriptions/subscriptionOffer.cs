namespace Halvex.Game;

/// Marks the shop's tab for memberships, and the badge that belongs to it.
public class subscriptionOffer : Component
{
    public SceneObject? notificationobj;
}
