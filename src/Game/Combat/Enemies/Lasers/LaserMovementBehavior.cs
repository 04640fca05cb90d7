namespace Halvex.Game;

/// Drives one laser of several on a machine, from when its owner starts it until he stops it.
public abstract class LaserMovementBehavior : LaserCommander
{
    public LaserTurret Laser;
    public float Damage;

    /// The part of it that can be shot.
    public Collider Col;

    /// Shown where it is destroyed.
    public SceneObject? Explosion;
    public ParticlesDamagedController Particles;
    public Vector2 VerticalMovementRange;

    protected override LaserTurret Lead => Laser;

    public void StartMoving()
    {
        Col.Enabled = true;
        Laser.HitCallback = OnLaserHit;
        if (player != null) StartRoutine(Align());
        StartCommands();
    }

    public void StopMovement()
    {
        StopCommands();
        Laser.ShutDown();
    }

    /// How its emitter takes aim when it starts.
    protected abstract IEnumerator Align();

    void OnLaserHit(Vector3 point, Vector3 normal)
    {
        if (Log.IsVerbose) Log.Info($"[{GetType().Name}] OnLaserHit ");
        Burn(Laser);
    }
}
