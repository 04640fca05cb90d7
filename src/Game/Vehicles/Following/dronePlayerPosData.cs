namespace Halvex.Game;

/// A node of the lap of the player's drone.
public class dronePlayerPosData : FlightNode;
