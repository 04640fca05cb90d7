namespace Halvex.Game;

/// One camera move round a subject. Places are metres from it, as seen from the player: x to his right, y up, z towards him.
public class CutawayShot
{
    public Vector3 From = new(2.4f, 0.2f, 5.5f);
    public Vector3 To = new(-0.6f, -0.25f, 2.6f);

    /// Of the player himself: measured from where his stand faces, whichever way he happens to look.
    public bool OfPlayer;

    /// Real seconds.
    public float Seconds = 4;
    public float FieldOfView = 38;

    /// Below 1 the world slows down meanwhile.
    public float TimeScale = 1;
}
