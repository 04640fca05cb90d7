namespace Halvex.Game;

/// Chance offsets for scenery.
static class Jitter
{
    /// Anywhere in the box with these half sides.
    public static Vector3 Within(Vector3 reach) =>
        new Vector3(Random.Fx.Range(-1f, 1f), Random.Fx.Range(-1f, 1f), Random.Fx.Range(-1f, 1f)) * reach;
}
