/*
 * Checks missions in which the player or the scenery rides along a path: helicopter, drone, jeep
 * and train. A test first registers the prefabs it needs and writes a level with the path objects,
 * then plays a mission whose settings name the path, seat or speed. The order matters, because the
 * mission is built from both. After some seconds the tests compare positions, the camera or the
 * player's health with what the ride should have produced.
 */
namespace Halvex.Tests;

public class RideBuildTests : MissionTest
{
    /// <summary>
    /// The three points carry the data of jeep and drone alike, so one path serves the different
    /// vehicles. The first leg runs straight along Z from 0 to 40 at height 8, which lets the tests
    /// read progress from Z alone.
    /// </summary>
    const string Markers = """
        <object at="0 8 0"><JeepPosData/><dronePlayerPosData/></object>
        <object at="0 8 40"><JeepPosData/><dronePlayerPosData/></object>
        <object at="20 8 80"><JeepPosData/><dronePlayerPosData/></object>
        """;

    [Fact]
    public void The_players_point_flies_in_its_seat_of_the_helicopter_and_outlives_a_rebuild()
    {
        Resources.AddText("KorvanePrefabs/HelicopterPrefab", """
            <object><HelicopterController spawnpos="#Left #Right"/><object name="Left"/><object name="Right" at="1 0 0"/></object>
            """);
        WriteLevel(extras: $"""<object name="helicopterPaths"><object name="Lap">{Markers}</object></object>""");
        // HelicopterPos counts from zero: 1 picks the second entry of spawnpos, the seat Right.
        Play(Waves("1"), """
            <HelicopterPath>Lap</HelicopterPath><HelicopterSpawn>First</HelicopterSpawn><HelicopterPos>1</HelicopterPos>
            """);
        Seconds(3);
        Vector3 seat = Run.helicopterController.spawnpos[1].Position;
        // A seat beyond Z 1 has really flown, so the next check compares moving things and not two
        // starting places.
        Assert.True(seat.Z > 1);
        Assert.Equal(0, Vector3.Distance(seat, Player.Transform.Position), 0.2f);

        // Building the mission a second time must leave a single helicopter, with First attached
        // to that one. A point lost along with the earlier helicopter, or still tied to it, would
        // fail here.
        Run.PreCreateMission();
        PressStart();
        Assert.Same(Assert.Single(Scene.FindAll<HelicopterController>()).Transform, Run.FindSpawn("First").Transform.Parent);
    }

    /// <summary>
    /// Extras go into the level beside the path, while header goes into the mission's settings.
    /// </summary>
    static void PlayByDrone(string extras = "", string header = "")
    {
        Resources.AddText("KorvanePrefabs/drones/dronPlayer", """
            <object>
              <dronPlayerController CameraPlayer="#Eye" refposCam="#." weaponFireLeft="#." weaponFireRight="#."/>
              <object name="Eye"><Camera/></object>
            </object>
            """);
        WriteLevel(extras: $"""<object name="dronePlayerPaths"><object name="Lap">{Markers}</object></object>{extras}""");
        Play(Waves("1"), $"<mode_player>drone</mode_player><dronPath>Lap</dronPath>{header}");
    }

    [Fact]
    public void A_drone_in_a_live_gate_costs_its_pilot_a_quarter_of_her_health_and_burns_the_gate_out()
    {
        // The beams are an object of their own, and whether it is on decides if the gate is live.
        static string Gate(string name, int z, bool isLive) =>
            $"""<object at="0 8 {z}"><LaserGate Beams="#{name}"/><object name="{name}" on="{isLive}"/></object>""";
        PlayByDrone(Gate("Dark", 4, isLive: false) + Gate("Live", 8, isLive: true), "<dronSpeed>4</dronSpeed>");

        // Past Z 6 the drone is through the dark gate at 4 and unhurt. Past Z 10 it has also
        // crossed the live one at 8 and lost a quarter of the health.
        Until(() => Run._dronePlayerController.Transform.Position.Z > 6);
        Assert.Equal(Player.initial_life, Player.actual_life);
        Until(() => Run._dronePlayerController.Transform.Position.Z > 10);
        Assert.Equal(0.75f * Player.initial_life, Player.actual_life, 0.1f);
        // The burnt out beams are switched off, so an ordinary search would not find them.
        Assert.False(Scene.FindObject("Live", includeOff: true).IsOn);
    }

    [Fact]
    public void The_view_moves_into_the_drone_at_the_start()
    {
        PlayByDrone();
        Seconds(3);
        Assert.Same(Run._dronePlayerController.CameraPlayer, Camera.Main);
        // The height of 8 is that of the path's points, so the view is really up on the path.
        Assert.Equal(8, Camera.Main.Transform.Position.Y, 0.1f);

        Kill();
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void Only_the_named_jeep_drives_and_the_train_runs_in_the_missions_time()
    {
        static string Jeep(string name) => $"""
            <object name="{name}">
              <VehiclePlayerPathSystem pointsPath="#Road" vehiclePlayer="#Car"/>
              <object name="Road">{Markers}</object><object name="Car"/>
            </object>
            """;
        WriteLevel(extras: Jeep("Spare") + Jeep("Chosen") + """
            <object>
              <RailPathSystem pointsPath="#From #To" train="#Train"/>
              <object name="From"/><object name="To" at="0 0 100"/><object name="Train"/>
            </object>
            """);
        // JeepPlayerPath counts from zero as well, so 1 means the second system, Chosen. The
        // search below finds just that one, as Spare does not stay on.
        Play(Waves("1"), """
            <JeepPlayerSystem>1</JeepPlayerSystem><JeepPlayerPath>1</JeepPlayerPath><JeepPlayerTime>30</JeepPlayerTime>
            <RailPathTime>100</RailPathTime>
            """);
        var jeep = Assert.Single(Scene.FindAll<VehiclePlayerPathSystem>());
        var rails = Scene.Find<RailPathSystem>();
        Assert.Equal(("Chosen", true), (jeep.Name, jeep.vehiclePlayer.Position.Z > 0));
        // The rails are 100 long and the ride takes 100 seconds, so the train's Z equals the
        // seconds counted.
        Assert.Equal(rails.countertime, rails.train.Position.Z, 0.4f);

        Kill();
        Verdict();
        Assert.False(jeep.isActivo);
    }
}
