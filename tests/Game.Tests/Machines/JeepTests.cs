/*
 * Drives enemy vehicles along roads of three nodes and checks how they move, break and are
 * counted. The constructor lays out the roads First and Second; Crew adds a driver and a passenger
 * to one of them, and StartWith then starts the mission. Roads, crates, prefabs and crews
 * therefore have to be set up before StartWith. Afterwards the tests kill soldiers or damage the
 * hull, advance time with Until, Seconds or Frames, and read Lead, the mission's first vehicle,
 * and the static counters in MissionTempData.
 */
namespace Halvex.Tests;

public class JeepTests : RangeTest
{
    static JeepControllerAni Lead => Mission.jeeps[0];

    /// <summary>
    /// Three nodes 20 apart along X, all turned by 90 degrees: from -20 they lie at -20, 0 and 20.
    /// </summary>
    static string Road(string name, float from, float z = 15) => $"""
        <object name="{name}">
          <object at="{from} 0 {z}" turn="0 90 0"><JeepPosData/></object>
          <object at="{from + 20} 0 {z}" turn="0 90 0"><JeepPosData/></object>
          <object at="{from + 40} 0 {z}" turn="0 90 0"><JeepPosData/></object>
        </object>
        """;

    /// <summary>
    /// Second starts 12 behind First on the same line, which is the gap that the convoy test
    /// expects to find.
    /// </summary>
    public JeepTests() => Scenery($"""<object name="JeepPaths">{Road("First", -20)}{Road("Second", -32)}</object>""");

    /// <summary>
    /// The driver is added first, so after one call Soldiers[0] drives and Soldiers[1] rides. The
    /// settings go on the driver only.
    /// </summary>
    void Crew(string road, string settings = "")
    {
        Soldier("", $"JeepPath={road} JeepActor=conductor {settings} JeepTime=8");
        Soldier("", $"JeepPath={road} JeepActor=paquete");
    }

    [Fact]
    public void It_smashes_through_a_crate_parks_at_its_last_node_and_lets_the_driver_out()
    {
        Crate("Stall", "0 0.5 15", health: 500);
        Crew("First");
        StartWith();

        // JeepTime is 8, so the whole road should take about 8 seconds, in spite of the crate
        // halfway.
        Assert.InRange(Until(() => Lead.isStopParado), 7.5f, 9);

        Assert.True(Piece("Stall").isDamaged);
        // The last node of First, at -20 + 40 = 20.
        Assert.InRange(Vector3.Distance(new(20, 0, 15), Lead.JeepRoot.Position.Flat), 0, 0.7f);
        Assert.Equal(0.42f, Lead.ruedaTI.Children[0].Position.Y, 0.05f);
        Assert.Equal(0, Vector3.Distance(Lead.posicion_bajada_conductor.Position, Soldiers[0].tr.Position), 0.1f);
        Assert.False(Soldiers[1].JeepEnMarcha);
    }

    [Fact]
    public void A_convoy_brakes_when_its_first_driver_falls_and_a_standing_wreck_is_not_one_at_full_speed()
    {
        Crew("First", "JeepStopOnDieDriver=True");
        Crew("Second", "JeepPrevioConvoy=vehicle_1");
        StartWith();
        Seconds(2);
        float before = Lead.JeepRoot.Position.X;

        // Only the driver dies here. The passenger lives on, so the jeep can come to a stand
        // before it loses its whole crew.
        Soldiers[0].KillEnemy();
        Until(() => !Mission.jeeps[1].isActivo, within: 2.5f);

        // The road's 40 units in 8 seconds make about 5 a second, so the jeep rolls on for roughly
        // a second's drive instead of stopping dead.
        Assert.InRange(Lead.JeepRoot.Position.X - before, 3, 6);
        Assert.Equal(12, Lead.JeepRoot.Position.X - Mission.jeeps[1].JeepRoot.Position.X, 0.6f);
        Soldiers[1].KillEnemy();
        Frames(2);
        // The wreck adds to the total but not to those destroyed while moving, because the jeep
        // stood when its last rider fell.
        Assert.Equal((1, 0), (MissionTempData.num_jeepDestrozadosTotal, MissionTempData.num_jeepDestrozadosEnMovimiento));
    }

    /// <summary>
    /// The crew dies almost at once with the hull, except on a looping way, where it takes 0.35 to
    /// 0.5 seconds.
    /// </summary>
    [Theory]
    [InlineData("JeepPrefab", false, 0, 0.05f)]
    [InlineData("JeepPrefab", true, 0.35f, 0.5f)]
    [InlineData("BoatPrefab", false, 0, 0.05f)]
    public void A_broken_hull_takes_the_crew_along_and_counts_once(string prefab, bool loops, float least, float most)
    {
        Crew("First", $"JeepPrefab={prefab} JeepisWayLoop={loops} Damage_Objetive=100");
        StartWith();
        Seconds(1);
        var hull = Lead.mydestructionContainers[0];
        // The driver's Damage_Objetive of 100 does not become the hull's health, which is at least
        // 400 and still full.
        Assert.True(hull.actualDamage >= 400 && hull.actualDamage == hull.initialDamage);

        hull.ApplyDamage(hull.actualDamage, hull.Transform.Position, Vector3.Forward, Quaternion.Identity);

        Assert.InRange(Until(() => Soldiers[0].isDead && Soldiers[1].isDead), least, most);
        // Leaves time for a second count to show, since the hull and both deaths could each report
        // the same wreck.
        Seconds(1);
        Assert.Equal((1, 1), (MissionTempData.num_jeepDestrozadosTotal, MissionTempData.num_jeepDestrozadosEnMovimiento));
        Assert.All(Lead.PartesOnDestroyed, part => Assert.Null(part!.Transform.Parent));
    }

    [Fact]
    public void One_whose_crew_leaves_the_mission_stops_and_stays_whole_until_it_is_shot()
    {
        // A driver without a passenger, who leaves after 2 seconds, so the jeep ends up with
        // nobody aboard though nobody was killed.
        Soldier("", "JeepPath=First JeepActor=conductor JeepTime=8 ForceHideOnTime=2");
        StartWith();
        Until(() => Soldiers[0].HasLeft);
        Seconds(2);

        Assert.False(Lead.IsMoving);
        var hull = Lead.mydestructionContainers[0];
        Assert.Equal((false, 0), (hull.isDamaged, MissionTempData.num_jeepDestrozadosTotal));
        hull.ApplyDamage(hull.actualDamage, hull.Transform.Position, Vector3.Forward, Quaternion.Identity);
        Frames(2);
        Assert.Equal(1, MissionTempData.num_jeepDestrozadosTotal);
    }

    [Fact]
    public void One_that_keeps_close_to_the_player_starts_behind_him_and_then_lingers()
    {
        Crew("First", "JeepissincronizedToPlayerPos=True isSincronizedToPlayerPos_instanciadesdeatras=True");
        StartWith();
        Until(() => Lead.isActivo);
        // The road begins at -20, so this range shows that the jeep is put in close to the player
        // and not at the first node.
        Assert.InRange(Lead.JeepRoot.Position.X, -3, 0);

        Seconds(3);
        Assert.InRange(Lead.JeepRoot.Position.X, -1, 1.5f);
    }

    [Fact]
    public void A_latecomer_starts_ahead_of_the_players_jeep_and_falls_back_into_step()
    {
        // The player's road runs at depth 30, clear of the enemy's at 15. Both use the same X
        // values, so times along them can be compared.
        Scenery($"""<object><VehiclePlayerPathSystem pointsPath="#Own" vehiclePlayer="#."/>{Road("Own", -20, z: 30)}</object>""");
        Crew("First", "JeepissincronizedToPlayerPath=True JeepSincronizedToPlayerPosBoosterTime=1 JeepTime=30 JeepTimeLag=1");
        StartWith(header: "JeepPlayerPath=1 JeepPlayerTime=30");
        // Moves the driver to a later turn, so that the player's vehicle is already under way when
        // this one sets off.
        Soldiers[0].TurnoEnOleada = 1;
        var leader = Scene.Find<VehiclePlayerPathSystem>()!;

        Until(() => Lead.isActivo);
        // The JeepTimeLag of 1 shows as a lead of one second at the start, and three seconds later
        // it is gone.
        Assert.Equal(1, Lead.runningTimeCar - leader.countertime, 0.05f);
        Seconds(3);
        Assert.Equal(0, Lead.runningTimeCar - leader.countertime, 0.05f);
    }

    [Fact]
    public void A_boats_bow_breaks_what_it_meets_but_not_its_own_hull()
    {
        Crate("Buoy", "0 0.5 15", health: 500);
        Crew("First", "JeepPrefab=BoatPrefab");
        StartWith();

        Until(() => Piece("Buoy").isDamaged);
        // The bow's damage reached the crate but not the boat that carries it.
        Assert.False(Lead.mydestructionContainers[0].isDamaged);
    }

    [Fact]
    public void An_escort_draws_ahead_once_its_time_has_come()
    {
        Crew("First", "JeepPrefab=EscortJeep JeepissincronizedToPlayerPos=True");
        StartWith();
        Until(() => Lead.isActivo);
        Seconds(2);

        // The offset to the player has grown by itself; without such an offset a vehicle lingers
        // near X = 0, as in the test of the one that keeps close.
        Assert.InRange(Lead.isSincronizedToPlayerPos_offset, 0.7f, 1.5f);
        Assert.True(Lead.JeepRoot.Position.X > 3);
    }

    [Fact]
    public void A_helicopters_nodes_set_its_speed_and_its_riders_fire_and_it_falls_when_they_do()
    {
        // Registers a prefab made for this test under the path by which JeepPrefab=Chopper finds
        // it, so it must come before the mission starts.
        Resources.AddText("KorvanePrefabs/Chopper", """<object><JeepControllerAni isHelicopter="true"/></object>""");
        Crew("First", "JeepPrefab=Chopper");
        StartWith();
        // These are the nodes of the running scene. Changing the first one now shows that the
        // helicopter reads them as it flies: its riders hold fire, then resume further on.
        var nodes = Scene.FindObject("JeepPaths/First")!.GetAllInChildren<JeepPosData>();
        (nodes[0].HelicopterCanShoot, nodes[0].HelicopterSpeed) = (false, 3);

        Until(() => !Soldiers[1].isActivoToShooting);
        Assert.InRange(Until(() => Soldiers[1].isActivoToShooting), 1.5f, 2.8f);

        // Kept in a local, so that the checks during the fall do not go through the mission's list
        // of jeeps.
        var root = Lead.JeepRoot;
        Soldiers[0].KillEnemy();
        Soldiers[1].KillEnemy();
        Until(() => !root.Object.IsOn);
        // The road lies at height 0, so the wreck sinks below the ground before it is switched
        // off.
        Assert.InRange(root.Position.Y, -6, -3);
    }

    [Fact]
    public void A_rider_who_fires_across_the_hull_does_not_shoot_down_his_own_helicopter()
    {
        // The long JeepTime keeps the helicopter in flight for the whole 5 seconds, and the alert
        // in the header lets the rider fire from the start.
        Soldier("", "JeepPath=First JeepActor=conductor JeepPrefab=GuardHelicopter JeepTime=60");
        Soldier("", "JeepPath=First JeepActor=paquete3 Potencia_damageToPlayer=1");
        StartWith(header: "inicio_en_alerta=True");
        Seconds(5);

        var hull = Lead.mydestructionContainers[0];
        Assert.Equal(hull.initialDamage, hull.actualDamage);
    }

    [Fact]
    public void Without_its_path_it_is_shown_and_stands_still()
    {
        // No road has this name. The jeep is still shown, but it stays inactive at the origin and
        // the mission runs on.
        Crew("Nowhere");
        StartWith();
        Seconds(1);

        Assert.Equal((true, false, Vector3.Zero), (Lead.rootJeep.IsOn, Lead.isActivo, Lead.JeepRoot.Position));
    }
}
