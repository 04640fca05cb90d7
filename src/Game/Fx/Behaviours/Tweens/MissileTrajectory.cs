namespace Halvex.Game;

/// Under a parent that flies straight: dips once against its own up direction, and comes back.
public class MissileTrajectory : Component
{
    public float Arc = 1;
    public float Delay = 1;
    public float Length = 1;

    protected override void OnStarted() => StartRoutine(Dip());

    IEnumerator Dip()
    {
        yield return Wait.Seconds(Delay);
        var rest = Transform.LocalPosition;
        for (float time = 0; time < Length; time += Time.Delta)
        {
            float way = EaseFunction.EaseValue(EaseFunction.tipoEase.easeOutCubic, time / Length);
            Transform.LocalPosition = Transform.Up * (-Arc * MathF.Sin(MathF.PI * way));
            yield return null;
        }
        Transform.LocalPosition = rest;
    }
}
