/*
 * Checks the spawners that send soldiers, civilians or spiders into a mission on top of its own
 * squad. WriteSpawner puts a spawner into the level and Record describes its bursts in the mission
 * file; the two meet through the name Gate. The tests then kill soldiers, let seconds pass and
 * look at who has arrived, who is counted and whether the mission may end. Spawned soldiers are
 * told apart by their absence from Run.map_enemies.
 */
namespace Halvex.Tests;

public class SpawnerTests : MissionTest
{
    static List<EnemyController> Spawned =>
        Scene.FindAll<EnemyController>().FindAll(soldier => !Run.map_enemies.Contains(soldier));

    static List<EnemyController> SpawnedAlive => Spawned.FindAll(soldier => soldier.isActivo && !soldier.isDead);

    /// <summary>
    /// The spawner starts inactive and has two slots, so a full burst is two soldiers. With a pool
    /// given, Pool points at the spawner's own object, where the pool component is put.
    /// </summary>
    static void WriteSpawner(string mission = Id, string pool = "") => WriteLevel(extras: $"""
        <object name="Gate">
          <Spawner mission="{mission}" IsActivo="false" Slots="#A #B" {(pool == "" ? "" : "Pool='#.'")}/>
          {pool}
          <object name="A"><EnemySpawnSlot/></object>
          <object name="B"><EnemySpawnSlot/></object>
        </object>
        """);

    /// <summary>
    /// Bursts are a second apart, and a maxspawns of -1 means without end. One soldier is described
    /// and serves both slots.
    /// </summary>
    static string Record(string settings, string prefab = "KorvanePrefabs/enemies/Rifleman") => $"""
        <enemyspawners><spawn>
          <name>Gate</name><prefabs><prefab>{prefab}</prefab></prefabs><frequency>1</frequency>{settings}
          <slots>{Soldier(0, 0)}</slots>
        </spawn></enemyspawners>
        """;

    [Fact]
    public void Bursts_wait_for_play_and_refill_only_free_slots()
    {
        WriteSpawner();
        Open(Waves("1|1") + Record("<maxspawns>-1</maxspawns>"));
        Seconds(3);
        Assert.Empty(Spawned);

        PressStart();
        Seconds(2);
        Assert.Equal(2, Spawned.Count);

        // One slot is free and the other taken, so the next bursts bring one soldier: three in
        // total, two alive.
        SpawnedAlive[0].KillEnemy();
        Seconds(2);
        Assert.Equal((3, 2), (Spawned.Count, SpawnedAlive.Count));

        // The described soldier belongs to wave 0. Once wave 1 has begun, the slot freed below
        // stays empty and the total remains three.
        Run.ForzarSiguienteOleada();
        SpawnedAlive[0].KillEnemy();
        Seconds(2);
        Assert.Equal(3, Spawned.Count);
    }

    [Fact]
    public void Nobody_arrives_while_the_supply_drop_waits_for_an_answer()
    {
        WriteSpawner();
        Play(Waves("1") + Record("<maxspawns>-1</maxspawns>"));
        // Taking away the whole stock of bullets is what makes the supply drop appear.
        Korvane.AddBulletsGamblit(-Korvane.bulletsGamblit);
        PauseNoMoreBullets drop = Run.Hud.pausenomorebullets;
        Until(() => drop.IsOpen);
        int arrived = Spawned.Count;
        // Both slots are freed on purpose; with soldiers still in them, no arrivals would prove
        // nothing.
        SpawnedAlive.ForEach(soldier => soldier.KillEnemy());
        Seconds(4);
        Assert.Equal(arrived, Spawned.Count);
        drop.GotoResume();
        Seconds(2);
        Assert.Equal(arrived + 2, Spawned.Count);
    }

    /// <summary>
    /// Four rounds of killing everybody take eight of the twelve seconds. An endless spawner always
    /// has more to send, so the wave cannot be won by clearing it, and the time objective has to
    /// end the mission.
    /// </summary>
    [Fact]
    public void A_wave_with_an_endless_spawner_is_held_out_and_never_cleared()
    {
        WriteSpawner();
        Play(Objectives((MissionObjetiveTypes.SURVIVE_TIME, 12)) + Waves("1") + Record("<maxspawns>-1</maxspawns>"));
        for (int i = 0; i < 4; i++)
        {
            Run.map_enemies.Concat(SpawnedAlive).Where(soldier => !soldier.isDead)
                .ToList().ForEach(soldier => soldier.KillEnemy());
            Seconds(2);
            Assert.False(Run.isfinalmision);
        }
        Seconds(6);
        Assert.Equal("won", Verdict());
    }

    [Fact]
    public void Spawned_soldiers_stay_counted_when_the_turn_changes()
    {
        WriteSpawner();
        Play(Waves("1 1") + Counts(0, 1) + Record("<maxspawns>1</maxspawns>"));
        // This carries the mission past its change of turn with its own soldiers dead. The spawned
        // ones must still hold it open until they fall too.
        Kill(2);
        Assert.False(Run.isfinalmision);

        SpawnedAlive.ForEach(soldier => soldier.KillEnemy());
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// One pooled soldier has to serve both slots. He is lent again after his body has been
    /// switched off, and he must start from his old entrance, alive. The total of three is the
    /// mission's own soldier and the same pooled one counted twice.
    /// </summary>
    [Fact]
    public void A_pool_lends_its_only_soldier_again_once_his_body_is_gone()
    {
        WriteSpawner(pool: "<GameObjectPool PoolSize='1'/>");
        Play(Waves("1") + Record("<maxspawns>60</maxspawns><pooled>True</pooled>"));
        Seconds(2);
        var soldier = Assert.Single(SpawnedAlive);
        var entrance = soldier.tr.Position;

        soldier.KillEnemy();
        Until(() => !soldier.Object.IsOn, seconds: 15);
        Until(() => soldier.Object.IsOn);
        Assert.Equal(entrance, soldier.tr.Position);
        // Being switched on is not enough: he must be active and alive again before he can be
        // killed a second time.
        Until(() => SpawnedAlive.Contains(soldier));
        soldier.KillEnemy();
        Assert.False(Run.isfinalmision);

        Kill();
        Assert.Equal(("won", 3), (Verdict(), Run.total_enemigos_mision));
    }

    [Fact]
    public void A_spawned_civilian_who_is_an_enemy_is_waited_for_and_counted()
    {
        PlayBesideCivilians(bursts: 1, areEnemies: true);
        Kill();
        Assert.False(Run.isfinalmision);

        var spy = Scene.Find<civilianController>();
        spy.ApplyDamage(9999, 1, Vector3.Zero, spy.Hips, Vector3.Zero, EnemyBodyParameter.partesCuerpo.pecho);
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// Endless soldiers hold a wave open, but endless bystanders must not, since nobody is meant to
    /// kill them.
    /// </summary>
    [Fact]
    public void An_endless_stream_of_bystanders_keeps_no_wave_open()
    {
        PlayBesideCivilians(bursts: -1, areEnemies: false);
        Assert.NotNull(Scene.Find<civilianController>());
        Kill();
        Assert.Equal("won", Verdict());
    }

    /// <summary>
    /// The spawner is its own slot here. With one burst of enemies the mission has somebody to wait
    /// for; -1 sends civilians without end.
    /// </summary>
    static void PlayBesideCivilians(int bursts, bool areEnemies)
    {
        WriteLevel(extras: $"""
            <object name="Gate"><Spawner mission="{Id}" IsActivo="false" Slots="#."/><CivilSpawnerSlot/></object>
            """);
        Play(Waves("1") + $"""
            <civilspawners><spawn>
              <name>Gate</name><prefabs><prefab>KorvanePrefabs/civiles/Trader</prefab></prefabs><maxspawns>{bursts}</maxspawns>
              <slots><Civil id="1">
                <prefab/><oleada>0</oleada><turno>0</turno><speed_interpoints>1</speed_interpoints><inital_Path>Post</inital_Path>
                <isInitialRun>False</isInitialRun><DelayStart>0</DelayStart><is_enemy>{areEnemies}</is_enemy>
              </Civil></slots>
            </spawn></civilspawners>
            """);
    }

    [Fact]
    public void A_spider_slot_places_uncounted_spiders_and_cleans_them_away()
    {
        WriteLevel(extras: $"""
            <object name="Nest"><Spawner mission="{Id}" IsActivo="false" Slots="#."/><SpiderSpawnSlot/></object>
            """);
        Play(Waves("1") + """
            <spiderspawners><spawn>
              <name>Nest</name><prefabs><prefab>KorvanePrefabs/Spiders/Spider_rust</prefab></prefabs><maxspawns>1</maxspawns>
              <slots><spider id="1">
                <prefab/><oleada>0</oleada><turno>0</turno><isactivo>True</isactivo><spawn>Wall</spawn>
              </spider></slots>
            </spawn></spiderspawners>
            """);
        var spider = Scene.Find<SpiderController>();
        // The spider sits at Wall, whose X is 4. The total of 1 is the soldier alone, so spiders
        // are not among those to be beaten.
        Assert.Equal((4, true, 1), (spider.Transform.Position.X, spider.isActivoToShooting, Run.total_enemigos_mision));

        // Cleaning counts as damage to the spider but takes away its explosion damage, and the
        // mission stays open for the soldier.
        Run.map_spawners[0].Clean();
        Assert.Equal((true, 0, false), (spider.isDamaged, spider.DamageExplosion, Run.isfinalmision));
    }

    /// <summary>
    /// The mission named in the level differs from the one being played, so Gate is off and an
    /// ordinary search does not find it.
    /// </summary>
    [Fact]
    public void The_spawner_of_another_mission_switches_itself_off()
    {
        WriteSpawner("another");
        Play(Waves("1") + Record("<maxspawns>1</maxspawns>"));
        Assert.Null(Scene.FindObject("Gate"));
        Assert.Empty(Spawned);
    }

    [Fact]
    public void A_spawner_without_templates_says_so_and_the_mission_goes_on()
    {
        WriteSpawner();
        Play(Waves("1") + Record("<maxspawns>1</maxspawns>", "KorvanePrefabs/enemies/Nobody"));
        // The error is expected, and the mission must still be won with the one soldier of its
        // own.
        ExpectError("No prefabs to spawn");
        Kill();
        Assert.Equal("won", Verdict());
    }
}
