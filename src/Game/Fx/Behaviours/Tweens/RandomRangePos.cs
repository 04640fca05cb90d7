namespace Halvex.Game;

/// Jumps to a chance place near its rest position every now and then.
public class RandomRangePos : Component
{
    /// This object when empty.
    public Transform? Target;

    public float updateTime = 1;
    public float maxRandomTime = 1.5f;
    public Vector3 range;

    Vector3 startPosition;

    protected override void OnCreated() => startPosition = Transform.LocalPosition;

    protected override void OnEnabled() => StartRoutine(Jump());

    protected override void OnDisabled()
    {
        StopAllRoutines();
        Transform.LocalPosition = startPosition;
    }

    IEnumerator Jump()
    {
        while (true)
        {
            yield return Wait.Seconds(updateTime + Random.Fx.Range(0, maxRandomTime));
            (Target.Live ?? Transform).LocalPosition = startPosition + Jitter.Within(range);
        }
    }
}
