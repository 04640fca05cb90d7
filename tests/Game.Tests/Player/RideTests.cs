/*
 * Moves vehicles, a rocket, a mounted gun and a scripted mercenary through a world without a
 * mission, and checks where each stands after a set time. A test places its objects from markup,
 * starts the component, lets simulated seconds pass and measures the distance to the expected
 * point. The path tests share Markers, so their timings all follow from the same 40 units of road.
 */
namespace Halvex.Tests;

public class RideTests : WorldTest
{
    /// <summary>
    /// The road runs 20 units forward from A to B, turns right and runs 20 more to C. Each point
    /// carries both kinds of marker, so that the jeep and the helicopter can use the same text.
    /// </summary>
    const string Markers = """
        <object name="A"><JeepPosData/><HelicopterPosData/></object>
        <object name="B" at="0 0 20"><JeepPosData/><HelicopterPosData/></object>
        <object name="C" at="20 0 20"><JeepPosData/><HelicopterPosData/></object>
        """;

    static readonly Vector3 End = new(20, 0, 20);

    static void AssertNear(Vector3 expected, Transform actual, float within) =>
        Assert.InRange(Vector3.Distance(expected, actual.Position), 0, within);

    [Fact]
    public void The_jeep_drives_its_path_in_the_set_time_and_stops()
    {
        var jeep = Place($"""
            <object>
              <VehiclePlayerPathSystem pointsPath="#Path" vehiclePlayer="#Jeep" counterTotal="10"/>
              <object name="Jeep"/><object name="Path">{Markers}</object>
            </object>
            """).Get<VehiclePlayerPathSystem>()!;

        jeep.Starting2();
        // Half of the 10 seconds covers 20 of the 40 units, which is the corner at B.
        Seconds(5);
        AssertNear(new Vector3(0, 0, 20), jeep.vehiclePlayer, within: 1);
        Seconds(5.1f);

        Assert.False(jeep.isActivo);
        AssertNear(End, jeep.vehiclePlayer, within: 1);
    }

    [Fact]
    public void Wagons_follow_their_locomotive_round_the_bend()
    {
        var rail = Place($"""
            <object>
              <RailPathSystem pointsPath="#A #B #C" train="#Engine" vagones="#Wagon" counterTotal="20" desfasevagon="0.25"/>
              <object name="Engine"/><object name="Wagon"/>{Markers}
            </object>
            """).Get<RailPathSystem>()!;

        rail.Starting2();
        // The wagon trails by 0.25 of the 20-second run, which is 5 seconds. What the engine
        // passes at 4 seconds the wagon must therefore pass at 9, while the engine already faces
        // along the second leg.
        Seconds(4);
        Vector3 engineWas = rail.train.Position;
        Seconds(5);

        AssertNear(engineWas, rail.vagones[0], within: 0.1f);
        Assert.InRange(rail.train.Forward.X, 0.9f, 1);
    }

    [Fact]
    public void A_jeep_that_is_started_again_keeps_its_one_driver_and_can_roll_out()
    {
        var jeep = Place($"""
            <object>
              <VehiclePlayerPathSystem pointsPath="#Path" vehiclePlayer="#Jeep" spawnConductorref="#Jeep"/>
              <object name="Jeep"/><object name="Path">{Markers}</object>
            </object>
            """).Get<VehiclePlayerPathSystem>()!;

        jeep.Starting2();
        // The second start comes while the first ride is on. Single fails on two drivers as well
        // as on none, so it catches a start that spawns another one.
        jeep.Starting(1);
        Seconds(2);
        var driver = Assert.Single(jeep.GetAllInChildren<PlayerIAApoyo>());
        Assert.True(driver.Get<Animator>()!.GetBool("IsDriving") && driver.Get<PlayerControl>() == null);

        // Stopping is a routine that takes time, so the jeep gets 0.8 seconds before its active
        // flag is read.
        jeep.StartRoutine(jeep.actionStopping());
        Seconds(0.8f);
        Assert.False(jeep.isActivo);
    }

    [Fact]
    public void A_slow_rocket_finds_a_seat_that_has_moved_on()
    {
        var seat = Place("""<object at="0 10 20"/>""").Transform;
        var rocket = Resources.Spawn<bulletTrailMisil>("Prefabs/bulletlineMisilEnemySlow")!;
        // The rocket is first sent to where the seat is now. Only Pursue ties it to the seat
        // itself, which then slides 2 units a second to the side until the rocket stops.
        rocket.StartMissile(seat.Position);
        rocket.Pursue(seat);
        for (; !rocket.stop; Frames()) seat.Position += Vector3.Right * (2 * FrameTime);

        AssertNear(seat.Position, rocket.Transform, within: 0.5f);
    }

    [Fact]
    public void The_helicopter_flies_a_lap_at_its_speed()
    {
        Place($"""<object name="helicopterPaths"><object name="Lap">{Markers}</object></object>""");
        var helicopter = new SceneObject().Attach(new HelicopterController { pathName = "Lap", Speed = 4 });

        helicopter.PosicionarHelicoptero();
        helicopter.ActivarHelicoptero();
        // At speed 4 the 40 units take 10 seconds, so the lap is still open at 9.8 and must be
        // closed at 11.8.
        Seconds(9.8f);
        Assert.False(helicopter.hasOneLoop());
        AssertNear(End, helicopter.Transform, within: 12);
        Seconds(2);

        Assert.True(helicopter.hasOneLoop());
    }

    [Fact]
    public void A_mounted_gun_fires_once_spun_up_and_from_each_barrel_in_turn()
    {
        var gun = Place("""
            <object>
              <TorretaController soporte="#." muzzleflash="#Left" muzzleflash2="#Right" myenemyasociado="#Gunner"/>
              <object name="Left" at="-1 0 0"/><object name="Right" at="1 0 0"/>
              <object name="Gunner" on="false"><EnemyController/></object>
            </object>
            """).Get<TorretaController>()!;
        gun.ActivarTorreta();
        gun.startRotating();

        // The same call is made twice: 0.8 seconds into the spin it must leave no bullet line, and
        // at 1.1 seconds it must.
        Seconds(0.8f);
        gun.ShootAndSpawnBulletLine(End);
        Assert.Null(Scene.Find<bulletTrailMove>());

        Seconds(0.3f);
        gun.ShootAndSpawnBulletLine(End);
        gun.ShootAndSpawnBulletLine(End);
        // No frame has run since the two shots, so each line still stands at its muzzle and its X
        // tells which barrel it came from.
        Assert.Equal([-1, 1], Scene.FindAll<bulletTrailMove>().Select(line => line.Transform.Position.X));
    }

    [Fact]
    public void The_scripted_mercenary_sprints_to_the_next_point_and_slides_in()
    {
        var extra = Place("""
            <object>
              <object name="Here"><SpawnPlayerValues nextSpawnPlayerFront="#There"/></object>
              <object name="There" at="0 0 8"><SpawnPlayerValues/></object>
              <object prefab="People/Dako"><MercenarioControl ActualSpawnPlayer="#Here"/></object>
            </object>
            """).GetInChildren<MercenarioControl>()!;
        Seconds(1.1f);

        extra.avanzaPosicion();
        // He is caught in the middle of the move: sliding after 1.3 seconds, and at rest on the
        // point a second later. The point he belongs to has to change too, or his next advance
        // would start from the old one.
        Seconds(1.3f);
        Assert.True(extra.is_sliding);
        Seconds(1);

        AssertNear(new Vector3(0, 0, 8), extra.Transform, within: 0.25f);
        Assert.Equal("There", extra.ActualSpawnPlayer.Name);
    }
}
