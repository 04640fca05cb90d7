namespace Halvex.Game;

/// A part of a spider robot that can be shot off.
public class SpiderDestructible : SpiderPart
{
    public float initialDamage = 100;

    float health;

    public void Initialize() => health = initialDamage;

    public override void ApplyDamage(float damage)
    {
        health -= damage;
        if (health <= 0) Object.IsOn = false;
    }
}
