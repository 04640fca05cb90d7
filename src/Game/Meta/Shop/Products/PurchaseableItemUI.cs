namespace Halvex.Game;

/// A tile that shows one product, with its price and perhaps a pop-up of details.
public abstract class PurchaseableItemUI : Component
{
    public TextGraphic? PrizeText;
    public Label? ProductTitle;
    public Image? picture;

    /// Despite its name: the player has opened the tile's details.
    public event Action<PurchaseableItemUI>? OnPurchase;

    /// None when it was handed a product of another kind.
    public IPurchaseableProduct? Product { get; private set; }

    protected virtual MenuPopup? Details => null;

    public void SetPurchaseableItem(IPurchaseableProduct? product)
    {
        Product = product != null && SetProduct(product) ? product : null;
        if (Product == null) return;

        Name = Product.GetId;
        PrizeText?.Text = Purchases.PriceText(Product.GetId);
        Refresh();
    }

    /// Writes what changes while the tile is shown.
    public virtual void Refresh() { }

    public bool CanBeClosed() => Details?.isOpened() != true;

    public void Close() => Details?.Close();

    public void MoreInfo_Click()
    {
        OnPurchase?.Invoke(this);
        ShowDetails();
    }

    public void Purchase_Click() => CanvasUIUpper.PurchaseProduct(Product!);

    /// Fills the tile, or refuses a product that is not its kind.
    protected abstract bool SetProduct(IPurchaseableProduct product);

    protected virtual void ShowDetails() { }

    protected void ShowFace(string titleKey, Asset<Picture>? art)
    {
        ProductTitle?.Text = LoadLanguage.Upper(titleKey);
        picture?.Picture = TextureSpriteManager.GetSpriteFromAsset(art);
    }
}
