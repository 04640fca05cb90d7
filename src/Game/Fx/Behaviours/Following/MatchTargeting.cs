namespace Halvex.Game;

/// Early in each state of its animator, turns a figure on the spot until it stands as the target does.
public class MatchTargeting : Component
{
    /// Shares of the state's length.
    const float From = 0.14f, To = 0.2f;

    public Transform Target;

    float before;

    protected override void OnAfterFrame()
    {
        float progress = Maths.Repeat(Get<Animator>()!.CurrentState(0).Progress, 1);
        if (progress < before) before = 0;
        if (progress > From && before < To)
        {
            float share = Maths.InverseLerp(MathF.Max(before, From), To, progress);
            Transform.Rotation = Quaternion.MixArc(Transform.Rotation, Target.Rotation, share);
        }
        before = progress;
    }
}
