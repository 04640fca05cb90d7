/*
 * Gates the button on a won mission, then runs two things side by side: a label refreshed once a
 * second by CheckNotification, and a chain of pop-ups. PushDueOffer picks an offer with a reminder
 * due and hands it to ShowWhenFree, which waits until the hub is idle and shows it. Closing the
 * pop-up calls CheckOffers, which starts the next round until offersCounter reaches its limit. The
 * label and the button take their offer from Soonest, the pop-up chain from the due reminders.
 */
namespace Halvex.Game;

/// The hub's button for special packs. It shows the offer that ends first, and brings up offers whose reminder is due.
public class OffersController : Component
{
    const float MarkRest = 20;

    static readonly TimeSpan markedWithin = TimeSpan.FromDays(1);
    static readonly TimeSpan shownWithin = TimeSpan.FromHours(1);

    public SceneObject NotificationMark;
    public Label notificationTime_text;
    public OfferPopUp OfferPopUp;
    public int MaxOffersPopUp = 3;

    int offersCounter;

    /// The daily bonus, rewards and whatever the player has opened go first.
    static bool IsHubBusy =>
        (DailyBonusCollection.IsUserWithDailyBonus() && DailyBonusCollection.WillAppear())
        || RewardsHelper.LoadPendingRewards().Count > 0 || Scene.Find<CanvasUIRecompensa>() != null
        || CanvasUIUpper.instance?.CanHandleBack() == true || CanvasUIUpper.IsBackBlocked;

    protected override void OnStarted()
    {
        Object.IsOn = Campaign.IsWon("mission_4", hard: false);
        if (!Object.IsOn) return;

        PushDueOffer();
        // The mark stays off for MarkRest after the last press, so that coming back to the hub
        // does not light it again at once.
        NotificationMark.IsOn = Soonest() is { } offer && PurchaseablePackUtils.TimeLeft(offer) <= markedWithin
            && Time.Real >= Korvane.lasttimePressShowOfferMainMenu + MarkRest;
        InvokeRepeating(nameof(CheckNotification), 0, 1);
    }

    /// After each pop-up it looks again, but only so often.
    public void CheckOffers()
    {
        // The look made in OnStarted is not counted. With a limit of 3, the first three closings
        // look again and the fourth does not.
        if (IsRunning && offersCounter++ < MaxOffersPopUp) PushDueOffer();
    }

    public void CheckNotification()
    {
        if (Soonest() is not { } offer)
        {
            notificationTime_text.Text = LoadLanguage.gettext("SPECIAL PACKS");
            return;
        }
        string left = offer.isExclusiveOffer
            ? LoadLanguage.gettext("OFFER_EXCLUSIVE")
            : ConvertTime.TimeSpanToString(PurchaseablePackUtils.TimeLeft(offer));
        notificationTime_text.Text = $"{LoadLanguage.Upper(offer.Name)}\n{left}";
    }

    /// An offer in its last hour, else the shop.
    public void ShowCurrentOffer()
    {
        Korvane.lasttimePressShowOfferMainMenu = Time.Real;
        OfferPack? offer = Soonest(alsoWithheld: true);
        // An offer with 59 minutes left opens; at exactly one hour the gold panel comes instead.
        NotificationMark.IsOn = offer != null && PurchaseablePackUtils.TimeLeft(offer) < shownWithin;
        if (NotificationMark.IsOn) Show(offer!, lastChance: false);
        else CanvasUIUpper.Obtain().ShowGoldPanel();
    }

    /// <summary>
    /// Null when no running offer passes the filter.
    /// </summary>
    static OfferPack? Soonest(bool alsoWithheld = false) => PurchaseablePackUtils.RunningOffers(Clock.UtcNow)
        .Where(offer => alsoWithheld || !offer.pack.IsWithheld).MinBy(PurchaseablePackUtils.GetExpirationDate);

    void PushDueOffer()
    {
        (OfferPack? Offer, int Message) choice = default;
        foreach (OfferPack offer in PurchaseablePackUtils.ReachedOffers(Clock.UtcNow))
        {
            int due = PurchaseablePackUtils.IsMessageAvailable(offer, Clock.UtcNow);
            // A later match overwrites an earlier one, so the last due offer in the list wins.
            if (due >= 0 && PurchaseablePackUtils.CanBeBought(offer) && !offer.pack.IsWithheld) choice = (offer, due);
        }
        // Only one offer may wait at a time, else two pop-ups could open together.
        StopAllRoutines();
        if (choice.Offer != null) StartRoutine(ShowWhenFree(choice.Offer, choice.Message));
    }

    IEnumerator ShowWhenFree(OfferPack offer, int message)
    {
        // The bar and the hub's own rewards come first, and after a purchase its cards.
        yield return null;
        while (IsHubBusy)
            yield return Wait.Seconds(1);
        // The wait has no limit, so the offer may have been bought or have ended meanwhile.
        if (!PurchaseablePackUtils.CanBeBought(offer)) yield break;

        // Reminders count from 0: of three, message 2 is the last chance.
        Show(offer, lastChance: message == offer.TimesToShow.Count - 1);
        PurchaseablePackUtils.SetMessageShowed(offer, message);
    }

    void Show(OfferPack offer, bool lastChance) => OfferPopUp.ShowPack(offer, lastChance, CheckOffers);
}
