namespace Halvex.Game;

/// A node of the way that the player's walker takes.
public class MechPlayerPosData : Component
{
    public int ID;
    public bool isPointToShooting;

    /// The walker leaves when this wave is over.
    public int IdOleada;

    /// Degrees by which it turns from the node's own heading while it waits here.
    public Vector3 dirShooting;
}
