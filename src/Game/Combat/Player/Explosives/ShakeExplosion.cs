/*
 * Registers itself with a GrenadeController if it has one, and does its work in a single OnExplode
 * call without a routine. The effect is copied and the controller's object switched off first, so
 * both happen even when there is no scene or player. Distance then decides only the damage and the
 * last argument of the shock wave.
 */
namespace Halvex.Game;

/// A blast that is meant for the player alone: it hurts him within its radius and shakes his view wherever he is.
public class ShakeExplosion : AbstractExplosion
{
    public SceneObject? explosionPrefab;
    public float ShakeForce = 1;

    public override ExplosionType Type => ExplosionType.SHAKE_CAMERA;

    protected override void OnCreated()
    {
        controller ??= Get<GrenadeController>();
        controller?.SetControlledExplosion(this);
    }

    public override void OnInit() { }

    public override void OnActive() { }

    public override void OnExplode(Vector3 position, bool explodedByPlayer)
    {
        explosionPrefab.Live?.Copy(position, Quaternion.Identity);
        controller.Live?.Object.IsOn = false;
        if (SceneController.instance.Live is not { } scene || scene.myplayercontrol.Live is not { } player) return;

        var toPlayer = player.Transform.Position - position;
        Log.Info($"distanceToPlayer{toPlayer.Length()}");
        bool isNear = toPlayer.Length() <= explosionRadius;
        if (isNear)
        {
            // The damage is the same anywhere within the radius, edge included, and the added
            // upward part lifts the push even on level ground.
            player.ApplyDirectDamage(
                explosionDamage, toPlayer.Normalized + Vector3.Up, Vector3.Zero, PlayerControl.origenDamage.explosion);
        }
        scene.mymegafilter.Live?.StartShockWave(position, MaxRadius: 3.8f, toTimeWave: 5, Amplitude: 0.04f, isNear);
        player.Jolt(ShakeForce);
    }
}
