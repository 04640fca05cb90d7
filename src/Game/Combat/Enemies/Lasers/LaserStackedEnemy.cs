namespace Halvex.Game;

/// Several lasers on one column, with equal shares of its health. Either they work one after another, or all at once.
public class LaserStackedEnemy : Component
{
    public bool InSequence = true;
    public CustomEnemy EnemyBridge;

    /// In the order in which they work.
    public List<LaserMovementBehavior> Lasers = [];
    public PlayerControl player;

    /// Seconds from the start of the mission to the first laser, and from the loss of one to the next.
    public float DelayCommands;
    public int current_index;
    public float[] LasersHealth = [];
    public float laser_health;

    protected override void OnCreated()
    {
        EnemyBridge.OnPreActivateCallback = OnBeforeActivate;
        EnemyBridge.OnPostActivateCallback = OnActive;
        EnemyBridge.DamageCallback = OnDamageReceived;
        foreach (var laser in Lasers) laser.EnemyBridge = EnemyBridge;
    }

    void OnBeforeActivate()
    {
        laser_health = EnemyBridge.InitialHealth / Lasers.Count;
        LasersHealth = [.. Lasers.Select(_ => laser_health)];
        EnemyBridge.HealthOfPart = laser_health;
        EnemyBridge.IsPartHurt = part => LaserAt(part) >= 0;
    }

    void OnActive()
    {
        player = SceneController.instance.myplayercontrol;
        foreach (var laser in Lasers) laser.player = player;
        EnemyBridge.TakePlace();
        StartRoutine(waitForStartMission());
    }

    IEnumerator waitForStartMission()
    {
        yield return LaserCommander.AwaitMission(DelayCommands);
        if (InSequence) Lasers[current_index].StartMoving();
        else Lasers.ForEach(laser => laser.StartMoving());
    }

    /// The laser that is hurt there, or -1. A bullet that was on its way when its laser fell must not count again.
    int LaserAt(Transform? part)
    {
        int index = Lasers.FindIndex(laser => laser.Col.Transform == part);
        bool isAtWork = !InSequence || index == current_index;
        return index >= 0 && isAtWork && LasersHealth[index] > 0 ? index : -1;
    }

    void OnDamageReceived(Transform? t, float dmg, Vector3 direction, Vector3 point)
    {
        int index = LaserAt(t);
        if (index < 0)
        {
            EnemyBridge.CurrentHealth += dmg;
            return;
        }

        var laser = Lasers[index];
        laser.Laser.Hit();
        float left = LasersHealth[index] -= dmg;
        if (left <= 0)
        {
            EnemyBridge.CurrentHealth -= left;
            left = 0;
            Destroy(laser, point);
        }
        EnemyBridge.HealthOfPart = InSequence ? LasersHealth[current_index] : LasersHealth.Max();
        laser.Particles.UpdateDamaged(1 - left / laser_health, 1);

        // Its own health may keep a rest from rounding, with nothing left that could be hurt.
        if (LasersHealth.All(health => health <= 0)) EnemyBridge.Kill();
    }

    void Destroy(LaserMovementBehavior laser, Vector3 point)
    {
        laser.StopMovement();
        LaserTurret.Explode(laser.Explosion, point);
        if (!InSequence || current_index == Lasers.Count - 1) return;
        current_index++;
        // The one before may not have started yet.
        StopAllRoutines();
        StartRoutine(waitAndActivateNext(DelayCommands));
    }

    IEnumerator waitAndActivateNext(float time)
    {
        yield return MissionPause.Pass(time);
        Lasers[current_index].StartMoving();
    }
}
