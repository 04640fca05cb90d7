/*
 * Builds a mission's enemies, civilians and spawners from its loaded records and enters them in
 * the lists from which the waves and the mission's count are drawn. CreateActors is the way in: it
 * makes the pool and chooses the difficulty first, because the actors created next are scaled by
 * the one and, for the most part, parented to the other. The Find methods resolve the names in the
 * records to points of the level, from Cache when there is one and by a scene search otherwise.
 * Objects moved to another parent stay findable by name through two lists that RememberReparented
 * fills.
 */
namespace Halvex.Game;

// Turns the mission's records into actors, and the names in them into points of the level.
public partial class SceneController
{
    public List<Transform> CreatePathFromNames(List<string> names) => DataUtils.CreateEnemyPathFromNames(names, Cache);

    public List<CoberturaEnemy> FindCoversFromNames(List<string> names) => DataUtils.FindCovers(names, Cache);

    /// The object that a search by path found, or else the one that was moved away from under that name.
    public SceneObject? BuscaObjetoEmparentado(SceneObject? found, string name) =>
        DataUtils.BuscaObjetoEmparentado(found, name, objetos_emparentados_string, objetos_emparentados_obj);

    /// <summary>
    /// When there is a cache it alone decides: a name missing from it gives null, without a search
    /// of the scene.
    /// </summary>
    public SpawnPlayerValues? FindSpawn(string name) =>
        Cache != null ? Cache.SpawnsCache.GetValueOrDefault(name) : Search(LevelCache.SpawnsRoot, name)?.Get<SpawnPlayerValues>();

    public Transform? FindPathPoint(string name) =>
        Cache != null ? Cache.PathsPointsCache.GetValueOrDefault(name) : Search(LevelCache.CoversRoot, name)?.Transform;

    public CoberturaEnemy? FindCover(string name) =>
        Cache != null ? Cache.CoversCache.GetValueOrDefault(name) : Search(LevelCache.CoversRoot, name)?.Get<CoberturaEnemy>();

    /// Names that the level lacks are skipped; the content check reports them.
    public List<Transform> FindPath(List<string> names) =>
        [.. names.Select(name => FindPathPoint(name)!).Where(point => point != null)];

    /// <summary>
    /// Keeps the order of the names, but a missing one drops out, so positions in the result need
    /// not match those in the list.
    /// </summary>
    public List<CoberturaEnemy> FindCovers(List<string> names) =>
        [.. names.Select(name => FindCover(name)!).Where(cover => cover != null)];

    /// <summary>
    /// A path of root and name no longer leads to an object that has changed parent, so the result,
    /// found or null, goes through the lookup by remembered name.
    /// </summary>
    SceneObject? Search(string root, string name) => BuscaObjetoEmparentado(Scene.FindObject($"{root}/{name}"), name);

    /// <summary>
    /// The two lists run in parallel, with a name and its object at the same index, so they must
    /// grow together. An object already listed is skipped and keeps the name it had the first time.
    /// </summary>
    void RememberReparented(SceneObject moved)
    {
        if (objetos_emparentados_obj.Contains(moved)) return;
        objetos_emparentados_string.Add(moved.Name);
        objetos_emparentados_obj.Add(moved);
    }

    void CreateActors()
    {
        // Switched off before anything goes in, so that actors parented to it rest until they are
        // taken out.
        poolEnemies = new SceneObject("poolEnemies") { IsOn = false };
        ChooseDifficulty();
        create_enemies();
        create_civiles();
        create_spawners();
    }

    void create_enemies()
    {
        var (names, moved) = (objetos_emparentados_string, objetos_emparentados_obj);
        // These go only into map_spawnables and do not count as enemies.
        map_spawnables.AddRange(MLoadMission.FakeData.Select(DataUtils.CreateSpawnableFromData));

        if (Mission.IsMissionTournament) CreateTournamentSoldiers();
        // A tournament has its soldiers from CreateTournamentSoldiers and reads none of
        // enemiesData; the loops for the other kinds run in both cases.
        foreach (var record in Mission.IsMissionTournament ? [] : MLoadMission.enemiesData)
        {
            // A record that yields no soldier is left out before the count, or the total would
            // include an enemy who never appears.
            if (DataUtils.CreateEnemyFromData(record, jeep_paths, jeeps, names, moved, Cache) is not { } soldier) continue;
            // Comes before RegisterSoldier, whose PreStart then already sees the scaled values.
            applyCampaignDifficultyModifications(soldier, difficultyFactor);
            RegisterSoldier(soldier);
        }
        // Mechs do not go through Register, so they are listed and counted but not moved under
        // poolEnemies.
        foreach (var record in MLoadMission.MechsData)
        {
            if (DataUtils.CreateMechFromData(record, names, moved, Cache) is not { } mech) continue;
            (mech.myscenecontroller, mech.myplayercontroller) = (this, myplayercontrol);
            applyCampaignDifficultyModifications(mech, difficultyFactor);
            map_mechs.Add(mech);
            CountForMission(mech);
        }
        foreach (var record in MLoadMission.DronesData)
        {
            if (DataUtils.CreateDroneFromData(record, names, moved, Cache) is not { } drone) continue;
            (drone.myscenecontroller, drone.myplayercontroller) = (this, myplayercontrol);
            applyCampaignDifficultyModifications(drone, difficultyFactor);
            Register(drone, map_drones);
        }
        foreach (var record in MLoadMission.SpidersData)
        {
            if (DataUtils.CreateSpiderFromData(record) is not { } spider) continue;
            (spider.myscenecontroller, spider.myplayercontroller) = (this, myplayercontrol);
            applyCampaignDifficultyModifications(spider, difficultyFactor);
            Register(spider, map_spiders);
            // Follows Register, so that Show acts on a spider already listed, counted and parented
            // to the pool.
            if (spider.IsActivo) spider.Show();
        }
        foreach (var record in MLoadMission.mutantsData)
        {
            if (DataUtils.CreateMutantFromData(record, names, moved, Cache) is not { } mutant) continue;
            (mutant.myscenecontroller, mutant.myplayercontrol) = (this, myplayercontrol);
            applyCampaignDifficultyModifications(mutant, difficultyFactor);
            Register(mutant, map_mutants);
        }
        foreach (var record in MLoadMission.CustomEnemiesData)
        {
            if (DataUtils.CreateCustomEnemyFromData(record, names, moved, Cache) is not { } enemy) continue;
            applyCampaignDifficultyModifications(enemy, difficultyFactor);
            Register(enemy, map_custom_enemies);
        }
    }

    void RegisterSoldier(EnemyController soldier)
    {
        (soldier.myscenecontroller, soldier.myplayercontrol) = (this, myplayercontrol);
        map_enemies.Add(soldier);
        // Runs once the scene and player are assigned, and before the soldier goes under the
        // switched-off pool.
        soldier.PreStart();
        soldier.Transform.Parent = poolEnemies.Transform;
        // Reinforcements count only from the moment that an alarm calls them.
        if (!soldier.ActivateOnlyOnSceneDetected) CountForMission(soldier);
    }

    /// <summary>
    /// The constraint joins two needs: Component gives the Transform to parent, Enemy lets the
    /// actor be counted.
    /// </summary>
    void Register<T>(T actor, List<T> kind) where T : Component, Enemy
    {
        kind.Add(actor);
        actor.Transform.Parent = poolEnemies.Transform;
        CountForMission(actor);
    }

    /// <summary>
    /// Call it once per enemy, because each call adds an entry and raises the total. Soldiers who
    /// wait for an alarm in a later wave come here from CountLaterReinforcements.
    /// </summary>
    void CountForMission(Enemy enemy)
    {
        total_enemies.Add(enemy);
        total_enemigos_mision++;
    }

    void create_civiles()
    {
        foreach (var record in MLoadMission.civilesData)
        {
            if (Resources.Spawn<civilianController>("KorvanePrefabs/civiles/" + record.prefab_name) is not { } civilian) continue;
            // Id, wave and turn make up the name: civilian 7 of wave 2, turn 1 becomes
            // civilian7_2_1.
            civilian.Object.Name = $"civilian{record.Id}_{record.oleada_asignada}_{record.turno_en_oleada}";
            civilian.myscenecontroller = this;
            civilian.InitialPath = FindPath(record.inital_Path);
            civilian.CaminoDeFuga01 = FindPath(record.CaminoFuga);
            DataUtils.SetNotInSceneData(civilian, record);

            map_civilians.Add(civilian);
            civilian.Transform.Parent = poolEnemies.Transform;
            // A hostile civilian joins total_enemies, while total_enemigos_mision stays as it is.
            if (civilian.IsEnemy) total_enemies.Add(civilian);
        }
    }

    void create_spawners()
    {
        // An earlier mission over this scene has switched off the spawners that were not its own.
        var spawners = Scene.FindAll<Spawner>(includeOff: true);
        SetUp(MLoadMission.EnemySpawnersData, DataUtils.SetEnemySpawnerData);
        SetUp(MLoadMission.MechSpawnersData, DataUtils.SetMechSpawnerData);
        SetUp(MLoadMission.DroneSpawnersData, DataUtils.SetDroneSpawnerData);
        SetUp(MLoadMission.MutantSpawnersData, DataUtils.SetMutantSpawnerData);
        SetUp(MLoadMission.SpiderSpawnersData, DataUtils.SetSpiderSpawnerData);
        SetUp(MLoadMission.CivilSpawnersData, DataUtils.SetCivilSpawnerData);

        // Pairs each record with the first spawner of the same name; a record without one is
        // skipped. The spawners are looked up once and shared by the six calls.
        void SetUp<T>(List<T> records, Action<Spawner, T> apply) where T : SpawnerData
        {
            foreach (var record in records)
            {
                if (spawners.Find(spawner => spawner.Name == record.Name) is not { } spawner) continue;
                // Only a spawner that names this mission is switched on. Others keep their state,
                // yet still receive their data and join map_spawners.
                if (spawner.mission == mission_name) spawner.Object.IsOn = true;
                apply(spawner, record);
                // Has to follow apply, so that it starts from the record's values.
                spawner.Initialize();
                map_spawners.Add(spawner);
            }
        }
    }
}
