namespace Halvex.Game;

// The end of a mission: its verdict, what is saved of it, the screen that shows it, and the ways on from there.
public partial class SceneController
{
    const float EndDelay = 0.75f;
    const float LongestClosingMove = 2.25f;
    const float EndScreenDelay = 0.26f;
    const float FadeBeforeLoading = 0.25f;

    public bool previousMissionCamera_bool;
    public Vector3 previousMissionCamera_pos;
    public Quaternion previousMissionCamera_rot;

    /// Set for the last evaluation, some time after the end: until then what the last shot set off may still count.
    public bool hasVerdict;

    float endHeldFor;
    bool fix_onlyone_finalmision_step2;

    public bool IsMissionFinished => isfinalmision;

    public bool MissionAccomplished => hasVerdict && IsMainObjetiveAccomplished;

    /// The player's death is what ended the mission.
    public bool HasPlayerFallen { get; private set; }

    public bool IsShowingPose => winpose.Live is { IsOn: true } || loserpose.Live is { IsOn: true };

    /// Ahead of the end screen, because a film came first.
    public bool IsResultSaved { get; private set; }

    public string Outcome => !hasVerdict ? "playing" : IsWon ? "won" : "lost";

    /// The moment of his death, a second before it is reported: what he had won by now counts, nothing later does.
    public void NoteFall()
    {
        if (isfinalmision) return;
        ReallyCheckObjetives();
        HasPlayerFallen = !isfinalmision;
    }

    /// Keeps the end screen back for so many real seconds from now.
    public void HoldEnd(float seconds) => endHeldFor = MathF.Max(endHeldFor, seconds);

    public void MuertoEnMission()
    {
        if (isfinalmision) return;
        HasPlayerFallen = true;
        EndMission();
    }

    public void FinalMission_step2()
    {
        Log.Info("[FinalMission_step2] Start");
        if (fix_onlyone_finalmision_step2) return;
        fix_onlyone_finalmision_step2 = true;
        Metricas.FlushEvents();
        if (Mission.IsMissionTournament)
        {
            OpenMatchResult();
            return;
        }

        if (!Mission.IsSecondaryMission) OfferInterstitial();
        uifinal = Resources.Spawn<CanvasUIFinal>(
            Mission.IsSecondaryMission ? "KorvanePrefabs/CanvasUIFinalAlt" : "KorvanePrefabs/CanvasUIFinal");
        if (uifinal == null)
        {
            GiveUp("[FinalMission_step2] The end screen is missing");
            return;
        }

        if (!Mission.IsSecondaryMission) ShowPose(IsMainObjetiveAccomplished ? winpose : loserpose);
        SavePoint.After(() =>
        {
            uifinal.UpdateValues(objetives, myplayercontrol.lastOrigenDamage);
            uifinal.ShowCanvas(EndScreenDelay);

            // Only now: the end screen asks whether the mission was ever played before.
            MissionResults.MarkPlayed(mission_name, MissionTempData.isModeHard);
            SavedData.saveAllDataLocal();
        });
    }

    /// Every video calls this when it closes, also the one before the mission.
    public void FinalPostVideo()
    {
        if (HasEarnedFinishVideo) FinalMission_step2();
    }

    public void ReloadMission() => FadeAndThen(nameof(ReloadMission_step2));

    public void LoadNextMission()
    {
        Log.Info("Loading next mission");
        previousMissionCamera_bool = true;
        previousMissionCamera_pos = CameraPlayerLinks.instance.CamaraPlayerRoot.Position;
        previousMissionCamera_rot = CameraPlayerLinks.instance.CamaraPlayerRoot.Rotation;
        FadeAndThen(nameof(LoadNextMission2));
    }

    /// However many reasons to end come together, the mission ends once.
    void EndMission()
    {
        if (isfinalmision) return;
        Log.Info($"se acabo la mision! Duracion de la partida: {MissionTempData.tiempojuego}");
        estadoescena = EstadosEscena.finalmision;
        isfinalmision = true;
        StartRoutine(FinalMission());
    }

    void EndWithClosingMove()
    {
        bool hasSomewhereToGo = FrontPoint != null;
        EndMission();
        if (!hasSomewhereToGo || HasPlayerFallen) return;
        myplayercontrol.ForceNotShownUIPlayer = true;
        myplayercontrol.AutomaticNextSpawnFront();
    }

    bool HasEarnedFinishVideo => Mission.movie_finish != "" && MissionAccomplished && !Mission.IsMissionTournament;

    SpawnPlayerValues? FrontPoint => myplayercontrol.myspawnplayer.Live?.nextSpawnPlayerFront;

    IEnumerator FinalMission()
    {
        myplayercontrol.UpdateDeathsByClips();
        CancelInvoke(nameof(CheckObjetives));
        CheckObjetives();
        StopTheScene();
        if (!HasPlayerFallen) LookAheadAtFinishVideo();
        float delay = FrontPoint is { TimeCamera: > 1 } next ? MathF.Min(next.TimeCamera, LongestClosingMove) : EndDelay;
        yield return Wait.Seconds(IsDuel ? DuelEndDelay : delay);
        while (endHeldFor > 0) yield return null;

        // Not before, or a jeep at full speed would stand still within a frame.
        StopVehicles();
        hasVerdict = true;
        ReallyCheckObjetives();
        isplayingmision = false;
        isShowCanvas = true;
        myaudiocontroller.Live?.EndMusic(IsWon);
        if (!IsMainObjetiveAccomplished) Hud.ObjetivesPanelCanvasGroup.Alpha = 0;
        myplayercontrol.hide_CanvasUIPlayer();
        Korvane.CurrentPerks.Clear();

        // All of it before the end screen, which writes the progress file.
        CountStars();
        ReportEnd();
        if (!Mission.IsMissionTournament) SaveResult();
        IsResultSaved = HasEarnedFinishVideo;
        if (IsResultSaved)
        {
            // Whoever closes the window during the film must find the campaign's step and bullets beside his stars.
            CanvasUIFinal.SaveStep(iscompleted: true);
            yield return null;
            if (PlayVideo(Mission.movie_finish)) yield break;
        }
        FinalMission_step2();
    }

    /// The pose takes the player's place at his cover, and its camera takes over from his.
    void ShowPose(SceneObject? pose)
    {
        if (pose == null || myplayercontrol.myspawnplayer == null) return;
        pose.Transform.SetParent(myplayercontrol.myspawnplayer.Transform, keepWorldPose: false);
        myplayercontrol.Object.IsOn = false;
        // A closing move that was slowed down can no longer end that itself.
        Time.Scale = Korvane.TIMESCALE_GLOBAL;
        _dronePlayerController.Live?.DesactivarCamaraDrone();
        HudView.HeroCamera?.Enabled = false;
        pose.IsOn = true;
    }

    void StopTheScene()
    {
        foreach (var drone in map_drones) drone.isActivo = false;
        foreach (var spider in map_spiders) spider.IsActivo = false;
        foreach (var ambience in AmbientAudios) ambience.Live?.Stop();
    }

    void CountStars()
    {
        MissionTempData.ObjetivesCompleted = objetives.Count(objective => objective.Accomplished);
        for (int i = 0; i < Math.Min(objetives.Count, MissionTempData.MostObjectives); i++)
            MissionTempData.ObjetiveCompleted[i] = objetives[i].Accomplished;
        Log.Info("FinalMission LAst CheckObjetives!!!");
        MissionTempData.PlayerHealth = (int)myplayercontrol.actual_life;
    }

    void ReportEnd()
    {
        if (Mission.IsMissionTournament) Metricas.Add_TournamentFinishedMission(mission_name, IsWon);
        else if (Mission.IsEventMission) Metricas.Add_EventMissionCompleted(EventMissionTempData.EventName);
        else Metricas.Add_CampaignCompletedMission(mission_name);
    }

    void SaveResult()
    {
        bool isWon = IsMainObjetiveAccomplished;
        bool isHard = MissionTempData.isModeHard;
        if (Mission.IsStoryMission)
        {
            if (isWon && !isHard && !MLoadMission.IsCleared(mission_name)) Korvane.CampaignClearedMissions++;
            if (MainObjective is { AccomplishedAlready: false })
                MissionResults.RateFirstAttempt(isWon, Mission.isFinalBossMission, IsUnderLevel);
            MissionResults.AddRunToStatistics(isWon, myplayercontrol.actual_life);
        }

        if (isWon)
        {
            // God mode clears the mission but earns no further stars.
            ObjetivesManager.SaveObjectives(mission_name, Korvane.MODE_DIOS ? [MainObjective!] : objetives, isHard);
            MissionResults.CountWin(mission_name, isHard);
        }
        else
        {
            MissionResults.CountLoss(mission_name, IsUnderLevel);
        }
        Abilities.ForgetChosen();
    }

    void OfferInterstitial()
    {
        if (IAPManager.IsConsumer) return;
        Korvane.counter_interstitial++;
        if (ApplovinAdsHandler.instance is not { isInitialized: true } ads) return;
        ads.PreloadInterstitial();

        bool isForced = Prefs.GetInt("forceInterAdsOne", 0) > 0 && Korvane.video_rewards_seen < 1;
        if (isForced) Prefs.SetInt("forceInterAdsOne", 0);

        bool isDue = IsInterstitialDue();
        Log.Info(isDue ? "HasVideo: Yes" : "HasVideo: NO");
        if (isDue) Korvane.counter_interstitial = 0;
        // On the handler, which outlives this scene: the flag must come down also when the player has left by then.
        if (isForced || isDue) ads.StartRoutine(requestVideoInsterstitialCoroutineMaxAds(ads));
    }

    static bool IsInterstitialDue()
    {
        bool isInShortEvent = Prefs.GetInt("event_active", 0) > 0 && Prefs.GetInt("events_moretime", 0) < 1;
        return !isInShortEvent
            && Prefs.GetInt("noads", 0) != 1
            && Korvane.zs_nextmissionID > 1
            && Korvane.counter_interstitial >= Korvane.frecuencyInterAds
            && Korvane.bulletsGamblit >= 1;
    }

    static IEnumerator requestVideoInsterstitialCoroutineMaxAds(ApplovinAdsHandler uads)
    {
        AppExitManager.IsNativePopupOnForeground = true;
        var showing = uads.StartRoutine(uads.ShowAdInterstitialCoroutine("post_level"));
        yield return showing;
        AppExitManager.IsNativePopupOnForeground = false;
        if (showing.Current is ApplovinAdsHandler.Shown) Korvane.counter_interstitial = 0;
    }

    void FadeAndThen(string call)
    {
        myscreenfade.Live?.ShowScreen(true);
        Reschedule(call, FadeBeforeLoading);
    }

    void ReloadMission_step2()
    {
        // Empty, so that the scene builds from the record that is already loaded.
        Korvane.mission_load = Mission.mission_name;
        uifinal.Live?.EndCanvas();
        Scene.Load(Scene.Name);
    }

    void LoadNextMission2()
    {
        uifinal.Live?.EndCanvas();
        if (Mission.IsEventMission)
        {
            MenuRoutes.ToEvents();
            return;
        }
        bool isHard = MissionTempData.isModeHard;
        if (NextMission(isHard) is not { IsPlayable: true } next)
        {
            GoToHub();
            return;
        }

        MissionTempData.ForgetChoices();
        MissionTempData.isModeHard = isHard;
        Korvane.mission_load = next.MissionString;
        Korvane.Navigate(Korvane.SCREENS.battleCampaign);
        Korvane.LoadSceneAsync(next.Scene, true);
    }

    MissionData? NextMission(bool isHard)
    {
        if (MissionsData.Load() is { MissionsList.Count: > 0 }) return Campaign.Next(isHard);
        if (!Mission.HasNextMission) return null;

        string scene = MLoadMission.scenename_from_mission(MLoadMission.defaultdirectorymissions + Mission.next_mission);
        return new MissionData { MissionString = Mission.next_mission, Scene = scene };
    }

    static void GoToHub()
    {
        Korvane.mission_load = "";
        Korvane.Navigate(Korvane.SCREENS.menu);
        Korvane.LoadSceneAsync(MenuRoutes.Hub, true);
    }
}
