namespace Halvex.Game;

/// Swings up and down for a while under a flying parent, so that its trail is a wave.
public class DubstepProjectileTrail : Component
{
    const float Follow = 0.7f;

    public float Delay = 1;
    public float Length = 1;
    public float Arc = 1;

    /// Waves a second.
    public float Speed = 100;

    /// In radians.
    public float Offset;

    protected override void OnStarted() => StartRoutine(Swing());

    IEnumerator Swing()
    {
        yield return Wait.Seconds(Delay);
        for (float time = 0; time < Length; time += Time.Delta)
        {
            var place = Transform.LocalPosition;
            float goal = Arc * MathF.Sin(Offset + time * Speed * MathF.Tau);
            Transform.LocalPosition = place.WithY(Maths.Lerp(place.Y, goal, PerFrame.Share(Follow)));
            yield return null;
        }
    }
}
