/*
 * Fills a scrolling strip with tiles for the products on offer and keeps them up to date. Refresh
 * rebuilds the strip through LoadIAPs, while RefreshItems, run each second as long as the panel is
 * enabled, rewrites the tiles already there. A tile raises OnPurchase when its details are opened,
 * and currentItemSelected remembers it so that OnDisabled can close that pop-up.
 * GotoGoldSubscription searches the tiles, so the strip must be filled first.
 */
namespace Halvex.Game;

/// The shop: one strip of everything that is for sale, and two pages on which passes and subscriptions are compared.
public class GoldPanelUI : MenuPopup
{
    const string BestSubscription = "premiumsubscription2";
    const int StripPage = 0, PassesPage = 1;

    public ScrollView Scroll;
    public Transform ScrollContent;
    public Tabs pages;
    public VIPBottomMenuUI BottomMenu;
    public OfferPopUp OfferPopUp;
    public SubscriptionsPopUp SPopUp;
    public AdvancedUserInfoComparer passes;
    public SceneObject subscriptionsTab;
    public Label stamps;

    /// For a shop that is a part of another screen: nobody opens it, so it fills itself.
    public bool isAutoConnect;

    PurchaseableItemUI? currentItemSelected;

    /// The strip from left to right.
    public List<PurchaseableItemUI> items { get; } = [];

    /// <summary>
    /// Being in BigBalance02 alone rules subscriptions out; being in both balance groups, or in
    /// neither, does not.
    /// </summary>
    static bool SellsSubscriptions =>
        Korvane.isUserWithbuild156_Subscriptions && Campaign.IsWon("mission_8", hard: false)
        && (!Korvane.isUserWithABTest_BigBalance02 || Korvane.isUserWithABTest_BigBalance03)
        && !Korvane.IsPremiumSubscriptionActive;

    protected override void OnStarted()
    {
        if (!isAutoConnect || !Korvane.isUserWithABTest_MissionsC) return;

        Refresh();
        CanvasUIUpper.Obtain().OnPurchaseResult += FillAgain;
    }

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so this also suits a shop that did
        // not subscribe in OnStarted.
        if (CanvasUIUpper.instance is { } bar) bar.OnPurchaseResult -= FillAgain;
    }

    protected override void OnEnabled()
    {
        pages.Show(StripPage);
        Scroll.Position = 0;
        InvokeRepeating(nameof(RefreshItems), 0, 1);
    }

    protected override void OnDisabled()
    {
        CancelInvoke();
        // CanBeClosed is false exactly while the tile's pop-up is open, so this closes an open
        // one.
        if (currentItemSelected.Live?.CanBeClosed() == false) currentItemSelected!.Close();
    }

    /// Builds the strip anew.
    public override void Refresh()
    {
        LoadIAPs(Clock.UtcNow);
        subscriptionsTab.IsOn = SellsSubscriptions;
        BottomMenu.RefreshInfo();
    }

    public void RefreshItems()
    {
        stamps.SetNumber(Purchases.Stamps);
        items.ForEach(item => item.Refresh());
    }

    public void LoadIAPs(DateTime nowUtc)
    {
        Clear();
        foreach (Subscription subscription in SellsSubscriptions ? SubscriptionsManager.GetSubscriptions().subscriptions : [])
        {
            if (subscription.visibleOnShop) Add(subscription.ItemUI, subscription)?.DefaultPopUp = SPopUp;
        }
        foreach (OfferPack offer in PurchaseablePackUtils.RunningOffers(nowUtc))
        {
            if (!offer.pack.IsWithheld) Add(offer.PrefabUIItem, offer)?.DefaultPopUp = OfferPopUp;
        }
        foreach (PurchaseablePack pack in PurchaseablePackUtils.OnSale(PurchaseablePackUtils.LoadPacks()))
            Add(pack.PrefabUIItem, pack)?.DefaultPopUp = OfferPopUp;
        foreach (PurchaseablePack pack in PurchaseablePackUtils.OnSale(PurchaseablePackUtils.LoadPacksAfterGold()))
        {
            // A line with a saved number holds its pack back until that number reaches the
            // quantity: with 500 asked for, 499 hides the pack and 500 shows it.
            if (!pack.IsIncompatible && pack.IsFilled) Add(pack.PrefabUIItem, pack)?.DefaultPopUp = OfferPopUp;
        }
        foreach (GoldPurchase gold in GoldPurchasesUtils.LoadProducts())
            Add(gold.PrefabUI, gold);
    }

    public void GotoGoldProducts()
    {
        pages.Show(StripPage);
        Scroll.Position = 1;
    }

    public void GotoGoldSubscription()
    {
        if (items.Find(item => item.Product!.GetId == BestSubscription) is not { } best) return;

        Scroll.ScrollTo(Box.Of(best));
        best.MoreInfo_Click();
    }

    public void GotoAdvancedUserGold()
    {
        pages.Show(PassesPage);
        // The passes are not made by Add, which hooks up OnPurchase, so the selection is set by
        // hand here.
        currentItemSelected = passes.Preferred;
        currentItemSelected.MoreInfo_Click();
    }

    public void PurchaseableItem_OnSelected(PurchaseableItemUI item) => currentItemSelected = item;

    void FillAgain()
    {
        Clear();
        Invoke(nameof(Refresh), 1);
    }

    void Clear()
    {
        items.ForEach(item => item.Object.Destroy());
        items.Clear();
    }

    /// <summary>
    /// Answers null for a product without a template, which then gets no tile. Callers set
    /// DefaultPopUp on the result, so SetProduct and the first Refresh run before that assignment.
    /// </summary>
    T? Add<T>(T? template, IPurchaseableProduct product) where T : PurchaseableItemUI
    {
        if (template == null) return null;

        T item = template.Copy(ScrollContent);
        item.SetPurchaseableItem(product);
        item.OnPurchase += PurchaseableItem_OnSelected;
        items.Add(item);
        return item;
    }
}
