/*
 * Fills one pop-up for whichever membership it is given, then opens it. Both public ways in lead
 * to the private Show, which swaps the promotional content, writes the texts and chooses between
 * the price button and the expiry date. Purchase_Click sells the membership shown last, so a Show
 * must come before it.
 */
namespace Halvex.Game;

/// Tells what a membership does, and sells it to whoever does not have it.
public class SubscriptionsPopUp : MenuPopup
{
    public Transform PromoParent;
    public Image picture;
    public PackContents contents;
    public Label title;
    public Label Description;
    public Button PrizeBtText;
    public Label ExpirationDateLabel;
    public SceneObject ExpirationDateRoot;

    ISubscription subs;
    /// <summary>
    /// The copy made for the membership on show, which the pop-up owns and destroys at the next
    /// Show. Null when the content came through ShowPromo.
    /// </summary>
    SceneObject? currentPackUI;

    protected override string Opening => "info";

    /// <summary>
    /// The points are listed only while the player has fewer than the membership gives, the same
    /// limit as in SubscriptionsManager.PointsOwed. Without them the answer is the membership's own
    /// list, so callers must not change it.
    /// </summary>
    public static List<PurchaseableCard> GiftOf(ISubscription subscription) => subscription.VipPoints <= VIPUtils.GetVIPPoints()
        ? subscription.DailyRewards
        : [.. subscription.DailyRewards,
            new() { Card = LoadCartas.FindCard(Goods.VipPoints)!, Quantity = subscription.VipPoints }];

    public void Show(ISubscription subscription) => Show(subscription, subscription.PromoUI?.Copy(PromoParent), null);

    /// With content that stands in the pop-up already, and stays there.
    public void ShowPromo(ISubscription subscription, SceneObject content, Action? closeCallback)
    {
        (content.Transform.LocalPosition, content.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        // Passes null as content, because what is passed there is destroyed at the next Show.
        Show(subscription, null, closeCallback);
    }

    void Show(ISubscription subscription, SceneObject? content, Action? closeCallback)
    {
        (subs, control) = (subscription, subscription.Id);
        currentPackUI.Live?.Destroy();
        currentPackUI = content;
        picture.Picture = TextureSpriteManager.GetSpriteFromAsset(subs.Picture);
        title.Text = LoadLanguage.Upper(subs.DefaultName);
        Description.Text = LoadLanguage.GetTextWithBreakLine(subs.DefaultDescription);
        PrizeBtText.Text = Purchases.PriceText(subs.Id);

        bool isActive = subs.IsSubscriptionActive();
        DateTime end = SavedMoment.ToLocal(SubscriptionsManager.ExpirationDate(subs, subs.ObtainPurchaseDate()));
        ExpirationDateLabel.Text = $"{LoadLanguage.gettext("ACTIVE")}\n<size=20>{DateUtils.ShortDateFormat(end)}</size>";
        (ExpirationDateRoot.IsOn, PrizeBtText.Object.IsOn) = (isActive, !isActive);
        // A member sees the boosts alone, since the gift belongs to a new start.
        contents.Show(isActive ? [] : GiftOf(subs), subs.Boosts);
        Open(closeCallback);
    }

    /// A new member is taken out of the shop.
    public void Purchase_Click() => CanvasUIUpper.PurchaseProduct(subs, isGranted =>
    {
        if (!isGranted) return;

        // The answer can arrive after the pop-up is gone; then there is nothing to close, but the
        // toast below still has its turn.
        if (this != null)
        {
            Close();
            GetInParent<GoldPanelUI>()?.Close();
        }
        // Only a premium gift is queued for the hub; a local one has been given already. The toast
        // is for a player who is in a scene without HubRewards.
        bool isGiftAtHome = subs is Subscription && Scene.Find<HubRewards>() == null;
        if (isGiftAtHome) MenuRoutes.Toast("CLUB_WELCOME");
    });
}
