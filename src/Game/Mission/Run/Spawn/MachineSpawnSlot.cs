namespace Halvex.Game;

/// A slot that mission files may give a record to, but that places nothing.
public abstract class MachineSpawnSlot<TRecord> : SpawnSlot
{
    public override bool IsSupported => false;

    public void SetData(TRecord data) { }

    public override void Spawn(SceneObject element) => throw new NotSupportedException($"A {GetType().Name} places nothing");
}

public class DroneSpawnSlot : MachineSpawnSlot<DroneData>;

public class MechSpawnSlot : MachineSpawnSlot<MechData>;

public class MutantSpawnSlot : MachineSpawnSlot<MutantData>;
