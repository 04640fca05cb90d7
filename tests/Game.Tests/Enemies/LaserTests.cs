/*
 * Plays laser posts and single turrets through simulated time and checks whom a beam hits, how the
 * heads of a post share its health and how a turret turns. There are two set-ups. StartWithPost
 * brings one custom enemy into a running mission and returns once it is active, and Post, Head and
 * Lost then read the live state afresh at each use, so they mean something only after it.
 * LoneTurret puts a turret on a carrier without any post, for the tests that need exact angles and
 * times.
 */
namespace Halvex.Tests;

public class LaserTests : ArenaTest
{
    static CustomEnemy Post => Mission.map_custom_enemies[0];
    static float Lost => Player.initial_life - Player.actual_life;

    static LaserTurret Head(int index) => HeadsOf(Post)[index];

    /// <summary>
    /// The tests rely on the order in which Collect yields the heads: in a stack, 0 is the top one,
    /// which has to go first, and 2 the bottom one.
    /// </summary>
    static List<LaserTurret> HeadsOf(CustomEnemy post)
    {
        List<LaserTurret> heads = [];
        post.Transform.Collect(heads);
        return heads;
    }

    /// <summary>
    /// Links two spawn places to each other, so that the player has somewhere to run and a way
    /// back. Both texts have to be set before Start. The settings are pasted into the element as
    /// they are, so they must be whole attributes.
    /// </summary>
    void StartWithPost(string kind, string settings = "")
    {
        PlayerPoints = """
            <object name="Start"><SpawnPlayerValues nextSpawnPlayerRight="#Beside" timeRunningMercenarioRight="1.3"/></object>
            <object name="Beside" at="6 0 0"><SpawnPlayerValues nextSpawnPlayerLeft="#Start"/></object>
            """;
        MoreActors = $"""
            <custom_enemies><custom_enemy id="1" like="{kind}" wave="0" turn="0" {settings}>
              {Point("1 12", element: "path")}
            </custom_enemy></custom_enemies>
            """;
        Start(isDetected: true);
        Until(() => Post.isActive);
        Seconds(0.1f);
    }

    /// <summary>
    /// The turret sits on Emitter but turns Base, its own ancestor, so a heading given to the
    /// carrier above shows whether turning copes with a rotated parent.
    /// </summary>
    static LaserTurret LoneTurret(float speed, float acceleration, float carrierHeading = 0)
    {
        var carrier = Place($"""
            <object turn="0 {carrierHeading} 0"><object name="Base">
              <object name="Emitter">
                <LaserTurret TurretRoot="#Base" LaserBeam="#Beam" RotatingSpeedAPS="{speed}" AngularAcc="{acceleration}"/>
                <object name="Beam" on="false"/>
              </object>
            </object></object>
            """);
        Frames();
        return carrier.Transform.FindDeep("Emitter").Get<LaserTurret>();
    }

    /// <summary>
    /// The number is the head whose beam is tried; those before it are shot away first. HighLaser
    /// is the odd one: it misses him unless he stands up, while the others hit him where he is and
    /// miss him once he has run.
    /// </summary>
    [Theory]
    [InlineData("LowLaser", 0, false, false, true)]
    [InlineData("LowLaser", 0, true, false, false)]
    [InlineData("UprightLaser", 0, false, false, true)]
    [InlineData("UprightLaser", 0, true, false, false)]
    [InlineData("HighLaser", 0, false, false, false)]
    [InlineData("HighLaser", 0, false, true, true)]
    [InlineData("StackedLaser", 1, false, false, true)]
    [InlineData("StackedLaser", 1, true, false, false)]
    [InlineData("StackedLaser", 2, false, false, true)]
    [InlineData("StackedLaser", 2, true, false, false)]
    [InlineData("ChorusLaser", 2, false, false, true)]
    [InlineData("ChorusLaser", 2, true, false, false)]
    public void Each_beam_can_be_escaped_in_its_own_way(string kind, int head, bool runsAside, bool standsUp, bool isHit)
    {
        StartWithPost(kind, """health="3000" """);
        Seconds(1);
        // The excess of a hit is lost. In a stack with 3000 health each head holds 1000, so for
        // head 2 two hits of 2000 leave 1000, not a dead post.
        for (int i = 0; i < head; i++) Post.ApplyDamage(Head(i).Transform, 2000, default, default);
        var laser = Head(head);
        if (standsUp) Input.Press(Key.MouseRight);

        // He runs between full heat and the beam, so what is tested is the escape at the last
        // moment.
        Until(() => laser.currentHeatFactor == 1);
        if (runsAside) Player.nextSpawnRight();
        // The beam has to be seen on first, because waiting for it to be off would be over at
        // once.
        Until(() => laser.LaserBeam.IsOn, within: 15);
        Until(() => !laser.LaserBeam.IsOn, within: 15);

        Assert.Equal(isHit, Lost > 0);
    }

    [Fact]
    public void A_beam_and_the_call_to_run_from_it_end_with_its_post()
    {
        StartWithPost("LowLaser");
        var laser = Head(0);
        Until(() => laser.LaserBeam.IsOn, within: 20);
        Assert.True(Player.CanMovingToRightSpawn);

        // Takes exactly the health that is left. The call to run must be gone in the same instant,
        // without a frame in between.
        Post.ApplyDamage(null, Post.CurrentHealth, default, default);
        Assert.False(Player.CanMovingToRightSpawn);
        // A hit on the dead post must not count as a second death, hence the 1 below.
        Post.ApplyDamage(null, 10, default, default);
        Seconds(3);

        Assert.Equal((1, false, 0f), (MissionTempData.enemiesDied, laser.LaserBeam.IsOn, Lost));
    }

    [Fact]
    public void A_head_that_is_hit_as_its_beam_goes_out_does_not_stay_askew()
    {
        StartWithPost("UprightLaser", """health="3000" """);
        var laser = Head(0);
        Until(() => laser.LaserBeam.IsOn, within: 20);

        // Hits the head in each frame until the beam is off, so that one hit surely falls on the
        // last frame of the beam, where the knock and the end of the beam meet.
        while (laser.LaserBeam.IsOn)
        {
            laser.Hit();
            Frames();
        }
        Seconds(1);

        Assert.Equal(Quaternion.Identity, laser.HitHint!.Transform.LocalRotation);
    }

    [Fact]
    public void It_holds_still_while_the_mission_is_paused()
    {
        StartWithPost("LowLaser");
        var laser = Head(0);
        Until(() => laser.LaserBeam.IsOn, within: 20);

        Mission.isPaused = true;
        // The aim is read after the pause has begun and compared exactly, so even a slight turn
        // during the eight seconds fails.
        var aim = laser.Transform.Forward;
        Seconds(8);

        Assert.Equal((aim, true, 0f), (laser.Transform.Forward, laser.LaserBeam.IsOn, Lost));
    }

    /// <summary>
    /// Each shot is a part, its damage and the health left after it. 300 health make 100 for each
    /// of three heads: 30 on the top leaves 270, then 120 takes only the 70 it still has and leaves
    /// 200. Shots at a head whose turn has not come, or is over, take nothing.
    /// </summary>
    [Fact]
    public void Of_a_stack_only_the_laser_at_work_can_be_hurt_and_no_bullet_counts_beyond_its_share()
    {
        StartWithPost("StackedLaser", """health="300" """);
        Transform top = Head(0).Transform, middle = Head(1).Transform, bottom = Head(2).Transform;

        (Transform, float, float)[] shots =
        [
            (middle, 50, 300), (top, 30, 270), (top, 120, 200), (top, 40, 200), (bottom, 10, 200), (middle, 100, 100),
            (bottom, 99, 1),
        ];
        foreach (var (part, damage, healthLeft) in shots)
        {
            // Asked before the shot: IsHurtAt must promise harm exactly when the health is about
            // to drop.
            Assert.Equal(healthLeft < Post.CurrentHealth, Post.IsHurtAt(part.Object));
            Post.ApplyDamage(part, damage, default, default);
            Assert.Equal(healthLeft, Post.CurrentHealth);
        }
        Assert.Equal(0, MissionTempData.enemiesDied);
        Post.ApplyDamage(bottom, 5, default, default);
        Assert.Equal(1, MissionTempData.enemiesDied);
    }

    /// <summary>
    /// Each head has 1200, which 10.2 does not divide: the 118th shot finds only a remainder. As
    /// 10.2 has no exact float either, crumbs could be left over, and a post that waited for
    /// exactly zero would outlive its last head.
    /// </summary>
    [Fact]
    public void A_stack_falls_with_its_last_laser_whatever_rounding_leaves_of_its_health()
    {
        StartWithPost("StackedLaser", """health="3600" """);

        foreach (var laser in HeadsOf(Post))
            while (Post.IsHurtAt(laser.Object)) Post.ApplyDamage(laser.Transform, 10.2f, default, default);
        Assert.Equal((true, 1), (Post.isDead, MissionTempData.enemiesDied));
    }

    [Fact]
    public void A_pair_fights_on_with_one_head_and_falls_with_the_second()
    {
        StartWithPost("TwinLaser", """health="200" """);
        Transform first = Head(0).Transform, second = Head(1).Transform;

        // A hit on the body of the post counts for nothing; only its heads can be hurt.
        Post.ApplyDamage(Post.Transform, 150, default, default);
        Assert.Equal(200, Post.CurrentHealth);
        Assert.Equal((false, true), (Post.IsHurtAt(Post.Object), Post.IsHurtAt(first.Object)));
        // Each head holds 100 of the 200, so 160 takes 100, and the 50 after it hits a head that
        // has nothing left.
        Post.ApplyDamage(first, 160, default, default);
        Post.ApplyDamage(first, 50, default, default);
        Assert.Equal(100, Post.CurrentHealth);
        Until(() => Head(1).LaserBeam.IsOn, within: 25);
        Assert.False(Head(0).LaserBeam.IsOn);

        Post.ApplyDamage(second, 100, default, default);
        Assert.Equal((true, 1), (Post.isDead, MissionTempData.enemiesDied));
    }

    /// <summary>
    /// Speeding up to 90 at 180 takes 0.5 s and covers 22.5 degrees, the middle of the first range.
    /// Braking takes as much again and the 45 between them another 0.5 s, so the turn is over after
    /// 1.5 s, just before the second look at 1.6 s.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void A_turn_speeds_up_and_brakes_and_ends_at_its_goal_whatever_carries_the_base(float carrierHeading)
    {
        var laser = LoneTurret(speed: 90, acceleration: 180, carrierHeading);

        laser.RotateAngle(90);
        Seconds(0.5f);
        Assert.InRange(Heading(), carrierHeading + 20, carrierHeading + 26);
        Seconds(1.1f);
        Assert.Equal(carrierHeading + 90, Heading(), 1f);
        Assert.Equal(0, laser.currentRotatingSpeedAPS);

        // A world angle, which is why the carrier's heading is added to what is expected.
        float Heading() => laser.TurretRoot.EulerAngles.Y;
    }

    /// <summary>
    /// Two seconds at 90 make 180 degrees, and 22.5 each for speeding up and braking bring it to
    /// 225. The other way round that is 360 - 225 = 135. The whole sweep lasts 3 s.
    /// </summary>
    [Theory]
    [InlineData(false, 225)]
    [InlineData(true, 135)]
    public void A_timed_sweep_turns_right_unless_it_is_clockwise(bool clockwise, float heading)
    {
        var laser = LoneTurret(speed: 90, acceleration: 180);

        laser.RotateForTimeAtMaxSpeed(2, clockwise);
        Seconds(3.2f);

        Assert.Equal(heading, laser.TurretRoot.EulerAngles.Y, 5f);
    }

    /// <summary>
    /// The edge of the cone lies between 9 and 11 degrees. The check runs for 3 s but the test
    /// waits 4, so that a fourth hit would show.
    /// </summary>
    [Theory]
    [InlineData(9, 3)]
    [InlineData(11, 0)]
    public void Whoever_stays_in_the_beams_cone_is_hit_once_a_second(float degreesAside, int hits)
    {
        var laser = LoneTurret(speed: 90, acceleration: 180);
        var target = new SceneObject().Transform;
        target.Position = Quaternion.Euler(0, degreesAside, 0) * new Vector3(0, 0, 40);
        int count = 0;
        laser.HitCallback = (_, _) => count++;

        laser.CheckForTarget(3, target);
        Seconds(4);

        Assert.Equal(hits, count);
    }

    /// <summary>
    /// The near face of the wall is at 4.5. After 3.5 s at 10 degrees a second the beam points
    /// about 34.7 degrees aside and burns at 4.5 * tan 34.7 = 3.1. The first burns, near 0, must
    /// have made way, or the lower limit of 1.5 fails.
    /// </summary>
    [Fact]
    public void Only_the_newest_burns_are_kept()
    {
        var laser = LoneTurret(speed: 10, acceleration: 180);
        Place("""<object at="0 0 5"><BoxCollider size="40 4 1"/></object>""");
        laser.LaserDecal = Place("""<object on="false"><SpriteRenderer/></object>""");
        laser.AnimateLaser = true;

        // The sweep outlasts the 3.5 s of the beam, so the turret is still turning when the last
        // burn is made.
        laser.RotateForTimeAtMaxSpeed(4, clockwise: false);
        laser.CheckForTarget(3.5f, laser.TurretRoot);
        Seconds(4);

        var burns = Scene.FindAll<SpriteRenderer>();
        Assert.Equal(30, burns.Count);
        Assert.All(burns, burn => Assert.InRange(burn.Transform.Position.X, 1.5f, 3.3f));
    }
}
