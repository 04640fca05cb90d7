namespace Halvex.Game;

/// A spawner's slot for drones.
public class DroneSpawnSlot : MachineSpawnSlot<DroneData>;
