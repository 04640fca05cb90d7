/*
 * Plays short missions to their end and checks the closing screen: pay, energy, advice, the video
 * bonus, the poses and the ways out. Many tests go through Finish, which ends a fight, notes the
 * bullets and brings on the verdict; the others call Play or Open and then Verdict themselves.
 * After that they press the screen's buttons through End. Bullets, gold and energy are kept
 * outside the screen, so they can still be read when it is gone.
 */
namespace Halvex.Tests;

public class EndScreenTests : MissionTest
{
    /// <summary>
    /// Noted by Finish after the fight and before the verdict, so Paid leaves out the shots fired
    /// and means something only once Finish has run.
    /// </summary>
    int bulletsBefore;

    static CanvasUIFinal End => Run.uifinal!;

    int Paid => Korvane.bulletsGamblit - bulletsBefore;

    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(3, false, 3)]
    [InlineData(0, true, 0)]
    public void A_win_is_paid_and_stored_once_and_moves_the_campaign_only_if_it_was_due(int due, bool isHard, int dueAfterwards)
    {
        // Makes the played mission the first of the campaign, index 0. With 0 due a win moves on
        // to 1; with 3 due, or in hard mode, the number stays.
        MissionsData.Load().MissionsList[0].MissionString = Id;
        MissionTempData.isModeHard = isHard;
        Korvane.Set_zs_nextmissionID(due);
        Finish(isWon: true, waitsForScreen: false);
        // Asks for saving while the screen is still invisible. The 20 bullets must nevertheless be
        // in the store, and only once, when Relaunch reads it back.
        End.CheckGuardarAlSalir();
        Assert.Equal(0, End.mycanvas.Alpha);

        Relaunch();
        Assert.Equal((20, dueAfterwards), (Paid, Korvane.zs_nextmissionID));
        Assert.True(Campaign.IsWon(Id, isHard));
    }

    [Fact]
    public void A_loss_pays_nothing_and_Enter_plays_the_same_mission_again_for_energy()
    {
        Finish(isWon: false, header: "<energyNeeded>1</energyNeeded>");
        int energy = Korvane.player_energy;
        Assert.Equal((0, 0, 0), (Paid, Korvane.zs_nextmissionID, End.totalstars));
        Assert.False(End.btn_continue.IsReachable || End.btn_bulletbyvideo.IsReachable);
        Assert.Equal("", End.txt_secondtitle.Text);

        // Run moves on to the new mission, so the old controller is kept to see when it is gone.
        SceneController lost = Run;
        Input.Tap(Key.Enter);
        Until(() => lost.IsDestroyed);
        PressStart();
        Assert.Equal((Id, energy - 1), (MLoadMission.missionconfigData.missionstring, Korvane.player_energy));
    }

    [Theory]
    [InlineData(PlayerControl.origenDamage.zombie, true, "ADVICE_DAZED")]
    [InlineData(PlayerControl.origenDamage.granada, true, "ADVICE_BLAST")]
    [InlineData(PlayerControl.origenDamage.granada, false, "ADVICE_BLAST_ONLY_COVER")]
    [InlineData(PlayerControl.origenDamage.torreta, true, "ADVICE_COVER")]
    [InlineData(PlayerControl.origenDamage.torreta, false, "ADVICE_ONLY_COVER")]
    public void The_advice_fits_what_has_killed_him_and_where(PlayerControl.origenDamage killer, bool hasOtherCover, string advice)
    {
        Play(Waves("1"));
        var here = Player.myspawnplayer;
        // Linking his place to itself is enough to count as another cover on both sides, while
        // null leaves him only the one he has.
        here.nextSpawnPlayerLeft = here.nextSpawnPlayerRight = hasOtherCover ? here : null;
        Player.Kill(killer, Vector3.Zero, Vector3.Zero);
        Verdict();

        Assert.Equal(LoadLanguage.gettext(advice), End.sheet.advice.Text);
    }

    [Fact]
    public void Whoever_flies_a_drone_gets_no_advice_about_cover()
    {
        Play(Waves("1"));
        // The same killer without a drone would bring one of the cover lines.
        Player.hasdrone = true;
        Player.Kill(PlayerControl.origenDamage.torreta, Vector3.Zero, Vector3.Zero);
        Verdict();

        Assert.Equal(LoadLanguage.gettext("ADVICE_DRONE"), End.sheet.advice.Text);
    }

    [Fact]
    public void A_rank_gained_after_a_loss_does_not_begin_the_mission_again()
    {
        Finish(isWon: false);
        CanvasUIUpper.Obtain().AddExperience(20, showCanvas: true);
        // The experience brings up the rank screen, which needs time to appear. Closing it must
        // hand input back to this screen and not set off a retry.
        Seconds(3);

        Scene.Find<CanvasUIRank>().PressContinue();
        Seconds(1);

        Assert.True(End.mycanvas.Reacts);
    }

    [Fact]
    public void Without_energy_Enter_leads_to_the_map()
    {
        // Asks for more energy than he has, so that the key has to take the other way.
        Finish(isWon: false, header: "<energyNeeded>99</energyNeeded>");
        Assert.True(End.freeWayHint.IsActive);
        Input.Tap(Key.Enter);
        Until(() => Scene.Name == "missions");
    }

    [Theory]
    [InlineData("", Id, true)]
    [InlineData("<is_secondary_mission>True</is_secondary_mission>", "mission_3", false)]
    public void The_map_is_told_which_mission_of_the_campaign_was_fought_and_nothing_of_others(
        string header, string last, bool isShown)
    {
        if (isShown) MissionsData.Load().MissionsList[0].MissionString = Id;
        // An older value is stored first, so that a secondary mission which overwrote it would be
        // noticed.
        SavedData.SaveString("last_mission_selected", "mission_3");
        Finish(isWon: false, header: header);

        End.Press_GotoMap();

        Assert.Equal(last, SavedData.LoadString("last_mission_selected", ""));
        Assert.Equal(isShown, SavedData.LoadBool("show_last_mission_selected", false));
    }

    /// <summary>
    /// The win pays 20 and the video 20 times the marker: 20 + 2 x 20 = 60 and 20 + 5 x 20 = 120.
    /// </summary>
    [Theory]
    [InlineData(2, 60)]
    [InlineData(5, 120)]
    public void The_video_pays_what_the_marker_showed_at_the_press_once(int multiplier, int paid)
    {
        Finish(isWon: true);
        Until(() => End.Multiplier == multiplier);
        Assert.EndsWith("x" + multiplier, End.btn_bulletbyvideo.Text);
        End.PressVideo();
        End.PressVideo();
        Until(() => Paid > 20, seconds: 30);
        // Leaves time for a second payment to show, should the second press have caused one.
        Seconds(2);
        Assert.Equal((paid, $"{Korvane.bulletsGamblit}"), (Paid, End.txt_yourbullets.Text));
        Assert.False(End.btn_bulletbyvideo.Usable);
    }

    [Fact]
    public void The_video_still_pays_when_the_screen_is_gone()
    {
        Finish(isWon: true);
        End.PressVideo();
        // The screen goes while the video is still under way, so neither the payment nor the
        // clearing of the popup flag may depend on it.
        End.Object.Destroy();
        Until(() => Paid > 20, seconds: 30);
        Assert.False(AppExitManager.IsNativePopupOnForeground);
    }

    [Fact]
    public void After_a_failed_video_the_button_works_again_with_the_marker_where_it_stopped()
    {
        Finish(isWon: true);
        // Set after the win has been paid, so Paid must stay at 20 when the video fails.
        Ads.Service.Answers = Answers.Badly;
        float stopped = End.t_evaluated;
        End.PressVideo();
        Until(() => End.btn_bulletbyvideo.Usable, seconds: 30);
        Seconds(1);
        Assert.Equal((20, stopped), (Paid, End.t_evaluated));
    }

    [Fact]
    public void The_invulnerable_replay_survives_a_press_without_gold_and_then_charges_once()
    {
        SavedData.SaveInt("GMC", 1);
        Finish(isWon: false);
        End.PressStartGodMode();
        Assert.False(Korvane.MODE_DIOS);

        // Brings the gold to exactly 100. Two presses must take the price of 30 once and leave 70,
        // not 40.
        Korvane.addgold(100 - Korvane.gold());
        End.PressStartGodMode();
        End.PressStartGodMode();
        Assert.Equal((true, 70), (Korvane.MODE_DIOS, Korvane.gold()));
    }

    [Theory]
    [InlineData(true, "Base Layer.Dance")]
    [InlineData(false, "Base Layer.Lose")]
    public void On_a_first_install_the_hero_poses_in_the_players_place(bool isWon, string state)
    {
        Finish(isWon);
        SceneObject pose = isWon ? Run.winpose : Run.loserpose;
        Animator figure = pose.GetInChildren<Animator>();

        Assert.True(figure.CurrentState(0).Is(state));
        Assert.Equal(isWon, figure.GetInChildren<Art.WeaponModel>() != null);
        Assert.Same(pose.GetInChildren<Camera>(), Camera.Main);
        // The pose's camera has to show his place in the left part of the picture, between one and
        // three tenths of its width.
        Assert.InRange(Camera.Main.WorldToViewport(Player.myspawnplayer.Transform.Position).X, 0.1f, 0.3f);
        Assert.False(Player.Object.IsActive || End.sheet.hero.Object.IsActive);
    }

    [Fact]
    public void A_later_build_shows_the_portrait_instead_of_a_pose()
    {
        Open(Waves("1"));
        SavedData.SaveInt("idbuild", 90);
        // The mission is prepared a second time so that the build number saved just before can
        // take effect.
        Run.PreCreateMission();
        PressStart();
        Kill();
        Verdict();
        Assert.Equal((null, true), (Run.winpose.Live, End.sheet.hero.Object.IsActive));
    }

    [Theory]
    [InlineData("<is_secondary_mission>True</is_secondary_mission><energyNeeded>3</energyNeeded>", 3)]
    [InlineData("<IsEventMission>True</IsEventMission>", 0)]
    public void Trying_again_charges_energy_once_and_none_in_an_event(string header, int energy)
    {
        Finish(isWon: false, header: header);
        var (energyBefore, lost) = (Korvane.player_energy, Run);

        // The second press comes while the old mission still stands and must not charge again: 3
        // in all, not 6.
        End.tryagain();
        End.tryagain();
        Until(() => lost.IsDestroyed);
        PressStart();

        Assert.Equal((energy, Id), (energyBefore - Korvane.player_energy, Run.mission_name));
    }

    [Fact]
    public void A_retry_without_energy_can_be_pressed_again()
    {
        Finish(isWon: false);
        SceneController lost = Run;
        // With nothing to pay the retry is refused, and that refusal must not block the later
        // press.
        Korvane.player_energy = 0;
        End.tryagain();
        Seconds(1);
        Assert.False(lost.IsDestroyed);

        Korvane.player_energy = 1;
        End.tryagain();
        Until(() => lost.IsDestroyed);
    }

    [Fact]
    public void After_a_paid_retry_the_top_bar_leads_nowhere()
    {
        Finish(isWon: false);
        Ui.Click(End.btn_retry);
        // Lets the click on the retry take hold before the map button is tried.
        Frames(4);
        Ui.Click(CanvasUIUpper.Obtain().btn_map);
        Seconds(1);
        Assert.Equal(Level, Scene.Name);
    }

    [Fact]
    public void A_refill_of_tries_takes_its_gold_or_says_what_is_missing()
    {
        SavedData.SaveBool("firstrefill", true);
        Finish(isWon: false);
        // From 40 the first refill takes 30 and leaves 10, so the second is 20 short. The spaces
        // around the number keep a longer one such as 120 from matching.
        Korvane.addgold(40 - Korvane.gold());

        End.RefillIntentos();
        End.RefillIntentos();

        Assert.Equal(10, Korvane.gold());
        Assert.Contains(" 20 ", Scene.Find<canvasuinogold>().title.Text);
    }

    [Fact]
    public void Of_two_shortcuts_pressed_at_once_the_first_is_taken()
    {
        Finish(isWon: false);
        End.Press_GotoCharacterCards();
        End.Press_GotoBlackMarket();
        Seconds(1);
        Assert.Equal(MenuRoutes.Team, Scene.Name);
    }

    /// <summary>
    /// Ends a fight against a single enemy, so one kill is a win. The header goes into the
    /// mission's markup. Without waitsForScreen it returns right after the verdict, before the
    /// buttons react.
    /// </summary>
    void Finish(bool isWon, bool waitsForScreen = true, string header = "")
    {
        Play(Waves("1"), header);
        if (isWon) Kill();
        else KillPlayer();
        bulletsBefore = Korvane.bulletsGamblit;
        Verdict();
        if (waitsForScreen) Until(() => End.mycanvas.Reacts);
    }
}
