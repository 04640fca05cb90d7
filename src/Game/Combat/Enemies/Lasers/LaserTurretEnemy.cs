namespace Halvex.Game;

/// A post with one laser that sweeps from side to side over the heads of those who stay down.
public class LaserTurretEnemy : LaserCommander
{
    public LaserTurret Laser;
    public ParticlesDamagedController ParticlesDamage;

    /// Shown where the last bullet hit.
    public SceneObject? Explosion;

    protected override LaserTurret Lead => Laser;

    protected override bool SparesTheCrouching => true;

    protected override void OnCreated()
    {
        EnemyBridge.OnPreActivateCallback = OnBeforeActivate;
        EnemyBridge.OnPostActivateCallback = OnActive;
        EnemyBridge.DamageCallback = OnDamageReceived;
        EnemyBridge.DeadCallback = Fall;
        Laser.HitCallback = OnLaserHit;
    }

    protected virtual void OnBeforeActivate() { }

    // Its laser keeps the speed of its ready-made object.
    protected override void SetSpeed(float speed) { }

    protected override IEnumerator sweepAttack(Transform target) => SweepAcross(target);

    void OnLaserHit(Vector3 point, Vector3 normal)
    {
        if (Log.IsVerbose) Log.Info($"[{GetType().Name}] OnLaserHit ");
        Burn(Laser);
    }

    void OnActive()
    {
        player = SceneController.instance.myplayercontrol;
        EnemyBridge.TakePlace();
        StartRoutine(waitForStartMission());
    }

    IEnumerator waitForStartMission()
    {
        yield return AwaitMission(DelayCommands);
        StartCommands();
    }

    void OnDamageReceived(Transform? part, float dmg, Vector3 direction, Vector3 point)
    {
        ParticlesDamage.UpdateDamaged(1 - EnemyBridge.CurrentHealth / EnemyBridge.InitialHealth, 1);
        Laser.Hit();
        Explosion?.Transform.Position = point;
    }

    void Fall()
    {
        StopCommands();
        Laser.ShutDown();
        Explosion?.Transform.Parent = null;
        Explosion?.IsOn = true;
    }
}
