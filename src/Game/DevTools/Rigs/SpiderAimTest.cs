namespace Halvex.Game;

/// A spider's turret aims and lets go, while its barrels spin up and down at a pace of their own.
public class SpiderAimTest : Component
{
    public Transform target;
    public SpiderAim Aim;

    protected override void OnStarted()
    {
        StartRoutine(Alternate(() => Aim.AimTo(target), 5, () => Aim.StopAim(backToNeutral: true), 2));
        StartRoutine(Alternate(Aim.StartRotatingCanons, 2, Aim.StopRotatingCanons, 1));
    }

    static IEnumerator Alternate(Action start, float runningSeconds, Action stop, float restingSeconds)
    {
        while (true)
        {
            start();
            yield return Wait.Seconds(runningSeconds);
            stop();
            yield return Wait.Seconds(restingSeconds);
        }
    }
}
