namespace Halvex.Game;

/// The time of the player and of what he fires, which the slow-motion perk does not stretch.
public static class CombatClock
{
    /// How many times faster than the world the player lives.
    public static float Haste => TIMESCALING.instance.Live?.InvFactorSlowMotion ?? 1;

    public static float Delta(bool ignoresSlowMotion = true) => Time.Delta * (ignoresSlowMotion ? Haste : 1);

    public static IEnumerator Wait(float seconds, bool ignoresSlowMotion = true)
    {
        while (seconds > 0)
        {
            yield return null;
            if (!MissionPause.IsOn) seconds -= Delta(ignoresSlowMotion);
        }
    }
}
