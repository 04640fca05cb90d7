namespace Halvex.Game;

/// A slot that mission files may give a record to, but that places nothing.
public abstract class MachineSpawnSlot<TRecord> : SpawnSlot
{
    public override bool IsSupported => false;

    public void SetData(TRecord data) { }

    public override void Spawn(SceneObject element) => throw new NotSupportedException($"A {GetType().Name} places nothing");
}
