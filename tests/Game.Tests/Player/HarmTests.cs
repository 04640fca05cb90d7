/*
 * Checks what a hit costs the player and his cover. Most tests start him in the open or between
 * two crates, get past the first two seconds, in which shots do nothing, and then hurt him by
 * shots, direct damage or a blast. Direct damage goes past the cover and that early protection.
 * The results are read from LifeLost, from actualDamage, which holds what a crate has left, and
 * from the HUD.
 */
namespace Halvex.Tests;

public class HarmTests : RangeTest
{
    static float LifeLost => Player.initial_life - Player.actual_life;

    /// <summary>
    /// Puts one crate on each side of him, close enough to count as his cover. The grace time has
    /// to be over, or the shots of the tests would do nothing.
    /// </summary>
    void StartBehindCover(float health = 200)
    {
        Crate("Near", "-0.6 0.5 0.8", health, """AfectaCoverCercano="true" """);
        Crate("Far", "0.6 0.5 0.8", health, """AfectaCoverCercano="true" """);
        StartWith();
        LeaveGraceTime();
    }

    /// <summary>
    /// Both crates together hold 400. Down in cover the hit of 40 goes into one crate, which leaves
    /// 360 or 90 percent. Up, he takes the 40 himself and the crate loses 6, which leaves 394 or
    /// 98.5 percent.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 40, 90)]
    [InlineData(true, 40, 6, 98.5f)]
    public void Cover_takes_all_of_a_hit_while_he_is_down_and_a_little_while_he_aims(bool isUp, float life, float wear, float bar)
    {
        StartBehindCover();
        if (isUp) Rise();

        Hurt(40);

        Assert.Equal(life, LifeLost);
        Assert.Equal((200, 200 - wear), (Piece("Near").actualDamage, Piece("Far").actualDamage));
        Assert.Equal(bar, MissionTempData.CoverHealth, 0.01f);
    }

    [Theory]
    [InlineData("PlayerPoint", false)]
    [InlineData("PlayerPoint", true)]
    [InlineData("PlayerPointHighLeft", true)]
    [InlineData("PlayerGun", false)]
    public void He_sees_what_his_cover_has_left_wherever_he_looks_but_not_on_the_crosshair(string point, bool isUp)
    {
        PlayerPoints = $"""<object prefab="Props/{point}" name="Start" at="0 0 20"/>""";
        Crate("Cover", "1 0.5 20.6", 200, """AfectaCoverCercano="true" """);
        StartWith(header: "FoV=43");
        LeaveGraceTime();
        if (isUp) Rise();
        Hurt(40);

        var panel = Player.myspawnplayer.coberturaCanvasLinked!;
        // Straight ahead and then the four corners of his view.
        foreach (var (pitch, yaw) in new[] { (0, 0), (20, -40), (20, 40), (-20, -40), (-20, 40) })
        {
            (Player.pitch, Player.yaw) = (pitch, yaw);
            Seconds(0.5f);
            Assert.Equal(1, panel.canvasgroup.Alpha);
            Vector2 cover = Ui.FromViewport(Player.AimCamera.WorldToViewport(panel.Transform.Position).XY);
            // The cover's place on the screen plus the panel's own shift gives where the panel is
            // drawn. It has to be at least 100 below the middle, clear of the crosshair.
            Vector2 place = cover + panel.tr.LocalPosition.XY;
            Assert.InRange(MathF.Abs(place.X), 0, 560);
            Assert.InRange(place.Y, -300, -100);
        }
    }

    [Fact]
    public void A_blasted_piece_takes_nothing_from_the_others_and_without_any_he_is_hurt_by_half()
    {
        StartBehindCover();
        Piece("Far").ApplyDamage(5000, default, default, Quaternion.Identity);
        Hurt(20);
        // The broken crate still counts in the whole: 180 of 400 is 45 percent.
        Assert.Equal((0, 45), (LifeLost, MathF.Round(MissionTempData.CoverHealth)));

        Piece("Near").ApplyDamage(5000, default, default, Quaternion.Identity);
        Hurt(20);
        // With no cover left, half of the 20 reaches him.
        Assert.Equal(10, LifeLost);
    }

    /// <summary>
    /// A video that works pays 50 bullets and lifts his health from 0.2 to 0.7. One that fails pays
    /// nothing, and the offer stays.
    /// </summary>
    [Theory]
    [InlineData(Answers.Well, 50, 0.7f)]
    [InlineData(Answers.Badly, 0, 0.2f)]
    public void Near_the_end_a_video_is_offered_until_it_has_paid_bullets_and_health(Answers ads, int bullets, float health)
    {
        Prefs.SetInt("allow_refillbeforeend", 1);
        StartBehindCover();
        Ads.Service.Answers = ads;
        var offer = Scene.Find<MoreBulletsOnDie>()!.btn_morebullets;
        int before = Korvane.bulletsGamblit;
        Assert.False(offer.IsReachable);

        Player.actual_life = 0.2f * Player.initial_life;
        Seconds(0.5f);
        Input.Tap(Key.V);
        // The mission is paused while the video runs, so both waits are needed to see it begin and
        // end.
        Until(() => Mission.isPaused);
        Until(() => !Mission.isPaused, within: 30);
        Frames(2);

        Assert.Equal((bullets, 1, bullets == 0), (Korvane.bulletsGamblit - before, Time.Scale, offer.IsReachable));
        Assert.Equal(health, Mission.PlayerHealthShare, 0.01f);
    }

    [Fact]
    public void Without_bullets_a_hit_behind_cover_costs_a_quarter_of_his_life_once_he_has_refused_the_supplies()
    {
        StartBehindCover();
        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        var offer = Player.Hud!.pausenomorebullets;

        Hurt(1);
        Until(() => offer.IsOpen, within: 2);
        // The first hit only opens the offer of supplies and costs no life.
        Assert.Equal(0, LifeLost);

        offer.GotoResume();
        // After the refusal even a hit of 1 takes a quarter of his life.
        Hurt(1);
        Assert.Equal((Player.initial_life / 4, "OUT OF AMMO"), (LifeLost, Player.Hud.panelCentralText.Text));
    }

    [Fact]
    public void Whoever_has_paid_to_be_invulnerable_survives_any_hit_and_is_left_in_peace()
    {
        Prefs.SetInt("allow_refillbeforeend", 1);
        Korvane.MODE_DIOS = true;
        StartBehindCover();
        Player.ApplyDirectDamage(2 * Player.initial_life, default, default, PlayerControl.origenDamage.zombie);
        // Outlasts the protection of the last chance, so that the second blow really tests him.
        Seconds(3);
        Player.ApplyDirectDamage(2 * Player.initial_life, default, default, PlayerControl.origenDamage.zombie);
        Assert.Equal((false, Player.initial_life / 10), (Player.isDead, Player.actual_life));

        Rise();
        Hurt(1);
        Frames(2);
        // His life is down to a tenth, and still neither the video nor a warning may bother him.
        Assert.False(Scene.Find<MoreBulletsOnDie>()!.btn_morebullets.IsReachable);
        Assert.Equal("", Player.Hud!.panelCentralText.Text);
    }

    [Fact]
    public void The_timed_boost_softens_hits_until_it_runs_out()
    {
        StartWith();
        LeaveGraceTime();
        Prefs.SetInt("id_event", (int)TimedBoost.Kind.Ammo);
        TimedBoost.Accept();
        // A shot of 100 costs 7.5 instead of 50 and direct harm 25 instead of 100.
        Assert.Equal((7.5f, 25), (LostTo(() => Hurt(100)), LostTo(HurtDirectly)));

        Clock.UtcNow += TimedBoost.Duration;
        Assert.Equal((50, 100), (LostTo(() => Hurt(100)), LostTo(HurtDirectly)));

        static void HurtDirectly() => Player.ApplyDirectDamage(100, default, default, PlayerControl.origenDamage.zombie);

        // Compares before and after, so that earlier losses do not count.
        static float LostTo(Action harm)
        {
            float before = LifeLost;
            harm();
            return LifeLost - before;
        }
    }

    [Fact]
    public void The_first_two_seconds_stop_shots_but_not_direct_harm()
    {
        StartWith();
        MissionTempData.tiempojuego = 1.9f;

        Hurt(100);
        Player.ApplyDirectDamage(30, default, default, PlayerControl.origenDamage.zombie);

        // Only the direct 30 arrives. The shot of 100 falls within the first two seconds.
        Assert.Equal(30, LifeLost);
    }

    [Fact]
    public void The_last_chance_outlasts_a_pause_and_then_he_falls_and_the_mission_is_lost()
    {
        StartWith();
        LeaveGraceTime();
        Hurt(5000);
        Mission.isPaused = true;
        // Paused time must not use up the protection: after two played seconds he still cannot be
        // killed, after 2.6 he can.
        Seconds(3);
        Mission.isPaused = false;
        Seconds(2);
        Hurt(5000);
        Assert.Equal((false, 0.1f), (Player.isDead, Player.actual_life));

        Seconds(0.6f);
        Hurt(5000);
        Until(() => Startup.Outcome == "lost");

        Assert.InRange(Player.Head.Position.Y, -0.05f, 0.5f);
    }

    [Theory]
    [InlineData(true, "LAST CHANCE! GET DOWN!")]
    [InlineData(false, "LAST CHANCE!")]
    public void The_last_chance_tells_him_to_get_down_only_while_he_is_up(bool isUp, string warning)
    {
        StartWith();
        LeaveGraceTime();
        if (isUp) Rise();

        Hurt(5000);

        Assert.Equal(warning, Player.Hud!.panelCentralText.Text);
    }

    /// <summary>
    /// Both values of mark lose without a tap, and seven taps a second win.
    /// </summary>
    [Theory]
    [InlineData(0, 0.65f, false)]
    [InlineData(0, 0, false)]
    [InlineData(7, 0.65f, true)]
    public void The_struggle_is_won_by_tapping(int tapsASecond, float mark, bool isWon)
    {
        Dummy("0 1.2");
        StartWith();
        float zoom = Player.CamaraPlayerCam.FieldOfView;
        Soldiers[0].isZombieActionDecisionFloat = mark;

        Player.show_quickAction(Soldiers[0]);
        for (int frame = 0; Player.isQuickAction; frame++)
        {
            // Whole-number division spreads the taps over 60 frames. At seven a second the first
            // comes in frame 8, where 56 / 60 is 0 and 63 / 60 is 1. At zero there is none.
            if (frame * tapsASecond / 60 < (frame + 1) * tapsASecond / 60) Input.Tap(Key.Space);
            Frames();
        }
        Assert.Equal(isWon, LifeLost == 0);
        Assert.False(Player.isDead);

        Seconds(3.5f);
        // Won or lost, the attacker is dead afterwards and the view is back at its old zoom.
        Assert.True(Soldiers[0].isDead);
        Assert.Equal(zoom, Player.CamaraPlayerCam.FieldOfView, 0.2f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Onlookers_move_on_after_a_struggle_that_was_paused(bool pausesFirst)
    {
        Dummy("0 1.2");
        Dummy("4 12");
        StartWith();
        if (pausesFirst) Mission.isPaused = true;
        Frames(2);

        Player.show_quickAction(Soldiers[0]);
        Mission.isPaused = true;
        Frames(2);
        Mission.isPaused = false;
        Frames(2);
        // The end of the pause must not set the onlooker moving while the struggle still goes on.
        Assert.Equal(0, Soldiers[1].anim.Speed);

        // The struggle and the showing of its result both have to be over before he may move.
        Until(() => Player is { isQuickAction: false, isQuickActionResult: false }, within: 20);
        Assert.Equal(1, Soldiers[1].anim.Speed);
    }

    [Fact]
    public void Nothing_hits_him_or_his_cover_while_a_perk_runs()
    {
        StartBehindCover();
        // Up, he would lose 40 and the crate 6 without the perk.
        Rise();
        Mission.isPerkTimeActive = true;

        Hurt(40);

        Assert.Equal((0, 200), (LifeLost, Piece("Far").actualDamage));
    }

    [Fact]
    public void A_team_mate_spares_him_three_quarters_and_falls_with_him()
    {
        StartBehindCover();
        var mate = Mission.myPlayerApoyo = Place("""<object prefab="People/Rika" at="2 0 0"><PlayerIAApoyo/></object>""")
            .Get<PlayerIAApoyo>()!;
        Rise();

        Hurt(40);
        // A quarter of the 40 that he takes alone when he is up.
        Assert.Equal(10, LifeLost);

        Player.Kill(PlayerControl.origenDamage.enemigo, default, default);
        Seconds(0.9f);
        Assert.InRange(mate.Transform.FindDeep("Head")!.Position.Y, 0, 1.2f);
    }

    /// <summary>
    /// The mine goes off 6 to the left or right, and the crate on the other side loses its 50.
    /// </summary>
    [Theory]
    [InlineData(-1, "Far")]
    [InlineData(1, "Near")]
    public void A_blast_wears_the_piece_that_is_farthest_from_where_it_went_off(float side, string worn)
    {
        StartBehindCover();
        var mine = Resources.Load<GrenadeController>("Prefabs/Mine")!.Copy(new Vector3(6 * side, 1, 6), Quaternion.Identity);
        mine.Get<MineExplosion>()!.DamageExplosion = 50;

        mine.ExplosionNow();

        Assert.Equal(150, Piece(worn).actualDamage);
    }

    [Fact]
    public void The_cover_bar_counts_what_a_blast_itself_takes_from_the_pieces()
    {
        StartBehindCover();

        Resources.Load<GrenadeController>("Prefabs/Grenade")!.Copy(new Vector3(1, 0.6f, 2.5f), Quaternion.Identity).ExplosionNow();
        Seconds(0.5f);

        float left = Piece("Near").HealthLeft + Piece("Far").HealthLeft;
        // Makes sure that the blast took something and left something, so that the bar has a real
        // share of the 400 to show.
        Assert.InRange(left, 1, 399);
        Assert.Equal(left / 400, Player.Hud!.cover_slider!.Fill, 0.001f);
    }
}
