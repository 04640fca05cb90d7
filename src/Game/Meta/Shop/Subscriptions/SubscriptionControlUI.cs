/*
 * Follows the active membership, a premium one before a local one, and hides itself when there is
 * none. It listens from creation to destruction, so that a change can bring it back.
 */
namespace Halvex.Game;

/// The tab under the top bar that shows a member his membership.
public class SubscriptionControlUI : Component
{
    public Label TitleLabel;
    public SubscriptionsPopUp popup;

    static ISubscription? Active => (ISubscription?)SubscriptionsManager.GetActiveSubscription()
        ?? (SubscriptionsManager.IsLocalResting ? null : SubscriptionsManager.GetLocalActiveSubscription());

    protected override void OnCreated() => SubscriptionsManager.OnSubscriptionChanged += Follow;

    protected override void OnStarted() => refresh();

    protected override void OnDestroyed() => SubscriptionsManager.OnSubscriptionChanged -= Follow;

    public void refresh()
    {
        if (Active == null && Object.IsOn) popup.Close();
        Object.IsOn = Active != null;
        TitleLabel.Say = Active?.ShortName;
    }

    /// <summary>
    /// The tab is shown only while a membership is active, which is what this relies on.
    /// </summary>
    public void MoreInfo_OnClick() => popup.Show(Active!);

    void Follow(string id, bool isActivated) => refresh();
}
