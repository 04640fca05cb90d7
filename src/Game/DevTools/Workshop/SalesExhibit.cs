/*
 * Each public method opens one pop-up or changes one membership or VIP state, while ListSaved
 * prints the resulting saved values beside them. The methods don't refresh that text themselves; a
 * timer started in OnStarted does it twice a second. The memberships come from the first entry of
 * each of the two subscription lists, so both lists must have one.
 */
namespace Halvex.Game;

/// Sells packs and memberships in pop-ups that have artwork of their own, and shows what a membership writes down.
public class SalesExhibit : Component
{
    public OfferPack offer;
    public PurchaseablePack pack;
    public OfferPopUp plainPopUp, posterPopUp, layoutPopUp;
    public SceneObject leaflet, poster;
    public PackInfo layout;
    public SubscriptionsPopUp clubPopUp;
    public SceneObject clubPoster;
    public Label saved;

    /// <summary>
    /// Asked for again at each use, so nothing here holds on to a list.
    /// </summary>
    static SubscriptionsList Clubs => SubscriptionsManager.GetSubscriptions();

    protected override void OnStarted()
    {
        // The tour would lock what is for sale.
        SavedData.SaveInt(TutorialMenusController.StepKey, TutorialMenusController.TourOver);
        CanvasUIUpper.Obtain();
        // Polling also catches changes made inside the pop-ups, which report back only when they
        // close or not at all.
        InvokeRepeating(nameof(ListSaved), 0, 0.5f);
    }

    public void ShowLeaflet() => plainPopUp.ShowPack(offer, leaflet, lastChance: true, Thank);

    public void ShowPoster() => posterPopUp.ShowPackPromoUI(pack, poster, lastChance: false, Thank);

    public void ShowLayout() => layoutPopUp.ShowPackPromoUI(offer, layout, lastChance: false, Thank);

    /// It belongs to the pop-up, which tells what came of it.
    public void ShowManualPack() => plainPopUp.ShowManualPack(
        closeCallback: null, isBought => MenuRoutes.ToastText(isBought ? "The pack was bought." : "The pack was not bought."));

    public void ShowClubPoster() => clubPopUp.ShowPromo(Clubs.subscriptions[0], clubPoster, Thank);

    public void JoinAsGuest() => Clubs.local_subscriptions[0].OnPurchase();

    public void JoinClub() => Clubs.subscriptions[0].OnPurchase();

    /// <summary>
    /// Ends whichever membership is active, guest or club, and does nothing when there is none.
    /// </summary>
    public void LeaveClub()
    {
        if (SubscriptionsManager.GetActiveSubscription() is { } club) SubscriptionsManager.DeactivateSubscription(club);
    }

    /// <summary>
    /// Grants day 2 directly, so the second gift can be seen without waiting for a day to pass.
    /// </summary>
    public void GiveSecondGift() => SubscriptionsManager.grantDailyRewards(Clubs.local_subscriptions[0], day: 2);

    public void LoseConnection() =>
        SubscriptionsManager.DeactivateCurrentCustomSubscriptionAndNotify(LoadLanguage.gettext("NO CONNECTION"));

    public void AddVipPoints(int points) => CanvasUIUpper.Obtain().AddVIPPoints(points);

    public void ForgetVip()
    {
        VIPUtils.ResetVipData();
        // The reset is followed by a redraw of the upper bar, which would otherwise be left to
        // show the old level.
        CanvasUIUpper.Obtain().UpdateVip();
    }

    static void Thank() => MenuRoutes.ToastText("The pop-up has closed.");

    void ListSaved()
    {
        var (guest, member) = (Clubs.local_subscriptions[0], Clubs.subscriptions[0]);
        // Lists each membership's id key and date keys, and for the club also its id with
        // "_bought" added. A key missing from this array isn't shown, even if it is saved.
        string[] keys = [guest.IdKey, .. guest.DateKeys, member.IdKey, .. member.DateKeys, member.Id + "_bought"];
        saved.Text = string.Join('\n', keys.Select(key => $"{key}: {SavedData.LoadString(key)}"))
            + $"\nVIP level {VIPUtils.GetVIPLevel()} after {VIPUtils.GetVIPElapsedSeconds()} counted seconds"
            + $"\nTicket limit {Korvane.player_CurrentMAXtickets}, energy limit {Korvane.player_CurrentMAXenergy}"
            + $"\n{RewardsHelper.LoadPendingRewards().Count} rewards wait at the hub";
    }
}
