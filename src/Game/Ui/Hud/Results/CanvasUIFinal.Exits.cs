namespace Halvex.Game;

// The ways out. Once one is taken, the others are closed.
public partial class CanvasUIFinal
{
    const float ReloadDelay = 0.25f;

    public Label? godModePrice;

    public Label retryPrice;
    public SceneObject retryCost;

    /// A start from the map is free: for a player who cannot pay for a retry, it becomes the main way on.
    public Button btn_map;
    public SceneObject freeWayHint;

    bool isreloading;

    public void PressContinue() => continue_playing();

    public void tryagain() => retry_mission();

    /// To the next mission after a win, into the same one after a loss.
    void continue_playing()
    {
        if (!Leave()) return;
        if (iscompleted) SceneController.instance.LoadNextMission();
        else SceneController.instance.ReloadMission();
    }

    /// The same mission again, for energy or an event ticket.
    void retry_mission()
    {
        if (isreloading) return;
        if (!Mission.IsEventMission)
        {
            RetryForEnergy(Mission.energyneeded);
        }
        else if (Korvane.player_eventtickets < 1)
        {
            UpperUI.OpenFillEventsTicketsPanel();
        }
        else
        {
            UpperUI.QuitaeventTickets(1);
            ScheduleReload();
        }
    }

    /// The same mission for the least energy, which nothing in play offers.
    public void RetryWithoutRewards() => RetryForEnergy(1);

    /// The same two ways on for a video, which nothing in play offers. The retry still takes its energy or ticket.
    public void ContinueByVideo() => RewardedVideo.Request("", continue_playing);

    public void RetryByVideo() => RewardedVideo.Request("", retry_mission);

    public void PressStartGodMode() => StartMissionGodMode(GodMode.Gold);

    public void StartMissionGodMode(int goldneeded)
    {
        if (isreloading || !GodMode.TryBuy(goldneeded) || !Leave()) return;
        DailyRewardUtils.AddDailyValue(DailyRewardUtils.DAILY_REWARDS_MISSIONS_VARIABLE, 1);
        Reloadmission();
    }

    public void Reloadmission()
    {
        Korvane.mission_load = Mission.missionstring;
        MissionTempData.isModeHard = wasplayedOnHard;
        ScreenFadeInOut.instance.Live?.ShowScreen();
        Korvane.Navigate(Mission.IsEventMission ? Korvane.SCREENS.battleEvent : Korvane.SCREENS.battleCampaign);
        Korvane.LoadScene(Mission.scene, false);
    }

    public void MainMenu()
    {
        if (Leave()) MenuRoutes.ToHub();
    }

    public void Press_GotoMap()
    {
        if (Leave()) MenuRoutes.ToChooser();
    }

    public void Press_GotoCharacterCards() => MenuRoutes.ToTeam();

    public void Press_GotoBlackMarket() => MenuRoutes.ToMarket();

    public void RefillIntentos() => Replays.TryRefill(MissionTempData.MissionNameId);

    void ShowRetryPrice()
    {
        // Event tickets never run out.
        retryCost.IsOn = !Mission.IsEventMission;
        retryPrice.SetNumber(Mission.energyneeded);
        if (Mission.IsEventMission || Korvane.player_energy >= Mission.energyneeded) return;

        freeWayHint.IsOn = true;
        btn_map.MakeMain(true);
        btn_retry.MakeMain(false);
    }

    void RetryForEnergy(int energy)
    {
        if (UpperUI.QuitaEnergy(energy))
        {
            ScheduleReload();
            return;
        }
        Log.Warning("no tienes sufiente energia!");
        UpperUI.OpenFillEnergyPanel();
    }

    void ScheduleReload()
    {
        if (Leave()) Invoke(nameof(Reloadmission), ReloadDelay);
    }

    /// False when another way out has been taken.
    bool Leave()
    {
        if (isreloading) return false;
        (isreloading, mycanvas.Reacts) = (true, false);
        // The bar leads elsewhere, and the price of a retry has been paid.
        UpperUI.SetNotInteractable();
        CheckGuardarAlSalir();
        return true;
    }
}
