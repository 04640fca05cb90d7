namespace Halvex.Game;

/// Shows the cards of one pack or offer, and buys it.
public class OfferPopUp : MenuPopup
{
    public CartaUI cardTemplate;
    public Transform PackParent;
    public Label PackName;
    public Label PackDescription;
    public Label TimeExpired;
    public Button buy;

    IPurchaseablePack pack;
    bool isBuying;

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 1, 1);

    protected override void OnDisabled() => CancelInvoke();

    public void ShowPack(IPurchaseablePack shown)
    {
        (pack, control, isBuying) = (shown, shown.GetId, false);
        PackParent.GetAllInChildren<CartaUI>(includeOff: true).ForEach(card => card.Object.Destroy());
        foreach (PurchaseableCard line in shown.GetCards)
            cardTemplate.Copy(PackParent).UpdateCarta(line.Card, numcartasrepes: line.Quantity);
        Open();
    }

    public override void Refresh()
    {
        PackName.Text = LoadLanguage.Upper(pack.Name);
        PackDescription.Text = LoadLanguage.gettext(pack.DefaultDescription);
        TimeExpired.Text = pack is OfferPack ? PackItemUI.StatusOf(pack) : "";
        buy.Usable = !isBuying && PurchaseablePackUtils.CanBeBought(pack);
    }

    public void Purchase_Click()
    {
        Metricas.AddUIInteraction(pack.GetId, Korvane.currentScreen.ToString(), "buy");
        isBuying = true;
        Refresh();
        CanvasUIUpper.PurchaseProduct(pack, isGranted =>
        {
            if (this == null) return;
            isBuying = false;
            if (isGranted) Close();
            else Refresh();
        });
    }
}
