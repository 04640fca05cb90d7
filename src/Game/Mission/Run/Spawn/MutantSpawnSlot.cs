namespace Halvex.Game;

/// A spawner's slot for mutants.
public class MutantSpawnSlot : MachineSpawnSlot<MutantData>;
