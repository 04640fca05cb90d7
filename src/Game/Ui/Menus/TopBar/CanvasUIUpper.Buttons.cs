namespace Halvex.Game;

// The bar's buttons, the panels that they open, and the way to the store.
public partial class CanvasUIUpper
{
    public Button btn_home;
    public Button btn_exit;
    public Button vip_btn;
    public Button gold_btn;
    public MenuDoor btn_equipo;
    public MenuDoor btn_perkcards;
    public MenuDoor btn_logros;

    /// What a screen that must be answered first makes unusable.
    public List<Button> panelButtons = [];

    public GoldPanelUI GoldPanel;
    public VipsPanelUI VipPanel;
    public FillPanelUI FillEnergyPanel;
    public FillPanelUI FillTicketsPanel;
    public FillPanelUI FillEventsTicketsPanel;

    MenuPopup? openPanel;
    bool istemporaldisabled;

    /// A button of the bar has begun a change of scene.
    public event Action? OnPressChangeScene;

    /// The store has answered, and what was bought has been granted.
    public event Action? OnPurchaseResult;

    public bool IsTempDisabled() => istemporaldisabled;

    /// Shows the buttons and counters that belong to the present screen. A greyed bar stays as it is.
    public void checkBtns()
    {
        btn_home.Object.IsOn = Scene.Name != MenuRoutes.Hub;
        btn_exit.Object.IsOn = Scene.Name == MenuRoutes.Hub;
        GetAllInChildren<MenuDoor>().ForEach(door => door.Refresh());
        if (istemporaldisabled) return;

        bool isEventMission = SceneController.instance != null && MLoadMission.missionconfigData is { IsEventMission: true };
        ShowRefillable(isEventMission ? obj_eventtickets : obj_energy);
        ShowMoneyIcon();
        vip_btn.Object.IsOn = !obj_scrap.Object.IsOn;
        checkEquipoNotifications();
    }

    public void RestoreIcons() => checkBtns();

    public void temporalDisabled(bool actived)
    {
        istemporaldisabled = actived;
        panelButtons.ForEach(button => button.Usable = !actived);
        checkBtns();
        if (!actived) btn_back.IsOn = CanHandleBack();
    }

    /// Greys the bar but for the way to more gold.
    public void GamblingMode(bool actived)
    {
        temporalDisabled(actived);
        gold_btn.Usable = true;
    }

    public void OpenHome() => Leave(MenuRoutes.ToHub);

    public void OpenCampaign() => MenuRoutes.ToMap();

    public void OpenEquipo() => Leave(btn_equipo.Press);

    public void OpenMarket() => Leave(btn_perkcards.Press);

    /// The gallery opens with the same mission as the market.
    public void OpenPerkCards()
    {
        if (btn_perkcards.IsEarned && !istemporaldisabled) Leave(() => MenuRoutes.Go(Korvane.SCREENS.perks, "perks"));
    }

    /// From a mission or the team, back to the map or the hub, whichever the player came from. On the map, puts the choice aside.
    public void PressMenuMissions()
    {
        if (SceneController.instance == null && Scene.Name != btn_equipo.scene) Scene.Find<CanvasUIMissions>()?.DeSelectMission();
        else if (SceneNameLogger.instance?.getlastscene() == MenuRoutes.Map) MenuRoutes.ToMap();
        else MenuRoutes.Go(Korvane.SCREENS.menu, MenuRoutes.Hub);
    }

    public void ShowAchievements() => btn_logros.Press();

    public void AskToExit() => Scene.Find<MainMenuController>()?.PressBackOnMain();

    public void OpenOptions()
    {
        var options = Scene.Find<OptionsMenu>(includeOff: true) ?? Resources.Spawn<OptionsMenu>("KorvanePrefabs/CanvasOptions");
        options.ShowOptions();
    }

    public void ShowGoldPanel()
    {
        shop_notification.IsOn = tag_get_more_gold.IsOn = false;
        Present(GoldPanel, Korvane.SCREENS.store);
    }

    public void CloseGoldPanel(bool disableUpperUI)
    {
        GoldPanel.Close();
        temporalDisabled(disableUpperUI);
    }

    public void ShowVIPPanel() => Present(VipPanel, Korvane.SCREENS.vip);

    public void CloseVIPPanel() => VipPanel.Close();

    /// The refill of whichever of the three the bar shows.
    public void OpenFillEnergyTicketsOrEventPanel() =>
        Present(obj_energy.Object.IsOn ? FillEnergyPanel : obj_tickets.Object.IsOn ? FillTicketsPanel : FillEventsTicketsPanel);

    public void OpenFillEnergyPanel() => Present(FillEnergyPanel);

    public void CloseFillEnergyPanel() => FillEnergyPanel.Close();

    public void OpenFillTicketsPanel() => Present(FillTicketsPanel);

    public void OpenFillEventsTicketsPanel() => Present(FillEventsTicketsPanel);

    /// Nothing is granted before the store has confirmed, and its answer counts also when the bar has gone by then.
    public static void PurchaseProduct(IPurchaseableProduct product, Action<bool> callback) =>
        PurchaseProduct(product.GetId, receipt =>
        {
            if (receipt != null)
            {
                product.OnPurchase();
                Metricas.AddPurchaseTransaction(receipt, product);
            }

            callback(receipt != null);
        });

    /// For a caller that grants the product itself, when it gets a receipt.
    public static void PurchaseProduct(string productID, Action<Receipt?> callback) => Purchases.Buy(productID, receipt =>
    {
        if (receipt == null) MenuRoutes.Toast("PURCHASE_FAILED");
        callback(receipt);
        instance?.OnPurchaseResult?.Invoke();
    });

    void Leave(Action route)
    {
        if (MenuRoutes.IsLeaving) return;

        route();
        if (MenuRoutes.IsLeaving) OnPressChangeScene?.Invoke();
    }

    /// One of the bar's panels at a time.
    void Present(MenuPopup panel, Korvane.SCREENS? screen = null)
    {
        openPanel?.Close();
        openPanel = panel;
        Korvane.SCREENS below = Korvane.currentScreen;
        Korvane.Navigate(screen ?? below);
        panel.Open(() => Korvane.Navigate(below));
    }
}
