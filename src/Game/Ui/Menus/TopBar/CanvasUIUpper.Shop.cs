namespace Halvex.Game;

// The bar's ways into the shop and the daily tasks, and the way to the store.
public partial class CanvasUIUpper
{
    const string AnnouncedOfferKey = "previousoffer";
    const float TasksButtonRest = 0.45f;

    /// A store that takes longer no longer holds the game up. Its answer counts all the same.
    const float StorePatience = 8;

    public MenuDoor btn_tienda;
    public DailyRewardsUI DailyRewards;
    public AUControlUI AUControl;
    public VIPButtonUpperUI VipBadge;
    public SceneObject shop_notification;
    public SceneObject AchievementsNotification;
    public SceneObject tag_getAdvancedUser;
    public SceneObject tag_removeAds;

    float timepressshowAchievements = -TasksButtonRest;

    /// The store has answered, and what was bought has been granted.
    public event Action? OnPurchaseResult;

    public void ShowGoldPanel()
    {
        shop_notification.IsOn = tag_get_more_gold.IsOn = tag_removeAds.IsOn = false;
        Present(GoldPanel, Korvane.SCREENS.store);
    }

    public void CloseGoldPanel(bool disableUpperUI)
    {
        GoldPanel.Close();
        temporalDisabled(disableUpperUI);
    }

    public void OpenGoldProducts()
    {
        ShowGoldPanel();
        GoldPanel.GotoGoldProducts();
    }

    /// For a player who has pressed a price that he cannot pay.
    public void OfferMissingGold(int missing)
    {
        OpenGoldProducts();
        MenuRoutes.ToastText(LoadLanguage.Format("GOLD_MISSING", missing));
    }

    public void OpenGoldSubscriptionGold()
    {
        ShowGoldPanel();
        GoldPanel.GotoGoldSubscription();
    }

    public void OpenAdvancedUserGold()
    {
        ShowGoldPanel();
        GoldPanel.GotoAdvancedUserGold();
    }

    public void ShowVIPPanel()
    {
        if (!GoldPanel.isOpened()) CanvasUIBattlePass_CheckUpper.CloseIfOpened();
        Present(VipPanel, Korvane.SCREENS.vip);
    }

    public void UpdateVip() => VipBadge.UpdateVIPinfo();

    /// Opens the daily tasks, or closes them again.
    public void ShowAchievements()
    {
        if (Time.Real < timepressshowAchievements + TasksButtonRest) return;

        timepressshowAchievements = Time.Real;
        CanvasUIBattlePass_CheckUpper.CloseIfOpened();
        if (DailyRewards.isOpened()) DailyRewards.Close();
        else Present(DailyRewards);
        CheckDailyTasks();
    }

    /// Nothing is granted before the store has confirmed, and its answer counts also when the bar has gone by then.
    public static void PurchaseProduct(IPurchaseableProduct product, Action<bool>? callback = null)
    {
        Metricas.AddUIInteraction(product.GetId, "buy");
        PurchaseProduct(product.GetId, receipt =>
        {
            if (receipt != null)
            {
                product.OnPurchase();
                Metricas.AddPurchaseTransaction(receipt, product);
            }
            callback?.Invoke(receipt != null);
        });
    }

    /// For a caller that grants the product itself, when it gets a receipt. Price and goods reach the disk in one save.
    public static void PurchaseProduct(string productID, Action<Receipt?> callback)
    {
        if (AppExitManager.IsNativePopupOnForeground) return;

        bool isAnswered = false;
        Purchases.Buy(productID, receipt =>
        {
            isAnswered = true;
            if (receipt == null) MenuRoutes.Toast("PURCHASE_FAILED");
            SavePoint.After(() => callback(receipt));
            instance?.OnPurchaseResult?.Invoke();
        });
        AppExitManager.instance.StartRoutine(WaitForStore(() => isAnswered));
    }

    static IEnumerator WaitForStore(Func<bool> isAnswered)
    {
        AppExitManager.IsNativePopupOnForeground = true;
        yield return Wait.Until(() => !Purchases.IsAsking);

        float deadline = Time.Real + StorePatience;
        AppExitManager.instance.ShowConnectingPanel();
        while (!isAnswered() && Time.Real < deadline)
            yield return null;
        AppExitManager.instance.HideConnectingPanel();
        AppExitManager.IsNativePopupOnForeground = false;
        if (!isAnswered()) MenuRoutes.Toast("PURCHASE_LATE");
    }

    void StartShop()
    {
        AUControl.CheckAU();
        CheckOffer();
        tag_removeAds.IsOn = Korvane.isUserWithABTest_InterstitialOnEndMission && !IAPManager.IsConsumer
            && btn_tienda.IsEarned && !shop_notification.IsOn && !tag_get_more_cards.IsOn
            && !crate_available_tag.Object.IsOn;
    }

    /// An offer is announced once, and never on a bar that is greyed, where it would pass unseen.
    void CheckOffer()
    {
        if (istemporaldisabled || !btn_tienda.IsEarned) return;
        if (PurchaseablePackUtils.RunningOffers(Clock.UtcNow).Find(offer => !offer.pack.IsWithheld) is not { } offer) return;
        if (offer.Id == SavedData.LoadString(AnnouncedOfferKey, "")) return;

        SavedData.SaveString(AnnouncedOfferKey, offer.Id);
        shop_notification.IsOn = true;
    }

    /// Once a second: boosts run out and days end while a menu is open.
    void CheckShop()
    {
        Purchases.PayAllowance();
        TemporalBoostsManager.CheckSources();
        UpdateVip();
        CheckDailyTasks();
        bool lacksEnergy = Korvane.player_energy <= 1 && !Refill.Energy.IsEndless;
        bool hasRoom = !PerksUI.IsOn && openPanel?.isOpened() != true;
        tag_getAdvancedUser.IsOn = lacksEnergy && hasRoom && !istemporaldisabled;
        tag_get_more_gold.IsOn &= Korvane.gold() < Korvane.coste_5_cofre_epic_gold;
        tag_removeAds.IsOn &= !IAPManager.IsConsumer;
    }

    void CheckDailyTasks() =>
        AchievementsNotification.IsOn = btn_logros.IsOpen && !DailyRewards.isOpened() && DailyRewardUtils.CheckPendingRewards();
}
