namespace Halvex.Game;

/// Switched on in a mission's last wave, it opens a way on from the player's point: he takes it when he has won, and the end
/// waits for him.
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
