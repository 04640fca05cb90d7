namespace Halvex.Game;

/// A spawner's slot for mechs.
public class MechSpawnSlot : MachineSpawnSlot<MechData>;
