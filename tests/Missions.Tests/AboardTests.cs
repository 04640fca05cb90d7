/*
 * Tests the missions on board a train, a helicopter and among chasing jeeps while the real
 * simulation runs. Board starts a mission with the autopilot attached and returns once the fight
 * has begun. PlayUntil then steps the world until a condition holds, and some tests also use that
 * condition to check something at every step. Tests that steer the player themselves switch the
 * bot off after boarding.
 */
namespace Halvex.Tests;

/// <summary>
/// Tests of one xUnit collection don't run in parallel. They must not, because the scene, the input
/// and the clock are static and shared.
/// </summary>
[Collection(nameof(WorldTest))]
public class AboardTests : WorldTest
{
    const float LongestMission = 400;

    readonly Autopilot bot = new();

    static SceneController Run => SceneController.instance;

    /// <summary>
    /// Entering the mission changes the scene, so the holder must be told to survive that before
    /// the bot can rely on it. The milestone is likewise set before Enter.
    /// </summary>
    void Board(string mission)
    {
        var holder = new SceneObject();
        holder.SurviveSceneChanges();
        holder.Attach(bot);
        Startup.PendingMilestone = Milestone.Before(mission);
        Startup.Enter(null, mission);
        PlayUntil(() => Startup.IsFighting);
    }

    /// <summary>
    /// Tests the condition before each step, so one that already holds costs no time. It fails with
    /// the present outcome once the clock reaches LongestMission, which keeps a stuck mission from
    /// running for ever.
    /// </summary>
    static void PlayUntil(Func<bool> condition)
    {
        while (!condition())
        {
            Assert.True(Time.Real < LongestMission, $"Still {Startup.Outcome}");
            World.Step(1 / 30f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Every_gantry_warns_and_strikes_only_a_player_who_is_up_and_firing(bool isFiring)
    {
        Board("mission_trendesierto_2");
        bot.Enabled = false;
        // The guards can't hit any more, so a loss of life below must come from the gantry.
        foreach (var guard in Run.map_enemies) guard.SetDamageProbability(0);
        var (gantries, player) = (GantryRun.Running!, Run.myplayercontrol!);
        Input.Turn(new(2000, 0));

        // The second pass shows that warning and blow work for each gantry and not just for the
        // first.
        for (int pass = 0; pass < 2; pass++)
        {
            PlayUntil(() => gantries.IsImminent && gantries.Gantry.Position.Z < 14);
            float life = player.actual_life;
            if (isFiring) Input.Press(Key.MouseLeft);
            PlayUntil(() => !gantries.IsImminent);
            Input.ReleaseAll();
            // The warning must come either way, but life may fall only if he was firing. The keys
            // are released before this, so the next pass starts without fire.
            Assert.Equal((true, isFiring), (gantries.Blow.AvisoOnce, player.actual_life < life));
        }
    }

    [Fact]
    public void What_falls_on_the_deck_stays_and_what_falls_beside_it_is_left_behind()
    {
        Board("mission_trendesierto_2");
        var aboard = Place("""<object at="0 6 4"><BoxCollider size="0.3 0.3 0.3"/><RigidBody/></object>""").Transform;
        // Starts level with the other box but six units to the side, so it misses the deck. After
        // five seconds it must lie 24 to 74 units behind its start, while the box on deck stays
        // within half a unit.
        var overboard = Place("""<object at="6 6 4"><BoxCollider size="0.3 0.3 0.3"/><RigidBody/></object>""").Transform;

        Seconds(5);

        Assert.Equal(4, aboard.Position.Z, 0.5f);
        Assert.InRange(overboard.Position.Z, -70, -20);
    }

    [Fact]
    public void Every_wagon_rocks_by_itself_but_the_one_that_he_aims_from()
    {
        Board("mission_trendesierto_2");
        string[] names = ["CoalWagon", "RoofWagon", "FlatWagon"];
        List<Wagon> near = [.. names.Select(name => Scene.FindObject(name)!.Get<Wagon>()!)];
        // Both arrays start at 0, so a wagon that never leans keeps exactly 0 in each. That is
        // demanded of the first, the coal wagon.
        var (least, most) = (new float[near.Count], new float[near.Count]);
        bool areInStep = true;
        for (int frame = 0; frame < 200; frame++)
        {
            World.Step(1 / 30f);
            // DeltaAngle turns an angle such as 359 degrees into -1, so a small lean to the other
            // side isn't taken for a huge one.
            float[] leans = [.. near.Select(wagon => Maths.DeltaAngle(0, wagon.Transform.EulerAngles.Z))];
            for (int i = 0; i < leans.Length; i++)
                (least[i], most[i]) = (MathF.Min(least[i], leans[i]), MathF.Max(most[i], leans[i]));
            // Becomes false for good as soon as the second and third wagon differ by 0.3 degrees
            // or more in one frame.
            areInStep &= MathF.Abs(leans[1] - leans[2]) < 0.3f;
        }

        Assert.Equal((0, 0, false), (least[0], most[0], areInStep));
        Assert.All([1, 2], i => Assert.InRange(most[i] - least[i], 0.5f, 8));
    }

    [Fact]
    public void Nobody_is_left_in_wagon_nine()
    {
        Board("mission_trendesierto_4");
        // Or a stray bullet could keep one there.
        foreach (var passenger in Run.map_civilians) passenger.PlayerNoDamage = true;

        PlayUntil(() => Run.id_oleada_actual == 2);
        Seconds(10);

        // Counts those who are alive, in flight and already switched off, so a passenger who is
        // still running after the ten seconds is missing from the five.
        Assert.Equal(5,
            Run.map_civilians.Count(passenger => passenger is { isDead: false, isHuyendo: true, Object.IsOn: false }));
    }

    [Fact]
    public void The_second_helicopter_flies_by_once_and_is_gone()
    {
        Board("mission_trendesierto_3");
        var passing = Scene.Find<IntroCinematic>()!.helicoptercontroller!;

        PlayUntil(() => !passing.Object.IsOn);

        Assert.Equal(1, passing.counterLoops);
        // The distance makes sure that it was switched off far from the player and not in front of
        // him.
        Assert.True(Vector3.Distance(passing.Transform.Position, Run.myplayercontrol!.Transform.Position) > 120);
    }

    [Fact]
    public void However_far_he_looks_round_the_helicopters_door_the_camera_stays_before_its_rear_wall()
    {
        const float RearWall = -1.4f;
        Board("mission_trendesierto_3");
        bot.Enabled = false;
        var player = Run.myplayercontrol!;

        // Far more than the door allows, so the yaw must stop at the limit of his spawn point.
        Input.Turn(new(-2000, 400));
        Seconds(1);

        Assert.Equal(player.myspawnplayer.yaw_min, player.yaw, 0.1f);
        // Measured in the helicopter's own space, so its flight and heading don't affect the
        // distance to the wall.
        Vector3 eye = Run.helicopterController!.Transform.InverseTransformPoint(player.CamaraPlayerCam.Transform.Position);
        Assert.InRange(eye.Z, RearWall + 0.1f, 0);
    }

    [Fact]
    public void No_jeep_of_the_chase_drives_through_another()
    {
        Board("mission_trendesierto_1");

        // The condition checks all pairs at every step up to the final stage. Jeeps that are
        // switched off or damaged are left out.
        PlayUntil(() =>
        {
            List<JeepControllerAni> whole = [.. Run.jeeps.Where(
                jeep => jeep.rootJeep!.IsOn && !jeep.mydestructionContainers[0].isDamaged)];
            foreach (var jeep in whole)
                Assert.DoesNotContain(whole, other => other != jeep && Overlap(jeep.JeepRoot, other.JeepRoot));
            return Run.isfinalmision;
        });
    }

    /// <summary>
    /// Takes the other's centre in this jeep's own axes: 1 across and 3 along overlaps, 2 across
    /// does not. Height is ignored.
    /// </summary>
    static bool Overlap(Transform jeep, Transform other)
    {
        var between = jeep.InverseTransformPoint(other.Position);
        return MathF.Abs(between.X) < 1.8f && MathF.Abs(between.Z) < 4;
    }
}
