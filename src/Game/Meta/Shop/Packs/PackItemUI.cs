namespace Halvex.Game;

/// A pack or an offer in the shop. It opens its details when it can be had, and else says what stands in the way.
public class PackItemUI : Component
{
    public OfferPopUp DefaultPopUp;
    public Label ProductTitle;
    public Label status;
    public SceneObject offerLook;
    public SceneObject lockedLook;

    IPurchaseablePack pack;

    public void SetProduct(IPurchaseablePack product)
    {
        pack = product;
        Name = product.Name;
        Object.IsOn = true;
        offerLook.IsOn = product is OfferPack;
        lockedLook.IsOn = !PurchaseablePackUtils.CanBeBought(product);
        ProductTitle.Text = LoadLanguage.Upper(product.Name);
        status.Text = StatusOf(product);
    }

    public void MoreInfo_Click()
    {
        if (PurchaseablePackUtils.CanBeBought(pack)) DefaultPopUp.ShowPack(pack);
        else MenuRoutes.ToastText(StatusOf(pack));
    }

    /// The condition that is still open, the time that an offer has left, or else the number of cards.
    public static string StatusOf(IPurchaseablePack pack)
    {
        if (!PurchaseablePackUtils.IsMissionUnlocked(pack)) return Campaign.Condition(pack.MissionThatUnlocksIt);
        if (!PurchaseablePackUtils.IsOtherPackThatUnlockPurchased(pack))
            return LoadLanguage.Format("PACK_AFTER", LoadLanguage.gettext(pack.OtherPackThatUnlocksIt));
        if (PurchaseablePackUtils.IsSoldOut(pack)) return LoadLanguage.gettext("PACK_TAKEN");
        if (pack is not OfferPack offer) return $"{LoadLanguage.gettext("CARDS")}: {pack.GetCards.Count}";

        TimeSpan left = PurchaseablePackUtils.TimeLeft(offer);
        if (left <= TimeSpan.Zero) return LoadLanguage.gettext("Not Available");
        return $"{LoadLanguage.gettext("ENDS IN")} {ConvertTime.convertLongToTimeString((long)left.TotalSeconds)}";
    }
}
