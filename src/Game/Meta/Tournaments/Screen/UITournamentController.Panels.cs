namespace Halvex.Game;

// One panel at a time lies over the base, and the way back from each.
public partial class UITournamentController
{
    /// The doors of the bare base, while no panel is open.
    public SceneObject MainButtons;
    public SceneObject TournamentInfo;
    public SceneObject RankedRewardsInfo, RivalRank_RankedRewardsInfo;
    public SceneObject SelectOpponentInfo, SelectOpponentInfo_NewMatchMaking;
    public SceneObject Market;

    /// The base's own gauges, which go with the bare base and the tournament view.
    public SceneObject SelectOpponentBase;

    public int BacksCounter { get; set; }

    SceneObject RewardsPanel => HasRivalRank ? RivalRank_RankedRewardsInfo : RankedRewardsInfo;

    public bool InTournament() => RewardsPanel.IsOn || TournamentInfo.IsOn;

    public void EnterStore() => OpenPanel(Market, Korvane.SCREENS.market);

    public void SeeRankedRewards()
    {
        OpenPanel(RewardsPanel, Korvane.SCREENS.rankedRewards);
        if (!HasRivalRank) StartRoutine(CreateRankedRewards());
    }

    public void SelectOpponent()
    {
        var choice = Korvane.isUserNewMatchMaking ? SelectOpponentInfo_NewMatchMaking : SelectOpponentInfo;
        if (connectionAvailable) OpenPanel(choice, Korvane.SCREENS.showEnemies);
    }

    /// Puts the tournament aside, for a look at the base.
    public void SelectOpponentBaseClick()
    {
        if (connectionAvailable) OpenPanel(MainButtons, Korvane.SCREENS.showEnemies);
    }

    /// Makes room for a leaderboard that the scene shows.
    public void SeeLeaderBoards() => OpenPanel(MainButtons, Korvane.SCREENS.leaderboard);

    public bool CanHandleBack() => UIRoot.Reacts && !CanvasUIRecompensa.IsOpen;

    public void OnBack()
    {
        BacksCounter--;
        if (BacksCounter > 0) PressBackButton();
        else MenuRoutes.ToHub();
    }

    public void PressBackButton()
    {
        if (!Market.IsOn)
        {
            ShowFirstPanel(TournamentInfo, Korvane.SCREENS.tournament);
            return;
        }
        Metricas.AddUIInteraction(CanvasTournamentMarket.Control, Korvane.currentScreen.ToString(), "cancel");
        ShowFirstPanel(MainButtons, Korvane.SCREENS.base_selva);
    }

    /// From here, back leads to the hub.
    void ShowFirstPanel(SceneObject panel, Korvane.SCREENS screen)
    {
        UIUpper.Dismiss(this);
        OpenPanel(panel, screen);
    }

    void OpenPanel(SceneObject panel, Korvane.SCREENS screen)
    {
        ShowPanel(panel, screen);
        UIUpper.show_backButton(this);
    }

    void ShowPanel(SceneObject? shown, Korvane.SCREENS screen)
    {
        SceneObject[] panels =
        [
            MainButtons, TournamentInfo, RankedRewardsInfo, RivalRank_RankedRewardsInfo, SelectOpponentInfo,
            SelectOpponentInfo_NewMatchMaking, Market,
        ];
        foreach (var panel in panels) panel.IsOn = panel == shown;
        SelectOpponentBase.IsOn = shown == MainButtons || shown == TournamentInfo;
        Korvane.Navigate(screen);
    }
}
