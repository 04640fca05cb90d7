/*
 * Copies one tile per gold product when created, then redraws tiles and packs each second while
 * enabled. A click on a gold tile starts a purchase, and `isBuying` keeps the gold tiles' buttons
 * unusable until the store answers or the panel is enabled again. Pack tiles are added when there
 * are too few, and hidden for later use when there are too many.
 */
namespace Halvex.Game;

/// The shop: a tile for each gold product, and below them the offer that runs and the packs.
public class GoldPanelUI : MenuPopup
{
    public GoldItemProductUI template;
    public PackItemUI packTemplate;

    readonly List<GoldItemProductUI> items = [];
    readonly List<PackItemUI> packItems = [];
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

    protected override void OnEnabled()
    {
        // A store that never answers must not close the shop for good.
        isBuying = false;
        InvokeRepeating(nameof(Refresh), 1, 1);
    }

    protected override void OnDisabled()
    {
        CancelInvoke();
        packTemplate.DefaultPopUp.Close();
    }

    public override void Refresh()
    {
        // The place in the list stands for the size: of four tiles the first gets 0.25 and the
        // last 1, whatever their amounts.
        for (int i = 0; i < items.Count; i++)
            items[i].Refresh(size: (i + 1f) / items.Count, canBuy: !isBuying);
        RefreshPacks();
    }

    void RefreshPacks()
    {
        List<IPurchaseablePack> packs = [.. PurchaseablePackUtils.LoadPacks()];
        if (PurchaseablePackUtils.CurrentOffer() is { } offer) packs.Insert(0, offer);
        while (packItems.Count < packs.Count)
            packItems.Add(packTemplate.Copy(packTemplate.Transform.Parent));
        for (int i = 0; i < packItems.Count; i++)
        {
            if (i < packs.Count) packItems[i].SetProduct(packs[i]);
            else packItems[i].Object.IsOn = false;
        }
    }

    void Purchase(GoldPurchase product)
    {
        isBuying = true;
        Refresh();
        CanvasUIUpper.PurchaseProduct(product, isGranted =>
        {
            // The store may answer after the panel is destroyed, when nothing is left to close or
            // redraw.
            if (this == null) return;
            isBuying = false;
            if (isGranted) Close();
            else Refresh();
        });
    }
}
