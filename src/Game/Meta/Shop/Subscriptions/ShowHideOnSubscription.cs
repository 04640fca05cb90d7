namespace Halvex.Game;

/// Shows its object only to members, or only to others. It can also show how soon a member would have his next energy.
public class ShowHideOnSubscription : Component
{
    public bool HideOnActive;
    public bool ShowOnActive;
    public Label? RealTimeText;
    public Label? simulateTimeText;
    public float multiplierSimulated = 1;

    protected override void OnEnabled() => Check();

    protected override void OnDisabled() => CancelInvoke();

    public void Check()
    {
        bool isOffered = Korvane.isUserWithbuild156_Subscriptions && !Korvane.isUserWithABTest_BigBalance02;
        bool isMember = Korvane.IsPremiumSubscriptionActive;
        Object.IsOn = isOffered && (ShowOnActive ? isMember : !(isMember && HideOnActive));
        if (Object.IsOn && simulateTimeText != null) InvokeRepeating(nameof(SimulateTime), 0, 1);
    }

    public void SimulateTime()
    {
        long remaining = Refill.Energy.SecondsToNext;
        RealTimeText?.Text = ConvertTime.convertLongToTimeStringShort(remaining);
        simulateTimeText!.Text = ConvertTime.convertLongToTimeStringShort((long)(multiplierSimulated * remaining));
    }
}
