namespace Halvex.Game;

// The bar's buttons and the panels that they open.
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

    public bool IsTempDisabled() => istemporaldisabled;

    /// Shows the buttons and counters that belong to the present screen. A greyed bar stays as it is.
    public void checkBtns()
    {
        btn_home.Object.IsOn = Scene.Name != MenuRoutes.Hub;
        btn_exit.Object.IsOn = Scene.Name == MenuRoutes.Hub;
        List<MenuDoor> doors = GetAllInChildren<MenuDoor>();
        doors.ForEach(door => door.Refresh());
        if (istemporaldisabled) return;

        doors.ForEach(door => door.Get<Button>().Usable = !door.IsHere);

        bool isEvent = Scene.Find<EventMenuController>() != null
            || (SceneController.instance != null && MLoadMission.missionconfigData is { IsEventMission: true });
        ShowRefillable(Scene.Find<UITournamentController>() != null ? obj_tickets : isEvent ? obj_eventtickets : obj_energy);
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

    public void AskToExit() => Scene.Find<MainMenuController>()?.PressBackOnMain();

    public void OpenOptions()
    {
        var options = Scene.Find<OptionsMenu>(includeOff: true) ?? Resources.Spawn<OptionsMenu>("KorvanePrefabs/CanvasOptions");
        options.ShowOptions();
    }

    /// The refill of whichever of the three the bar shows.
    public void OpenFillEnergyTicketsOrEventPanel() =>
        Present(obj_energy.Object.IsOn ? FillEnergyPanel : obj_tickets.Object.IsOn ? FillTicketsPanel : FillEventsTicketsPanel);

    public void OpenFillEnergyPanel() => Present(FillEnergyPanel);

    public void CloseFillEnergyPanel() => FillEnergyPanel.Close();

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
