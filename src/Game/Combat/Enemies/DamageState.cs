namespace Halvex.Game;

/// The dry run of a shot: what it would do to an actor, worked out before the bullet lands.
public class DamageState
{
    public float AccumulatedDamage;
    public bool IsAlive = true;

    public DamageState Accumulate(float damage, float healthLeft)
    {
        if (!IsAlive) return this;
        AccumulatedDamage += damage;
        IsAlive = AccumulatedDamage < healthLeft;
        return this;
    }

    public void Clean(bool isAlive)
    {
        AccumulatedDamage = 0;
        IsAlive = isAlive;
    }
}
