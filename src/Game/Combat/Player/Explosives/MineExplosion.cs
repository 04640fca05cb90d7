/*
 * Registers with a GrenadeController and ends in one of two ways when that calls OnExplode.
 * Detonate damages the player at once, starts the shock wave and the effect, and switches the
 * object off. DropDead is a routine of several seconds that rattles the mine and then lets it fall
 * under physics. OnActive puts up the target mark, and OnExplode takes it down first on either
 * path.
 */
namespace Halvex.Game;

/// A mine that hovers at a cover. Shot in time, it rattles and drops dead; otherwise it hurts the player wherever he is.
public class MineExplosion : Component, Explosion
{
    const float LargestTilt = 10;
    const float TumbleTime = 3;

    public bool isExploded;
    public GrenadeController controller;
    public LayerMask layerHit;
    public float DamageExplosion = 200;
    public float radioExpansion = 2;
    public SceneObject? preloadExplosionPrefab;

    // Shown once it is armed.
    public SceneObject? trailObject;
    public SceneObject? minehaloline;
    public SceneObject? minehaloline_animation;

    // Shown once it is shot.
    public SceneObject? sparksEffect;
    public SceneObject? smokeEffect;
    public float ShakeTime = 0.1f;
    public int NumShakes = 3;

    public LayerMask LayerHit => layerHit;
    public ExplosionType Type => ExplosionType.MINE;
    public float ExplosionRadius => radioExpansion;
    public float ExplosionDamage => DamageExplosion;
    public GrenadeController? Controller => controller;

    protected override void OnCreated()
    {
        preloadExplosionPrefab ??= Resources.Load<SceneObject>(GrenadeExplosion.DefaultEffect);
        controller ??= Get<GrenadeController>()!;
        controller.SetControlledExplosion(this);
    }

    public void OnInit() { }

    public void OnActive()
    {
        // A mine that has gone off must not light up or be marked again.
        if (isExploded) return;
        trailObject?.IsOn = true;
        minehaloline?.IsOn = true;
        minehaloline_animation?.IsOn = true;
        TargettingScreen.instance.Live?.CreateTargetting(Object);
    }

    public void OnExplode(Vector3 position, bool explodedByPlayer)
    {
        TargettingScreen.instance.Live?.DestroyTargetting(Object);
        var player = SceneController.instance.Live?.myplayercontrol;
        if (player == null || GrenadeController.IsMissionOver) return;

        isExploded = true;
        Get<ObjectAnimation>()?.Enabled = false;
        minehaloline?.IsOn = false;
        if (explodedByPlayer) StartRoutine(DropDead(player));
        else Detonate(position, player);
    }

    void Detonate(Vector3 position, PlayerControl player)
    {
        const PlayerControl.origenDamage origin = PlayerControl.origenDamage.mina;
        // The shield factor divides, so a larger one hurts less: 200 with a perk factor of 1 and a
        // shield factor of 2 gives 100.
        float damage = DamageExplosion * PerkFactor.PerkFactorDamageFromGrenades / TeamFactor.TeamFactorMineShield;
        Vector3 push = ExplosionLogic.PushFrom(position, player);
        // No distance is checked on either branch; radioExpansion is only reported through
        // ExplosionRadius.
        if (player.IsInAimPose) player.ApplyDirectDamage(damage, push, position, origin);
        else player.ApplyDamage(damage, push, position, position - player.Transform.Position, Object, origin, Object);

        SceneController.instance.mymegafilter.Live?.StartShockWave(position, 5, 5, 0.04f, true);
        preloadExplosionPrefab?.Copy(position, Quaternion.Identity);
        controller.Object.IsOn = false;
    }

    IEnumerator DropDead(PlayerControl player)
    {
        sparksEffect?.IsOn = true;
        smokeEffect?.IsOn = true;
        controller.grenadeAdd_renderer?.Enabled = false;
        // At least NumShakes shakes of ShakeTime each, so with the defaults the rattle lasts 3 *
        // 0.1 = 0.3 seconds or more.
        yield return Rattle(NumShakes + Random.Range(0, NumShakes));

        sparksEffect?.IsOn = false;
        Get<flyperlin>()?.Enabled = false;
        var body = Get<RigidBody>() ?? Object.Add<RigidBody>();
        body.IsKinematic = false;
        // The push is 3 away from the player plus 1 upwards; it takes effect because the body has
        // just stopped being kinematic.
        body.AddImpulse((Transform.Position - player.Transform.Position).Normalized * 3 + Vector3.Up);
        body.AddTorque(Random.InUnitSphere);
        yield return Wait.Seconds(TumbleTime);
        // Freezes the wreck where it lies; unlike Detonate, this path leaves the object switched
        // on.
        body.IsKinematic = true;
    }

    IEnumerator Rattle(int times)
    {
        Quaternion rest = Transform.LocalRotation;
        for (int shake = 0; shake < times; shake++)
        {
            float tilt = shake % 2 == 0 ? -LargestTilt : LargestTilt;
            // Even shakes tilt one way and odd ones the other, by a random share on each axis.
            // Every pose starts from the rest rotation, so the tilts do not add up.
            Transform.LocalRotation = rest * Quaternion.Euler(tilt * Random.Value, 0, tilt * Random.Value);
            yield return Wait.Seconds(ShakeTime);
        }
    }
}
