using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// Places actors into a running mission, in bursts, one for each free slot. The mission file gives it its settings.
public class Spawner : Component
{
    const float PlacingInterval = 0.05f;

    /// In any other mission the spawner switches itself off.
    public string mission = "";
    public int HordeNumber;
    public SpawnSlot[] Slots = [];
    public bool ShuffleSlots;
    public bool IsPooled;
    public GameObjectPool? Pool;
    public SceneObject[] Prefabs = [];
    public string[] PrefabsNames = [];
    /// A spawner that waits for its wave has this cleared in the scene.
    public bool IsActivo = true;
    /// Seconds between bursts; at 0 only `Spawn` places anything.
    public float Frequency = 5;
    /// Bursts in all; without end when negative.
    public int MaxSpawns;
    /// Actors in a burst; one for each slot when 0.
    public int SpawnsAtTime;
    public bool DisableAfterHorde = true;
    public bool CleanWhenDisabled;
    /// Opened when play starts.
    public bool CanSpawn;
    public int numSpawns;

    readonly Queue<SpawnSlot> freeSlots = [];
    readonly Queue<SceneObject> prefabs = [];
    readonly List<SceneObject> copies = [];
    Routine? bursts;
    bool isActiveInScene;

    public bool IsSpawning => bursts is { IsDone: false };

    /// Another enemy always follows, so its wave is never over.
    public bool IsEndless => IsSpawning && MaxSpawns < 0 && Array.Exists(Slots, slot => slot.PlacesEnemies);

    [MemberNotNullWhen(true, nameof(Pool))]
    bool UsesPool => IsPooled && Pool != null;

    protected override void OnCreated() => isActiveInScene = IsActivo;

    // Named calls come after every start of the frame, so the mission is built by then.
    protected override void OnStarted() => Invoke(nameof(JoinMission), 0);

    /// Makes the spawner ready, from scratch, however often it is called.
    public void Initialize()
    {
        freeSlots.Clear();
        if (!LoadTemplates()) return;

        if (ShuffleSlots) MiscUtils.Shuffle(Slots);
        foreach (var slot in Slots)
        {
            slot.OnSlot_Free -= FreeSlot;
            slot.OnSlot_Free += FreeSlot;
            freeSlots.Enqueue(slot);
        }
        if (SpawnsAtTime <= 0) SpawnsAtTime = Slots.Length;
    }

    public void Activate()
    {
        if (IsActivo || !Object.IsActive) return;
        numSpawns = 0;
        IsActivo = true;
        StartSpawning();
    }

    public void StartSpawning()
    {
        if (Frequency > 0) bursts = StartRoutine(BurstAtIntervals());
    }

    public void Spawn() => StartRoutine(Burst());

    public void StopSpawning()
    {
        if (Frequency > 0) StopEverything();
        if (CleanWhenDisabled) Clean();
    }

    public void Clean()
    {
        StopAllRoutines();
        foreach (var slot in Slots) slot.FreeElement();
    }

    /// Takes back all that it has placed, for another mission over the same scene.
    public void Withdraw()
    {
        StopEverything();
        foreach (var copy in copies) copy.Live?.Destroy();
        copies.Clear();
        if (UsesPool) Pool.Clear();
        CanSpawn = false;
        IsActivo = isActiveInScene;
    }

    public void FreeSlot(SpawnSlot slot)
    {
        if (UsesPool) Pool.Free(slot.Element!);
        slot.FreeElement();
        freeSlots.Enqueue(slot);
    }

    /// None when the pool is exhausted.
    public SceneObject? GetElement()
    {
        if (UsesPool) return Pool.HasFree ? Pool.Request() : null;

        var template = prefabs.Dequeue();
        prefabs.Enqueue(template);
        copies.Add(template.Copy());
        return copies[^1];
    }

    void JoinMission()
    {
        var controller = SceneController.instance;
        if (controller.Live?.mission_name != mission) Object.IsOn = false;
        else if (IsActivo && !controller.map_spawners.Contains(this)) Initialize();
    }

    bool LoadTemplates()
    {
        if (UsesPool)
        {
            if (PrefabsNames.Length > 0 && Pool.PrefabsNames.Length == 0) Pool.PrefabsNames = PrefabsNames;
            Pool.CreateObjects();
            return true;
        }

        MiscUtils.Shuffle(Prefabs);
        MiscUtils.Shuffle(PrefabsNames);
        prefabs.Clear();
        foreach (var template in Prefabs.Concat(PrefabsNames.Select(Resources.Load<SceneObject>)))
            if (template != null) prefabs.Enqueue(template);

        if (prefabs.Count == 0) Log.Error($"[Spawner] {Name}: No prefabs to spawn");
        return prefabs.Count > 0;
    }

    void StopEverything()
    {
        StopAllRoutines();
        foreach (var slot in Slots) slot.StopAllRoutines();
    }

    IEnumerator BurstAtIntervals()
    {
        while (!CanSpawn) yield return null;
        while (numSpawns != MaxSpawns)
        {
            yield return Burst();
            if (++numSpawns != MaxSpawns) yield return Wait.Seconds(Frequency);
        }
    }

    IEnumerator Burst()
    {
        for (int left = SpawnsAtTime; left > 0 && freeSlots.TryPeek(out var slot); left--)
        {
            if (!slot.IsSupported)
            {
                Log.Error($"[Spawner] {Name}: a {slot.GetType().Name} cannot place anything");
                yield break;
            }
            if (GetElement() is not { } element) yield break;

            element.IsOn = true;
            freeSlots.Dequeue().Spawn(element);
            yield return Wait.Seconds(PlacingInterval);
        }
    }
}
