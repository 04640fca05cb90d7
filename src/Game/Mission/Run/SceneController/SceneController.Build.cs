/*
 * Clears what an earlier run left in the scene and builds a mission up to its start panel.
 * `PreCreateMission` wipes and resets first, loads the config unless the requested one is already
 * in, and hands over to `PreCreateMission_step2`, which works from `Mission`. There the player is
 * made before the other actors, and without one the rest of the setup is skipped. A config or
 * player that cannot be had ends in `GiveUp`, which leads to the hub. `PrepareArt` only loads the
 * music ahead of all this.
 */
using Halvex.Art;
using static Halvex.Game.MissionConfigData;

namespace Halvex.Game;

// From an open scene to a mission that waits for its start. The mission map may run it again over the same scene.
public partial class SceneController : IHasArt
{
    const float FirstWaveDelay = 0.2f;

    const float VoiceVolume = 0.6f;
    const float VoiceDelay = 3.5f;
    const float TitleAlpha = 0.65f;

    /// Whoever tries again, or comes back from the equipment, need not sit through them twice.
    static readonly HashSet<string> videosSeen = [];

    /// <summary>
    /// Spawned for the running mission and kept so that `cleanScene` can destroy them before the
    /// next one brings its own.
    /// </summary>
    SceneObject? hour, weather;

    /// <summary>
    /// Read afresh from the loader at each use, so it changes with a load or unload, while
    /// `Mission` keeps the config that this run was built from.
    /// </summary>
    static MissionConfigData? Installed => MLoadMission.missionconfigData;

    /// A new game tells its story from the beginning.
    public static void ForgetVideos() => videosSeen.Clear();

    /// The music takes as long to make as the scenery, so it is begun with it, before the mission is loaded.
    public void PrepareArt()
    {
        if (Object.IsActive || string.IsNullOrEmpty(Korvane.mission_load)) return;
        // Reading the file is spared when the requested mission is already installed. `MusicOf`
        // gives the same path that `PreCreateMission` spawns from, so this load serves that spawn.
        var mission = Korvane.mission_load == Installed?.mission_name ? Installed : PeekAt(Korvane.mission_load);
        if (mission != null) Resources.Load<SceneObject>(MusicOf(mission));
    }

    static MissionConfigData? PeekAt(string mission)
    {
        try
        {
            // Null stands both for a missing path and for a file that fails to load; `PrepareArt`
            // then skips the music.
            return MLoadMission.FindPath(mission) is { } path ? MLoadMission.carga_mission_formenu(path) : null;
        }
        catch (MissionFileException)
        {
            // Loading it will tell the player.
            return null;
        }
    }

    public void PreCreateMission()
    {
        Log.Info("[PreCreateMission] step 0");
        // The order counts: `cleanScene` destroys the helicopter and the drone through the very
        // fields that `resetMissionData` sets to null.
        cleanScene();
        resetMissionData();
        MissionTempData.resetValues();

        try
        {
            // After a first setup the request is empty, so a second run over the scene comes in
            // here too and loads the file again under the name still in `mission_name`.
            if (Installed == null || Korvane.mission_load != Installed.mission_name) load_mission();
            if (Installed == null) GiveUp($"MLoadMission.missionconfigData es NULL: there is no mission \"{mission_name}\"");
        }
        catch (MissionFileException failure)
        {
            // The unload lets the null test below stop the setup, since `GiveUp` only starts the
            // way to the hub and then returns here.
            MLoadMission.UnloadMissionConfig();
            GiveUp($"[load_mission] {failure.Message}");
        }
        if (Installed == null) return;

        Mission = Installed;
        mission_name = MissionTempData.MissionNameId = Mission.missionstring;
        Abilities.KeepFor(mission_name);
        if (Mission.IsMissionTournament) PrepareMatch();
        MissionTempData.EpisodioId = Mission.capitulo_id;
        MissionTempData.MissionNumberId = Mission.mission_id;
        myaudiocontroller = Resources.Spawn<AudioController>(MusicOf(Mission));
        PreCreateMission_step2();
    }

    /// <summary>
    /// Needs `Mission` set and the scene cleaned, which `PreCreateMission` sees to.
    /// </summary>
    public void PreCreateMission_step2()
    {
        // The request has been taken up; left in place, it would override `mission_name` in the
        // next `load_mission`.
        Korvane.mission_load = "";
        HasBeenDetected = Mission.isInitialDetectado;
        estadoescena = HasBeenDetected ? EstadosEscena.detectado : EstadosEscena.normal;
        enemiesDiedToNextTurno_enOleadaActual = Mission.enemiesDiedToNextTurno_enOleadaActual;
        MissionTempData.factorHard = Mission.factor_hard;
        if (mymegafilter != null)
        {
            mymegafilter.DepthProfundidad = Mission.DepthProfundidad;
            mymegafilter.isLow = GameOptions.Graphics != GameOptions.HighGraphics;
        }
        (hour, weather) = (Resources.Spawn(Mission.hour), Resources.Spawn(Mission.weather));
        StartMusic();
        // Noted as seen only if a screen came up, so a film skipped on the lowest graphics level
        // can still play after the setting is raised.
        if (!videosSeen.Contains(Mission.movie) && PlayVideo(Mission.movie)) videosSeen.Add(Mission.movie);
        PrepareFinishVideo();
        // Sets both levels that `IsUnderLevel` compares further down, so it has to come before
        // that test.
        ReadCombatLevels();
        InMissions.Dress(mission_name);

        // `CreatePlayer` has already given up when it returns false, and nothing below may run:
        // `applyTorpeModifications`, for one, writes to `myplayercontrol`.
        if (!CreatePlayer()) return;
        apply_campaign_supportmission_modifications();
        loadDronePath();
        loadHelicopterPath();
        CreateActors();
        // A team below the recommended level gets no help after losses.
        if (!IsUnderLevel) applyTorpeModifications();
        CollectCovers();
        AttachToMovingParents();
        StartRides();

        loadObjetives();
        if (Mission.IsMissionTournament) ShowMatch();
        // The first wave is taken up after `FirstWaveDelay`, when the rest of this method is done;
        // `cleanScene` cancels the call if the mission is built again before then.
        Invoke(nameof(UpdateEnemiesAndCoversFromOleada), FirstWaveDelay);
        StartRoutine(alertCivilians(CivilianAlertPeriod));
        // A panel left from an earlier setup is given the new mission's text; without one,
        // `GetReady` prepares for it.
        if (uiinicial != null) UpdateCanvasMission();
        else CanvasUIInicio.GetReady();
        ShowTitle();
    }

    public void UpdateCanvasMission()
    {
        if (uiinicial == null) uiinicial = Resources.Spawn<CanvasUIInicio>("KorvanePrefabs/CanvasUIInicio");
        uiinicial.Live?.updateTextMission(Mission);
    }

    /// <summary>
    /// The name comes from the request, else from the run before, else from the first mission
    /// listed for this scene. For a new name the old config is unloaded first, so when both loads
    /// fail `PreCreateMission` finds `Installed` null and gives up.
    /// </summary>
    void load_mission()
    {
        if (!string.IsNullOrEmpty(Korvane.mission_load)) mission_name = Korvane.mission_load;
        if (mission_name == "") mission_name = FirstMissionOfThisScene();
        // When the file is missing, the mission that was loaded before must not be played in its place.
        if (Installed?.missionstring != mission_name) MLoadMission.UnloadMissionConfig();

        if (MLoadMission.carga_mission(mission_name, 0)) return;
        MLoadMission.carga_mission(MLoadMission.build_secondary_missions_path(mission_name, Scene.Name));
    }

    static string FirstMissionOfThisScene() =>
        MissionsData.Load()?.MissionsList.Find(row => row.Scene == Scene.Name)?.MissionString ?? "";

    /// A mission that cannot go on leads to the hub, never to a scene in which nothing happens.
    static void GiveUp(string reason)
    {
        Log.Error(reason);
        var app = AppExitManager.instance;
        // The message runs on the exit manager and not on this controller, whose own routines
        // `cleanScene` stops.
        app.StartRoutine(app.ShowError("DATA_LOADING_ERROR", "MISSION_LOADING_ERROR"));
        GoToHub();
    }

    void cleanScene()
    {
        // Timers and routines go first, so that a wave or a hiding call due from the former run
        // cannot strike the new one.
        CancelInvoke();
        StopAllRoutines();
        StopRides();
        // Spawners are withdrawn rather than destroyed; clearing the lists then drops them like
        // the rest.
        foreach (var spawner in map_spawners) spawner.Live?.Withdraw();

        // Gathered while the lists are still full. Entries may be null, as on a first setup, and
        // are passed over. The end shot, the film screen and the player are looked for in the
        // scene, the player even if switched off.
        List<Component?> leftovers =
        [
            .. map_enemies, .. map_mechs, .. map_drones, .. map_mutants, .. map_spiders, .. map_custom_enemies,
            .. map_civilians, .. map_spawnables, .. jeeps, .. grenadesActivas,
            helicopterController, _dronePlayerController, myPlayerApoyo, myaudiocontroller, uifinal,
            Cutaway.Current, Scene.Find<DisparoFinal>(), Scene.Find<videoplayer>(), Scene.Find<PlayerControl>(includeOff: true),
        ];
        ClearPerks();
        Lesson.Live?.CloseTutorial();
        foreach (var leftover in leftovers) leftover.Live?.Object.Destroy();
        foreach (var holder in (SceneObject?[])[poolEnemies, winpose, loserpose, hour, weather]) holder.Live?.Destroy();

        // The lists of the current wave must be emptied along with those of the whole mission, or
        // the new run would go through destroyed actors. `map_coberturas` is not here because
        // `CollectCovers` assigns it anew.
        IList[] lists =
        [
            total_enemies, map_enemies, map_mechs, map_drones, map_mutants, map_spiders, map_custom_enemies, map_civilians,
            map_spawners, map_spawners_OleadaActual, map_spawnables, jeeps, jeep_paths, grenadesActivas, notAlertedCivilians,
            map_enemies_OleadaActual, map_mechs_OleadaActual, map_drones_OleadaActual, map_mutants_OleadaActual,
            map_spiders_OleadaActual, map_custom_enemies_OleadaActual, map_civilians_OleadaActual, enemies_OleadaActual,
        ];
        foreach (var list in lists) list.Clear();
        Blackboard.Live?.Clear();
        // The end screen of the run before has switched it off.
        HudView.HeroCamera?.Enabled = true;
    }

    void resetMissionData()
    {
        isShowCanvas = isplayingmision = isPaused = false;
        isfinalmision = hasVerdict = HasPlayerFallen = fix_onlyone_finalmision_step2 = false;
        has_pressed_playing_fast = skip_intro = false;
        endHeldFor = 0;
        helicopterController = null;
        _dronePlayerController = null;
        ResetWaves();
        // `cleanScene` has cancelled the calls that would have hidden the timed panels. Without
        // this their flags would stay set, and messages without priority would go on being
        // refused.
        HideMessages();
    }

    /// <summary>
    /// An event takes the bazooka music whatever the skin; otherwise the skin picks the style, and
    /// skins not listed below get the assault one.
    /// </summary>
    static string MusicOf(MissionConfigData mission) =>
        AudioController.PathFor(mission.IsEventMission ? "Bazooka" : MusicStyle(mission.skin_player), mission.scene);

    static string MusicStyle(list_skin_player skin) => skin switch
    {
        list_skin_player.Ruso => "Bazooka",
        list_skin_player.ChineseGirl => "Sniper",
        list_skin_player.HackerGirl => "Hacker",
        _ => AudioController.Assault,
    };

    void StartMusic()
    {
        // Falls back on a controller found in the scene when the spawn gave none; with neither,
        // the mission goes on without music or voice.
        if (myaudiocontroller == null) myaudiocontroller = Scene.Find<AudioController>();
        if (myaudiocontroller == null) return;

        myaudiocontroller.StartMusic();
        // An empty name means no voice, and a clip that does not load is passed over just as
        // quietly.
        if (Mission.initialAudio == "") return;
        if (Resources.Load<Clip>("KorvanePrefabs/AudioClips/voices/" + Mission.initialAudio) is { } voice)
            myaudiocontroller.PlayAudio(voice, VoiceVolume, VoiceDelay);
    }

    static bool HasVideos => GameOptions.Graphics != GameOptions.LowGraphics;

    /// The first time, its art is made behind the loading screen: that takes seconds, and would disturb the fight. Once it is
    /// on the disk, it would only fill memory till the end.
    void PrepareFinishVideo()
    {
        string movie = Mission.movie_finish;
        // Nothing is made without a film, on a graphics level that shows none, in a headless run,
        // or when the key from `ArtOf` says that the art is there already.
        if (movie == "" || !HasVideos || App.IsHeadless || ArtCache.Has(ArtOf(movie))) return;
        SceneArt.MakeForLater(() => VideoPlayer.Prepare(movie));
        // The key is noted in the `then` step, and from then on the test above returns early.
        Warmup.Add(movie, weight: 0.01f, static _ => { }, then: () => ArtCache.NoteAll(ArtOf(movie)));
    }

    /// The last seconds before the film are enough to read its art.
    void LookAheadAtFinishVideo()
    {
        if (Mission.movie_finish != "" && HasVideos) VideoPlayer.LookAhead(Mission.movie_finish);
    }

    /// Stands in the cache for all the art of a film.
    static ArtKey ArtOf(string movie) => new(typeof(SceneController), movie);

    /// Whether a video now plays. The lowest graphics level goes without, and so does a build that has no video screen.
    static bool PlayVideo(string movie)
    {
        if (movie == "" || !HasVideos) return false;
        var screen = Resources.Spawn<videoplayer>(videoplayer.ScreenPath);
        screen?.manualvideo = movie;
        if (!App.IsHeadless) ArtCache.NoteAll(ArtOf(movie));
        return screen != null;
    }

    /// False when there is no player or no place for one, and so no way to the start panel.
    bool CreatePlayer()
    {
        // The selected cards are brought up to date first, because `SelectedCharacter` reads them
        // below.
        LoadCartas.UpdateActualCharacterDatabyMode();
        if (LoadCartas.myselectWeapon_submachine == null) LoadCartas.UpdateActualWeaponsDatabyMode();
        TeamFactor.Recalculate();
        cartaPlayer_subtipo = MLoadMission.cartaPlayer_subtipo(Mission.skin_player);
        cartaArma_subtipo = MLoadMission.cartaArma_subtipo(Mission.mode_player);

        var card = SelectedCharacter(Mission.skin_player);
        // An imposed character comes before the player's own card. It supplies the model and the
        // id, while `mydatacharacter` below still gets the player's card. With neither, `template`
        // is null and the mission is given up.
        Hero = MLoadMission.ImposedCharacter ?? card!;
        var template = Hero?.character_prefab_delayed?.Value;
        var start = FindSpawn(Mission.SpawnPlayer);
        if (template == null || start == null)
        {
            GiveUp($"[PreCreateMission] {mission_name}: no {(start == null ? $"point \"{Mission.SpawnPlayer}\"" : "character")}");
            return false;
        }

        if (!Korvane.isUserWithABTest_build89 && !Korvane.isUser_build90orgreater) CreatePoses(Hero!);
        myplayercontrol = template.Copy().Get<PlayerControl>()!;
        myplayercontrol.myscenecontroller = this;
        myplayercontrol.characterPlayerID = Hero!.id;
        myplayercontrol.mydatacharacter = card;
        Equip(myplayercontrol);
        myplayercontrol.SetInitialSpawn(start);
        // Where the next mission begins, looked up under that mission's own spawn name; without a
        // next config the field stays as the copy has it.
        if (Mission.HasNextMission && MLoadMission.Next_missionconfigData is { } next)
            myplayercontrol.myfinalspawnfromNextMission = FindSpawn(next.SpawnPlayer);
        // Comes last, so that the character starts with its owner, card, weapons and spawn points
        // filled in.
        myplayercontrol.StartCharacter();
        return true;
    }

    /// <summary>
    /// A skin outside the three named ones uses the submachine card. `American` is among them,
    /// which `TeamMateCharacter` relies on.
    /// </summary>
    static DataCharacter? SelectedCharacter(list_skin_player skin) => skin switch
    {
        list_skin_player.Ruso => LoadCartas.myselectCharacter_bazooka,
        list_skin_player.ChineseGirl => LoadCartas.myselectCharacter_sniper,
        list_skin_player.HackerGirl => LoadCartas.myselectCharacter_hacker,
        _ => LoadCartas.myselectCharacter_submachine,
    };

    void Equip(PlayerControl player)
    {
        // At most one kind of weapon is set; a mode outside these three leaves all the flags
        // false.
        player.hasfrancotirador = player.hasWeaponfrancotirador = Mission.mode_player == list_modes_player.sniper;
        player.hasbazooka = Mission.mode_player == list_modes_player.bazooka;
        player.hasdrone = Mission.mode_player == list_modes_player.drone;
        player.defaultOffsetPlayerX = Mission.defaultOffsetPlayerX;
        player.defaultOffsetPlayerY = Mission.defaultOffsetPlayerY;
        player.defaultOffsetPlayerZ = Mission.defaultOffsetPlayerZ;
        player.ZoomCam = Mission.FoV;
        player.FollowCamMultiplier = Mission.FollowCamMultiplier;
        player.multiplierDesplzamientoMission = Mission.factor_desplaz_zoom;
    }

    /// The figures that the end screen shows; they wait switched off.
    void CreatePoses(DataCharacter character)
    {
        if (character.winpose_prefab_delayed?.Value is not { } winner) return;
        winpose = winner.Copy();
        winpose.IsOn = false;

        // The loser needs both the generic pose and the character's menu figure, which is copied
        // under it. If either is missing, the winner pose is kept all the same.
        if (character.formenus_prefab_delayed?.Value is not { } figure) return;
        loserpose = Resources.Spawn("KorvanePrefabs/PlayersPoses/Generic_LoserPose");
        if (loserpose == null) return;
        loserpose.IsOn = false;
        figure.Copy(loserpose.Transform).IsOn = false;
    }

    /// The team-mate does not take part in the intro, but waits where it leads; in a cup he has a route of his own.
    void apply_campaign_supportmission_modifications()
    {
        // Bounds the walk along the spawn points, which would not end if their links formed a
        // ring.
        const int LongestIntro = 9;
        if (Mission is not { IsMissionApoyo: true, supportData.start_cover.Length: > 0 }) return;

        // The walk follows the intro to its last stop: if A and B move on by themselves and C does
        // not, it goes A, B, C and the team-mate starts at C.
        var point = FindSpawn(Mission.supportData.start_cover);
        for (int step = 0; step < LongestIntro && point is { AutoNextSpawn: true, nextSpawnPlayerFront: { } next }; step++)
            point = next;
        // Without a character or a usable model the mission goes on with no team-mate.
        myPlayerApoyo = PlayerIAApoyo.From(TeamMateCharacter()?.character_prefab_delayed?.Value);
        if (myPlayerApoyo == null) return;
        (myPlayerApoyo.myscenecontroller, myPlayerApoyo.myspawnplayer) = (this, point!);
        myPlayerApoyo.StartIAPlayer();
        if (Mission.IsMissionTournament)
            DataUtils.CreateSupportPlayerForTournament(myPlayerApoyo.Object, Mission.supportData, Cache);
    }

    /// The one whom the mission names, or else the player's own assault character. In a cup the player may be that one
    /// himself, or be playing against him: then another assault character stands in.
    DataCharacter? TeamMateCharacter()
    {
        var wanted = LoadCartas.FindCharacter(Mission.supportData!.id_support_player_forced)
            ?? SelectedCharacter(list_skin_player.American);
        if (!Mission.IsMissionTournament) return wanted;

        var rival = TournamentMissionTempData.opponentData?.selected_character;
        var standIns = LoadCartas.mycharacters.characterslist.Where(courier => courier.tipoPlayer == wanted?.tipoPlayer);
        // If the wanted one is A, the player is A too, the rival is B, and the type has A, B and
        // C, then `Except` leaves C. When nobody is left, the wanted one is used regardless.
        return standIns.Prepend(wanted).Except([SelectedCharacter(Mission.skin_player), rival]).FirstOrDefault() ?? wanted;
    }

    void CollectCovers()
    {
        var covers = Cache != null ? Cache.LevelCovers : Scene.FindAll<CoberturaEnemy>();
        map_coberturas = covers.FindAll(cover => cover.mission_asociada.Contains(mission_name));
    }

    void AttachToMovingParents()
    {
        foreach (var follower in Cache != null ? Cache.LevelFollowParent : Scene.FindAll<FollowPArent>())
        {
            if (follower == null) continue;
            // Noted before the move, while the object still has its former parent.
            RememberReparented(follower.Object);
            follower.EnparentarNow();
        }

        var points = Cache != null ? Cache.LevelSpawns : Scene.FindAll<SpawnPlayerValues>();
        var riders = points.FindAll(point => point.ObjetoPadre != null);
        foreach (var point in riders)
        {
            RememberReparented(point.Object);
            point.Emparentar();
        }
        // A second pass, so that all the riders hang on their parents before any start position is
        // worked out.
        foreach (var point in riders) point.CalculaPosPadreInitial();
    }

    void ShowTitle()
    {
        // A hidden interface also switches off a title that was left on; the other early exits
        // leave the panel as it is.
        if (Korvane.HIDE_INTERFACE_GAMEPLAY) Hud.PanelTitle_obj.IsOn = false;
        if (Korvane.HIDE_INTERFACE_GAMEPLAY || Korvane.MODE_DIOS || !Mission.IsStoryMission) return;

        // When `PlaceBeside` gives null, the heading is the translated word and the delivery, as
        // in "Chapter 3".
        string heading = Campaign.PlaceBeside(Mission)
            ?? $"{LoadLanguage.gettext("Chapter")} {Campaign.DeliveryOf(mission_name)}";
        // Only the heading is put in capitals; the mission's title below it keeps its case.
        if (Mission.isFinalBossMission) heading = heading.ToUpperInvariant();

        Hud.PanelTitle_text.Text = $"<size=25>{heading}</size>\n{LoadLanguage.gettext(Mission.mission_title)}";
        Hud.PanelTitle_text.Color = (Mission.mission_title_is_color_white ? Color.White : Color.Black).WithAlpha(TitleAlpha);
        Hud.PanelTitle_obj.IsOn = true;
    }
}
