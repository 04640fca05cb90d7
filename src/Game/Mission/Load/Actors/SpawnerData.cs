namespace Halvex.Game;

/// The settings that the mission file gives to the scene's spawner of the same name.
public class SpawnerData
{
    public string Name;
    public bool Pooled;
    public bool DisableAfterHorde = true;
    public bool Clean;
    public int SpawnsAtTime;
    public float Frequency = 5;
    public int MaxSpawns;
    public int Horde;
    public List<string> Prefabs = [];
}

/// A spawner with one actor record for each of its slots.
public class SpawnerData<TActor> : SpawnerData
{
    public List<TActor> Slots = [];
}

public class SpiderSpawnerData : SpawnerData<SpiderData>;

public class EnemySpawnerData : SpawnerData<EnemyData>;

public class MechSpawnerData : SpawnerData<MechData>;

public class DroneSpawnerData : SpawnerData<DroneData>;

public class MutantSpawnerData : SpawnerData<MutantData>;

public class CivilSpawnerData : SpawnerData<CivilData>;
