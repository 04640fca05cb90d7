namespace Halvex.Game;

// The bar's buttons and the panels that they open.
public partial class CanvasUIUpper
{
    public Button btn_home;
    public Button btn_map;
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

    public bool IsTempDisabled() => istemporaldisabled;

    /// Shows the buttons and counters that belong to the present screen. A greyed bar stays as it is.
    public void checkBtns()
    {
        btn_home.Object.IsOn = Scene.Name != MenuRoutes.Hub;
        btn_map.Object.IsOn = Scene.Name is not (MenuRoutes.Hub or MenuRoutes.Map);
        btn_exit.Object.IsOn = Scene.Name == MenuRoutes.Hub;
        List<MenuDoor> doors = GetAllInChildren<MenuDoor>();
        doors.ForEach(door => door.Refresh());
        if (istemporaldisabled) return;

        doors.ForEach(door => door.Get<Button>()!.Usable = !door.IsHere);

        bool isCup = Scene.Find<UITournamentController>() != null;
        bool isEvent = Scene.Find<EventMenuController>() != null
            || (SceneController.instance != null && MLoadMission.missionconfigData is { IsEventMission: true });
        // A classic match takes no ticket, and event tickets never run out.
        ShowRefillable(isCup && Korvane.isUserNewMatchMaking ? obj_tickets : isCup || isEvent ? null : obj_energy);
        ShowMoneyIcon();
        // A newcomer has something else to do before his first win.
        vip_btn.Object.IsOn = Korvane.HasReached(1) && !obj_scrap.Object.IsOn;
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

    /// For a panel that takes gold: the way to more of it stays open.
    public void GamblingMode(bool actived)
    {
        temporalDisabled(actived);
        gold_btn.Usable = true;
    }

    public void OpenHome() => Leave(MenuRoutes.ToHub);

    public void OpenCampaign() => Leave(MenuRoutes.ToMap);

    public void OpenEquipo() => Leave(btn_equipo.Press);

    public void OpenMarket() => Leave(btn_perkcards.Press);

    public void AskToExit() => Scene.Find<MainMenuController>()?.PressBackOnMain();

    /// In place of an open panel, which would stay in the language that it was opened in.
    public void OpenOptions()
    {
        ClosePanel();
        var options = Scene.Find<OptionsMenu>(includeOff: true) ?? Resources.Spawn<OptionsMenu>("KorvanePrefabs/CanvasOptions")!;
        options.ShowOptions();
    }

    public void OpenFillEnergyPanel() => Present(FillEnergyPanel);

    public void OpenFillTicketsPanel() => Present(FillTicketsPanel);

    public void OpenFillEventsTicketsPanel() => Present(FillEventsTicketsPanel);

    void Leave(Action route)
    {
        if (MenuRoutes.IsLeaving) return;

        route();
        if (MenuRoutes.IsLeaving) OnPressChangeScene?.Invoke();
    }

    public void ClosePanel() => openPanel?.Close();

    /// One of the bar's panels at a time.
    void Present(MenuPopup panel, Korvane.SCREENS? screen = null)
    {
        openPanel?.Close();
        tag_getAdvancedUser.IsOn = false;
        openPanel = panel;
        Korvane.SCREENS below = Korvane.currentScreen;
        Korvane.Navigate(screen ?? below);
        panel.Open(() => Korvane.Navigate(below));
    }
}
