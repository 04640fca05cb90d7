/*
 * Plays short missions on a bare range to test two kinds of drone: the enemy's, reached through
 * Drone, and the one the player flies, reached through Player.dronplayercontrol. Enemy tests go
 * through StartWithDrone, which lays out the named places, adds a soldier and the drone, starts
 * the mission and waits for the drone to be active. The others build a lap and start as Bizik.
 * After that a test advances time with Until or Seconds, and many check the seconds that Until
 * returns.
 */
namespace Halvex.Tests;

public class DroneTests : RangeTest
{
    /// <summary>
    /// The same coordinates as the places Home and Aside in StartWithDrone's scenery; the two have
    /// to change together.
    /// </summary>
    static readonly Vector3 Home = new(0, 3, 9), Aside = new(5, 3, 9);

    /// <summary>
    /// Looked up in the running mission at each use, so it is usable only once the mission has
    /// started.
    /// </summary>
    static dronController Drone => Mission.map_drones[0];

    /// <summary>
    /// Settings go into the drone's XML as they are, so paths and flags are written as attributes.
    /// Whatever a test puts in Header must be set before this call, which starts the mission.
    /// </summary>
    void StartWithDrone(string settings, bool isDetected)
    {
        Scenery("""
            <object name="CoberturasEnemies">
              <object name="Far" at="0 8 30"/><object name="Home" at="0 3 9"/><object name="Aside" at="5 3 9"/>
              <object name="Round" at="3 3 14"/><object name="Close" at="0 1 1"/><object name="Post" at="-60 0 60"/>
            </object>
            """);
        HasSentry = false;
        // This soldier is posted far off with a shooting distance of 1 and no radio alert, so that
        // damage to the player can be put down to the drone.
        Soldier("<inital_Path>Post</inital_Path>", "Radio_Alerta_otherEnemies=0 distance_max_raycast_shoot=1");
        MoreActors = $"""<Drones><Drone id="1" like="Drone" oleada="0" Probabilidad_damageToPlayer="2" {settings}/></Drones>""";
        Start(isDetected);
        Until(() => Drone.isActivo);
    }

    [Theory]
    [InlineData("Drone_pod")]
    [InlineData("Drone_beam")]
    public void It_comes_in_without_firing_warns_fires_and_hops_between_its_places(string prefab)
    {
        StartWithDrone($"""prefab="{prefab}" inital_Path="Far Home" Detected_Path="Home Aside" """, isDetected: true);

        // The warning comes while the drone is not yet in its loop and the player is unhurt; the
        // first damage follows 0.7 to 1.8 seconds later.
        Until(() => Drone.warning.IsOn);
        Assert.Equal((false, Player.initial_life), (Drone.isFlyingLoop, Player.actual_life));
        Assert.InRange(Until(() => Player.actual_life < Player.initial_life), 0.7f, 1.8f);
        Assert.Equal(PlayerControl.origenDamage.dron, Player.lastOrigenDamage);

        // The drone goes on firing during the long wait below, so the player gets enough life to
        // outlast it.
        Player.initial_life = Player.actual_life = 1e6f;
        // Home comes twice, to show that the drone returns and does not merely pass through.
        foreach (var place in (Vector3[])[Home, Aside, Home]) Until(() => Vector3.Distance(Drone.ActualTarget, place) < 0.3f, 25);
    }

    [Fact]
    public void Unseen_it_leaves_its_way_in_behind_and_patrols_until_a_hit_rouses_it()
    {
        StartWithDrone("""inital_Path="Far Home Aside Round" IsLoopingWay="True" IsLoopingWayFirstPath="1" """, false);
        // Looping from index 1 drops Far, the first of the four places, and leaves three.
        Until(() => Drone.InitialPath.Count == 3, within: 20);
        Seconds(8);
        // The patrol's places lie at depths 9 and 14, while Far is at 30, so this range shows that
        // the drone did not go back there.
        Assert.InRange(Drone.Transform.Position.Z, 7, 15);
        Assert.Equal(Player.initial_life, Player.actual_life);

        Drone.ApplyDamage(1, default, default);
        Assert.InRange(Until(() => IsDetected), 1.9f, MissionTempData.EnemiesDelayAlarm + 2.1f);
    }

    [Fact]
    public void As_a_boss_it_cannot_be_hurt_before_its_entrance()
    {
        Header = "isFinalBossMission=True";
        StartWithDrone("""prefab="LittleCrown" isBoss="True" inital_Path="Home" """, isDetected: true);
        List<Vector3> weakPoints = [];

        // Damage equal to its whole health would kill it, but before Enter it has no effect, no
        // aim points are offered, and even 10000 of accumulated damage leaves it alive. The same
        // hit kills after Enter.
        Drone.ApplyDamage(Drone.damage_global, default, default);
        Drone.GetAimPoints(weakPoints);
        Assert.Equal((0, true, true), (weakPoints.Count, Drone.IsAlive, Drone.AccumulateDamage(10000).IsAlive));

        Drone.Get<BossEvent>()!.Enter();
        Drone.ApplyDamage(Drone.damage_global, default, default);
        Assert.False(Drone.IsAlive);
    }

    [Fact]
    public void Shot_down_it_falls_and_blows_up_four_seconds_later()
    {
        StartWithDrone("""inital_Path="Close" """, isDetected: false);
        // Widened so that the blast reaches the player, whose loss of life marks the moment of the
        // explosion.
        Drone.radioExpansion = 6;

        Drone.ApplyDamage(Drone.damage_global, default, default);
        // A hit on the falling drone must not count a second kill.
        Drone.ApplyDamage(10, default, default);

        Assert.Equal(1, MissionTempData.enemiesDied);
        Assert.InRange(Until(() => Player.actual_life < Player.initial_life), 3.9f, 4.1f);
        Assert.True(Drone.Transform.Position.Y < 0.8f);
        Until(() => !Drone.Object.IsOn, within: 1);
    }

    /// <summary>
    /// The way is 20 long and flown at speed 2, so the first lap takes 10 seconds. If the second
    /// node is in the loop, the next lap starts at 10 and takes (20 - 10) / 2 = 5 seconds; with
    /// only the last node marked, the whole way is flown again in 10.
    /// </summary>
    [Theory]
    [InlineData(true, 10)]
    [InlineData(false, 0)]
    public void The_players_drone_waits_out_a_pause_and_flies_its_way_in_only_once(bool hasLap, float secondLapFrom)
    {
        Scenery($"""
            <object name="dronePlayerPaths"><object name="Lap">
              <object at="0 6 0"><dronePlayerPosData IncludeInLoop="false"/></object>
              <object at="0 6 10"><dronePlayerPosData IncludeInLoop="{hasLap}"/></object>
              <object at="0 6 20"><dronePlayerPosData/></object>
            </object></object>
            """);
        StartWith("Bizik", "dronPath=Lap dronSpeed=2");
        var drone = Player.dronplayercontrol;
        Until(() => drone.isCamInFinalPos);
        Assert.True(Soldiers[0].meshrenderer.Material.HasKeyword("DRONEVISION_ON"));

        // Five seconds pass in the pause, yet the lap below still needs its full 10, so the drone
        // did not move meanwhile.
        Mission.isPaused = true;
        Seconds(5);
        Mission.isPaused = false;
        Assert.InRange(Until(() => drone.counterLoops == 1, within: 11), 9.9f, 10.1f);
        Assert.Equal((20 - secondLapFrom) / 2, Until(() => drone.counterLoops == 2, within: 11), 0.1f);
    }

    [Fact]
    public void In_slow_motion_the_players_drone_stays_with_its_targets()
    {
        Lap("0 6 0", "0 6 4");
        StartWith("Bizik", "dronPath=Lap dronSpeed=2");
        var drone = Player.dronplayercontrol;
        Until(() => drone.isCamInFinalPos);
        TIMESCALING.instance!.ActivateSlowMotion(0.2f, delay: 0, duration: 15);

        // Four units at speed 2 make 2 seconds, the same as without slow motion.
        Assert.Equal(2, Until(() => drone.counterLoops == 1, within: 11), 0.1f);
    }

    [Theory]
    [InlineData(GameOptions.HighGraphics, true)]
    [InlineData(GameOptions.LowGraphics, false)]
    public void Until_the_pilot_sees_the_place_nobody_fires_and_the_clock_stands(int graphics, bool areGuardsHot)
    {
        GameOptions.Graphics = graphics;
        Lap("0 6 0", "0 6 20");
        StartWith("Bizik", "dronPath=Lap dronSpeed=2");
        var drone = Player.dronplayercontrol;
        Seconds(1.5f);
        // Pushed out of the range checked below, so that the arrival itself has to bring the pitch
        // back.
        drone.pitch = 60;
        Assert.Equal((false, false, 0), (drone.isCamInFinalPos, Soldiers[0].isActivoToShooting, MissionTempData.tiempojuego));

        Until(() => drone.isCamInFinalPos);
        Assert.InRange(drone.pitch, 10, 30);
        Seconds(0.5f);
        Assert.True(Soldiers[0].isActivoToShooting);
        // Half a second after arrival the clock shows about half a second, so it began to run only
        // then.
        Assert.InRange(MissionTempData.tiempojuego, 0.4f, 0.6f);
        Assert.Equal(areGuardsHot, Soldiers[0].meshrenderer.Material.HasKeyword("DRONEVISION_ON"));
    }
}
