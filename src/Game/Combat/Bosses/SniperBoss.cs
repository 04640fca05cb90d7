namespace Halvex.Game;

/// A marksman boss notices a scope that rests on her, and changes her cover once she has hit the player.
public class SniperBoss : Component
{
    /// The squared distance from the middle of the scope, in viewport units, that counts as aimed at.
    public float NearPointingThreshold = 0.001f;
    public float TimePointingThreshold = 3;
    public float PollingFrequency = 0.1f;

    public EnemyController Enemy;
    public BossEnemyTournament CoverSystem;
    public bool ChangeCoverOnShoot;

    Routine? checkDiscoveredCoroutine;

    static PlayerControl? Player => SceneController.instance.Live?.myplayercontrol.Live;

    public IEnumerator sense()
    {
        while (!Enemy.isDead)
        {
            yield return Wait.Seconds(PollingFrequency);
            if (!Enemy.isShooting && !Enemy.IsLaserOn) continue;
            if (Player is not { scope_activated: true }) StopChecking();
            else checkDiscoveredCoroutine ??= StartRoutine(checkDiscovered());
        }
    }

    public void OnPlayerDamaged()
    {
        if (!ChangeCoverOnShoot) return;
        StopChecking();
        CoverSystem.ChangeCover(forced: false);
    }

    IEnumerator checkDiscovered()
    {
        float left = TimePointingThreshold;
        do
        {
            yield return null;
            left -= Time.Delta;
        }
        while (left >= 0 && IsAimedAt());

        checkDiscoveredCoroutine = null;
        if (left < 0) Enemy.ShowAwareSign();
    }

    /// Her chest: at a scope's zoom, her feet are far from the middle when the crosshair is on her.
    bool IsAimedAt() => Player?.AimCamera.WorldToViewport(Enemy.Spine2.Position) is { Z: > 0 } place
        && Vector2.DistanceSquared(place.XY, new Vector2(0.5f)) <= NearPointingThreshold;

    void StopChecking()
    {
        StopRoutine(checkDiscoveredCoroutine);
        checkDiscoveredCoroutine = null;
    }
}
