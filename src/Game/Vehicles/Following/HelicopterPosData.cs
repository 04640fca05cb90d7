namespace Halvex.Game;

/// A node of the lap of the player's helicopter.
public class HelicopterPosData : FlightNode;
