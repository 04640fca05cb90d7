namespace Halvex.Game;

/// A timed offer in the shop or on the hub.
public class OfferPackItemUI : PurchaseableItemUI
{
    public OfferPopUp DefaultPopUp;
    public PackContents? contents;
    public SceneObject countdown;
    public Label expireTimeText;

    /// In place of the countdown: an exclusive offer has no time, and goes once its pop-up has been shown.
    public SceneObject OfertaExclusivaObj;

    protected override MenuPopup? Details => DefaultPopUp;

    public override void Refresh()
    {
        TimeSpan left = PurchaseablePackUtils.TimeLeft((OfferPack)Product!);
        expireTimeText.Text = left > TimeSpan.Zero ? ConvertTime.TimeSpanToString(left) : LoadLanguage.gettext("Not Available");
        if (PrizeText is Button buy) buy.Usable = left > TimeSpan.Zero;
    }

    protected override bool SetProduct(IPurchaseableProduct product)
    {
        if (product is not OfferPack offer) return false;

        ShowFace(offer.Name, offer.Picture);
        contents?.Show(offer);
        (countdown.IsOn, OfertaExclusivaObj.IsOn) = (!offer.isExclusiveOffer, offer.isExclusiveOffer);
        return true;
    }

    protected override void ShowDetails() => DefaultPopUp.ShowPack((OfferPack)Product!);
}
