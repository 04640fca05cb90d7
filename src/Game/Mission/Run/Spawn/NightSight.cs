namespace Halvex.Game;

/// Lets a sniper's scope see in the dark from these points. With `InMissions` beside it, in a night's missions only.
public class NightSight : Component
{
    public List<SpawnPlayerValues> From = [];

    protected override void OnStarted() => Allow(true);

    // It has started before `InMissions` knows the mission and switches it off.
    protected override void OnDisabled() => Allow(false);

    void Allow(bool sees)
    {
        foreach (var point in From) point.EnabledNightVision = sees;
    }
}
