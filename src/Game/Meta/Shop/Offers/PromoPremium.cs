namespace Halvex.Game;

/// The hub's banner for the subscription, for a player who could have one and has none.
public class PromoPremium : Component
{
    protected override void OnStarted() => InvokeRepeating(nameof(Check), 0, 1);

    public void Check() => Object.IsOn = Korvane.isUserWithbuild156_Subscriptions && !Korvane.isUserWithABTest_BigBalance02
        && Campaign.IsWon("mission_8", hard: false) && !Korvane.IsPremiumSubscriptionActive;

    public void OnPressInfo() => CanvasUIUpper.Obtain().OpenGoldSubscriptionGold();
}
