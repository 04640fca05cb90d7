namespace Halvex.Game;

/// Switched on, it opens a way on from the player's point, which he takes at the end of the wave. After the last wave the
/// mission's end waits for him.
public class LastWay : Component
{
    public SpawnPlayerValues From, To;

    /// Real ones, from the moment of his victory.
    public float Seconds;

    protected override void OnEnabled() => From.nextSpawnPlayerFront = To;

    protected override void OnFrame()
    {
        if (SceneController.instance.Live is not { IsMissionFinished: true, HasPlayerFallen: false } run) return;
        run.HoldEnd(Seconds);
        Enabled = false;
    }
}
