namespace Halvex.Game;

/// A box with a guard in it, whose way begins there. At his turn it is told to open: it rattles for a while and bursts.
/// Shot to pieces before that, it lets him out early.
public class SurpriseBox : Component
{
    const float Tilt = 5, KnocksPerSecond = 4;
    const float Reach = 0.5f;

    public float Seconds = 1.5f;
    public Clip? Knock;

    DestructionSimple boards;

    public void Open() => StartRoutine(Burst());

    /// The boards call this as they break.
    public void LetOut()
    {
        if (SceneController.instance.Live is not { } run) return;
        var guard = run.map_enemies.Find(soldier => soldier != null && soldier.InitialPath.Count > 0 && IsInside(soldier.InitialPath[0]));
        if (guard != null) run.SendInNow(guard);
    }

    protected override void OnCreated() => boards = Get<DestructionSimple>()!;

    bool IsInside(Transform point) => Vector3.Distance(point.Position, Transform.Position) < Reach;

    IEnumerator Burst()
    {
        var upright = Transform.LocalRotation;
        int knocks = 0;
        for (float time = 0; time < Seconds && !boards.isDamaged;)
        {
            yield return null;
            if (MissionPause.IsOn) continue;

            time += Time.Delta;
            float beat = time * KnocksPerSecond;
            float push = MathF.Exp(-4 * (beat % 1)) * MathF.Sin(beat % 1 * MathF.Tau) * (knocks % 2 * 2 - 1);
            Transform.LocalRotation = upright * Quaternion.Euler(push * Tilt, 0, push * Tilt);
            if (beat < knocks) continue;

            knocks++;
            Sound.PlayAt(Knock, Transform.Position);
        }
        boards.AutoDestruction(Transform.Position, 0.01f);
    }
}
