namespace Halvex.Game;

/// Shows one pack or offer, and buys it. At an offer's last chance it asks before it lets the player go.
public class OfferPopUp : MenuPopup
{
    const int OldPriceFactor = 6;

    public Transform PackParent;
    public Label PackName;
    public Label PackDescription;
    public TextGraphic PrizeBtText;
    public Label OldPrizeBtText;
    public SceneObject oldPrice;
    public Label LastChanceText;

    /// What `ShowManualPack` offers.
    public PurchaseablePack? ManualPack;

    PackInfo? currentPackUI;
    Action<bool>? purchaseCallback;

    public IPurchaseablePack? pack { get; private set; }

    public bool isLastChance
    {
        get;
        set => LastChanceText.Object.IsOn = field = value;
    }

    public static OfferPopUp Create() => Resources.Spawn<OfferPopUp>("KorvanePrefabs/CanvasUIOffer");

    public void ShowPack(IPurchaseablePack shown, bool lastChance = false, Action? closeCallback = null)
    {
        (pack, control, isLastChance) = (shown, shown.GetId, lastChance);
        purchaseCallback = null;
        currentPackUI.Live?.Object.Destroy();
        currentPackUI = shown.Info?.Copy(PackParent);
        currentPackUI?.FillPackInfo(shown);
        PackName.Text = LoadLanguage.Upper(shown.Name);
        PackDescription.Text = LoadLanguage.GetTextWithBreakLine(shown.DefaultDescription);
        PrizeBtText.Text = Purchases.PriceText(shown.GetId);
        OldPrizeBtText.Text = Purchases.PriceText(shown.GetId, OldPriceFactor);
        oldPrice.IsOn = shown is OfferPack;
        Open(closeCallback);
    }

    /// Offers the pop-up's own pack, and tells whether it was bought.
    public void ShowManualPack(Action? closeCallback, Action<bool>? purchaseCall)
    {
        if (ManualPack == null) return;

        ShowPack(ManualPack, isLastChance, closeCallback);
        purchaseCallback = purchaseCall;
    }

    public void Purchase_Click()
    {
        (IPurchaseablePack bought, Action<bool>? answer) = (pack, purchaseCallback);
        CanvasUIUpper.PurchaseProduct(bought, isGranted =>
        {
            answer?.Invoke(isGranted);
            if (isGranted && this != null && pack == bought) Close();
        });
    }

    /// The close button and Escape.
    public void Leave()
    {
        if (!isLastChance)
        {
            Close();
            return;
        }
        AppExitManager.instance.ModalDialog.Show(
            LoadLanguage.gettext("LAST CHANCE"),
            LoadLanguage.gettext("THIS IS THE LAST CHANCE TO ACQUIRE THIS OFFER. ARE YOU SURE YOU WANT TO DISCARD IT?"),
            LoadLanguage.gettext("NO"), LoadLanguage.gettext("YES"), null, Discard);
    }

    void Discard()
    {
        if (pack is OfferPack offer) PurchaseablePackUtils.SetMessageShowed(offer, offer.TimesToShow.Count - 1);
        PurchaseablePackUtils.PackOnDeclined(pack);
        if (this != null) Close();
    }
}
