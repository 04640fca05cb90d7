namespace Halvex.Game;

/// A small banner that sells one pack, and goes once that is bought.
public abstract class OfferBanner : Component
{
    public SceneObject rootobj;
    public Label title;
    public TextGraphic PrizeBtText;
    public CanvasAnimation? myanimation;

    public IPurchaseablePack? pack { get; private set; }

    public void Purchase_Click() => CanvasUIUpper.PurchaseProduct(pack!, isGranted =>
    {
        if (isGranted) Object.Live?.IsOn = false;
    });

    protected void Show(IPurchaseablePack sold)
    {
        pack = sold;
        rootobj.IsOn = true;
        title.Text = LoadLanguage.Upper(sold.Name);
        PrizeBtText.Text = Purchases.PriceText(sold.GetId);
    }
}
