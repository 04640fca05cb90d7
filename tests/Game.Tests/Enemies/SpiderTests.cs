/*
 * Pins down how spiders walk, aim, take damage and end, along with single legs, a destructible
 * part, a mine and a van. Enter leads into the spider missions: it writes the level, splices the
 * Routes patrol lines into it, starts the waves and waits until the spider is active, after which
 * the Spider property finds it in Run. A test then steps game time with Frames, Seconds or Until
 * and reads state in between, so the order of those calls is part of what is tested. Place builds
 * the scenes that need no mission.
 */
namespace Halvex.Tests;

public class SpiderTests : MissionTest
{
    /// <summary>
    /// Points are relative to the object's own place, so Line runs from x 0 to x 5 and Ledge starts
    /// 3 above the ground. A patch belongs to a stretch between two points: Run has two points and
    /// one patch, while the closed Round has six of both, three of which allow shooting.
    /// </summary>
    const string Routes = """
        <object name="Round" at="0 0 18">
          <LinePath points="-3 0 0, 0 0 -1, 3 0 0, 3 0 2, 0 0 3, -3 0 2" loop="true">
            <patches><p CanShoot="true"/><p CanShoot="true"/><p/><p CanShoot="true"/><p/><p/></patches>
          </LinePath>
        </object>
        <object name="Line" at="0 0 12"><LinePath points="0 0 0, 5 0 0"/></object>
        <object name="Run" at="0 0 12">
          <LinePath points="0 0 0, 0 0 -10"><patches><p JumpRadius="6"/></patches></LinePath>
        </object>
        <object name="Ledge" at="0 3 9">
          <LinePath points="0 0 0, 0 0 -1"><patches><p JumpRadius="9"/></patches></LinePath>
        </object>
        """;

    static SpiderController Spider => Run.map_spiders[0];

    /// <summary>
    /// The route serves both as the spawn place and as the patrol path, so it must be the name of
    /// an object in Routes. The text in more lands inside the spider element as extra attributes.
    /// </summary>
    static SpiderController Enter(string kind, string route, string more = "", string extras = "", string header = "")
    {
        WriteLevel(extras: extras);
        string level = Resources.FileAt("Scenes/" + Level)!.ReadXml().ToString();
        // The level must already be written, because its text is read back and stored again under
        // the same name before Play loads it. The splice hangs on the exact text of the Far
        // object; if that changed, Replace would match nothing and the routes would be missing.
        Resources.AddText("Scenes/" + Level, level.Replace("<object name=\"Far\">", Routes + "<object name=\"Far\">"));
        Play(Waves("1|1") + $"""
            <spiders><spider id="1" like="{kind}" oleada="0" spawn="{route}" patrolpath="{route}" {more}/></spiders>
            """, header);
        Until(() => Spider.IsActivo);
        return Spider;
    }

    /// <summary>
    /// Damage is worked out at once but applied by a routine on the player, so the wait gives it
    /// time to land before the caller reads any health.
    /// </summary>
    static void Blast(Vector3 place, float damage)
    {
        var hits = ExplosionLogic.CalculateExplosionDamage(place, 3, damage, Layers.Shootable);
        Player.StartRoutine(ExplosionLogic.ApplyExplosionDamage(hits));
        Seconds(0.3f);
    }

    /// <summary>
    /// The two near targets must be reached by a plain and by a mirrored leg. The other two are too
    /// far, about 12.7 from the body's origin, and too close, at that origin itself.
    /// </summary>
    [Theory]
    [InlineData("1 1 1", "0.3 -1 1.1", true)]
    [InlineData("-1 1 1", "0.3 -1 1.1", true)]
    [InlineData("1 1 1", "0 -9 9", false)]
    [InlineData("1 1 1", "0 0 0", false)]
    public void A_leg_reaches_what_it_can_and_stays_whole_otherwise(string scale, string target, bool isReached)
    {
        var body = Place($"""
            <object turn="0 70 0"><object name="Goal" at="{target}"/>
              <object prefab="Props/Spiders/Leg" scale="{scale}"><SpiderLegAnimator isMirrored="{scale[0] == '-'}"/></object>
            </object>
            """);
        var leg = body.GetInChildren<SpiderLegAnimator>()!;
        Vector3 goal = body.Transform.Find("Goal")!.Position, scaleBefore = leg.Transform.LocalScale;

        leg.SolveIK(goal);

        Assert.Equal(isReached, Vector3.Distance(leg.ankle.Position, goal) < 0.01f);
        // Holds for the missed targets as well: the leg may neither stretch beyond 2.2 nor fold up
        // below 0.59 to get nearer.
        Assert.InRange(Vector3.Distance(leg.hip.Position, leg.ankle.Position), 0.59f, 2.2f);
        // A mirrored leg carries a scale of -1 on x, which solving must not flip or reset.
        Assert.Equal(scaleBefore, leg.Transform.LocalScale);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bare_chain_of_bones_reaches_its_target_with_and_without_a_spine(bool hasSpine)
    {
        var body = Place("""
            <object turn="0 70 0"><object name="Goal" at="0.7 0.9 1"/><object prefab="Props/Spiders/Leg"/></object>
            """);
        var leg = body.GetInChildren<SpiderLegAnimator>()!;
        Vector3 goal = body.Transform.Find("Goal")!.Position;
        Transform[] chain = [leg.pelvis, leg.knee, leg.ankle];
        var ik = new IK1SpiderAnalytic();

        // With a spine the body goes in front as a fourth bone, and the flag has to agree with the
        // length of the chain.
        ik.Solve(hasSpine ? [body.Transform, .. chain] : chain, goal, hasSpine);
        // The distance is measured after this turn, so turning the knee must leave the ankle on
        // the target.
        ik.TurnKnee(leg.knee, leg.ankle);

        Assert.Equal(0, Vector3.Distance(leg.ankle.Position, goal), tolerance: 0.01);
    }

    [Fact]
    public void The_hips_limit_turns_with_the_body()
    {
        var body = Place("""
            <object>
              <object prefab="Props/Spiders/Leg"><SpiderLegAnimator ApplyConstraints="true" YRotHipMaxAngle="30"/></object>
            </object>
            """);
        var leg = body.GetInChildren<SpiderLegAnimator>()!;
        // The body turns only after the leg is in place, so a limit kept in world space would show
        // up as an error of 120 degrees.
        body.Transform.Rotate(new Vector3(0, 120, 0));

        foreach (int side in (int[])[-1, 1])
        {
            // The target lies about 79 degrees to the side (1 across, 0.2 ahead), well past the
            // limit of 30, so the leg has to stop at 30 on that side.
            leg.SolveIK(body.Transform.TransformPoint(new Vector3(side, -1, 0.2f)));
            // The ankle's position is used directly as a direction from the world origin, which
            // works because the body is placed without an offset and only turned.
            Assert.Equal(
                side * 30, Vector3.SignedAngle(body.Transform.Forward, leg.ankle.Position.Flat, Vector3.Up), tolerance: 0.5);
        }
    }

    [Theory]
    [InlineData("Spider", 2)]
    [InlineData("JumpingSpider", 2)]
    [InlineData("SpiderTank", 3)]
    public void It_moves_only_while_legs_push_and_its_standing_feet_stay_on_the_slope(string kind, int leastOnGround)
    {
        var spider =
            Enter(kind, "Round", extras: """<object at="0 0 19" turn="0 0 7"><BoxCollider size="30 0.1 20"/></object>""");
        var gait = spider.Movement.locomotion;
        Seconds(2);
        float walked = 0;
        for (int frame = 0; frame < 420; frame++)
        {
            // CanMove is read before and after the frame, since it may change within it; only when
            // both readings are false must the step stay under 0.06.
            var (place, couldMove) = (spider.Transform.Position, gait.CanMove);
            // ToDictionary stores the foot positions now. A lazy query would read them after the
            // frame and find no sliding at all.
            var standing = gait.MotorLegs.Where(leg => !leg.IsLifted).ToDictionary(leg => leg, leg => leg.ankle.Position);
            Frames(1);

            float step = Vector3.Distance(place, spider.Transform.Position);
            walked += step;
            Assert.True(couldMove || gait.CanMove || step < 0.06f);
            Assert.InRange(gait.LegsOnGround, leastOnGround, gait.MotorLegs.Length);
            // Feet that lifted during this frame are left out. Those that stood throughout may
            // slide 0.03 at most and must still touch the scenery.
            foreach (var (leg, foot) in standing.Where(pair => !pair.Key.IsLifted))
            {
                Assert.InRange(Vector3.Distance(foot, leg.ankle.Position), 0, 0.03f);
                Assert.True(Physics.CheckSphere(leg.ankle.Position, 0.1f, LayerMask.Of(Layers.Scenery)), $"{leg} at {foot}");
            }
        }
        // The lower bound catches a spider that passes the checks above by standing still; the
        // upper one allows an average of 0.05 a frame over 420 frames.
        Assert.InRange(walked, 3, 21);
    }

    [Fact]
    public void An_open_route_is_walked_as_often_as_asked_and_a_spare_leg_does_not_keep_it_from_stopping()
    {
        var spider = Enter("Spider", "Line");
        // The first motor leg is also listed as a non-motor leg, which must not keep the gait from
        // coming to rest.
        var (movement, gait) = (spider.Movement, spider.Movement.locomotion);
        (movement.PatrolLoops, gait.NonMotorLegs) = (2, [gait.MotorLegs[0]]);

        Until(() => movement.Loops == 1);
        // One pass along the open line counts as a loop: the first ends at x 5 and the second back
        // at x 0.
        Assert.Equal(5, spider.Transform.Position.X, tolerance: 0.01);
        Until(() => !movement.IsMoving && !gait.IsStopping);
        Assert.Equal((2, 0f, 4), (movement.Loops, spider.Transform.Position.X, gait.LegsOnGround));
    }

    [Fact]
    public void A_hit_wakes_its_guns_which_rest_behind_a_panel_and_after_the_mission()
    {
        // Speed 0 keeps the spider in place, so the hit of 1 and the flags set below are what
        // changes.
        var spider = Enter("Spider", "Round", """speed="0" Probabilidad_damageToPlayer="2" Potencia_damageToPlayer="1" """);
        Assert.Equal(184, spider.initialdamage);
        spider.ApplyDamage(1, Vector3.Zero, Vector3.Zero);
        Until(() => Player.actual_life < Player.initial_life);
        Assert.True(spider.Aim.IsInLOF(Player.Transform.Position) && spider.Aim.LaserLine!.Object.IsActive);

        // Reads the life on entry, so damage from earlier shots does not count against the six
        // seconds that follow.
        void ExpectSilence()
        {
            float life = Player.actual_life;
            Seconds(6);
            Assert.Equal(life, Player.actual_life);
        }

        // The two reasons for silence are tested apart: first paused with the spider still active,
        // then unpaused with it inactive.
        Run.isPaused = true;
        ExpectSilence();
        (Run.isPaused, spider.IsActivo) = (false, false);
        ExpectSilence();
    }

    [Fact]
    public void A_blast_hurts_the_body_once_and_its_end_is_reported_once_for_each_life()
    {
        var spider = Enter("Spider", "Line", """speed="0" Damage_Objetive="1000" """);
        var knees = spider.GetAllInChildren<SpiderDestructible>();
        Blast(spider.Transform.Position + Vector3.Up, 100);
        // The body loses 300 of its 1000 for a blast of 100, the same factor of three as 160
        // taking 480 from the tank's railgun. Counting the blast again for other parts would leave
        // less than 700.
        Assert.Equal(700, spider.damage_global);
        Assert.All(knees, knee => Assert.False(knee.AssociatedCollider!.Enabled || knee.Casing!.IsOn));

        // The same object lives twice, which shows that a second life is reported again and that
        // nothing is left over from the first. The totals go from 1 death and 800 points to 2 and
        // 1600.
        for (int life = 1; life <= 2; life++)
        {
            spider.ApplyDamage(2000, Vector3.Zero, Vector3.Zero);
            Until(() => !spider.Object.IsOn);
            const int ScoreFor1000 = 800;
            Assert.Equal(
                (life, life * ScoreFor1000), (Run.EnemiesDiedCounter_enMisionActual, MissionTempData.puntosEnemigosEliminados));

            // The object is switched on again before Initialize, which must restore the health,
            // the layer and the knee casings.
            spider.Object.IsOn = true;
            spider.Initialize();
            Assert.Equal((1000, Layers.Enemies, true), (spider.damage_global, spider.Object.Layer, knees[0].Casing!.IsOn));
        }
    }

    [Fact]
    public void The_fall_of_a_spider_that_is_a_boss_is_shown()
    {
        var spider = Enter(
            "Spider", "Round", """prefab="LittleTam" isBoss="True" """, header: "<isFinalBossMission>True</isFinalBossMission>");
        var fight = spider.Get<BossEvent>()!;
        // The fight is entered and its guard dropped by hand, so the test does not depend on the
        // timing of the boss script.
        fight.Enter();
        fight.DropGuard();
        spider.ApplyDamage(1000, Vector3.Zero, Vector3.Zero);
        Frames();
        Assert.True(fight.HasFallen);
    }

    /// <summary>
    /// The first blow of 100 meets a Child with 20. Passing on the full 100 would finish Top too
    /// early, before its second hit is told. The repeated blow adds nothing, as Child is used up.
    /// Piece never appears under its own name, since its hits are told as Top's; 49 and 1 make up
    /// Top's own 50.
    /// </summary>
    [Fact]
    public void A_part_passes_on_only_what_it_lost_and_is_used_up_with_its_children()
    {
        var parts = Place("""
            <object name="Top"><SpiderDestructible Damage="50" AccumulateDamageFromChildren="true" Children="#Child #Piece"/>
              <object name="Child"><SpiderDestructible Damage="20" parent="#Top"/></object>
              <object name="Piece"><SpiderDestructible Damage="30" parent="#Top" SamePieceAsParent="true"/></object>
            </object>
            """).GetAllInChildren<SpiderDestructible>();
        List<string> told = [];
        foreach (var part in parts)
        {
            part.OnHitPart += hit => told.Add($"{hit.Name} hit");
            part.OnDestroyPart += lost => told.Add($"{lost.Name} lost");
        }

        parts[1].ApplyDamage(100, default, default);
        parts[1].ApplyDamage(100, default, default);
        parts[2].ApplyDamage(49, default, default);
        parts[2].ApplyDamage(1, default, default);

        Assert.Equal(["Top hit", "Child lost", "Top hit", "Top lost"], told);
    }

    [Theory]
    [InlineData("Run", false)]
    [InlineData("Run", true)]
    [InlineData("Ledge", false)]
    public void A_jumping_spider_bursts_at_the_player_unless_it_is_shot_while_it_blinks(string route, bool isShot)
    {
        // The box spans heights 0 to 3 and z 7 to 10, which puts solid ground under Ledge.
        var spider = Enter("JumpingSpider", route, extras: """<object at="0 1.5 8.5"><BoxCollider size="3 3 3"/></object>""");
        // Waits for the blink, the moment between the decision to jump and the burst in which a
        // shot can still prevent harm.
        Until(() => spider.JumpAttack!.AdditiveAnim[0].IsOn);
        if (isShot) spider.ApplyDamage(1000, Vector3.Zero, Vector3.Zero);
        Until(() => !spider.Object.IsOn);

        Assert.Equal(isShot, Player.actual_life == Player.initial_life);
        // Bursting counts as a death just as being shot does, and neither may count twice.
        Assert.Equal(1, Run.EnemiesDiedCounter_enMisionActual);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_jump_that_ends_after_the_mission_or_behind_a_panel_hurts_nobody(bool isWon)
    {
        var spider = Enter("JumpingSpider", "Run");
        // This level has no extra box, so a height above 0.5 means the spider is already in the
        // air when the mission ends or pauses.
        Until(() => spider.Transform.Position.Y > 0.5f);
        if (isWon) (Run.isfinalmision, Run.estadoescena) = (true, SceneController.EstadosEscena.finalmision);
        else Run.isPaused = true;
        Until(() => !spider.Object.IsOn);

        Assert.Equal(Player.initial_life, Player.actual_life);
    }

    /// <summary>
    /// Follows one fight in order: shield up, a first aiming window that is survived, a second in
    /// which the gun is lost, then two legs. Later numbers build on earlier ones, so steps cannot
    /// be swapped.
    /// </summary>
    [Theory]
    [InlineData("False")]
    [InlineData("True")]
    public void The_tank_loses_its_railgun_only_while_it_aims_then_limps_and_falls_with_its_second_leg(string pausedOnIntro)
    {
        var tank = Enter("SpiderTank", "Round", $"""pausedOnIntro="{pausedOnIntro}" Probabilidad_damageToPlayer="0" """,
            header: "<isFinalBossMission>True</isFinalBossMission>");
        var script = tank.Get<SpiderTankEvents>()!;
        var (gun, legs) = (script.RailGunPart, script.ObservableLegsPieces.Select(leg => leg.DestructiblePart!).ToList());
        Seconds(0.1f);
        Run.map_enemies[0].KillEnemy();
        Blast(gun.Transform.Position, 160);
        // With the shield up the gun keeps its 1900, and killing the wave's other enemy does not
        // advance the wave while the railgun is whole.
        Assert.Equal((1900, 0), (gun.Damage, Stage.Wave));

        Until(() => !tank.ForceField!.StopsShots, 30);
        Assert.True(tank.IsAboutToStrike);
        var hull = tank.Transform.FindDeep("Turret")!.Object;
        Assert.Equal((true, false), (tank.IsHurtAt(gun.Object), tank.IsHurtAt(hull)));
        Blast(gun.Transform.Position, 160);
        Blast(legs[0].Children[0].Transform.Position, 160);
        // In the window only the gun gives way, 3 times 160 or 480, while the leg keeps its 1400
        // under the same blast.
        Assert.Equal((1900 - 480, 1400, 1196), (gun.Damage, legs[0].Damage, tank.damage_global));
        Frames();
        Assert.False(tank.Get<BossEvent>()!.IsGuarded);
        Until(() => tank.ForceField!.ShieldEnabled, 30);
        Assert.True(tank.Get<BossEvent>()!.IsGuarded);
        Assert.Equal(Player.initial_life - 200, Player.actual_life);

        Until(() => !tank.ForceField!.StopsShots, 30);
        // The gun has 1420 left, so 2000 is sure to break it; that moves the wave on and calls off
        // the strike.
        gun.ApplyDamage(2000, default, default);
        Assert.Equal((1, false), (Stage.Wave, tank.IsAboutToStrike));
        foreach (float speed in (float[])[2.2f, 0.55f])
        {
            // Picks the next whole leg on each pass. Walking more than 1 first gives the tank time
            // to settle on its speed, which drops to a quarter, from 2.2 to 0.55, once the first
            // leg is gone.
            var leg = legs.First(leg => !leg.IsDamaged);
            Until(() => leg.AssociatedCollider!.Enabled);
            Vector3 place = tank.Transform.Position;
            Until(() => Vector3.Distance(place, tank.Transform.Position) > 1);
            Assert.Equal(speed, tank.Movement.Targetspeed);
            leg.Children[0].ApplyDamage(1400, default, default);
        }
        Until(() => tank.isDamaged);
        Assert.True(Run.AreBossesBeaten);
    }

    [Theory]
    [InlineData(Id, "Kesu", true)]
    [InlineData(Id, "Zirra", true)]
    [InlineData("another", "Kesu", false)]
    public void A_mine_rises_when_the_player_fires_in_its_own_mission(string mission, string weapon, bool isArmed)
    {
        WriteLevel("""<MineSmartObject ownerType="PLAYER" Mine="#Mine"/>""", """
            <object at="-4 0 6"><object prefab="Prefabs/Mine" name="Mine"/></object>
            """);
        MLoadMission.SelectedWeapon = Resources.Load<DataWeapon>("Data/weapons_list/" + weapon);
        Open(Waves("1"));
        // The tag is set after the level opens but before the start, so the mission decides
        // whether the mine belongs.
        Scene.FindObject("First")!.Get<SpawnPlayerValues>()!.TagToShowOnScene = mission;
        var mine = Scene.Find<GrenadeController>()!;
        PressStart();
        Seconds(3);
        Assert.False(mine.IsActive);

        Input.Press(Controls.KeyOf(Control.Fire));
        Seconds(3);
        Assert.Equal((isArmed, isArmed, isArmed), (mine.IsActive, mine.Object.IsActive, mine.Transform.Position.Y > 1));
    }

    [Fact]
    public void The_van_drives_from_its_first_waypoint_round_a_bend_and_parks_at_the_last()
    {
        var van = Place("""
            <object>
              <object at="0 -0.5 0"><BoxCollider size="200 1 200"/></object>
              <object name="Road" at="0 2 0"><object/><object at="0 0 15"/><object at="12 0 28"/><object at="30 0 30"/></object>
              <object prefab="Props/DrivenVan"><JeepController activo="true" waypointContainers="#Road"/></object>
            </object>
            """).GetInChildren<JeepController>()!;

        Until(() => !van.activo, 20);
        Seconds(1);

        // The last waypoint hangs 2 above the floor, whose top is at height 0. For a van measured
        // at floor level, 3 to 4.2 means parking about 2.2 to 3.7 away across the ground.
        Assert.InRange(Vector3.Distance(van.Transform.Position, new Vector3(30, 2, 30)), 3, 4.2f);
        Assert.True(van.Transform.Up.Y > 0.98f && van.CurrentGear > 0);
    }
}
