namespace Halvex.Game;

/// A cell whose door flies up when its lock is shot. Those inside run for it, one after the other.
public class PrisonCell : Component
{
    const float Lift = 2.2f, SecondsToLift = 0.5f;
    const float Reach = 1.8f;
    const float FirstOut = 0.8f, NextOut = 0.9f;

    public Transform Door;

    public void Open()
    {
        StartRoutine(RaiseDoor());
        float delay = FirstOut;
        foreach (var prisoner in SceneController.instance.map_civilians)
        {
            if (prisoner.Live is not { IsAlive: true }) continue;
            if (Vector3.Distance(prisoner.Transform.Position, Transform.Position) > Reach) continue;
            StartRoutine(LetOut(prisoner, delay));
            delay += NextOut;
        }
    }

    /// The burst that breaks the lock must not hurt who stands behind it: bullets spare him until he runs.
    static IEnumerator LetOut(civilianController prisoner, float delay)
    {
        (prisoner.puedeHuir, prisoner.PlayerNoDamage) = (true, true);
        prisoner.Huir(delay);
        yield return Wait.Seconds(delay);
        prisoner.PlayerNoDamage = false;
    }

    IEnumerator RaiseDoor()
    {
        Get<SoundSource>()?.Play();
        for (float time = 0; time < SecondsToLift; time += Time.Delta)
        {
            yield return null;
            Door.LocalPosition = Vector3.Up * (Lift * Maths.SmoothStep(0, SecondsToLift, time + Time.Delta));
        }
    }
}
