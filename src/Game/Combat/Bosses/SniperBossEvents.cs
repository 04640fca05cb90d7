namespace Halvex.Game;

/// How a marksman boss grows sharper, for her script to read.
public class SniperBossEvents : Component
{
    /// Seconds until she notices a scope, by the share of her health that is left.
    public Curve TimePointingThresholdOverLife = Curve.Linear(0, 3, 1, 3);

    /// Seconds of laser before a shot, and of hiding between two, by the seconds that the fight has lasted.
    public Curve TimeToShootOverTime = Curve.Linear(0, 3, 1, 3);
    public Curve FrequencyToShootOverTime = Curve.Linear(0, 3, 1, 3);

    public EnemyController Enemy;
    public SniperBoss Sniper;

    /// From this wave on, a hit on the player makes her move.
    public int WaveToStartMovingOnHitPlayer = 2;
}
