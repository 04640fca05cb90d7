/*
 * Checks how DataUtils turns mission records into objects of the scene: soldiers, a tournament
 * boss, a team mate and a drone. Create feeds it a soldier's record from ActorRecordTests together
 * with jeep lists that belong to the test instance, so riders made in one test can find each
 * other's vehicle. Level objects are put in place first, because records refer to them by name,
 * and a LevelCache may take over that search.
 */
namespace Halvex.Tests;

public class ActorFactoryTests : WorldTest
{
    readonly List<string> jeepPaths = [];
    readonly List<JeepControllerAni> jeeps = [];

    public override void Dispose()
    {
        // The mode is static and would otherwise carry over into the records of later tests.
        MissionTempData.isModeHard = false;
        base.Dispose();
    }

    /// <summary>
    /// The raft is given twice, as a name and as the object at the same position, as an extra place
    /// to find route points beyond the level itself.
    /// </summary>
    EnemyController? Create(string extra, LevelCache? cache = null) => DataUtils.CreateEnemyFromData(
        ActorRecordTests.Soldier(extra), jeepPaths, jeeps, ["Raft"], [new SceneObject("Raft")], cache);

    /// <summary>
    /// Without a cache the raft handed in by the caller is found; with one it is not, so the route
    /// shrinks to P2 P1. "Nowhere" leaves no gap in either case. Only P1 carries a CoberturaEnemy,
    /// so it is the one cover that remains.
    /// </summary>
    [Theory]
    [InlineData(false, "P2 Raft P1")]
    [InlineData(true, "P2 P1")]
    public void Names_resolve_in_order_and_unknown_ones_are_skipped(bool hasCache, string route)
    {
        Place("""<object name="CoberturasEnemies"><object name="P1"><CoberturaEnemy/></object><object name="P2"/></object>""");
        var cache = hasCache ? new SceneObject().Add<LevelCache>() : null;
        string[] names = ["P2", "Nowhere", "Raft", "P1"];
        var lists = names.Select(name => $"<inital_Path>{name}</inital_Path><Covers_Preferentes>{name}</Covers_Preferentes>");

        var soldier = Create(string.Concat(lists), cache)!;

        // Composed of the record's id 7, oleada 2 and turno 1.
        Assert.Equal("enemy7_2_1", soldier.Name);
        Assert.Equal(route, string.Join(' ', soldier.InitialPath.Select(point => point.Name)));
        Assert.Equal("P1", Assert.Single(soldier.coversPreferentes).Name);
        Assert.Null(Create("<prefab>Nobody</prefab>"));
    }

    /// <summary>
    /// Panes have strength 30 unless a piece says otherwise, and pieces are matched in order: one
    /// piece of 75 sets the window and leaves the skirt at 30. The shield absorbs explosions when
    /// the record has no shield element, and not in the two cases that have one.
    /// </summary>
    [Theory]
    [InlineData("", 30, true)]
    [InlineData("<shield><can_be_destroyed>True</can_be_destroyed></shield>", 30, false)]
    [InlineData("<shield><pieces><piece><damage>75</damage></piece></pieces></shield>", 75, false)]
    public void A_shield_record_needs_no_strength_at_its_top(string shield, float firstPiece, bool absorbs)
    {
        var soldier = Create("<prefab>ShieldBearer</prefab><has_shield>True</has_shield>" + shield)!;
        DestructibleShield Pane(string name) => soldier.Transform.FindDeep(name).Get<DestructibleShield>();

        Assert.Equal((firstPiece, 30), (Pane("Window").Damage, Pane("Skirt").Damage));
        Assert.Equal(absorbs, Pane("Shield").AbsorbExplosionDamage);
    }

    [Fact]
    public void Hard_mode_applies_once_however_often_a_pooled_soldier_gets_his_record()
    {
        (MissionTempData.isModeHard, MissionTempData.factorHard) = (true, 2);
        const string Numbers = "<Damage_Objetive>100</Damage_Objetive><frecuencyShootMin>2</frecuencyShootMin>";
        var soldier = Create(Numbers)!;

        // Gives the record a second time, as happens when a pooled soldier is used again. The
        // harder values must be worked out from the record, not from the soldier's current ones,
        // or 300 and 2.4 would move further.
        DataUtils.SetNotInSceneData(soldier, ActorRecordTests.Soldier(Numbers));

        Assert.Equal((300, 2.4f, 50), (soldier.damage_objetive, soldier.frecuencyShootMin, soldier.potencia_damageToPlayer));
    }

    [Fact]
    public void Riders_of_one_path_share_a_jeep_even_after_another_failed_to_load()
    {
        Resources.AddText("KorvanePrefabs/JeepPrefab", "<object><JeepControllerAni/></object>");

        // The missing prefab leaves this soldier without a jeep and must leave no trace in the
        // shared lists, or the next riders could be matched with the wrong entry.
        var stranded = Create("<JeepPath>Cliff</JeepPath><JeepPrefab>Missing</JeepPrefab>")!;
        var driver = Create("<JeepPath>Road</JeepPath><JeepPrefab/>")!;
        // Names no prefab of his own; the path alone leads him to the driver's jeep, which carries
        // the driver's id in its name.
        var passenger = Create("<JeepPath>Road</JeepPath>")!;

        Assert.Null(stranded.myjeep);
        Assert.Same(Assert.Single(jeeps), passenger.myjeep);
        Assert.Equal(("vehicle_7", "Road"), (driver.myjeep!.Name, driver.myjeep.jeepPath));
    }

    /// <summary>
    /// Names a prefab that does not exist to show that it is not looked up for a boss. The stop on
    /// the driver's death is set on the record but must not reach the jeep.
    /// </summary>
    [Fact]
    public void A_tournament_boss_rides_the_plain_jeep_whatever_his_record_names()
    {
        Resources.AddText("KorvanePrefabs/JeepPrefab", "<object><JeepControllerAni/></object>");
        var record = ActorRecordTests.Soldier("<JeepPath>Road</JeepPath><JeepPrefab>Missing</JeepPrefab>");
        record.JeepStopOnDieDriver = true;

        var boss = DataUtils.CreateTournamentBossFromData(record, null, jeepPaths, jeeps, [], [], null)!;

        Assert.Same(Assert.Single(jeeps), boss.myjeep);
        Assert.Equal(("Road", false), (boss.myjeep!.jeepPath, boss.myjeep.JeepStopOnDieDriver));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_team_mate_gets_his_route_in_order_and_his_first_cover(bool hasCache)
    {
        Place("""<object name="SpawnsPlayer"><object name="Flank"><SpawnPlayerValues/></object></object>""");
        var cache = hasCache ? new SceneObject().Add<LevelCache>() : null;
        var data = new PlayerSupportData { start_cover = "Flank" };
        // The steps differ in both wave and turn, so a swap of the two or a change of order would
        // show. Values left out read as 0 and false.
        data.changes = [new() { turn = 1 }, new() { wave = 1, shoot = true }];

        var route = DataUtils.CreateSupportPlayerForTournament(new SceneObject(), data, cache);

        Assert.Equal("Flank", route.InitialSpawn?.Name);
        Assert.Equal([(0, 1, false), (1, 0, true)], route.tourpath_list.Select(step => (step.wave, step.turn, step.shoot)));
    }

    [Fact]
    public void A_machine_appears_once_at_its_first_point_and_takes_hits_only_from_then()
    {
        Resources.AddText("KorvanePrefabs/drones/Pod", "<object><dronController/></object>");
        Place("""<object name="CoberturasEnemies"><object name="Air" at="1 5 2"/></object>""");
        new SceneObject().Attach(new SceneController { Enabled = false, isPaused = false });
        var record = new DroneData { prefab_name = "Pod", inital_Path = ["Air"], Damage_Objetive = 50 };
        var drone = DataUtils.CreateDroneFromData(record, [], [], null)!;

        // Would use up all 50 health, but comes before the drone is active and must not count.
        // After the two activations a hit of 20 leaves 30, and the last 30 then finish it.
        drone.ApplyDamage(50, default, default);
        drone.StartRoutine(drone.Activar(0));
        drone.StartRoutine(drone.Activar(1));
        // The routines need simulated time before the drone can be hit.
        Seconds(0.5f);
        drone.ApplyDamage(20, default, default);
        Seconds(1);

        Assert.Equal(
            (50, 30, new Vector3(1, 5, 2)), (drone.GetInitialHealth(), drone.GetCurrentHealth(), drone.ActualTarget));
        Assert.False(drone.AccumulateDamage(30).IsAlive);
    }
}
