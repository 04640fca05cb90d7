/*
 * Plays short missions and compares what the display shows with the state of the fight. At puts
 * objects at chosen points of the camera's picture, and a sign is then expected within a few
 * pixels of the projected point. Hud follows the current Run and At needs the main camera, so a
 * mission has to be opened or played before either is used. Frames or Seconds then let the display
 * catch up before it is read.
 */
using static Halvex.Game.MissionObjetiveTypes;

namespace Halvex.Tests;

public class HudTests : MissionTest
{
    static InGameHUD Hud => Run.Hud;

    /// <summary>
    /// Built anew at each use, so it must be read again after every change.
    /// </summary>
    static List<Graphic> ShownMarkers => TargettingScreen.instance!.GetAllInChildren<Graphic>().FindAll(marker => marker.Enabled);

    [Fact]
    public void A_shot_shows_in_clip_and_reserve_and_an_empty_reserve_in_its_sign()
    {
        Play(Waves("1"));
        (int clip, int reserve) = (Player.CurrentWeapon.CurrentClip, Korvane.bulletsGamblit);
        // The button stays down, and waiting for the first drop of the reserve catches the display
        // after one shot, which lowers clip and reserve by one each.
        Input.Press(Key.MouseLeft);
        Until(() => Korvane.bulletsGamblit < reserve);
        Assert.Equal(($"{clip - 1}", $"{reserve - 1}"), (Hud.txt_bulletsRemain.Text, Hud.txt_bullets_Gamblit.Text));
        Assert.False(Hud.OUT_OF_AMMO.IsOn);

        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        Hud.UpdateBulletsInfo(0, 0);
        Assert.Equal(("--", "--", true), (Hud.txt_bulletsRemain.Text, Hud.txt_bulletsRemainT.Text, Hud.OUT_OF_AMMO.IsOn));
    }

    [Fact]
    public void A_screen_that_feels_pressure_trades_the_buttons_for_the_gauge()
    {
        Play(Waves("1"));
        GameControlsUI controls = Run.gameControls;
        controls.slider_forceTouch_obj = Place("<object on='false'/>");
        Device.HasTouchPressure = Korvane.ForceTouchActivated = true;
        try
        {
            controls.UpdateControls();
            Frames();
            Assert.True(controls.slider_forceTouch_obj.IsOn);
            Assert.False(controls.btn_disparar.Enabled || controls.btn_apuntar.Enabled || Hud.txt_bulletsRemain.Enabled);
        }
        finally
        {
            // The flag is static and would outlast a failed assertion. ForceTouchActivated stays
            // on, so the device flag alone must bring the buttons back.
            Device.HasTouchPressure = false;
        }

        controls.UpdateControls();
        Assert.Equal((false, true), (controls.slider_forceTouch_obj.IsOn, controls.btn_disparar.Enabled));
    }

    [Fact]
    public void Rows_follow_the_objectives_and_the_top_bar_the_waves()
    {
        Play(Waves("1|2") + Objectives((ENEMIES_KILLED, 0), (FINISH_ON_OLEADA, 1)));
        ObjetiveUI[] rows = Hud.ObjetivesPanel.Objetives;
        Assert.Equal([true, true, false], rows.Select(row => row.Object.IsOn));

        // Waves are counted from 0, so the goal of wave 1 is met when the second one begins, which
        // the top bar calls WAVE 2.
        Kill();
        Until(() => rows[1].currentState == ObjetiveUI.ObjetiveState.ACCOMPLISHED);
        FightOverlay overlay = Scene.Find<FightOverlay>()!;
        Assert.Equal((false, true), (rows[0].Objetive_ToggleCheckAdd.Enabled, rows[1].Objetive_ToggleCheckAdd.Enabled));
        Assert.Equal(("WAVE 2", "2"), (overlay.waveText.Text, overlay.progressText.Text));
    }

    [Fact]
    public void Five_markers_lie_over_their_objects_and_come_free_when_those_go()
    {
        Play(Waves("1"));
        List<SceneObject> things = [.. Enumerable.Range(0, 6).Select(i => At(new Vector3(0.2f + 0.1f * i, 0.75f, 10)))];
        // The first object is asked for twice, and the sixth finds none of the five markers free.
        foreach (SceneObject thing in things.Prepend(things[0])) TargettingScreen.instance!.CreateTargetting(thing);
        Frames();
        Assert.Equal(5, ShownMarkers.Count);
        Assert.True(Vector2.Distance(ShownMarkers[0].Box.ScreenCenter, new Vector2(0.2f, 0.75f) * Screen.Size) < 8);

        // One object is destroyed, one released and one moved past the right edge at 1.2, so 5 - 3
        // = 2 remain. Had the first object held two markers, only 1 would be left.
        things[0].Destroy();
        TargettingScreen.instance!.DestroyTargetting(things[1]);
        things[2].Transform.Position = Camera.Main!.ViewportToWorld(new Vector3(1.2f, 0.5f, 10));
        Frames();
        Assert.Equal(2, ShownMarkers.Count);
        // The object that was refused before now gets one of the freed markers.
        TargettingScreen.instance.CreateTargetting(things[5]);
        Frames();
        Assert.Equal(3, ShownMarkers.Count);
    }

    [Fact]
    public void A_rockets_marker_lies_over_the_weaving_body_that_can_be_shot()
    {
        Play(Waves("1"));
        bulletTrailMisil rocket = Resources.Spawn<bulletTrailMisil>("Prefabs/bulletlineMisilEnemySlow")!;
        rocket.Transform.Position = At(new Vector3(0.2f, 0.75f, 10)).Transform.Position;
        rocket.StartMissile(Player.Hips.Position);
        Seconds(0.5f);

        // Measured against the linked body and not the rocket's own position, after half a second
        // in which the two can drift apart.
        Vector2 body = Camera.Main!.WorldToViewport(rocket.grenadelinked!.Transform.Position).XY * Screen.Size;
        Assert.True(Vector2.Distance(ShownMarkers[0].Box.ScreenCenter, body) < 8);
    }

    /// <summary>
    /// Behind the camera the view is mirrored: (0.1 - 0.5) x -10 is positive, so the third attacker
    /// stands to the right although 0.1 is on the left of the picture.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 10, 1)]
    [InlineData(0.1f, 10, -1)]
    [InlineData(0.1f, -10, 1)]
    public void A_damage_line_points_to_the_attackers_side_even_behind_the_camera(float across, float depth, int side)
    {
        Play(Waves("1"));
        DamageLines.instance!.UpdateDamage(At(new Vector3(across, 0.5f, depth)));
        Frames();
        Graphic line = Assert.Single(DamageLines.instance.GetAllInChildren<Graphic>(), each => each.Enabled);
        Assert.Equal(side, MathF.Sign(line.Box.Center.X));
        Seconds(1.3f);
        Assert.False(line.Enabled);
    }

    /// <summary>
    /// Both attackers are in the middle of the view, so only their depth can make the difference.
    /// </summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(-10, true)]
    public void A_hit_on_his_cover_shows_its_way_only_when_the_attacker_is_out_of_the_picture(float depth, bool isShown)
    {
        Play(Waves("1"));
        DamageLines.instance!.UpdateCoverDamage(At(new Vector3(0.5f, 0.5f, depth)));
        Frames();
        Assert.Equal(isShown, DamageLines.instance.GetAllInChildren<Graphic>().Any(line => line.Enabled));
    }

    [Fact]
    public void A_glint_flashes_over_the_guard_in_the_picture_and_not_over_one_behind_the_player()
    {
        Play(Waves("2"));
        // One guard is put behind the camera and the other in front, so a glint at the wrong guard
        // would miss the expected point.
        Standing[0].Transform.Position = At(new Vector3(0.5f, 0.5f, -10)).Transform.Position;
        Standing[1].Transform.Position = At(new Vector3(0.7f, 0.4f, 20)).Transform.Position;
        var glint = Scene.Find<glint_maker>()!;
        Until(() => glint.canvas_glint.Alpha > 0.5f);

        Vector2 seen = Camera.Main!.WorldToViewport(Standing[1].Spine2.Position).XY * Screen.Size;
        Assert.True(Vector2.Distance(Box.Of(glint.canvas_glint).ScreenCenter, seen) < 8);
    }

    [Fact]
    public void An_enemy_gets_one_alarm_sign_and_takes_it_with_him()
    {
        Play(Waves("2"));
        Hud.AlarmSign_Controller.newAlarm(Standing[0]);
        // The repeated alarm must find the sign that is already there and not add another.
        Hud.AlarmSign_Controller.newAlarm(Standing[0]);
        alarmsignui sign = Assert.Single(Hud.AlarmSign_Controller.alarmsigns_list);
        Kill();
        Assert.Empty(Hud.AlarmSign_Controller.alarmsigns_list);
        Assert.True(sign.IsDestroyed);
    }

    [Fact]
    public void Only_a_cover_that_exists_gets_an_arrow_and_it_lies_on_that_side()
    {
        Play(Waves("1"));
        Until(() => Hud.MHUD!.Object.IsActive);
        Button3DSpawnMove arrow = Assert.Single(Hud.MHUD!.GetAllInChildren<Button3DSpawnMove>());
        Assert.Equal(Control.Right, arrow.Control);
        Assert.True(Box.Of(arrow).Center.X > 100);
    }

    [Fact]
    public void The_hit_mark_lies_on_the_pixel_that_was_struck_in_a_larger_window()
    {
        Play(Waves("1"));
        MirillaController crosshair = Scene.Find<MirillaController>()!;
        (Screen.Width, Screen.Height) = (2560, 1080);
        crosshair.Shoot(1500, 400, acierto: true);
        Vector2 mark = crosshair.mirillasku.Box.ScreenCenter;
        (Screen.Width, Screen.Height) = (Screen.ReferenceWidth, Screen.ReferenceHeight);

        Assert.Equal((new Vector2(1500, 400), true), (Vector2.Round(mark), crosshair.mirillasku.Enabled));
        Seconds(0.3f);
        Assert.False(crosshair.mirillasku.Enabled || crosshair.mirillaUp.Enabled);
    }

    [Fact]
    public void In_a_burst_the_crosshair_keeps_its_spread_and_marks_the_newest_hit()
    {
        Play(Waves("1"));
        MirillaController crosshair = Scene.Find<MirillaController>()!;
        // A mark is gone 0.3 s after its shot, and the last check falls 0.32 s after the first
        // shot. So each hit has to start the display anew, and no earlier one may end it.
        for (int shot = 0; shot < 4; shot++)
        {
            crosshair.Shoot(640, 360, acierto: true);
            Seconds(0.08f);
            Assert.True(crosshair.mirillasku.Enabled && crosshair.mirillaUp.Enabled);
        }
    }

    [Fact]
    public void A_boost_that_runs_out_in_the_fight_takes_its_badge_and_its_benefit_along()
    {
        Open(Waves("1"));
        Until(() => Run.isShowCanvas);
        // The kind has to be stored before Accept, and the boost accepted before the fight starts.
        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Ammo);
        TimedBoost.Accept();
        PressStart();
        Assert.Equal((true, 3), (Hud.boostBadge.obj_events.IsOn, TeamFactor.TeamFactorGamblitAmmo));

        // Moves the clock to the end of the boost instead of playing it out. The 1.1 s that follow
        // give the fight time to notice, and the factor falls from 3 back to 1.
        Clock.UtcNow += TimedBoost.Duration;
        Seconds(1.1f);
        Assert.Equal((false, 1), (Hud.boostBadge.obj_events.IsOn, TeamFactor.TeamFactorGamblitAmmo));
    }

    /// <summary>
    /// X and Y are fractions of the picture and Z is the distance from the camera, negative behind
    /// it.
    /// </summary>
    static SceneObject At(Vector3 inView) => new() { Transform = { Position = Camera.Main!.ViewportToWorld(inView) } };
}
