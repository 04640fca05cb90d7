namespace Halvex.Game;

/// Brings up on the hub what waits for the player, one thing at a time: rewards that are owed, then the daily bonus.
public class HubRewards : Component
{
    const float FirstLook = 0.5f;

    bool hasOfferedBonus;

    protected override void OnStarted() => InvokeRepeating(nameof(checkDailyBonus), FirstLook, 1);

    public void checkDailyBonus()
    {
        if (!RewardsHelper.CanShowRewards || CanvasUIUpper.instance!.CanHandleBack() || CanvasUIUpper.IsBackBlocked) return;
        if (RewardsHelper.ShowPendingRewards() || hasOfferedBonus) return;

        hasOfferedBonus = DailyBonusCollection.IsUserWithDailyBonus() && DailyBonusCollection.WillAppear();
        if (hasOfferedBonus) DailyBonusUI.Create().Show();
    }
}
