namespace Halvex.Game;

/// The shop: a tile for each gold product.
public class GoldPanelUI : MenuPopup
{
    public GoldItemProductUI template;

    readonly List<GoldItemProductUI> items = [];

    bool isBuying;

    protected override void OnCreated()
    {
        foreach (GoldPurchase product in GoldPurchasesList.Load())
        {
            GoldItemProductUI item = template.Copy(template.Transform.Parent);
            item.product = product;
            item.buy.Clicked += () => Purchase(product);
            items.Add(item);
        }
        template.Object.IsOn = false;
    }

    /// A store that never answers must not close the shop for good.
    protected override void OnEnabled() => isBuying = false;

    public override void Refresh()
    {
        for (int i = 0; i < items.Count; i++)
            items[i].Refresh(size: (i + 1f) / items.Count, canBuy: !isBuying);
    }

    /// Nothing is granted before the store has confirmed. Its answer counts also when the panel has gone by then.
    void Purchase(GoldPurchase product)
    {
        isBuying = true;
        Refresh();
        Purchases.Buy(product.Id, receipt =>
        {
            isBuying = false;
            if (receipt != null) Grant(product, receipt);
            else MenuRoutes.Toast("PURCHASE_FAILED");
            if (this != null) Refresh();
        });
    }

    static void Grant(GoldPurchase product, Receipt receipt)
    {
        product.OnPurchase();
        Metricas.AddPurchaseTransaction(receipt, product);
    }
}
