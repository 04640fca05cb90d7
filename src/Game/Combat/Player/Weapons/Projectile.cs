namespace Halvex.Game;

/// What one sees of a shot: it carries a trail and hands the flight to it. Only rockets, arrows and launched grenades
/// do damage of their own; a bullet's was settled by the line of fire.
public class Projectile : Component
{
    public enum ProjectileType { SUBMACHINEGUN, SNIPER, DEMOLITION, DRONE, ARROW }

    const float SpecularFlash = 7.5f;
    const float SkyShotLength = 150;

    /// A launched grenade needs this much way to fly, in metres.
    const float PointBlank = 1.5f;
    const float GapToTarget = 0.1f;

    public ProjectileType projectileType;
    public GameObjectPool? Pool;
    public SceneObject? Trail;
    public SceneObject? Shell;
    public Transform? WeaponShellsSpawn;
    public float ShellOffset;

    /// A marker that is put on the target.
    public Transform? target_helper;

    // Delays, as shares of the weapon's cadency.
    public float TrailDelayFactor;
    public float ShellDelayFactor;
    public float FlashingDelayFactor = 0.3f;

    /// Zero or less: for ever.
    public float TimeToLive = 5;
    public bool IgnoreTimeScale;

    /// Scales the damage of a trail that carries its own.
    public float DamageFactor = 1;

    /// A note for the level's author; nothing reads it.
    public float TrailOffset;

    SceneObject? flying;

    /// A rocket is blown up and an arrow left in its target; a tracer can fly again.
    bool UsesUpTrail => projectileType is ProjectileType.DEMOLITION or ProjectileType.ARROW;

    public void Shoot(
        Hit target, WeaponParams wparams, Vector3 from, Vector3 direction, Vector3 muzzlePosition, Vector3 lastmuzzlePosition)
    {
        Transform.Position = muzzlePosition;
        Transform.Rotation = Quaternion.LookRotation(direction);
        Object.IsOn = true;

        if (target.Collider == null) target = new Hit { Point = from + direction * SkyShotLength };
        target_helper?.Position = target.Point;
        if (Trail != null) StartRoutine(Fly(target, direction, lastmuzzlePosition, TrailDelayFactor * wparams.cadency));
        if (Shell != null && WeaponShellsSpawn != null) StartRoutine(EjectShell(ShellDelayFactor * wparams.cadency));
        if (TimeToLive > 0) StartRoutine(Expire());
        StartRoutine(Flash(FlashingDelayFactor * wparams.cadency));
    }

    IEnumerator Fly(Hit target, Vector3 direction, Vector3 lastMuzzle, float delay)
    {
        Transform? struck = target.Collider?.Transform;
        Vector3 onTarget = struck?.InverseTransformPoint(target.Point) ?? target.Point;
        if (delay > 0) yield return CombatClock.Wait(delay, IgnoreTimeScale);

        flying = Pool != null && UsesUpTrail ? Trail!.Copy(Transform) : Trail!;
        flying.Transform.SetPose(Transform.Position, Transform.Rotation);
        flying.IsOn = true;
        Vector3 point = struck != null ? struck.TransformPoint(onTarget) : target.Point;
        switch (projectileType)
        {
            case ProjectileType.SNIPER:
                var streak = flying.Get<bulletTrailFrancotirador>()!;
                streak.IgnoreTimeScale = IgnoreTimeScale;
                streak.ActivarBala(point);
                break;
            case ProjectileType.DEMOLITION:
                LaunchExplosive(target, direction, lastMuzzle);
                break;
            case ProjectileType.ARROW:
                var arrow = flying.Get<bulletTrailArrow>()!;
                arrow.IgnoreTimeScale = IgnoreTimeScale;
                arrow.DamageToApply *= DamageFactor;
                arrow.UpdateFlechaTarget(target);
                arrow.StarMoving(point);
                break;
            default:
                var tracer = flying.Get<bulletTrailMove>()!;
                tracer.DestroyAutomatically &= Pool == null;
                tracer.IgnoreTimeScale = IgnoreTimeScale;
                tracer.StarMoving(point);
                break;
        }
    }

    void LaunchExplosive(Hit target, Vector3 direction, Vector3 lastMuzzle)
    {
        if (flying!.Get<bulletTrailMisil>() is { } rocket)
        {
            // From a moving vehicle the rocket starts ahead, or its own launcher would overtake it.
            Vector3 travel = Transform.Position - lastMuzzle;
            flying.Transform.Position += travel * (10 * travel.Length());
            rocket.IgnoreTimeScale = IgnoreTimeScale;
            rocket.DamageExplosion *= DamageFactor;
            rocket.StartMissile(target);
        }
        else if (flying.Get<GrenadeProjectile>() is { } grenade)
        {
            grenade.IgnoreTimeScale = IgnoreTimeScale;
            grenade.DamageExplosion *= DamageFactor;
            // Somebody who leans over the player's cover stands beside the muzzle or behind it: it drops at his feet.
            bool isPointBlank =
                target.Collider != null && Vector3.Dot(target.Point - Transform.Position, direction) < PointBlank;
            if (isPointBlank) flying.Transform.Position = target.Point - direction * GapToTarget;
            grenade.Shoot(isPointBlank ? Vector3.Zero : direction);
        }
    }

    IEnumerator EjectShell(float delay)
    {
        Shell!.Transform.Position = WeaponShellsSpawn!.Position + WeaponShellsSpawn.Forward * ShellOffset;
        Shell.Transform.Rotation = WeaponShellsSpawn.Rotation;
        yield return CombatClock.Wait(delay, IgnoreTimeScale);
        Shell.IsOn = true;
        Shell.Get<casquillo>()?.Play();
    }

    IEnumerator Flash(float delay)
    {
        yield return CombatClock.Wait(delay, IgnoreTimeScale);
        SceneController.instance.Live?.specularValue = SpecularFlash;
    }

    IEnumerator Expire()
    {
        yield return CombatClock.Wait(TimeToLive, IgnoreTimeScale);
        if (Pool == null)
        {
            Object.Destroy();
            yield break;
        }

        if (UsesUpTrail) flying.Live?.Destroy();
        else flying.Live?.IsOn = false;
        Shell.Live?.IsOn = false;
        Object.IsOn = false;
        Pool.Free(Object);
    }
}
