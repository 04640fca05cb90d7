namespace Halvex.Game;

/// When a member's next gift is due, and whether to remind him. Nothing fills it in, so nobody is reminded.
public class SubscriptionRewardsNotification
{
    public DateTime NextDay;
    public bool NeedsNotification;
}
