/*
 * Takes a mission from its intro into play. PreStartMission either opens the start panel and
 * pauses or, for a tournament match, calls Start_Mission directly. Start_Mission runs once for a
 * mission: it sets the state flags and clocks, records the start, and then wakes the player,
 * actors, rides, upgrade rows, perks and lesson in turn. The order matters where one step reads
 * what another has stored, as OfferPerks does with the tutID that AdvanceTutorial loads.
 */
using static Halvex.Game.MissionConfigData;

namespace Halvex.Game;

// From the intro's camera path over the start panel to the first second of play.
public partial class SceneController
{
    const float FastIntroScale = 3;
    const float EarliestIntroSkip = 1;

    public HX_SharePlay? SharePlay;

    public bool skip_intro;
    public bool has_pressed_playing_fast;
    public int tutID;

    public TutorialController? Lesson { get; private set; }

    /// The player runs this when the intro's camera path ends.
    public IEnumerator PreStartMission()
    {
        // Also ends the threefold speed that playfastintro may have set.
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        // A match was chosen on the tournament screen and costs no bullets: there is nothing left to ask.
        if (Mission.IsMissionTournament) Start_Mission();
        // The mission map can start play while the intro still runs; a panel would then cover the fight.
        if (isplayingmision) yield break;

        isShowCanvas = true;
        // Tries once to build the missing panel. If that fails, the mission is given up before
        // isPaused is set, since without a panel nobody could start the play.
        if (uiinicial == null) UpdateCanvasMission();
        myplayercontrol.hide_CanvasUIPlayer();
        if (uiinicial == null)
        {
            GiveUp("[PreStartMission] The start panel is missing");
            yield break;
        }
        uiinicial.ShowCanvas(0);
        isPaused = true;
    }

    public void playfastintro()
    {
        // Works once, and not in the first second after the scene has loaded.
        if (has_pressed_playing_fast || Time.SinceSceneLoad < EarliestIntroSkip) return;
        if (myplayercontrol == null || !myplayercontrol.show_skipintro) return;

        Time.Scale = FastIntroScale;
        has_pressed_playing_fast = true;
        // Other missions just run their intro at triple speed; skip_intro is set for an FTUE
        // mission alone.
        skip_intro = Mission.IsFTUEMission;
    }

    void StartRecording()
    {
        SharePlay?.DiscardRecording();
        // The sign doubles as the condition below: it is on only if SharePlay exists, which is why
        // the next line can use it without a check.
        Hud.RecordObj.IsOn = SharePlay != null && MissionTempData.RecordGame;
        if (Hud.RecordObj.IsOn) SharePlay!.StartRecording();
    }

    public void Start_Mission()
    {
        // Start_Mission can be reached from the panel, the map or a match, so a second call, or
        // one after the end, must not count the mission twice.
        if (isplayingmision || isfinalmision) return;
        Log.Info("[Start_Mission]");
        isPaused = isShowCanvas = false;
        isplayingmision = true;
        MissionTempData.initialtiempojuego = Time.Now;
        MissionTempData.tiempojuego = 0;
        Korvane.StartMissionTS = Clock.UtcNow;
        SavedGames.NoteFight();

        Hud.HardModeObj.IsOn = MissionTempData.isModeHard;
        Hud.Start_checkEvents();
        StartRecording();
        AdvanceTutorial();
        updateDailyRewardsStatistics();
        Abilities.BeginFight();
        GodMode.BeginFight();
        myplayercontrol.StartMission();
        // Comes before CountPlay, so played_before leaves this attempt out: the first one reports
        // 0.
        ReportStart();
        MissionResults.CountPlay(mission_name);
        if (Campaign.Find(mission_name) != null) SavedData.SaveString(CanvasUIMissions.LastSelectedKey, mission_name);

        // The argument is false when the player has a drone.
        uiinicial.Live?.EndCanvas(_dronePlayerController == null);
        // While he takes off nobody fires, since he sees nothing yet; his drone releases them.
        if (!IsTakingOff) ReleaseActors();
        helicopterController.Live?.ActivarHelicoptero();
        helicopterController.Live?.start_helicopter_game();
        _dronePlayerController.Live?.ActivarCamaraDrone();
        WatchObjectives();
        LogWeapon(myplayercontrol.CurrentWeapon);
        ShowMejorasUI();
        OfferPerks();
        Lesson = TutorialController.OpenFor(Mission);
    }

    static void LogWeapon(PlayerWeapon weapon)
    {
        Log.Info($"[StartMission] damage: {weapon.CalculateDamage()}");
        Log.Info($"[StartMission] clip size: {weapon.CalculateClipSize()}");
        Log.Info($"[StartMission] reload: {weapon.CalculateReloadTime()}");
    }

    void AdvanceTutorial()
    {
        // Keeps the step from before this mission, or -1 if none was saved. With 5 saved and a
        // mission of step 6, 6 is stored but tutID stays 5, so the perk cards first appear in a
        // later mission.
        tutID = SavedData.LoadInt(TutorialController.StepKey, -1);
        // An earlier step never overwrites a later one, so replaying an old mission does not set
        // the tutorial back.
        if (Mission.idtutorial != -1 && Mission.idtutorial >= tutID && !Mission.IsMissionTournament)
            SavedData.SaveInt(TutorialController.StepKey, Mission.idtutorial);
    }

    void updateDailyRewardsStatistics()
    {
        string? task = Mission.mode_player switch
        {
            list_modes_player.sniper => DailyRewardUtils.DAILY_REWARDS_SNIPER_VARIABLE,
            list_modes_player.bazooka => DailyRewardUtils.DAILY_REWARDS_DEMOLITION_VARIABLE,
            list_modes_player.submachinegun => DailyRewardUtils.DAILY_REWARDS_ASSAULT_VARIABLE,
            _ => null,
        };
        // Other weapon modes have no daily task and count nothing.
        if (task != null) DailyRewardUtils.AddDailyValue(task, 1);
    }

    /// <summary>
    /// Soldiers, drones and spawners are released for the whole mission, the other kinds just for
    /// the current wave, so that wave's lists must have been selected before.
    /// </summary>
    public void ReleaseActors()
    {
        foreach (var soldier in map_enemies) soldier.isActivoToShooting = true;
        foreach (var drone in map_drones) drone.isActivoToShooting = true;
        foreach (var mech in map_mechs_OleadaActual) mech.isActivoToShooting = true;
        foreach (var mutant in map_mutants_OleadaActual) mutant.isActivoToShooting = true;
        foreach (var spider in map_spiders_OleadaActual) spider.Sense();
        foreach (var civilian in map_civilians_OleadaActual) civilian.isToStartMission = true;
        foreach (var spawner in map_spawners) spawner.CanSpawn = true;
    }

    void ReportStart()
    {
        // Wins are counted separately for normal and hard mode.
        int wins = MissionResults.Wins(mission_name, MissionTempData.isModeHard);
        if (Mission.IsStoryMission)
        {
            if (Mission is { capitulo_id: 1, IsSecondaryMission: false }) FirebaseMetrics.ftue_landmark(Mission.mission_id);
            Log.Info($"[Start_Mission] modeplayer: {Mission.mode_player} int: {(int)Mission.mode_player}");
            Log.Info($"[Start_Mission] farm: {(wins > 0 ? 1 : 0)}");
            FirebaseMetrics.mission_start();
        }

        Analytics.LogEvent("mission_Start",
            ("mission", mission_name),
            ("played_before", MissionResults.Plays(mission_name)),
            ("played_before_win", wins));

        // The first match decides, so a start is reported under one heading at most. A secondary
        // mission that is neither match nor event gets just the general mission_Start event above.
        if (Mission.IsMissionTournament)
        {
            PlayerDataHelper.AddTry();
            Metricas.Add_StartTournamentMission(mission_name);
        }
        else if (Mission.IsEventMission) Metricas.Add_StartEventMission(EventMissionTempData.EventName);
        else if (!Mission.IsSecondaryMission) Metricas.Add_StartCampaignMission(mission_name);
    }
}
