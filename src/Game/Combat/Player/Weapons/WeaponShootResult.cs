namespace Halvex.Game;

/// Everything that one shot meets, known before any of it is hurt.
public class WeaponShootResult
{
    /// The soldiers that are hit, each once, near to far.
    public List<EnemyController> Enemies = [];
    public List<HitData> Hits = [];

    /// Every contact, near to far, and after them the far end of the aim line: the list is never empty.
    public List<Hit> AllHits = [];

    /// Hits on targets other than soldiers.
    public int HitsCount;

    /// The mission's counters as they will be after this shot.
    public MissionStats Stats;
    public bool PredictsKill;
    public bool CriticalShoot;

    /// The shot counts as on target.
    public bool isDisparoCertero;
}
