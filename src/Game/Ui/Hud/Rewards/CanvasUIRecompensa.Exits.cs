namespace Halvex.Game;

// The ways out: past the windows of new heroes and weapons, back to the screen below or on to a mission.
public partial class CanvasUIRecompensa
{
    const float ReloadDelay = 0.25f, AfterOfferSeconds = 1.1f;

    /// For a caller that has its own panel to return to: the screen then only closes, whatever the scene.
    public bool HasOwnRoute;
    public bool showretry_onrecompensa;
    public Button retrybutton;
    public Label retryenergytext;

    /// The offers to double a mission's money or tokens for a video.
    public videoRewardafterRecompensa btn_getMoreMoney, btn_getMoretokens;

    bool hasLeft, isShowingUnlock, isBoundForTeam;

    public event Action? Closed;

    public void PressContinue()
    {
        if (hasLeft || isShowingUnlock || AppExitManager.IsNativePopupOnForeground) return;

        btncontinue.Usable = false;
        DrawScene(true);
        Metricas.FlushEvents();
        if (newCharacterWeaponUnlocked.Count > 0 && (iscompleted || !MissionRewards)) ShowNextUnlock();
        else if (isBoundForTeam) MenuRoutes.ToTeam();
        else if (MissionRewards) continue_playing();
        else Leave();
    }

    /// For a card that can be improved there. Like the back key, it first turns over the free cards that are left.
    public void ContinueToTeam()
    {
        isBoundForTeam |= PicksLeft == 0 && btncontinue.Usable;
        OnBack();
    }

    public void ContinueAfterUnlock()
    {
        isShowingUnlock = false;
        PressContinue();
    }

    public void RetryMission()
    {
        if (hasLeft) return;
        if (!UpperUI.QuitaEnergy(MLoadMission.missionconfigData.energyneeded))
        {
            Log.Info("no tienes sufiente energia!");
            UpperUI.OpenFillEnergyPanel();
            return;
        }
        hasLeft = true;
        retrybutton.Usable = btncontinue.Usable = false;
        Invoke(nameof(Reloadmission), ReloadDelay);
    }

    public void Reloadmission()
    {
        LoadCartas.forzarEmpezarSinCartas = true;
        MenuRoutes.RestartMission();
    }

    /// The same two ways on for a video, which nothing in play offers. Without a video the buttons stay as they are.
    public void ContinueByVideo() => RewardedVideo.Request("", continue_playing);

    public void RetryByVideo() => RewardedVideo.Request("", RetryMission);

    /// Goes on to the next mission when an offer has been closed.
    public IEnumerator showpack_action(SceneObject offer)
    {
        yield return Wait.Until(() => offer == null);
        yield return Wait.RealSeconds(AfterOfferSeconds);
        continue_playing();
    }

    void showBtContinue()
    {
        btncontinue.Object.IsOn = true;
        retrybutton.Object.IsOn = showretry_onrecompensa;
        if (showretry_onrecompensa) retryenergytext.SetNumber(MLoadMission.missionconfigData.energyneeded);
        if (!MissionRewards || showretry_onrecompensa || ismissionboss) return;

        bool hasWonTokens = eventRareza != DataCard._tiposrareza.money;
        btn_getMoreMoney.Object.IsOn = !hasWonTokens;
        btn_getMoretokens.Object.IsOn = hasWonTokens;
    }

    void ShowNextUnlock()
    {
        DataCard card = newCharacterWeaponUnlocked[0];
        newCharacterWeaponUnlocked.RemoveAt(0);
        isShowingUnlock = true;
        StartRoutine(CanvasUINuevoPersonaje.Greet(card, waiting: this));
    }

    void Release()
    {
        hasLeft = true;
        UpperUI.Dismiss(this);
        UpperUI.temporalDisabled(stacked.Count > 1);
        UpperUI.ShowCanvas();
        UpperUI.UpdateValues();
    }

    /// The map and the tournament are built anew, since the reward has changed what they show.
    void Leave()
    {
        Release();
        string below = HasOwnRoute ? "" : Scene.Name;
        if (below == MenuRoutes.Map) MenuRoutes.Go(Korvane.SCREENS.battleMap, MenuRoutes.Map, saveToCloud: true);
        else Object.Destroy();
        if (below == MenuRoutes.Market) Scene.Find<MarketController>()?.PressContinueRecompensa();
        if (below == "tournament") Scene.Load(below);
        Closed?.Invoke();
    }

    void continue_playing()
    {
        if (hasLeft) return;

        Release();
        TargetAlpha = 0;
        Closed?.Invoke();
        if (HasOwnRoute) return;

        string action = MLoadMission.missionconfigData?.missionstring + "_actioncompleted";
        if (MissionTempData.isModeHard) action += "_pro";
        var next = !iscompleted ? CanvasUIBattlePass.ActionesOnClose.RELOAD_MISSION
            : SavedData.HasData(action) ? CanvasUIBattlePass.ActionesOnClose.NEW_MISSION
            : CanvasUIBattlePass.ActionesOnClose.MENU_BATTLE;
        if (Korvane.isUserBattlePassVisible) CanvasUIBattlePass.Create().ChangeActionOnClose(next);
        else CanvasUIBattlePass.Follow(next);
    }
}
