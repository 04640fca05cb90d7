namespace Halvex.Game;

/// What the mission needs to know of any opponent, whatever its kind.
public interface Enemy
{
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
