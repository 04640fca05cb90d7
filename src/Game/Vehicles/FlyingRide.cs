namespace Halvex.Game;

/// What the player's drone and helicopter share: they fly their path lap after lap, softly, turned as its markers are.
public abstract class FlyingRide : Component
{
    /// Metres a second.
    public float Speed = 2;
    public bool isActivo;
    public int counterLoops;

    RidePath? path;
    float flown;

    protected void PlaceOn(string pathObject)
    {
        path = RidePath.Under(Scene.FindObject(pathObject)?.Transform);
        if (path == null) return;

        Transform.Position = path.At(0);
        Transform.Rotation = path.Attitude(0);
    }

    protected void Fly(float delta)
    {
        if (path == null || SceneController.instance.Live is { isShowCanvas: true } or { isPaused: true }) return;

        flown += Speed * delta / path.Length;
        if (flown >= 1)
        {
            flown = 0;
            counterLoops++;
        }
        Transform.Position = Vector3.Mix(Transform.Position, path.At(flown), 0.5f * Time.Delta);
        Transform.Rotation = Quaternion.Mix(Transform.Rotation, path.Attitude(flown), 2 * Time.Delta);
    }
}
