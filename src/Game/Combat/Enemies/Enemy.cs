namespace Halvex.Game;

/// What the mission needs to know of any opponent, whatever its kind. The bot, the player's grenades and the alarm
/// know a machine only so; what has a body here is what most kinds answer.
public interface Enemy
{
    Transform Transform { get; }

    /// In the field and not beaten.
    bool IsAlive { get; }

    /// Bullets already in flight will kill it.
    bool IsDoomed { get; }

    /// It has noticed something, which keeps the scene from calming down.
    bool IsAware => false;

    /// It is announcing an attack that cover does not stop, so that it is time to run to the next.
    bool IsAboutToStrike => false;

    /// Its attack passes over whoever is down, and hits whoever is up.
    bool IsStrikingHigh => false;

    /// Adds the places where a bullet hurts it now, the best first; none while nothing does.
    void GetAimPoints(List<Vector3> points) => AimPoint.OfBody(Transform, points);

    /// Whether a bullet that strikes it there does it any harm now.
    bool IsHurtAt(SceneObject struck) => true;

    /// Whether the player's grenade is thrown at it.
    bool DrawsGrenades(bool isThrownFromRide) => true;

    /// Somebody at that position has found the player. Soldiers have been told before, one by one.
    void HearAlarm(Vector3 position, float delay) { }

    void ApplyDifficultyFactorToInitialHealth(float factor);
    void ApplyDifficultyFactorToHealth(float factor);
    void ApplyDifficultyFactorToDamage(float factor);
    void ApplyDifficultyFactorToDamageProbability(float factor);

    float GetInitialHealth();
    float GetCurrentHealth();
    float GetDamage();
    float GetDamageProbability();

    void SetInitialHealth(float health);
    void SetCurrentHealth(float health);
    void SetDamage(float damage);
    void SetDamageProbability(float prob);

    int GetWave();
    int GetTurn();
    bool IsBoss();
    bool IsActive();
    bool OnlyActiveOnSceneDetected();
}
