/*
 * Sends the player from one spawn point to another in a simulated scene and checks where he, his
 * camera, the clock and gravity end up. A test first describes the points as markup, through
 * LayOut or PlayerPoints, and adds obstacles with Scenery. StartWith then starts the mission. Only
 * after it can Spot find a point, because it searches the live scene, and changes to a point's
 * fields follow there too. A key or a nextSpawn call begins the move, and Frames, Seconds or Until
 * let time pass before the asserts.
 */
namespace Halvex.Tests;

public class MoveTests : RangeTest
{
    /// <summary>
    /// Single throws if no point or more than one has the name, so a misspelt name fails at once.
    /// Bend and Raft carry no SpawnPlayerValues and can't be found this way.
    /// </summary>
    static SpawnPlayerValues Spot(string name) => Scene.FindAll<SpawnPlayerValues>().Single(point => point.Name == name);

    /// <summary>
    /// Both arguments are spliced in as further attributes of Start and Side. Start leads to Side
    /// and Ahead, and Side leads back, but Ahead has no way on, so a test that needs one sets it
    /// after StartWith. Ahead is about 14.6 from Start (the root of 4² + 14²), and the straight way
    /// there passes its middle at -2 0 7, where several tests put their obstacle.
    /// </summary>
    void LayOut(string start = "", string side = "") => PlayerPoints = $"""
        <object name="Start"><SpawnPlayerValues {Framing} nextSpawnPlayerRight="#Side" timeRunningMercenarioRight="1.2"
          nextSpawnPlayerFront="#Ahead" {start}/></object>
        <object name="Side" at="5 0 0" turn="0 -15 0"><SpawnPlayerValues {Framing} nextSpawnPlayerLeft="#Start"
          timeRunningMercenarioLeft="1.2" {side}/></object>
        <object name="Ahead" at="-4 0 14" turn="0 -30 0"><SpawnPlayerValues {Framing}/></object>
        <object name="Bend" at="4 0 7"/>
        <object name="Raft"/>
        """;

    /// <summary>
    /// Compares the point he is assigned to as well as the place where he stands, since the first
    /// can change while he is still on his way.
    /// </summary>
    static void AssertAt(SpawnPlayerValues point)
    {
        Assert.Same(point, Player.myspawnplayer);
        Assert.InRange(Vector3.Distance(Player.Transform.Position, point.Transform.Position), 0, 0.02f);
    }

    [Fact]
    public void An_offered_cover_shows_its_button_and_a_pinned_player_moves_only_when_it_is_offered()
    {
        LayOut();
        StartWith();
        var button = Player.ControlsUI!.btn_moveRight!.Object;
        // With the moves withdrawn, the first tap of D must do nothing. The flag for the right
        // side is then set by hand, so the same key has to work without any other change.
        EnableCoverChange.SetMoves(Player, isAllowed: false);
        Input.Tap(Key.D);
        Frames(3);
        Assert.False(button.IsActive || Player.isMovingBetweenSpawns);

        Player.canMovingToRightSpawn = true;
        Frames();
        Assert.Equal((true, "CHANGE COVER!"), (button.IsActive, Player.Hud!.panelCentralText.Text));

        Input.Tap(Key.D);
        Seconds(2);
        AssertAt(Spot("Side"));
        Assert.False(button.IsActive);
    }

    [Fact]
    public void He_is_warned_of_a_grenade_but_not_sent_back_to_it()
    {
        LayOut();
        StartWith();
        // It lies 1 from Start and 6 from Side, so it makes the move to the right an offer. It is
        // still there after the dash, which is why the way back must not be offered.
        Resources.Load<GrenadeController>("Prefabs/Grenade")!
            .Copy(new Vector3(-1, 0.2f, 0), Quaternion.Identity).ActivationButDontExplode();
        Frames(2);
        Assert.True(Player.canMovingToRightSpawn);

        Input.Tap(Key.D);
        Seconds(2);
        AssertAt(Spot("Side"));
        Assert.False(Player.canMovingToLeftSpawn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_worn_cover_points_to_the_next_unless_that_is_in_ruins_too(bool isRuined)
    {
        LayOut();
        // The numbers 20 and 200 are the health of the crates. A hit of 20 is as much as the near
        // one has, while the 5000 dealt to the far one in the second case is well beyond its 200.
        Crate("Here", "-0.6 0.5 0.8", 20, """AfectaCoverCercano="true" """);
        Crate("There", "4.8 0.5 0.8", 200, """AfectaCoverCercano="true" """);
        StartWith();
        LeaveGraceTime();
        if (isRuined) Piece("There").ApplyDamage(5000, default, default, Quaternion.Identity);

        Hurt(20);
        Assert.Equal(!isRuined, Player.canMovingToRightSpawn);
    }

    /// <summary>
    /// The run of 14.6 takes 4.7 s at multiplier 1, about 3.1 a second, and half of that at 2. At 9
    /// it would take 0.52 s, but timeRunningMercenario="1" is the shortest time allowed, so the
    /// result is 1.
    /// </summary>
    [Theory]
    [InlineData(1, 4.7f)]
    [InlineData(2, 2.35f)]
    [InlineData(9, 1)]
    public void A_run_is_no_faster_than_its_point_allows(float multiplier, float seconds)
    {
        LayOut($"""timeRunningMercenario="1" multiplierSpeedTransitionRunningMercenario="{multiplier}" """);
        StartWith();
        Player.nextSpawnFront();
        Assert.Equal(seconds, Until(() => !Player.isMovingBetweenSpawns), 0.15f);
    }

    [Theory]
    [InlineData("isHanging", "Rope.Hang", "CoverLoR.Hide")]
    [InlineData("isTumbado", "Run.Upright", "Prone.Hide")]
    public void He_hangs_or_lies_as_the_point_says_and_can_fire_afterwards(string flag, string onTheWay, string atTheEnd)
    {
        LayOut($"""{flag}="true" """);
        StartWith();
        Player.nextSpawnFront();
        // He is still under way after 1.5 s, so this reads the state of the run and not that of
        // the arrival.
        Seconds(1.5f);
        Assert.Equal("Base Layer." + onTheWay, Player.anim!.CurrentState(0).Path);

        Until(() => !Player.isMovingBetweenSpawns);
        Seconds(1.2f);
        Assert.Equal("Base Layer." + atTheEnd, Player.anim.CurrentState(0).Path);
        // Firing shows that the special pose has let go of him and that he can still rise from his
        // cover.
        FireOnce();
    }

    /// <summary>
    /// The height is the middle of the box. At 0.45 the box is 0.9 tall and stands on the ground as
    /// a wall from 0 to 0.9. At 0.8 it is 0.1 thick and hangs as a beam from 0.75 to 0.85. Its
    /// width of 8 bars the straight way.
    /// </summary>
    [Theory]
    [InlineData("isvault='true' timeVault='0.4'", 0.45f)]
    [InlineData("isTumbado='true' timeRunningMercenario='14'", 0.8f)]
    public void He_vaults_over_a_wall_and_crawls_under_a_beam_without_being_lifted_onto_it(string run, float height)
    {
        LayOut(run);
        Scenery($"""<object at="-2 {height} 7"><BoxCollider size="8 {(height < 0.5f ? 0.9f : 0.1f)} 0.4"/></object>""");
        StartWith();

        Player.nextSpawnFront();
        while (Player.isMovingBetweenSpawns)
        {
            // Checked in each frame, because a lift onto the obstacle would be over by the time he
            // arrives.
            Assert.InRange(Player.Transform.Position.Y, -0.01f, 0.2f);
            Frames();
        }
    }

    [Fact]
    public void He_stands_up_where_the_level_wants_it_and_stays_up_when_he_has_fired()
    {
        LayOut();
        StartWith();
        Spot("Ahead").forceStandUp = true;

        Player.nextSpawnFront();
        Until(() => !Player.isMovingBetweenSpawns);
        Seconds(0.5f);
        Assert.True(Player.isAiming);

        FireOnce();
        // Leaves him time to sink back into cover after the shot, which he must not do at this
        // point.
        Seconds(4);
        Assert.True(Player.isAiming);
    }

    [Fact]
    public void What_has_no_weight_at_a_point_has_it_again_when_the_mission_is_left()
    {
        LayOut();
        StartWith();
        Spot("Ahead").DisableGravity = true;

        Player.nextSpawnFront();
        // No frame runs between the call and this check, so the start of the move itself has to
        // switch gravity off, not the arrival.
        Assert.Equal(Vector3.Zero, Physics.Gravity);

        // Gravity belongs to the physics as a whole and not to the scene, so loading another scene
        // does not by itself bring it back.
        Scene.Load(Workshop.SceneName);
        Frames(3);
        Assert.Equal(Physics.EarthGravity, Physics.Gravity);
    }

    [Fact]
    public void Only_a_dash_after_a_rest_is_safe()
    {
        LayOut();
        StartWith();
        LeaveGraceTime();

        // Hits him 0.4 s into a dash that is set to 1.2 and tells whether he lost life. It returns
        // while he is still moving, so the next call turns him round in mid-dash.
        bool IsHurtOnTheWay(Key key)
        {
            float before = Player.actual_life;
            Input.Tap(key);
            Seconds(0.4f);
            Hurt(10);
            return Player.actual_life < before;
        }

        // The elements are evaluated from left to right, so the three dashes follow each other
        // without a rest: the first is safe and the next two are not. After 4 s at Side the dash
        // back is safe again.
        Assert.Equal([false, true, true], [IsHurtOnTheWay(Key.D), IsHurtOnTheWay(Key.A), IsHurtOnTheWay(Key.D)]);
        Seconds(4);
        Assert.False(IsHurtOnTheWay(Key.A));
    }

    [Fact]
    public void Running_ahead_and_back_is_no_shield_although_the_camera_takes_longer()
    {
        LayOut("""nextSpawnPlayerFwd="#Ahead" timeRunningMercenarioFwd="2" """);
        StartWith();
        LeaveGraceTime();
        Spot("Ahead").nextSpawnPlayerBack = Spot("Start");
        Input.Tap(Key.W);
        Seconds(4.5f);

        Input.Tap(Key.S);
        Seconds(0.4f);
        Hurt(10);

        // Both must hold together: a loss of life counts here only if he is still on the run when
        // it is checked.
        Assert.True(Player.isMovingBetweenSpawns && Player.actual_life < Player.initial_life);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void The_view_follows_the_mouse_alike_at_any_frame_rate_and_in_both_axes(int rate)
    {
        StartWith();
        // Both rates cover half a second and 200 counts per axis: 15 frames at 30, 60 frames at
        // 120. The view turns 0.07 degrees per count, which makes 14. The pitch is negative
        // because a positive count tilts the view up.
        for (int frame = 0; frame < rate / 2; frame++)
        {
            Input.Turn(new Vector2(200, 200) / (rate / 2));
            World.Step(1f / rate);
        }
        Frames();

        Assert.Equal(14, Maths.DeltaAngle(0, View.EulerAngles.Y), 0.05f);
        Assert.Equal(-14, Maths.DeltaAngle(0, View.EulerAngles.X), 0.05f);
    }

    /// <summary>
    /// The view may turn 60 degrees to either side of the point's facing: 350 + 60 = 410, which
    /// reads as 50, and 10 - 60 = -50, which reads as 310. At 0.07 degrees per count, 5000 counts
    /// ask for 350 degrees, far past the limit.
    /// </summary>
    [Theory]
    [InlineData(350, 5000, 50)]
    [InlineData(10, -5000, 310)]
    public void The_limits_of_the_view_hold_across_north(float facing, float counts, float limit)
    {
        PlayerPoints = $"""<object name="Start" turn="0 {facing} 0"><SpawnPlayerValues {Framing}/></object>""";
        StartWith();

        Input.Turn(new Vector2(counts, 0));
        Frames(3);

        Assert.Equal(limit, View.EulerAngles.Y, 0.05f);
    }

    /// <summary>
    /// A pixel turns the view by 0.14 degrees, so 40 make 5.6. The second case starts on the
    /// trigger, and the third moves 90 pixels in one event, which is taken for a jump of the finger
    /// and ignored.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, 40, 5.6f)]
    [InlineData(0.9f, 0.2f, 40, 0)]
    [InlineData(0.5f, 0.5f, 90, 0)]
    public void A_finger_turns_the_view_unless_it_is_on_the_trigger_or_jumps(float x, float y, float pixels, float degrees)
    {
        StartWith();

        var finger = new Vector2(x * Screen.Width, y * Screen.Height);
        // Scaled to a screen 720 high, so the expected angle does not depend on the resolution in
        // use.
        Scene.Find<FingerManager>()!.OnFingerMove(finger, new Vector2(pixels * Screen.Height / 720, 0));
        Frames();

        Assert.Equal(degrees, Maths.DeltaAngle(0, View.EulerAngles.Y), 0.05f);
    }

    [Fact]
    public void At_a_high_cover_he_leans_out_to_fire_and_the_aim_stays_where_it_was()
    {
        PlayerPoints = $"""<object name="Start"><SpawnPlayerValues {Framing} isCoverUp="true"/></object>""";
        StartWith();
        // The view has to come to rest first, as this position is the reference for the whole
        // lean.
        Seconds(0.3f);
        Vector3 eye = View.Position;

        Rise();
        Seconds(0.6f);

        Assert.InRange(Player.Transform.Position.X, 0.3f, 0.55f);
        Assert.InRange(Vector3.Distance(eye, View.Position), 0, 0.02f);
        FireOnce();
    }

    [Fact]
    public void A_dash_ends_in_the_neighbours_cover_with_the_aim_still_on_its_target()
    {
        LayOut();
        StartWith();
        // Seen from Start the target is about 8 degrees to the right, from Side about 12 to the
        // left. The view must therefore turn by some 20 degrees during the dash to stay on it.
        var target = new Vector3(2, 1.4f, 14);
        AimAt(target);

        Input.Tap(Key.D);
        Seconds(1.8f);

        AssertAt(Spot("Side"));
        Assert.True(MissionTempData.ChangedCover);
        Assert.True(Player.anim.CurrentState(0).Is("Base Layer.CoverLoR.Hide"));
        Assert.InRange(Vector3.Angle(View.Forward, target - View.Position), 0, 2);
    }

    [Theory]
    [InlineData(Key.D, 0.5f, Key.A, "Start")]
    [InlineData(Key.W, 0.2f, Key.S, "Start")]
    [InlineData(Key.W, 1.6f, Key.S, "Start")]
    [InlineData(Key.W, 0.6f, Key.D, "Side")]
    public void He_can_change_his_mind_in_mid_run_without_a_jump(Key first, float seconds, Key second, string goal)
    {
        LayOut("""
            nextSpawnPlayerFwd="#Ahead" nextSpawnPlayerFwd_interpoints="#Bend" timeRunningMercenarioFwd="3"
            RunsThroughInterpoints="true"
            """);
        StartWith();
        // Ahead gets its ways back and to the right here. The way back shares Start's list of
        // interpoints, so both directions pass Bend.
        var ahead = Spot("Ahead");
        (ahead.RunsThroughInterpoints, ahead.nextSpawnPlayerBack, ahead.nextSpawnPlayerRight) = (true, Spot("Start"), Spot("Side"));
        ahead.nextSpawnPlayerBack_interpoints = Spot("Start").nextSpawnPlayerFwd_interpoints;
        Input.Tap(first);
        Seconds(seconds);

        Vector3 place = Player.Transform.Position, eye = View.Position, step = default;
        // The first frame only supplies a step to compare with. The second key is tapped in the
        // next one, so the change of direction itself is covered by the limit on how much a step
        // may differ from the last.
        for (int frame = 0; frame < 300; frame++)
        {
            if (frame == 1) Input.Tap(second);
            Frames();
            Vector3 nextStep = Player.Transform.Position - place;
            Assert.InRange(nextStep.Length(), 0, 0.15f);
            Assert.InRange(Vector3.Distance(eye, View.Position), 0, 0.2f);
            if (frame > 0) Assert.InRange(Vector3.Distance(step, nextStep), 0, 0.05f);
            (place, eye, step) = (Player.Transform.Position, View.Position, nextStep);
        }

        AssertAt(Spot(goal));
    }

    /// <summary>
    /// A third of the way into the dash he is near x 1.7, if his pace is even. A straight run from
    /// there to Ahead would cross the forbidden patch, entering at about x 1.3 and leaving at 0.5,
    /// so passing it by shows that he takes Side's route over Bend.
    /// </summary>
    [Fact]
    public void Sent_on_while_he_changes_cover_he_runs_round_what_is_between()
    {
        LayOut(side: """nextSpawnPlayerFront="#Ahead" nextSpawnPlayerFront_interpoints="#Bend" RunsThroughInterpoints="true" """);
        StartWith();
        Input.Tap(Key.D);
        Seconds(0.4f);

        Player.nextSpawnFront();
        while (Player.isMovingBetweenSpawns)
        {
            Assert.False(Player.Transform.Position is { X: > 0 and < 3, Z: > 1 and < 3 }, $"He is at {Player.Transform.Position}");
            Frames();
        }
        Seconds(0.5f);
        AssertAt(Spot("Ahead"));
    }

    [Fact]
    public void On_the_route_he_stays_in_the_picture_cannot_be_hurt_and_fires_again_on_arrival()
    {
        LayOut(start: """nextSpawnPlayerFront_interpoints="#Bend" """);
        StartWith();
        // Without this, the protection that follows the start could be mistaken for that of the
        // route.
        LeaveGraceTime();
        Input.Press(Key.MouseLeft);
        // One assignment gives both ends the same camera distance, so what is seen on the way does
        // not come from a change between the two.
        Player.defaultOffsetPlayerZ = Spot("Ahead").defaultOffsetPlayer.Z = -3.6f;
        Player.nextSpawnFront();
        Seconds(0.5f);

        while (Player.IsRunningToCover)
        {
            Hurt(100);
            // Viewport coordinates run from 0 to 1 across the picture, and a positive Z means in
            // front of the camera. Without the test of Z, a point behind it could pass.
            Vector3 seen = Player.CamaraPlayerCam.WorldToViewport(Player.Spine2.Position);
            Assert.True(seen is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f, Z: > 0 }, $"His chest is at {seen}");
            Frames();
        }
        // The trigger has been held since before the run and he was hit for 100 in each frame of
        // the loop, yet there is no shot and no loss of life. Shots must then come without a new
        // press.
        Assert.Equal((0, Player.initial_life), (Shots, Player.actual_life));

        Until(() => Shots > 0, within: 1.5f);
        Seconds(1);
        AssertAt(Spot("Ahead"));
        Assert.Equal(330, View.EulerAngles.Y, 1f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""canShootOnTransition="true" CameraFollowOnShootOnTransition="true" timeRunningMercenario="6" """)]
    public void The_camera_stays_out_of_the_roof_and_the_stairs_that_he_runs_down(string run)
    {
        PlayerPoints = $"""
            <object name="Start" at="0 3 0">
              <SpawnPlayerValues {Framing} nextSpawnPlayerFront="#Ahead" {run} RunsThroughInterpoints="true"
                nextSpawnPlayerFront_interpoints="#Edge #Foot"/>
            </object>
            <object name="Edge" at="0 3 6"/>
            <object name="Foot" at="0 0 10"/>
            <object name="Ahead" at="0 0 15"><SpawnPlayerValues {Framing}/></object>
            """;
        Scenery("""<object at="0 1.5 0"><BoxCollider size="4 3 12"/></object>""");
        // Step n has its top at 3 - 0.3n and ends at z 6 + 0.4n, so the far edges lie just on the
        // line from Edge to Foot. Invariant keeps the decimal point in any culture, as a comma
        // would spoil the coordinates.
        for (int step = 1; step < 10; step++)
            Scenery(FormattableString.Invariant(
                $"""<object at="0 {2.95f - 0.3f * step} {5.8f + 0.4f * step}"><BoxCollider size="2 0.1 0.4"/></object>"""));
        StartWith();
        Player.defaultOffsetPlayerZ = Spot("Ahead").defaultOffsetPlayer.Z = -3.6f;
        Seconds(1);

        Player.nextSpawnFront();
        while (Player.isMovingBetweenSpawns)
        {
            Frames();
            Assert.False(Physics.CheckSphere(View.Position, 0.15f, Layers.Solid), $"It is at {View.Position}");
            Vector3 seen = Player.CamaraPlayerCam.WorldToViewport(Player.Head.Position);
            Assert.True(seen is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }, $"His head is at {seen}");
        }
    }

    [Theory]
    [InlineData("0.85 1.5 6", "0.15 3 0.15", 0)]
    [InlineData("2.05 1.5 7", "2 3 2.4", -35)]
    [InlineData("-1.65 1.5 7", "2 3 2.4", 35)]
    public void Neither_a_post_that_he_runs_past_nor_a_narrow_passage_makes_the_camera_jump(string at, string size, float aim)
    {
        PlayerPoints = $"""
            <object name="Start"><SpawnPlayerValues {Framing} nextSpawnPlayerFront="#Ahead" canShootOnTransition="true"
              CameraFollowOnShootOnTransition="true" timeRunningMercenario="4"/></object>
            <object name="Ahead" at="0 0 15" turn="0 {aim} 0"><SpawnPlayerValues {Framing}/></object>
            """;
        Scenery($"""<object at="{at}"><BoxCollider size="{size}"/></object>""");
        StartWith();
        Player.defaultOffsetPlayerZ = Spot("Ahead").defaultOffsetPlayer.Z = -3.6f;
        Seconds(1);

        Player.nextSpawnFront();
        Vector3 eye = View.Position;
        while (Player.isMovingBetweenSpawns)
        {
            Frames();
            Assert.InRange(Vector3.Distance(eye, View.Position), 0, 0.3f);
            // The new position is stored in eye inside this call, after the distance to the last
            // one has been measured. Stored earlier, that distance would be zero and no jump could
            // be found.
            Assert.False(Physics.CheckSphere(eye = View.Position, 0.1f, Layers.Solid), $"It is at {eye}");
            Assert.False(Physics.Linecast(eye, Player.Head.Position, out _, Layers.Solid), $"It does not see him from {eye}");
        }
    }

    /// <summary>
    /// The first wreck lies across the middle of the straight way, the second lengthwise and about
    /// 0.3 beside it.
    /// </summary>
    [Theory]
    [InlineData("-2 0 7", 90)]
    [InlineData("-1.4 0 6", 0)]
    public void He_runs_round_a_wreck_on_his_route(string at, float heading)
    {
        LayOut(start: """RunsThroughInterpoints="true" """);
        Scenery($"""<object name="Jeep" at="{at}" turn="0 {heading} 0"><JeepControllerAni isStopParado="true"/></object>""");
        StartWith();
        var wreck = Scene.FindObject("Jeep")!;
        SceneController.instance.jeeps.Add(wreck.Get<JeepControllerAni>()!);

        Player.nextSpawnFront();
        while (Player.isMovingBetweenSpawns)
        {
            // In the wreck's own space the forbidden box is 2 wide and 4 long, whichever way the
            // wreck is turned.
            Vector3 place = wreck.Transform.InverseTransformPoint(Player.Transform.Position);
            Assert.False(MathF.Abs(place.X) < 1 && MathF.Abs(place.Z) < 2, $"He is inside it at {place}");
            Frames();
        }
        Seconds(0.5f);
        AssertAt(Spot("Ahead"));
    }

    /// <summary>
    /// Starts 0 and 8 s into a move set to 10, so both its beginning and its last part are tried. A
    /// hit of 100 must cost 20, and the held trigger must give 5 to 8 shots in its second.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void A_front_assault_keeps_the_cadency_and_takes_a_fifth_of_the_damage_to_its_end(float start)
    {
        LayOut(start: """canShootOnTransition="true" timeRunningMercenario="10" """);
        StartWith();
        LeaveGraceTime();
        Player.nextSpawnFront();
        Seconds(start);
        Input.Press(Key.MouseLeft);
        Seconds(1);

        Hurt(100);

        Assert.InRange(Shots, 5, 8);
        Assert.Equal(Player.initial_life - 20, Player.actual_life, 0.01f);
    }

    /// <summary>
    /// At 1 the slow motion lasts until the move ends, so no part of the move is left in which to
    /// give time back.
    /// </summary>
    [Theory]
    [InlineData(0.8f)]
    [InlineData(1)]
    public void A_slow_move_gives_time_back_and_the_next_move_is_not_slow(float slowUntil)
    {
        LayOut(start: $"""
            isSlowMotion="true" PercentageOutSlowMotion="{slowUntil}" timeRunningMercenario="1"
            multiplierSpeedTransitionRunningMercenario="5"
            """);
        StartWith();
        Spot("Ahead").nextSpawnPlayerLeft = Spot("Side");

        Player.nextSpawnFront();
        // Proves that time did slow down. Otherwise the last check would hold even if nothing had
        // happened.
        Until(() => Time.Scale < 1);
        Until(() => !Player.isMovingBetweenSpawns);
        Player.nextSpawnLeft();
        Seconds(0.5f);

        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void He_rides_with_a_point_on_a_vehicle_and_gets_off_when_he_leaves_it()
    {
        LayOut(side: """ObjetoPadre="#Raft" """);
        StartWith();
        var raft = Spot("Side").ObjetoPadre.Transform;

        Player.nextSpawnRight();
        Seconds(1.5f);
        raft.Translate(Vector3.Forward);
        Frames();
        AssertAt(Spot("Side"));

        Player.nextSpawnLeft();
        Seconds(1.5f);
        // No frame follows, so if he were still attached to the raft, this shift would carry him
        // off Start at once.
        raft.Translate(Vector3.Forward);
        AssertAt(Spot("Start"));
        Assert.Null(Player.ObjetoPadre);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_view_takes_a_panel_or_the_whole_picture_and_ends_with_its_move(bool isSplit)
    {
        // Each pair in WatchCameraTwo is a share of the move and the number of the view from there
        // on, so here the second view is on from start to end.
        LayOut(start: $"""
            timeRunningMercenario="1" TimeCamera="1" nextSpawnPlayerFront_CameraPoints="#Raft" WatchCameraTwo="0 2, 1 2"
            issplitCameraTwo="{isSplit}" nextSpawnPlayerFront_SecondCameraPoints="#Bend"
            """);
        StartWith();
        var inset = new SceneObject("Inset") { IsOn = false };
        Mission.splitscreens = [new SceneObject("Panel").Attach(new SplitCamController { CameraObjLinked = inset })];
        Spot("Ahead").nextSpawnPlayerLeft = Spot("Side");

        Player.nextSpawnFront();
        Seconds(0.7f);
        // The split view moves the camera of the panel, while the full one moves the player's own
        // camera root. Both must be found at Bend.
        Transform second = isSplit ? inset.Transform : CameraPlayerLinks.instance.CamaraPlayerRoot;
        Assert.InRange(Vector3.Distance(second.Position, new Vector3(4, 0, 7)), 0, 0.1f);
        Assert.Equal(isSplit, inset.IsOn);

        // The first move is set to 1 s and is broken off after 0.7, so its view has to be closed
        // by the move that replaces it.
        Player.nextSpawnLeft();
        Seconds(1.2f);
        Assert.False(inset.IsOn);
    }

    [Fact]
    public void The_camera_cuts_to_a_second_path_and_from_its_end_to_him_but_flies_nowhere_else()
    {
        LayOut(start: """
            timeRunningMercenario="2" TimeCamera="2" multiplierSpeedTransitionRunningMercenario="9"
            nextSpawnPlayerFront_CameraPoints="#Raft" WatchCameraTwo="0 1, 0.5 1, 0.51 2, 1 2"
            nextSpawnPlayerFront_SecondCameraPoints="#Bend" nextSpawnPlayerFront_SecondCameraTargetPoints="#Start"
            """);
        StartWith();
        Transform root = CameraPlayerLinks.instance.CamaraPlayerRoot;

        Player.nextSpawnFront();
        List<(Vector3 Place, Vector3 View)> cuts = [];
        for (int frame = 0; frame < 180; frame++)
        {
            Vector3 before = root.Position;
            Frames();
            // More than 0.5 in one frame counts as a cut. Two are expected: to Bend once half the
            // move is over, looking back at Start in the origin, and from there to Ahead. A third
            // would betray a jump elsewhere.
            if (Vector3.Distance(before, root.Position) > 0.5f) cuts.Add((root.Position, root.Forward));
        }

        Vector3 bend = new(4, 0, 7), ahead = Spot("Ahead").Transform.Position;
        Assert.Equal(2, cuts.Count);
        Assert.InRange(Vector3.Distance(cuts[0].Place, bend), 0, 0.1f);
        Assert.InRange(Vector3.Distance(cuts[0].View, -bend.Normalized), 0, 0.1f);
        Assert.InRange(Vector3.Distance(cuts[1].Place, ahead), 0, 0.1f);
    }

    [Fact]
    public void With_the_slow_motion_perk_he_dashes_at_his_usual_pace()
    {
        LayOut();
        StartWith();
        TIMESCALING.instance.ActivateSlowMotion(0.2f, 0, 15);
        // The two factors cancel, 0.2 × 5 = 1, so the dash set to 1.2 must be over within 1.4 s.
        Player.SlowMotionSpeed = 5;

        Player.nextSpawnRight();
        Seconds(1.4f);

        AssertAt(Spot("Side"));
    }

    [Fact]
    public void He_jumps_where_the_level_tells_him_to()
    {
        LayOut();
        Scenery("""<object at="-2 1 7" layer="9"><BoxCollider size="8 3 1" isTrigger="true"/><TriggerJumpPlayer/></object>""");
        StartWith();

        Player.nextSpawnFront();
        // The leap is looked for in the next state too, which catches it while it is still being
        // blended in. The trigger reaches from z 6.5 to 7.5.
        Until(() => Player.anim.CurrentState(0).Is("Base Layer.Leap") || Player.anim.NextState(0).Is("Base Layer.Leap"));

        Assert.InRange(Player.Transform.Position.Z, 6, 8);
    }
}
