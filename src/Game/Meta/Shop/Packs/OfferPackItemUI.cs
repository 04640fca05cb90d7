namespace Halvex.Game;

/// A timed offer in the shop or on the hub.
public class OfferPackItemUI : PurchaseableItemUI
{
    public OfferPopUp DefaultPopUp;
    public PackContents? contents;
    public Label expireTimeText;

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
        return true;
    }

    protected override void ShowDetails() => DefaultPopUp.ShowPack((OfferPack)Product!);
}
