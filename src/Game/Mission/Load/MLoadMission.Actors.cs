/*
 * Turns the actor and spawner sections of a mission file into records kept in static lists, so the
 * lists describe one mission at a time. LoadActors walks the root element and replaces the lists.
 * The loaders it calls only convert nodes and return a new list, which lets a spawner reuse an
 * actor's loader for its slots. Spawner kinds share one generic path: build the spawner, fill the
 * common settings, then read the slots. The shield and layer readers at the end work on a single
 * node and leave the lists alone.
 */
using System.Xml.Linq;

namespace Halvex.Game;

// The actors and spawners of the loaded mission.
public static partial class MLoadMission
{
    /// <summary>
    /// Shared by LoadActors and loadMutants, so that a reload of the mutants alone reads the same
    /// elements as a full load.
    /// </summary>
    const string MutantsPath = "Mutants/Mutant";

    /// <summary>
    /// Loading assigns a new list here and does not clear the old one, so code that kept a
    /// reference to the former list still sees the former mission's records.
    /// </summary>
    public static List<EnemyData> enemiesData = [];
    public static List<MechData> MechsData = [];
    public static List<DroneData> DronesData = [];
    public static List<SpiderData> SpidersData = [];
    public static List<MutantData> mutantsData = [];
    public static List<CivilData> civilesData = [];
    public static List<CustomEnemyData> CustomEnemiesData = [];

    public static List<EnemySpawnerData> EnemySpawnersData = [];
    public static List<SpiderSpawnerData> SpiderSpawnersData = [];
    public static List<MechSpawnerData> MechSpawnersData = [];
    public static List<DroneSpawnerData> DroneSpawnersData = [];
    public static List<MutantSpawnerData> MutantSpawnersData = [];
    public static List<CivilSpawnerData> CivilSpawnersData = [];
    public static List<SpawnableData> FakeData = [];

    /// Replaces every list above with what the file's root element holds.
    public static void LoadActors(MissionElement mission)
    {
        // A list is assigned as soon as its section is read. If reading a section throws, the
        // lists assigned before it already hold the new mission and those after it still hold the
        // former one.
        MechsData = LoadMechs(mission.Children("Mechs/Mech"));
        DronesData = LoadDrones(mission.Children("Drones/Drone"));
        SpidersData = LoadSpiders(mission.Children("spiders/spider"));
        enemiesData = LoadEnemies(mission.Children("Enemigos/Enemigo"));
        mutantsData = LoadMutants(mission.Children(MutantsPath));
        civilesData = LoadCivils(mission.Children("Civiles/Civil"));
        CustomEnemiesData = LoadCustomEnemies(mission.Children("custom_enemies/custom_enemy"));

        SpiderSpawnersData = LoadSpiderSpawners(mission.Children("spiderspawners/spawn"));
        EnemySpawnersData = LoadEnemySpawners(mission.Children("enemyspawners/spawn"));
        MechSpawnersData = LoadMechSpawners(mission.Children("mechspawners/spawn"));
        DroneSpawnersData = LoadDroneSpawners(mission.Children("dronespawners/spawn"));
        MutantSpawnersData = LoadMutantSpawners(mission.Children("mutantspawners/spawn"));
        CivilSpawnersData = LoadCivilSpawners(mission.Children("civilspawners/spawn"));
        FakeData = LoadSpawnableData(mission.Children("spawnables/spawnable"));
    }

    /// <summary>
    /// Gives one record per node in file order, and an empty list for no nodes. It serves both the
    /// top-level section and the slots of the enemy spawners.
    /// </summary>
    public static List<EnemyData> LoadEnemies(List<MissionElement> nodes) => nodes.ConvertAll(node => new EnemyData(node));

    public static List<MechData> LoadMechs(List<MissionElement> nodes) => nodes.ConvertAll(node => new MechData(node));

    public static List<DroneData> LoadDrones(List<MissionElement> nodes) => nodes.ConvertAll(node => new DroneData(node));

    public static List<SpiderData> LoadSpiders(List<MissionElement> nodes) => nodes.ConvertAll(node => new SpiderData(node));

    public static List<MutantData> LoadMutants(List<MissionElement> nodes) => nodes.ConvertAll(node => new MutantData(node));

    public static List<CivilData> LoadCivils(List<MissionElement> nodes) => nodes.ConvertAll(node => new CivilData(node));

    public static List<CustomEnemyData> LoadCustomEnemies(List<MissionElement> nodes) =>
        nodes.ConvertAll(node => new CustomEnemyData(node));

    /// <summary>
    /// The slot path is relative to the spawner's own node, and the slots go through the same
    /// loader as free-standing spiders, so a change to SpiderData's reading reaches both.
    /// </summary>
    public static List<SpiderSpawnerData> LoadSpiderSpawners(List<MissionElement> nodes) =>
        LoadSpawners<SpiderSpawnerData, SpiderData>(nodes, "slots/spider", LoadSpiders);

    public static List<EnemySpawnerData> LoadEnemySpawners(List<MissionElement> nodes) =>
        LoadSpawners<EnemySpawnerData, EnemyData>(nodes, "slots/Enemigo", LoadEnemies);

    public static List<MechSpawnerData> LoadMechSpawners(List<MissionElement> nodes) =>
        LoadSpawners<MechSpawnerData, MechData>(nodes, "slots/Mech", LoadMechs);

    /// <summary>
    /// Slots are "Dron" elements, while the top-level section uses "Drone". The two spellings are
    /// separate keys of the file format and cannot be swapped.
    /// </summary>
    public static List<DroneSpawnerData> LoadDroneSpawners(List<MissionElement> nodes) =>
        LoadSpawners<DroneSpawnerData, DroneData>(nodes, "slots/Dron", LoadDrones);

    public static List<MutantSpawnerData> LoadMutantSpawners(List<MissionElement> nodes) =>
        LoadSpawners<MutantSpawnerData, MutantData>(nodes, "slots/Mutant", LoadMutants);

    public static List<CivilSpawnerData> LoadCivilSpawners(List<MissionElement> nodes) =>
        LoadSpawners<CivilSpawnerData, CivilData>(nodes, "slots/Civil", LoadCivils);

    public static List<SpawnableData> LoadSpawnableData(List<MissionElement> nodes) =>
        nodes.ConvertAll(node => new SpawnableData
        {
            OleadaAsignada = node.Soft<int>("oleada"),
            TurnoEnOleada = node.Soft<int>("turno"),
        });

    /// <summary>
    /// Fills what all spawner kinds have in common. Name and prefabs are required; the other reads
    /// pass the spawner's present value as the fallback, so the defaults are those the spawner was
    /// constructed with.
    /// </summary>
    public static void LoadSpawner(MissionElement node, SpawnerData spawner)
    {
        spawner.Name = node.Required<string>("name");
        spawner.Prefabs = ReadPrefabNames(node.RequiredChild("prefabs"));
        spawner.Pooled = node.Soft("pooled", spawner.Pooled);
        spawner.DisableAfterHorde = node.Soft("desactivarconoleada", spawner.DisableAfterHorde);
        spawner.Clean = node.Soft("clean", spawner.Clean);
        spawner.SpawnsAtTime = node.Soft("spawns_at_time", spawner.SpawnsAtTime);
        spawner.Frequency = node.Soft("frequency", spawner.Frequency);
        spawner.MaxSpawns = node.Soft("maxspawns", spawner.MaxSpawns);
        spawner.Horde = node.Soft("oleada", spawner.Horde);
    }

    /// From the file that was opened last.
    public static void loadMutants() => mutantsData = LoadMutants(xmlDoc.Children(MutantsPath));

    /// <summary>
    /// Calls itself for the pieces, so shields nest to whatever depth the file has; a shield
    /// without pieces gets an empty Children list and ends the recursion.
    /// </summary>
    public static ShieldParams parseShield(MissionElement node) => new()
    {
        Damage = node.Strict<float>("damage"),
        Thickness = node.Strict<float>("thickness"),
        RestoreTime = node.Strict<float>("restore_time"),
        CanBeDestroyed = node.Strict<bool>("can_be_destroyed"),
        DestroyChildren = node.Strict<bool>("destroy_children"),
        AbsorbExplosionDamage = node.Strict<bool>("absorb_explosion"),
        Children = node.Children("pieces/piece").ConvertAll(parseShield),
    };

    /// Layer numbers stand in child elements of any name, or as the element's own text.
    public static void unwalkable_layers(MissionElement node, EnemyData record)
    {
        // Cleared first because the loop only adds bits; otherwise layers set earlier on the
        // record would remain.
        record.unwalkable_layer_mask = 0;
        foreach (var child in node.Nodes())
        {
            // A comment's text counts as a layer number too, so a comment in words ends in the
            // fault below.
            string? text = (child as XElement)?.Value ?? (child as XText)?.Value ?? (child as XComment)?.Value;
            // Indentation between elements arrives as text nodes and would fail as a number.
            if (child is XText && string.IsNullOrWhiteSpace(text)) continue;
            if (!MissionElement.TryParse(text, out int layer)) throw node.Fault($"holds \"{text}\", expected a layer number");
            // One bit per layer: 3 and 8 give 8 | 256 = 264, and a repeated layer changes nothing.
            // The & 31 keeps the shift within the 32 bits of the mask, so 33 sets the same bit as
            // 1.
            record.unwalkable_layer_mask |= 1 << (layer & 31);
        }
    }

    /// <summary>
    /// The constraints are what make the sharing work: new() lets it create the spawner, and
    /// SpawnerData&lt;TActor&gt; gives Slots the type that loadSlots returns.
    /// </summary>
    static List<TSpawner> LoadSpawners<TSpawner, TActor>(
        List<MissionElement> nodes, string slotPath, Func<List<MissionElement>, List<TActor>> loadSlots)
        where TSpawner : SpawnerData<TActor>, new() =>
        nodes.ConvertAll(node =>
        {
            var spawner = new TSpawner();
            LoadSpawner(node, spawner);
            spawner.Slots = loadSlots(node.Children(slotPath));
            return spawner;
        });

    static List<string> ReadPrefabNames(MissionElement prefabs)
    {
        // This pass only validates: stray text or a comment is a fault, since the collecting step
        // below looks at elements alone and would drop it silently.
        foreach (var child in prefabs.Nodes())
        {
            bool isIndentation = child is XText text && string.IsNullOrWhiteSpace(text.Value);
            if (child is not XElement && !isIndentation) throw prefabs.Fault("may hold only elements");
        }
        // Element names are not looked at, only their text; order and duplicates are kept.
        return [.. prefabs.Xml.Elements().Select(child => child.Value)];
    }
}
