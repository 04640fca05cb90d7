/*
 * Holds the steps that the makers of soldiers and machines build on, and fills spawners with
 * records. Create copies a prefab, a Lookup turns names into points and covers, and Hard gives the
 * factor for a value, which is 1 outside hard mode. The spawner methods copy the general settings
 * first and then hand the records out to the slots through FillSlots. Nothing is kept here between
 * calls: hard mode is read from MissionTempData each time, so it must be set before actors are
 * made.
 */
namespace Halvex.Game;

/// The actor factory: turns a mission's records into objects of the scene. This file holds what all kinds share.
public static partial class DataUtils
{
    /// Finds a level's points by name: in its cache if it has one, else in the scene and among the points moved onto platforms.
    readonly record struct Lookup(LevelCache? Cache, List<string> MovedNames, List<SceneObject> Moved)
    {
        /// <summary>
        /// OfType drops the nulls and keeps the order, so three names of which the second is
        /// unknown give two points.
        /// </summary>
        public List<Transform> Path(List<string> names) => [.. names.Select(Point).OfType<Transform>()];

        public List<CoberturaEnemy> Covers(List<string> names) => [.. names.Select(Cover).OfType<CoberturaEnemy>()];

        /// <summary>
        /// When there is a cache its answer is final: a name missing from it is not searched for in
        /// the scene.
        /// </summary>
        Transform? Point(string name) => Cache != null ? Cache.PathsPointsCache.GetValueOrDefault(name) : Search(name)?.Transform;

        CoberturaEnemy? Cover(string name) =>
            Cache != null ? Cache.CoversCache.GetValueOrDefault(name) : Search(name)?.Get<CoberturaEnemy>();

        /// <summary>
        /// The name is first tried as a path below the covers root, and then among the moved
        /// points.
        /// </summary>
        SceneObject? Search(string name) =>
            BuscaObjetoEmparentado(Scene.FindObject($"{LevelCache.CoversRoot}/{name}"), name, MovedNames, Moved);
    }

    /// <summary>
    /// The moved lists are empty, so without a cache only points still below the covers root are
    /// found.
    /// </summary>
    public static List<Transform> CreateEnemyPathFromNames(List<string> names, LevelCache? cache) =>
        new Lookup(cache, [], []).Path(names);

    public static List<CoberturaEnemy> FindCovers(List<string> names, LevelCache? cache) =>
        new Lookup(cache, [], []).Covers(names);

    /// <summary>
    /// The scene's object wins if it is live. Otherwise the index of the name in movedNames picks
    /// the object from moved, and a name that is not listed gives -1 and so null.
    /// </summary>
    public static SceneObject? BuscaObjetoEmparentado(
        SceneObject? found, string name, List<string> movedNames, List<SceneObject> moved) =>
        found.Live ?? moved.ElementAtOrDefault(movedNames.IndexOf(name)).Live;

    public static SpawnableElement CreateSpawnableFromData(SpawnableData data)
    {
        var marker = new SceneObject($"Spawnable_{data.OleadaAsignada}_{data.TurnoEnOleada}").Add<SpawnableElement>();
        (marker.OleadaAsignada, marker.TurnoEnOleada) = (data.OleadaAsignada, data.TurnoEnOleada);
        return marker;
    }

    /// <summary>
    /// Adds the component to the given team mate, and its cover changes in the record's order.
    /// </summary>
    public static SupportPlayerTournament CreateSupportPlayerForTournament(
        SceneObject teamMate, PlayerSupportData data, LevelCache? cache)
    {
        var route = teamMate.Add<SupportPlayerTournament>();
        foreach (var change in data.changes)
            route.AddCoverChange(new() { wave = change.wave, turn = change.turn, shoot = change.shoot });
        // Stays null when the start cover is unknown.
        route.InitialSpawn = cache != null
            ? cache.SpawnsCache.GetValueOrDefault(data.start_cover)
            : Scene.FindObject($"{LevelCache.SpawnsRoot}/{data.start_cover}")?.Get<SpawnPlayerValues>();
        return route;
    }

    public static void SetSpawnerData(Spawner spawner, SpawnerData data)
    {
        SetBursts(spawner, data);
        spawner.DisableAfterHorde = data.DisableAfterHorde;
        spawner.CleanWhenDisabled = data.Clean;
        spawner.SpawnsAtTime = data.SpawnsAtTime;
        spawner.HordeNumber = data.Horde;
    }

    /// <summary>
    /// The lambda's parameter types decide which slots are served: FillSlots passes over a slot
    /// that is not an EnemySpawnSlot.
    /// </summary>
    public static void SetEnemySpawnerData(Spawner spawner, EnemySpawnerData data) =>
        SetSpawner(spawner, data, (EnemySpawnSlot slot, EnemyData record) => slot.SetData(record));

    public static void SetCivilSpawnerData(Spawner spawner, CivilSpawnerData data) =>
        SetSpawner(spawner, data, (CivilSpawnerSlot slot, CivilData record) => slot.SetData(record));

    public static void SetMechSpawnerData(Spawner spawner, MechSpawnerData data) =>
        SetSpawner(spawner, data, (MechSpawnSlot slot, MechData record) => slot.SetData(record));

    public static void SetDroneSpawnerData(Spawner spawner, DroneSpawnerData data) =>
        SetSpawner(spawner, data, (DroneSpawnSlot slot, DroneData record) => slot.SetData(record));

    public static void SetMutantSpawnerData(Spawner spawner, MutantSpawnerData data) =>
        SetSpawner(spawner, data, (MutantSpawnSlot slot, MutantData record) => slot.SetData(record));

    /// A spider spawner belongs to its boss fight, and keeps the wave that the scene gave it.
    public static void SetSpiderSpawnerData(Spawner spawner, SpiderSpawnerData data)
    {
        // Calls SetBursts directly, because SetSpawnerData would also overwrite HordeNumber.
        SetBursts(spawner, data);
        FillSlots(spawner, data.Slots, (SpiderSpawnSlot slot, SpiderData record) => slot.SetData(record));
    }

    static void SetSpawner<TSlot, TActor>(Spawner spawner, SpawnerData<TActor> data, Action<TSlot, TActor> give)
    {
        SetSpawnerData(spawner, data);
        FillSlots(spawner, data.Slots, give);
    }

    static void SetBursts(Spawner spawner, SpawnerData data)
    {
        spawner.Frequency = data.Frequency;
        spawner.MaxSpawns = data.MaxSpawns;
        spawner.IsPooled = data.Pooled;
        // The spawner gets a list of its own, so later changes to it do not reach the record.
        spawner.PrefabsNames = [.. data.Prefabs];
    }

    /// Slots beyond the last record all get that one.
    static void FillSlots<TSlot, TActor>(Spawner spawner, List<TActor> records, Action<TSlot, TActor> give)
    {
        // Without records the loop never starts, which keeps the index below from becoming -1.
        // Five slots and three records get records 0, 1, 2, 2, 2. A slot of another type is
        // skipped but still uses up its index.
        for (int i = 0; records.Count > 0 && i < spawner.Slots.Length; i++)
        {
            if (spawner.Slots[i] is TSlot slot) give(slot, records[Math.Min(i, records.Count - 1)]);
        }
    }

    /// None when there is no such object or it lacks the component.
    static T? Create<T>(string path, string name) where T : Component
    {
        var actor = Resources.Load<T>("KorvanePrefabs/" + path)?.Copy();
        actor?.Name = name;
        return actor;
    }

    /// What hard mode multiplies a value by, given that value's own share of it.
    static float Hard(float share) => MissionTempData.isModeHard ? share * MissionTempData.factorHard : 1;
}
