namespace Halvex.Game;

/// A box with a guard in it. Told to open, it rattles for a while and then bursts; no bullet breaks it before.
/// His route begins inside, and his delay is as long as the rattling.
public class SurpriseBox : Component
{
    const float Tilt = 5, KnocksPerSecond = 4;

    public float Seconds = 1.5f;
    public Clip? Knock;

    DestructionSimple boards;

    public void Open() => StartRoutine(Burst());

    protected override void OnCreated()
    {
        boards = Get<DestructionSimple>();
        boards.Enabled = false;
    }

    IEnumerator Burst()
    {
        var upright = Transform.LocalRotation;
        int knocks = 0;
        for (float time = 0; time < Seconds;)
        {
            yield return null;
            if (CombatClock.IsPaused) continue;

            time += Time.Delta;
            float beat = time * KnocksPerSecond;
            float push = MathF.Exp(-4 * (beat % 1)) * MathF.Sin(beat % 1 * MathF.Tau) * (knocks % 2 * 2 - 1);
            Transform.LocalRotation = upright * Quaternion.Euler(push * Tilt, 0, push * Tilt);
            if (beat < knocks) continue;

            knocks++;
            Sound.PlayAt(Knock, Transform.Position);
        }
        boards.Enabled = true;
        boards.AutoDestruction(Transform.Position, 0.01f);
    }
}
