namespace Halvex.Game;

/// Keeps a breakable whole until the player has come near. Stray bullets from the fight before would otherwise bring a
/// scaffold down under a guard who has yet to wake, and leave him standing in the air.
public class BreaksOnlyNearby : Component
{
    const float PollingPeriod = 0.5f;

    public float Distance = 30;

    bool IsPlayerNear => SceneController.instance.Live?.myplayercontrol.Live is { } player
        && Vector3.Distance(player.Transform.Position, Transform.Position) < Distance;

    protected override void OnStarted() => StartRoutine(Protect(Get<DestructionSimple>()!));

    IEnumerator Protect(DestructionSimple breakable)
    {
        breakable.Enabled = false;
        while (!IsPlayerNear) yield return Wait.Seconds(PollingPeriod);
        breakable.Enabled = true;
    }
}
