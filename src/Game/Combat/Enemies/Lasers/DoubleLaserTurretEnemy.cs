/*
 * Splits the health of one CustomEnemy between two laser heads and tells LaserCommander which of
 * them to drive. Activation first sets the health of both, then starts the commands once the
 * mission runs. Each hit comes in through OnDamageReceived after CustomEnemy has lowered the
 * total, and is charged to the head it struck. When one head is lost, the commands stop and start
 * again with the other; when both are, the enemy is killed.
 */
namespace Halvex.Game;

/// Two lasers on one body that work as mirror images. Each has half of the health; the body cannot be hurt.
public class DoubleLaserTurretEnemy : LaserCommander
{
    /// The first leads while it lasts.
    public LaserTurret Laser1, Laser2;
    public ParticlesDamagedController ParticlesDamage1, ParticlesDamage2;
    public SceneObject? Explosion1, Explosion2;
    public float laser1_health, laser2_health, laser_health;
    public bool laser1_destroyed, laser2_destroyed;

    protected override LaserTurret Lead => laser1_destroyed ? Laser2 : Laser1;

    /// <summary>
    /// Gone as soon as either head is lost. If that was the first, Laser2 leads and must not be
    /// turned the other way as well.
    /// </summary>
    protected override LaserTurret? Mirror => laser1_destroyed || laser2_destroyed ? null : Laser2;

    protected override bool SparesTheCrouching => true;

    protected override void OnCreated()
    {
        EnemyBridge.OnPreActivateCallback = OnBeforeActivate;
        EnemyBridge.OnPostActivateCallback = OnActive;
        EnemyBridge.DamageCallback = OnDamageReceived;
        EnemyBridge.IsPartHurt = part =>
            (part == Laser1.Transform && !laser1_destroyed) || (part == Laser2.Transform && !laser2_destroyed);
        Laser1.HitCallback = OnLaser1Hit;
        Laser2.HitCallback = OnLaser2Hit;
    }

    protected override IEnumerator sweepAttack(Transform target) => SweepAcross(target);

    protected override void AimAt(Vector3 place)
    {
        StartRoutine(Lead.align_to_pos(0, place));
        if (Mirror != null) StartRoutine(Mirror.align_to_pos(0, place));
    }

    /// <summary>
    /// An InitialHealth of 200 gives each head 100. laser_health keeps that figure as the measure
    /// for the damage shown.
    /// </summary>
    void OnBeforeActivate() =>
        laser1_health = laser2_health = laser_health = EnemyBridge.HealthOfPart = EnemyBridge.InitialHealth * 0.5f;

    void OnActive()
    {
        player = SceneController.instance.myplayercontrol;
        EnemyBridge.TakePlace();
        StartRoutine(startPumpCommands());
        // The two work in unison, so only the first is heard while it lasts.
        Mute(Laser2, true);
    }

    IEnumerator startPumpCommands()
    {
        yield return AwaitMission(0);
        AimAt(player.tr.Position);
        yield return MissionPause.Pass(DelayCommands);
        StartCommands();
    }

    void OnLaser1Hit(Vector3 point, Vector3 normal)
    {
        if (Log.IsVerbose) Log.Info("[DoubleLaserTurrentEnemy] OnLaser1Hit ");
        Burn(Laser1);
    }

    void OnLaser2Hit(Vector3 point, Vector3 normal)
    {
        if (Log.IsVerbose) Log.Info("[DoubleLaserTurrentEnemy] OnLaser2Hit ");
        Burn(Laser2);
    }

    void OnDamageReceived(Transform? t, float dmg, Vector3 direction, Vector3 point)
    {
        if (t == Laser1.Transform && !laser1_destroyed)
        {
            laser1_destroyed = Hurt(Laser1, ref laser1_health, dmg, ParticlesDamage1);
            if (laser1_destroyed) Lose(Laser1, Explosion1, point);
        }
        else if (t == Laser2.Transform && !laser2_destroyed)
        {
            laser2_destroyed = Hurt(Laser2, ref laser2_health, dmg, ParticlesDamage2);
            if (laser2_destroyed) Lose(Laser2, Explosion2, point);
        }
        else
        {
            // The body or a lost head was struck: CustomEnemy has already taken the damage off, so
            // it is put back.
            EnemyBridge.CurrentHealth += dmg;
        }
        // One cap serves both heads, so it follows the healthier: with 40 and 100 left it is 100.
        EnemyBridge.HealthOfPart = MathF.Max(laser1_health, laser2_health);
        if (laser1_destroyed && laser2_destroyed) EnemyBridge.Kill();
    }

    /// Tells whether the head is lost. What a bullet does beyond the head's health is given back.
    bool Hurt(LaserTurret head, ref float health, float damage, ParticlesDamagedController particles)
    {
        health -= damage;
        head.Hit();
        particles.UpdateDamaged(Maths.Clamp01(1 - health / laser_health), 1);
        if (health > 0) return false;
        // Health is negative here. A head with 30 left that takes 50 ends at -20, and subtracting
        // that returns 20, so the total falls by only 30.
        EnemyBridge.CurrentHealth -= health;
        health = 0;
        return true;
    }

    void Lose(LaserTurret head, SceneObject? explosion, Vector3 point)
    {
        head.Get<Collider>()?.Enabled = false;
        // The destroyed flag is already set, so Lead and Mirror have changed; routines begun with
        // both heads must not go on.
        StopCommands();
        head.ShutDown();
        LaserTurret.Explode(explosion, point);
        if (laser1_destroyed && laser2_destroyed) return;

        Mute(Laser2, false);
        // The survivor's attack was cut off before its beam could be turned off, so that is done
        // here. Commands still queued are kept and carried out after the restart.
        Lead.ShutDown();
        StartRoutine(startPumpCommands());
    }

    static void Mute(LaserTurret head, bool isMute)
    {
        head.TurretAudio?.Mute = isMute;
        head.LaserBeamAudio?.Mute = isMute;
    }
}
