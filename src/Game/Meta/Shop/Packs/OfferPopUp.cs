namespace Halvex.Game;

/// Shows one pack or offer, and buys it. At an offer's last chance it asks before it lets the player go.
public class OfferPopUp : MenuPopup
{
    /// The struck-out price is so many times the one that is asked.
    public const int OldPriceFactor = 6;

    public Transform PackParent;
    public Label PackName;
    public Label PackDescription;
    public TextGraphic PrizeBtText;
    public Label OldPrizeBtText;
    public SceneObject oldPrice;
    public Label LastChanceText;

    /// What `ShowManualPack` offers.
    public PurchaseablePack? ManualPack;

    /// The copy of a layout that it shows.
    SceneObject? currentPackUI;
    Action<bool>? purchaseCallback;

    public IPurchaseablePack pack { get; private set; }

    public bool isLastChance
    {
        get;
        set => LastChanceText.Object.IsOn = field = value;
    }

    protected override string Opening => "info";

    public static OfferPopUp Create() => Resources.Spawn<OfferPopUp>("KorvanePrefabs/CanvasUIOffer")!;

    public void ShowPack(IPurchaseablePack shown, bool lastChance = false, Action? closeCallback = null)
    {
        PackInfo? layout = shown.Info?.Copy(PackParent);
        layout?.FillPackInfo(shown, shown as OfferPack);
        Show(shown, layout?.Object, lastChance, closeCallback);
    }

    /// With a finished picture of the pack in place of its own layout.
    public void ShowPack(IPurchaseablePack shown, SceneObject layout, bool lastChance, Action? closeCallback) =>
        Show(shown, layout.Copy(PackParent), lastChance, closeCallback);

    /// With a picture that stands in the pop-up already, and stays there. It compares no prices.
    public void ShowPackPromoUI(IPurchaseablePack shown, SceneObject promoui, bool lastChance, Action? closeCallback)
    {
        (promoui.Transform.LocalPosition, promoui.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        Show(shown, null, lastChance, closeCallback);
        oldPrice.IsOn = false;
    }

    /// The same with a layout, which is filled first.
    public void ShowPackPromoUI(IPurchaseablePack shown, PackInfo promoui, bool lastChance, Action? closeCallback)
    {
        promoui.FillPackInfo(shown, offer: null);
        ShowPackPromoUI(shown, promoui.Object, lastChance, closeCallback);
    }

    void Show(IPurchaseablePack shown, SceneObject? layout, bool lastChance, Action? closeCallback)
    {
        (pack, control, isLastChance) = (shown, shown.GetId, lastChance);
        purchaseCallback = null;
        currentPackUI.Live?.Destroy();
        currentPackUI = layout;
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
