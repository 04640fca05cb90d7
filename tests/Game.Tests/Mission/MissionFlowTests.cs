/*
 * Plays whole missions from the start panel to the verdict and checks what they leave behind in
 * the running game, in its statistics and in saved data. A test writes its mission with the text
 * helpers of MissionTest, brings it up with Open, which stops at the start panel, or with Play,
 * which also presses start, then acts through Kill, KillPlayer or direct calls on Run and waits in
 * Verdict. Run is looked up at each use, so after a replay or a reload it means the current
 * controller. Whatever the build of a mission reads, such as the mode, the difficulty or a
 * campaign entry, has to be set before Open or Play.
 */
using static Halvex.Game.MissionObjetiveTypes;
using State = Halvex.Game.SceneController.EstadosEscena;

namespace Halvex.Tests;

public class MissionFlowTests : MissionTest
{
    [Fact]
    public void Nothing_runs_behind_the_start_panel()
    {
        Open(Waves("1") + Objectives((TIME, 90), (TIME, 30)));
        Until(() => Run.isShowCanvas);
        Seconds(1);
        Assert.True(Run.isPaused);
        // A whole second has passed at the panel, and the mission clock still stands at zero.
        Assert.Equal(0, MissionTempData.tiempojuego);

        PressStart();
        // The clock shows the first of the two limits and counts down: 90 s less the half second
        // that PressStart lets pass is 89.5, which reads as 1:29.
        Assert.Equal("1:29", Run.Hud.TimeText.Text);
    }

    [Fact]
    public void A_win_is_stored_once_and_is_on_disk_when_the_end_screen_opens()
    {
        // One kill out of two soldiers meets the main objective, so a second soldier is left for
        // the attempt to change the result. The kill is no headshot and the player is unhurt,
        // hence the stored row 1, 0, 1.
        Play(Waves("2") + Objectives((ENEMIES_KILLED_HACK, 1), (HEADSHOTS, 1), (HEALTH, 0.5f)));
        Kill();
        Until(() => Run.isfinalmision);
        // The mission is already ending here. Neither another kill nor the player's death may turn
        // the verdict or count the win a second time.
        Kill();
        Run.MuertoEnMission();
        Assert.Equal("won", Verdict());
        Seconds(3);

        Relaunch();
        Assert.Equal([1, 0, 1], Enumerable.Range(0, 3).Select(i => SavedData.LoadInt($"{Id}_obj_{i}", 0)));
        Assert.Equal((1, 1), (MissionResults.Plays(Id), MissionResults.Wins(Id, isHard: false)));
        Assert.Equal((1, 1), (Statistics.Missions_Win, Korvane.CampaignClearedMissions));
        Assert.True(SavedData.LoadBool(Id + "_isplayed", false));
    }

    /// <summary>
    /// The soldier is still standing and the 100 seconds have not run out when the player dies, yet
    /// objectives that ask him to last are lost. Only the kind that is judged at his death is won,
    /// here with zero kills asked for.
    /// </summary>
    [Theory]
    [InlineData(ENEMIES_KILLED, 0, "lost")]
    [InlineData(TIME, 100, "lost")]
    [InlineData(CIVS_KILLED, 0, "lost")]
    [InlineData(STEALTH, 0, "lost")]
    [InlineData(ENEMIESDIED_WHENPLAYERDIES, 0, "won")]
    public void Dying_wins_nothing_that_asks_to_last(MissionObjetiveTypes main, float value, string expected)
    {
        Play(Waves("1") + Objectives((main, value)));
        KillPlayer();
        Assert.Equal(expected, Verdict());
        Assert.Equal(expected == "won", MLoadMission.IsCleared(Id));
    }

    [Fact]
    public void A_replay_after_a_loss_starts_afresh_and_helps_the_player()
    {
        // Two seconds are too short for a player who stops after one kill: the second soldier
        // still stands when the limit passes, and the mission is lost.
        Play(Waves("2") + Objectives((TIME, 2)));
        Kill();
        Assert.Equal("lost", Verdict());
        Assert.Equal((1, 95), (MissionResults.LossesAtRecommendedLevel(Id), Statistics.Indice_Gamer));

        Run.ReloadMission();
        PressStart();
        // Both soldiers stand again and the kill count is back at zero, although the first try had
        // killed one of them.
        Assert.Equal((2, 0), (Standing.Count, MissionTempData.enemiesDied));
        Assert.InRange(Player.valorminLife, 0.1f, 0.15f);

        // Half a second from PressStart and twice 0.4 s from Kill make about 1.3 s, so this try
        // stays within the limit of 2 s.
        Kill(2);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void An_ability_waits_for_its_fight_and_lasts_for_that_one()
    {
        Open(Waves("1"));
        Until(() => Run.isShowCanvas);
        float own = TeamFactor.TeamFactorDamage;

        // Another weapon has the mission built anew.
        PickDamage();
        var old = Run;
        MenuRoutes.RestartMission();
        // The old controller still shows its start panel, which is all that PressStart waits for.
        // Without this line the old mission would be started instead of the new one.
        Until(() => Run != old);
        PressStart();
        Assert.Equal(own + 5, TeamFactor.TeamFactorDamage);
        Kill();
        Verdict();
        // The bonus of 5 belonged to the fight that has just ended, so a fresh calculation must
        // come back to the team's own factor.
        TeamFactor.Recalculate();
        Assert.Equal(own, TeamFactor.TeamFactorDamage);

        Run.ReloadMission();
        // PickDamage has to fall on the panel of the replay. PressStart has the same wait, but it
        // would come only after the pick.
        Until(() => Run is { isShowCanvas: true, isfinalmision: false });
        PickDamage();
        PressStart();
        // The fight is dropped without a verdict. Having been started is enough to use the ability
        // up, so the next start is without it.
        Run.ReloadMission();
        PressStart();
        Assert.Equal(own, TeamFactor.TeamFactorDamage);

        static void PickDamage() => Abilities.Apply_Abilitiy(new(1, type_ability.DAMAGE, 5, 0, videoads: false));
    }

    [Fact]
    public void Objectives_are_still_judged_in_the_frame_in_which_the_player_leaves()
    {
        Play(Waves("1"));
        Korvane.LoadSceneAsync("main", saveToCloud: false);
        // No frame may pass between the call that leaves and the check. That is why the soldier is
        // killed directly and not through Kill, which lets 0.4 s go by.
        Standing[0].KillEnemy();
        Run.ReallyCheckObjetives();
        Assert.True(Run.IsMainObjetiveAccomplished);
    }

    [Fact]
    public void A_replay_after_a_win_knows_what_was_won_and_rates_nobody()
    {
        Play(Waves("1"));
        Kill();
        Assert.Equal("won", Verdict());
        // The rating is read after the win, so the comparison at the end covers the lost replay
        // alone. A loss on a mission that has been won before must not move it.
        int rating = Statistics.Indice_Gamer;

        Run.ReloadMission();
        PressStart();
        Assert.True(Run.MainObjective.AccomplishedAlready);
        KillPlayer();
        Assert.Equal("lost", Verdict());
        Assert.Equal(rating, Statistics.Indice_Gamer);
    }

    [Fact]
    public void A_rebuild_over_an_ended_mission_leaves_nothing_of_it()
    {
        Play(Waves("2"));
        Kill(2);
        Verdict();

        Korvane.mission_load = Id;
        // The mission is built straight over the ended one, in the same scene, so whatever the
        // build doesn't clear away itself would remain.
        Run.PreCreateMission();
        PressStart();

        // Soldiers that are switched off are counted too, so bodies of the first round that were
        // merely hidden would make this more than 2.
        Assert.Equal(2, Scene.FindAll<EnemyController>(includeOff: true).Count);
        Assert.Single(Scene.FindAll<PlayerControl>());
        Assert.Single(Scene.FindAll<AudioController>());
        Kill(2);
        Assert.Equal("won", Verdict());
    }

    [Theory]
    [InlineData("mission_selva_2", "scene_selva")]
    [InlineData("mission_unwritten", "main")]
    public void A_win_leads_to_the_next_mission_or_to_the_hub_when_that_is_not_in_the_build(string next, string expectedScene)
    {
        // The test mission takes the first place of the campaign and `next` the second, which
        // makes `next` the mission that a win leads to.
        var campaign = MissionsData.Load().MissionsList;
        (campaign[0].MissionString, campaign[1].MissionString) = (Id, next);
        Play(Waves("1"));
        Kill();
        Verdict();
        var finished = Run;

        Seconds(1);
        Run.uifinal.PressContinue();
        // The local is never assigned again, so this comparison turns true only once the finished
        // controller has been destroyed along with its scene.
        Until(() => finished == null);

        Assert.Equal(expectedScene, Scene.Name);
    }

    [Fact]
    public void A_hard_win_of_a_side_mission_keeps_its_own_results_and_its_own_screen()
    {
        MissionTempData.isModeHard = true;
        Play(Waves("1"), "<is_secondary_mission>True</is_secondary_mission><CombatLevelPro>502</CombatLevelPro>");
        Kill();
        Verdict();

        Assert.StartsWith("CanvasUIFinalAlt", Run.uifinal.Name);
        // The star is kept under the hard mode alone. The level of 502 comes from CombatLevelPro,
        // not from the 500 that MissionText writes for the normal mode, and a side mission adds
        // nothing to the count of cleared campaign missions.
        Assert.Equal((1, 0), (Campaign.Stars(Id, hard: true), Campaign.Stars(Id, hard: false)));
        Assert.Equal((502, 0), (Run.CombatLevelRecommended, Korvane.CampaignClearedMissions));
    }

    /// <summary>
    /// Without a forced id, and with ids that don't exist (999), the player's own choice is used,
    /// which is hero 1 and the selected weapon. Only the known pair 6 and 2 replaces it.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("<id_player_forced>6</id_player_forced><id_weapon_forced>2</id_weapon_forced>", 6)]
    [InlineData("<id_player_forced>999</id_player_forced><id_weapon_forced>999</id_weapon_forced>", 1)]
    public void A_mission_may_impose_its_hero_and_weapon(string header, int hero)
    {
        Play(Waves("1"), header);
        int weapon = hero == 6 ? 2 : LoadCartas.myselectWeapon_submachine.id;
        Assert.Equal((hero, hero, weapon), (Player.characterPlayerID, Run.Hero.id, Player.mydataweapon.id));
        // A hero imposed by the mission is lent for that mission and does not overwrite the
        // player's selection.
        Assert.Equal(1, LoadCartas.myselectCharacter_submachine.id);
    }

    /// <summary>
    /// A video needs both a screen that holds a videoplayer and a graphics level that permits it.
    /// Level 2 suppresses it even where the screen exists.
    /// </summary>
    [Theory]
    [InlineData(true, 1, true)]
    [InlineData(true, 2, false)]
    [InlineData(false, 0, false)]
    public void The_end_screen_waits_for_a_video_only_when_one_plays(bool hasScreen, int graphics, bool plays)
    {
        Resources.AddText(videoplayer.ScreenPath, hasScreen ? "<object><videoplayer/></object>" : "<object/>");
        SavedData.SaveInt("LevelGraphics", graphics);
        Open(Waves("1"), "<movie>before</movie><movie_finish>after</movie_finish>");
        Assert.Equal(plays ? "before" : null, Scene.Find<videoplayer>()?.manualvideo);
        Scene.Find<videoplayer>()?.CloseVideo();
        Assert.Null(Run.uifinal);

        PressStart();
        Kill();
        // Verdict can't be used here, because it waits for the end screen, and that doesn't open
        // until the closing video has been closed.
        Until(() => Run.Outcome == "won");
        Frames();
        Assert.Equal((plays ? "after" : null, plays), (Scene.Find<videoplayer>()?.manualvideo, Run.uifinal == null));
        int bullets = Korvane.bulletsGamblit;
        // The reward is already in the saved preferences while the video may still be running, so
        // quitting during it loses nothing.
        Assert.Contains($"\"bulletsGamblit\":{bullets}", SavedData.LoadString("preferences"));
        Scene.Find<videoplayer>()?.CloseVideo();
        // Called once more on purpose: a second call must neither pay the bullets again nor open a
        // second end screen.
        Run.FinalPostVideo();
        Assert.Equal(bullets, Korvane.bulletsGamblit);
        Assert.Single(Scene.FindAll<CanvasUIFinal>());
    }

    [Fact]
    public void A_mission_that_is_opened_again_does_not_repeat_its_video()
    {
        Resources.AddText(videoplayer.ScreenPath, "<object><videoplayer/></object>");
        Open(Waves("1"), "<movie>once</movie>");
        Assert.NotNull(Scene.Find<videoplayer>());

        // The same mission is entered a second time within one run of the game. The opening video
        // counts as shown from the first time.
        Open(Waves("1"), "<movie>once</movie>");
        Assert.Null(Scene.Find<videoplayer>());
    }

    [Fact]
    public void A_split_view_slides_in_for_its_stretch_of_a_move_and_leaves_again()
    {
        WriteLevel(extras: """<object name="Perch" at="9 5 0"/>""");
        // Two waves are needed, since the move under test is set off by forcing the next one.
        Play(Waves("1|1"));
        var (from, eye) = (Player.myspawnplayer, Run.splitscreens[0].CameraObjLinked);
        (from.issplitCameraTwo, from.WatchCameraTwo) = (true, Curve.Parse("0 2, 1 2"));
        // The second camera gets the Perch at x = 9 as its only point, far from the path of the
        // main camera, so that the two positions can be told apart below.
        from.nextSpawnPlayerFront_SecondCameraPoints = [Scene.FindObject("Perch").Transform];

        Run.ForzarSiguienteOleada();
        Until(() => eye.IsOn);
        // The panel has to finish sliding in before its viewport is measured. It then lies inside
        // the screen, in the right part, and takes more than a quarter of the width.
        Until(() => !Run.splitscreens[0].isAnimationPosition_In);
        Assert.True(eye.Get<Camera>().Viewport is { X: > 0.6f, Y: > 0, Max: { X: < 1, Y: < 1 }, Width: > 0.25f });
        Assert.Equal(9, eye.Transform.Position.X, 0.01f);
        Assert.True(Camera.Main.Transform.Position.X < 5);
        Until(() => !eye.IsOn, seconds: 3);
    }

    [Fact]
    public void A_killed_civilian_ends_an_event_mission_that_forbids_it_and_is_shown()
    {
        Play(Waves("1") + Objectives((CIVS_KILLED, 0)), "<IsEventMission>True</IsEventMission>");
        // The limit is 0, so one dead civilian breaks it. The cutaway is checked before the
        // verdict, while the victim is being shown, and the lost event does not count as a mission
        // played.
        Run.HasMatadoCivil(Resources.Spawn<civilianController>("KorvanePrefabs/civiles/Trader")!);
        Assert.NotNull(Cutaway.Current);
        Assert.Equal(("lost", 0), (Verdict(), Statistics.Num_Missions_Played));
    }

    [Fact]
    public void God_mode_clears_a_mission_without_further_stars_and_lasts_for_one_try()
    {
        // Health would also be kept, since the soldiers do no harm. Even so only the main star is
        // given, both in the saved result and on the end screen.
        Korvane.MODE_DIOS = true;
        Play(Waves("1") + Objectives((ENEMIES_KILLED, 0), (HEALTH, 0.5f)));
        Kill();
        Verdict();
        Seconds(2);
        Assert.Equal(1, Campaign.Stars(Id, hard: false));
        Assert.Single(Run.uifinal.sheet.stars, star => star.Transform.Find("Earned").Object.IsOn);

        Run.ReloadMission();
        PressStart();
        // The replay switches the mode off by itself, so it has to be chosen again for each try.
        Assert.False(Korvane.MODE_DIOS);
    }

    /// <summary>
    /// In hard mode the next mission is the one after the mission just won, entry 1 after entry 0.
    /// In normal mode it is the entry that the campaign has reached, set to 5 below.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 5)]
    public void After_a_win_the_player_goes_on_in_the_mode_that_he_has_played(bool isHard, int expected)
    {
        var campaign = MissionsData.Load().MissionsList;
        campaign[0].MissionString = Id;
        Korvane.Set_zs_nextmissionID(5);
        MissionTempData.isModeHard = isHard;
        Play(Waves("1"));
        Kill();
        Verdict();
        Run.LoadNextMission();
        Seconds(0.3f);
        Assert.Equal((campaign[expected].MissionString, isHard), (Startup.Mission, MissionTempData.isModeHard));
    }

    /// <summary>
    /// The three rows fail at different stages: a start point that the level doesn't have, a
    /// soldier without a prefab, and XML that breaks off inside a tag. The header stands ahead of
    /// the defaults in MissionText, so its SpawnPlayer is the one that is used.
    /// </summary>
    [Theory]
    [InlineData("<SpawnPlayer>Nowhere</SpawnPlayer>", "", "no point \"Nowhere\"")]
    [InlineData("", "<Enemigos><Enemigo id='1'/></Enemigos>", "needs <prefab>")]
    [InlineData("<cut", "", "line ")]
    public void A_mission_that_cannot_be_built_leads_to_the_hub(string header, string sections, string error)
    {
        Open(sections, header);
        Frames(2);
        ExpectError(error);
        Assert.Equal(("main", true), (Scene.Name, AppExitManager.instance.Error.IsOpen));
    }

    [Fact]
    public void The_map_opens_over_a_damaged_mission()
    {
        // The text breaks off inside a tag. The map must still open and report the damaged mission
        // by its name and line.
        Resources.AddText("missions/mission_selva_1", "<mission><Pla");
        Startup.Enter(MenuRoutes.Map, null);
        Seconds(1);
        ExpectError("missions/mission_selva_1.xml, line 1");
    }

    [Fact]
    public void A_missing_mission_is_not_replaced_by_the_one_before()
    {
        Play(Waves("1"));
        // The level is a valid one and the mission before it has just been played, so stale
        // mission data would go unnoticed without the expected error.
        Startup.Enter(Level, "no_such_mission");
        Frames(3);
        ExpectError("MLoadMission.missionconfigData es NULL");
        Assert.Equal("main", Scene.Name);
    }

    /// <summary>
    /// The late kill would bring each count to its value of 1. It comes too late for objectives
    /// that the death has already lost, and still counts for the one that looks at the kills around
    /// the death.
    /// </summary>
    [Theory]
    [InlineData(ENEMIES_KILLED, "lost")]
    [InlineData(ENEMIES_KILLED_HACK, "lost")]
    [InlineData(ENEMIESDIED_WHENPLAYERDIES, "won")]
    public void A_kill_after_the_players_death_wins_only_what_is_judged_at_his_death(MissionObjetiveTypes kind, string outcome)
    {
        Play(Waves("1") + Objectives((kind, 1)));
        KillPlayer();
        Kill();
        Assert.Equal(outcome, Verdict());
    }

    [Fact]
    public void An_event_does_not_inherit_the_curves_of_the_mission_before()
    {
        MissionTempData.Difficulty = Campaign.Chapters[1].Difficulty;
        Open(Waves("1"), "<IsEventMission>True</IsEventMission><CombatLevelR>515</CombatLevelR>");
        // 100 is the Damage_Objetive that Soldier writes. It stays as it is, although the curves
        // of another chapter were left in MissionTempData.
        Assert.Equal(100, Run.map_enemies[0].damage_objetive);
    }

    [Fact]
    public void A_weak_team_meets_the_curves_of_the_missions_own_chapter()
    {
        // The blank difficulty has to be replaced during the build by that of chapter 2, which is
        // index 1 in the list of chapters.
        MissionTempData.Difficulty = new TournamentOpponentDifficultyLevel();
        Open(Waves("1"), "<capitulo>2</capitulo><CombatLevelR>515</CombatLevelR>");

        var chapter = Campaign.Chapters[1].Difficulty;
        Assert.Equal(1, Run.difficultyFactor, 0.1f);
        Assert.Equal(100 * chapter.FactorLifeRelative.Evaluate(Run.difficultyFactor), Run.map_enemies[0].damage_objetive, 0.01f);
    }

    [Fact]
    public void A_missed_shot_alerts_and_an_alarm_is_for_good()
    {
        Play(Waves("1"), "<mode_player>sniper</mode_player>");
        // The point lies far away from the only soldier, who stands near x = 1, z = 60, so the
        // shot counts as a miss.
        Run.StartRoutine(Run.CheckWhenPlayerShoot(new(90, 0, -90)));
        Seconds(0.2f);
        Assert.Equal((State.alerta, State.normal), (Run.estadoescena, Run.Mood));
        // An alert dies down with this call. After PlayerDetected the same call has to leave the
        // state alone.
        Run.CheckEstadoAlertToNormal();
        Assert.Equal(State.normal, Run.estadoescena);

        Run.PlayerDetected();
        Run.CheckEstadoAlertToNormal();
        Assert.Equal(State.detectado, Run.estadoescena);
        Assert.Equal(LoadLanguage.gettext("PLAYER DETECTED!"), Run.Hud.panelCentralText.Text);
    }

    [Fact]
    public void Civilians_of_the_wave_flee_one_after_the_other()
    {
        const string Trader = """
            <Civil id="7">
              <prefab>Trader</prefab><oleada>0</oleada><turno>0</turno><speed_interpoints>1</speed_interpoints>
              <isInitialRun>False</isInitialRun><DelayStart>0</DelayStart><puedeHuir>True</puedeHuir>
              <inital_Path>Post</inital_Path><inital_Path>Wall</inital_Path><CaminoFuga>Wall</CaminoFuga>
            </Civil>
            """;
        Play(Waves("1") + $"<Civiles>{Trader}{Trader}</Civiles>");
        var (first, second) = (Run.map_civilians[0], Run.map_civilians[1]);
        // The name is made of id, wave and turn. Civilians are not part of the number of enemies
        // to beat.
        Assert.Equal(("civilian7_0_0", 1), (first.Name, Run.total_enemigos_mision));

        Run.AvisarOtherEnemiesPlayerDetected(Vector3.Zero);
        // This also holds if the flight was never scheduled, which is why the next line checks
        // that the first civilian is really fleeing. The second must still have his call pending
        // at that moment.
        Until(() => !first.IsInvoking("Huir_step2"));

        Assert.True(first.isHuyendo);
        Assert.True(second.IsInvoking("Huir_step2"));
    }

    [Fact]
    public void Without_a_level_cache_names_are_found_also_after_their_objects_have_moved()
    {
        WriteLevel(extras: """
            <object name="Raft"/>
            <object name="SpawnsPlayer"><object name="Seat"><SpawnPlayerValues ObjetoPadre="#Raft"/></object></object>
            """);
        Open(Waves("1"));
        // Forces the search by name through the scene. Seat was written below SpawnsPlayer but has
        // moved under Raft, so looking only below SpawnsPlayer would miss it.
        Run.Cache = null;

        Assert.Equal("Raft", Run.FindSpawn("Seat").Transform.Parent.Name);
        Assert.NotNull(Run.FindSpawn("First"));
        Assert.Null(Run.FindSpawn("Nowhere"));
    }

    [Fact]
    public void Each_kind_of_message_keeps_its_own_place_and_time()
    {
        Play(Waves("1"));
        var hud = Run.Hud;
        Run.UpdateMensajeCentral("first", 1, Color.White, hasPriority: false);
        // Without priority a message can't replace the one on show. The upper panel is independent
        // of this, and a double kill does not push out the triple.
        Run.UpdateMensajeCentral("dropped", 1, Color.White, hasPriority: false);
        Run.UpdateMensajeUpper("above", 1, Color.White, hasPriority: false);
        Run.UpdateKillStreak(isHeadshot: true, isTriple: true, isDouble: false);
        Run.UpdateKillStreak(isHeadshot: false, isTriple: false, isDouble: true);
        Assert.Equal("first", hud.panelCentralText.Text);
        Assert.True(hud.KillStreak_Triple.IsOn);
        Assert.False(hud.KillStreak_Double.IsOn || hud.KillStreak_HeadShot.IsOn);

        Seconds(0.8f);
        Run.UpdateMensajeCentral("urgent", 1, Color.White, hasPriority: true);
        // At 1.6 s the upper message, given 1 s, has gone. The urgent one began at 0.8 s and runs
        // until 1.8 s, so it must still be fully visible, although the message it replaced would
        // have ended at 1 s.
        Seconds(0.8f);
        Assert.Equal(("urgent", 1, 0), (hud.panelCentralText.Text, hud.PanelCentral.Alpha, hud.PanelUpper.Alpha));
    }

    [Fact]
    public void Going_to_the_background_in_play_leaves_a_note_until_the_return()
    {
        Play(Waves("1"), "<capitulo>2</capitulo><mision>3</mision>");
        SavedData.SaveInt(Id + "_nplayed_OK", 1);
        (MissionTempData.tiempojuego, MissionTempData.PlayerHealth, MissionTempData.PlayerInitialHealth) = (61.2f, 50, 100);

        App.SetPaused(true);
        // The first note opens with chapter 2 and mission 3 from the header. In the second, 61.2
        // seconds are rounded up to 62.
        Assert.Equal(("history-2_3_2_1", "62_50_0"), (Prefs.GetString("missionEnd_v1"), Prefs.GetString("missionEnd_v2")));
        App.SetPaused(false);
        Assert.False(Prefs.Has("missionEnd_v1"));
    }
}
