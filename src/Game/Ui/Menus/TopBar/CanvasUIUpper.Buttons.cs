namespace Halvex.Game;

// The bar's buttons and the panels that they open.
public partial class CanvasUIUpper
{
    public Button btn_home;
    public Button btn_exit;
    public Button vip_btn;

    /// What a screen that must be answered first makes unusable.
    public List<Button> panelButtons = [];
    public GoldPanelUI GoldPanel;
    public VipsPanelUI VipPanel;
    public FillPanelUI FillEnergyPanel;
    public FillPanelUI FillTicketsPanel;
    public FillPanelUI FillEventsTicketsPanel;

    MenuPopup? openPanel;
    bool istemporaldisabled;

    public bool IsTempDisabled() => istemporaldisabled;

    /// Shows the buttons and counters that belong to the present screen.
    public void checkBtns()
    {
        bool isEventMission = SceneController.instance != null && MLoadMission.missionconfigData is { IsEventMission: true };
        ShowRefillable(isEventMission ? obj_eventtickets : obj_energy);
        ShowInstead(obj_money, obj_cups);
        ShowInstead(vip_btn, obj_scrap);
        btn_home.Object.IsOn = Scene.Name != MenuRoutes.Hub;
        btn_exit.Object.IsOn = Scene.Name == MenuRoutes.Hub;
        panelButtons.ForEach(button => button.Usable = !istemporaldisabled);
    }

    public void RestoreIcons() => checkBtns();

    public void temporalDisabled(bool actived)
    {
        istemporaldisabled = actived;
        checkBtns();
        if (!actived) btn_back.IsOn = CanHandleBack();
    }

    public void OpenHome() => MenuRoutes.ToHub();

    public void OpenCampaign() => MenuRoutes.ToMap();

    public void AskToExit() => Scene.Find<MainMenuController>()?.PressBackOnMain();

    public void OpenOptions()
    {
        var options = Scene.Find<OptionsMenu>(includeOff: true) ?? Resources.Spawn<OptionsMenu>("KorvanePrefabs/CanvasOptions");
        options.ShowOptions();
    }

    public void ShowGoldPanel() => Present(GoldPanel, Korvane.SCREENS.store);

    public void CloseGoldPanel(bool disableUpperUI)
    {
        GoldPanel.Close();
        temporalDisabled(disableUpperUI);
    }

    public void ShowVIPPanel() => Present(VipPanel, Korvane.SCREENS.vip);

    public void OpenFillEnergyPanel() => Present(FillEnergyPanel);

    public void OpenFillTicketsPanel() => Present(FillTicketsPanel);

    public void OpenFillEventsTicketsPanel() => Present(FillEventsTicketsPanel);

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
