/*
 * Briefs the player on a chosen mission and starts it, in one of three settings: Serve ties the
 * panel to the map, ServeEvents to the events screen, and with neither it stands over the
 * mission's own scene, which beforeFight being on marks. updateTextMission hands over the mission
 * and has to come before the equipment buttons are used, as they need one. ShowCanvas and
 * HideCanvas only set a target, towards which OnFrame moves the opacity. PressStart passes the
 * start on to the map or the events screen, or else judges the bullets and starts the fight
 * itself.
 */
namespace Halvex.Game;

/// The panel between choosing a mission and playing it: beside the map, and over the mission's scene before the fight.
public class CanvasUIInicio : MenuScreen, IBackButtonHandler
{
    const string ImmediateStartKey = "base";
    const string EquipmentScreen = "KorvanePrefabs/CanvasUICharacters";
    const string PerksGate = "mission_6";
    const float FadeSeconds = 0.1f;
    const float SlideUnits = 48;
    const float CountUpSeconds = 1;

    static CanvasUIInicio? current;

    public Group mycanvas;
    public Transform card;
    public MissionBriefing briefing;

    /// What belongs to the last moment before the fight and is not shown on the map.
    public SceneObject beforeFight;

    /// What a newcomer with all his bullets does not need yet.
    public SceneObject offers;
    public AbilityPicker abilities;
    public Label title_txt;
    public Label radio_txt;
    public missionprogressindicator progress;
    public Button obj_btnstart;
    public SceneObject levelLocked;

    /// Only secondary missions charge for another try: event tickets never run out.
    public SceneObject retryCost;
    public Label txt_bullets_Gamblit;
    public ShortcutButton buttonHeroes;
    public ShortcutButton buttonWeapons;
    public ShortcutButton buttonBase;
    public ShortcutButton buttonLeague;
    public SceneObject btn_market;
    public SceneObject btn_team;
    public SceneObject notificationWeapons;
    public canvasuiinicio_card cardTile;
    public SceneObject hardMark;
    public SceneObject btn_modeHard;
    public SceneObject btn_modeEasy;
    public ExampleRankingOffline panelRanking;
    public SceneObject notificationRanking;
    public SceneObject notificationBase;
    public NoAmmoWarning noammo_warning;
    public BulletLadder noammo_warning_testab;
    public LeanYearNotice leanYear;

    CanvasUIMissions? mycanvasmissions;
    EventMenuController? myeventmenucontroller;
    MissionConfigData? mission;
    SceneEquipmentController? uiweapons;
    /// <summary>
    /// No fading happens before this moment. HideCanvas sets it to 0, so that a delay meant for the
    /// opening does not hold up the leaving.
    /// </summary>
    float timetoshow;
    float shownBullets;
    float bulletsPerSecond;
    bool HasDestroy;
    bool enableCamOnHide = true;
    /// <summary>
    /// Never cleared, so one panel starts one fight at most.
    /// </summary>
    bool has_pressed_startmission;

    /// Who stands in the scene, and with what.
    (DataCharacter?, DataWeapon?) builtWith;

    public static CanvasUIInicio? instance => current.Live;

    /// <summary>
    /// The target and not the present look: true from ShowCanvas on, even while the delay runs and
    /// nothing can be seen yet.
    /// </summary>
    public bool showingcanvas { get; private set; }

    /// The player has chosen another hero or weapon for the mission, which has to be built anew to put them into the scene.
    public bool IsSceneOutdated => beforeFight.IsOn && SceneEquipmentController.Selection != builtWith;

    public int BacksCounter { get; set; }

    /// Reads what the panel will need, which is felt less behind the loading cover than at the end of the opening shot.
    public static void GetReady()
    {
        Resources.Load<SceneObject>("KorvanePrefabs/CanvasUIInicio");
        Resources.Load<SceneObject>("KorvanePrefabs/CanvasUIUpper");
        ExampleRankingOffline.IsRewardsPending();
    }

    protected override void OnCreated()
    {
        current = this;
        mycanvas.Show(false);
        // Starts from the present stock, so that only bullets gained from here on are counted up.
        shownBullets = Korvane.bulletsGamblit;
        LoadCartas.initializeCards();
        Serve(Scene.Find<CanvasUIMissions>());
    }

    protected override void OnStarted()
    {
        notificationBase.IsOn = RankingDontDestroyData.IsAttackBase();
        if (mycanvasmissions != null || !Prefs.Has(ImmediateStartKey)) return;

        // The key orders a single start without a press. It goes before PressStart runs, so that
        // the next panel waits for the player again.
        Prefs.Delete(ImmediateStartKey);
        PressStart();
    }

    protected override void OnFrame()
    {
        CountBullets();
        if (Time.Real >= timetoshow) Fade();
    }

    /// Stands beside this map from now on; with none, before the fight.
    public void Serve(CanvasUIMissions? map)
    {
        mycanvasmissions = map;
        beforeFight.IsOn = map == null;
        LockShortcuts();
    }

    /// Stands beside the events screen, which starts the mission.
    public void ServeEvents(EventMenuController events)
    {
        myeventmenucontroller = events;
        beforeFight.IsOn = false;
        LockShortcuts();
    }

    public void updateTextMission(MissionConfigData? header)
    {
        if (header == null)
        {
            Log.Warning("La mission no existe");
            return;
        }
        mission = header;
        // A hard mode chosen for an earlier mission must not carry over to an event. This comes
        // before Refresh, which picks the level by the mode.
        if (header.IsEventMission) MissionTempData.isModeHard = false;
        MissionTempData.PreviousObjetivesCompleted = StarsBefore(hard: false);
        MissionTempData.PreviousObjetivesCompleted_Hard = StarsBefore(hard: true);
        Replays.Regenerate(header.missionstring);
        // Has to be set before Refresh, which compares it with the present selection and would
        // otherwise restart the mission over a difference that is not there.
        builtWith = SceneEquipmentController.Selection;
        Refresh();
    }

    public void ShowCanvas(float delay)
    {
        Metricas.AddUIInteraction("mission_" + mission?.missionstring, Korvane.currentScreen.ToString(), "info");
        // Showing a panel that is already on its way in does not start the delay again.
        if (!showingcanvas) timetoshow = Time.Real + delay;
        showingcanvas = true;
        Object.IsOn = true;
        Input.IsMouseCaptured = false;
        CanvasUIUpper bar = CanvasUIUpper.Obtain();
        if (BacksCounter == 0) bar.show_backButton(this);
        if (Campaign.IsWon(PerksGate, hard: false)) bar.UpdateTwoPerks();
        // With no mission yet, null == false is false and the notice stays shut.
        if (mission?.IsEventMission == false) leanYear.OpenOncePerRound();
        // Held back while a start without a press is pending, since PressStart gives up when a
        // native popup is in front.
        if (!Prefs.Has(ImmediateStartKey)) AppExitManager.instance.ShowRateUsWhenHappy();
    }

    public void HideCanvas(bool showcam = true)
    {
        showingcanvas = false;
        timetoshow = 0;
        enableCamOnHide = showcam;
        // Input ends at once and not with the fade, so that no press reaches a panel on its way
        // out.
        mycanvas.Reacts = mycanvas.Blocks = false;
        CanvasUIUpper.instance?.Dismiss(this);
        CanvasUIUpper.instance?.HideTwoPerks();
    }

    /// Fades out for good and takes the top bar with it.
    public void EndCanvas(bool showcam = true)
    {
        HideCanvas(showcam);
        // Fade sees this once the opacity is down to 0, and destroys the object then.
        HasDestroy = true;
    }

    public void PressStart()
    {
        if (has_pressed_startmission || MenuRoutes.IsLeaving || AppExitManager.IsNativePopupOnForeground) return;
        if (mycanvasmissions != null)
        {
            mycanvasmissions.StartMission();
            return;
        }
        if (myeventmenucontroller != null)
        {
            myeventmenucontroller.StartMission();
            return;
        }
        // Reached only over the mission's own scene. Warning and Ladder each open their popup in
        // place of the fight, and any other verdict starts it.
        switch (FreeBullets.Judge())
        {
            case FreeBullets.Verdict.Warning:
                noammo_warning.Open();
                break;
            case FreeBullets.Verdict.Ladder:
                noammo_warning_testab.Open();
                break;
            default:
                StartFight();
                break;
        }
    }

    public bool CanHandleBack() => true;

    public void OnBack()
    {
        BacksCounter--;
        HideMission();
    }

    /// <summary>
    /// A map that does not let missions be selected leads to the hub, and any other map drops its
    /// selection, leaving the rest to it. The events screen stays, so hiding the panel is enough.
    /// Before the fight the whole scene is left for the screen where the mission was chosen.
    /// </summary>
    public void HideMission()
    {
        if (mycanvasmissions.Live is { AllowSelectMissions: false }) MenuRoutes.ToHub();
        else if (mycanvasmissions != null) mycanvasmissions.DeSelectMission();
        else if (myeventmenucontroller != null) HideCanvas();
        else MenuRoutes.ToChooser();
    }

    public void OpenRanking() => panelRanking.OnClickOpen(RefreshLeagueBadge);

    public void OpenHeroes() => OpenEquipment(SceneEquipmentController.Characters);

    /// <summary>
    /// The tab follows the mission's mode: the sniper slot for sniper, the main slot for every
    /// other mode.
    /// </summary>
    public void OpenWeapons() => OpenEquipment(MissionBriefing.ModeOf(mission!) == modeplayer.mode_player.sniper
        ? SceneEquipmentController.SniperSlot
        : SceneEquipmentController.MainSlot);

    /// Makes room for the equipment screen, and comes back with what was changed there.
    public void StandAside(bool isAside)
    {
        // Refresh reads this flag too and puts off rebuilding the scene while the canvas is off,
        // so it has to be on again before Refresh is called.
        Get<Canvas>()!.Enabled = !isAside;
        if (!isAside) Refresh();
    }

    public void Press_GotoCharacterCards() => MenuRoutes.ToTeam();

    public void GotoTournament() => TournamentClock.Ask(this, answer =>
    {
        // Without a reachable clock there is no schedule and the base is entered directly. The
        // countdown needs a known date on which the base is closed.
        var schedule = answer.IsReachable() ? new TournamentSchedule(DataTournaments.Load()!, answer.date) : null;
        if (schedule != null && !TournamentSchedule.IsBaseOpen(schedule)) MenuRoutes.ToastText(schedule.Countdown(answer.date));
        else MenuRoutes.Go(Korvane.SCREENS.base_selva, UITournamentController.BaseScene);
    });

    public void Press_GotoBlackMarket() => MenuRoutes.ToMarket();

    public void Press_Store() => CanvasUIUpper.Obtain().ShowGoldPanel();

    public void SelectHard() => mycanvasmissions?.ShowSelectedIn(isHard: true);

    public void SelectEasy() => mycanvasmissions?.ShowSelectedIn(isHard: false);

    public void RefillIntentos()
    {
        if (mission != null && Replays.TryRefill(mission.missionstring)) Refresh();
    }

    /// Whether the player is too far below the mission's level to try it.
    public static bool checkLevelLocked(int recommendedLevel) =>
        Korvane.finalCombatLevelRequired(recommendedLevel) - LoadCartas.ActualLevelCombat >= Korvane.intervalo_nightmare;

    protected override void Refresh()
    {
        // A language change or the end of a reward can call this before updateTextMission has
        // brought a mission.
        if (mission == null) return;
        // A reward may have brought a hero or a weapon that he chose at once. Under the equipment screen this waits for its end.
        if (IsSceneOutdated && Get<Canvas>()!.Enabled && !MenuRoutes.IsLeaving)
        {
            MenuRoutes.RestartMission();
            return;
        }

        // Set first, as its state decides on the next line which of the mission's two levels
        // counts.
        hardMark.IsOn = MissionTempData.IsHardIn(mission);
        int recommended = hardMark.IsOn ? mission.CombatLevelPro : mission.RecommendedCL;
        // Being below the required level is allowed. The start button goes only when the gap
        // reaches Korvane.intervalo_nightmare.
        bool isLocked = checkLevelLocked(recommended);
        obj_btnstart.Object.IsOn = !isLocked;
        obj_btnstart.Say = beforeFight.IsOn ? "START" : "SET_OUT";
        levelLocked.IsOn = isLocked;
        btn_modeHard.IsOn = mycanvasmissions != null && mycanvasmissions.CanShowSelectedIn(isHard: true);
        btn_modeEasy.IsOn = mycanvasmissions != null && mycanvasmissions.CanShowSelectedIn(isHard: false);
        retryCost.IsOn = mission.IsSecondaryMission;
        title_txt.Text = Campaign.PlaceBeside(mission)
            ?? $"{LoadLanguage.gettext("chapter")} {Campaign.DeliveryOf(mission.missionstring)}";
        radio_txt.Text = LoadLanguage.gettext(mission.mission_description);
        briefing.Show(mission, Korvane.finalCombatLevelRequired(recommended));
        progress.UpdateData(mission);
        cardTile.Show(mission);
        // Safe to repeat on each refresh: the picker draws abilities only when its offer switches
        // on or off, so those on show stay the same.
        if (beforeFight.IsOn) abilities.CreateBtnsAbilities(mission);
        // Reads the lock that LockShortcuts has set, since a shortcut that is still closed should
        // not call for attention.
        notificationWeapons.IsOn = !buttonWeapons.icon_lock.IsOn && CanAffordUpgrade();
        RefreshLeagueBadge();
    }

    /// <summary>
    /// Needs a weapon whose mode comes no later than sniper in the enum, with a level left to buy.
    /// The price must be below the stock: at a price of 100, 100 bullets give no badge and 101 do.
    /// </summary>
    bool CanAffordUpgrade() =>
        LoadCartas.SelectedWeapon(MissionBriefing.ModeOf(mission!)) is { modeplayer: <= modeplayer.mode_player.sniper } weapon
        && new WeaponLevels(weapon) is { HasNext: true } levels && levels.NextPrice < Korvane.bulletsGamblit;

    int StarsBefore(bool hard) => mission!.IsEventMission ? 0 : Campaign.Stars(mission.missionstring, hard);

    void RefreshLeagueBadge() =>
        notificationRanking.IsOn = !buttonLeague.icon_lock.IsOn && ExampleRankingOffline.IsRewardsPending();

    /// They open with the first win, but for the base, which is the cups'; each as far as its screen is in this build.
    void LockShortcuts()
    {
        bool hasWon = Korvane.zs_nextmissionID > 0 || Campaign.TotalStars() > 0;
        buttonHeroes.SetState(hasWon, exists: true);
        buttonWeapons.SetState(hasWon, exists: true);
        buttonBase.SetState(MenuRoutes.IsCupOpen, Scene.Exists(UITournamentController.BaseScene), MenuRoutes.CupGate);
        buttonLeague.SetState(hasWon, exists: true);
        offers.IsOn = hasWon || Korvane.bulletsGamblit < Korvane.StartingBullets;
        btn_market.IsOn = MenuRoutes.IsMarketOpen;
        btn_team.IsOn = MenuRoutes.IsTeamOpen;
    }

    void OpenEquipment(int tab)
    {
        // Comes before both ways, because neither the loaded scene nor a newly spawned screen is
        // handed the tab here. Only a screen kept from an earlier press gets it directly.
        SceneEquipmentController.Ask(tab, MissionBriefing.ModeOf(mission!));
        if (!beforeFight.IsOn)
        {
            // Asked before the scene is left, so that the map can come back to the mission now
            // selected.
            mycanvasmissions?.AskForSelected();
            MenuRoutes.Go(Korvane.SCREENS.customizeTeam, "Characters");
        }
        else if (uiweapons != null) uiweapons.Open(tab);
        else uiweapons = Resources.Spawn<SceneEquipmentController>(EquipmentScreen);
    }

    void StartFight()
    {
        if (SceneController.instance == null || MLoadMission.missionconfigData == null) return;

        // Set only after the checks above, as it shuts PressStart for good.
        has_pressed_startmission = true;
        TeamFactor.Recalculate();
        SceneController.instance.Start_Mission();
    }

    void Fade()
    {
        // Moves at an even pace in unscaled time, so a paused game does not stop it. A frame of
        // 0.02 s moves the opacity by 0.2, which makes five frames for a whole fade.
        float alpha = Maths.MoveTowards(mycanvas.Alpha, showingcanvas ? 1 : 0, Time.UnscaledDelta / FadeSeconds);
        mycanvas.Alpha = alpha;
        mycanvas.Reacts = mycanvas.Blocks = showingcanvas;
        // Squared, so that the card slows down as it arrives: at opacity 0.5 it is 48 * 0.25 = 12
        // units away, at 1 it is in place.
        card.LocalPosition = new(SlideUnits * (1 - alpha) * (1 - alpha), 0, 0);
        // A panel that was only hidden stops here and can be shown again. What follows is for one
        // ended by EndCanvas and fully faded.
        if (!HasDestroy || alpha > 0) return;

        if (enableCamOnHide) CameraPlayerLinks.instance.Live?.CamaraPlayerLocal_cam.Enabled = true;
        CanvasUIUpper.instance?.hide_backButton();
        CanvasUIUpper.instance?.SwitchOff();
        Object.Destroy();
    }

    /// The stock counts up by itself, wherever the bullets came from.
    void CountBullets()
    {
        int stock = Korvane.bulletsGamblit;
        float missing = stock - shownBullets;
        // Keeps the highest rate until the count has caught up. From 100 to 160 it starts at 60 a
        // second and does not slow down as the gap shrinks, so it takes about a second. When
        // bullets are spent the rate is 0, and the minimum below drops the figure to the stock at
        // once.
        bulletsPerSecond = missing > 0 ? MathF.Max(bulletsPerSecond, missing / CountUpSeconds) : 0;
        shownBullets = MathF.Min(shownBullets + bulletsPerSecond * Time.UnscaledDelta, stock);
        txt_bullets_Gamblit.SetNumber((int)shownBullets);
        txt_bullets_Gamblit.Color = stock > 0 ? Color.White : Palette.Red;
    }
}
