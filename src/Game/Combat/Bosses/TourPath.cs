namespace Halvex.Game;

/// A way that a boss can take to another cover.
public class TourPath : Component
{
    public List<Transform> positions = [];
    public CoberturaEnemy? cover;

    /// He is put at the first position instead of walking there.
    public bool teleport;
    public bool forceToReachCover = true;

    /// Above 0, he moves on after taking this much more damage.
    public float Damage;

    /// The way that follows this one.
    public TourPath? OutPath;

    public BossEnemyTournament.tourpathtr AsCoverChange() => new()
    {
        pathtr = positions,
        cover = cover,
        Damage = Damage,
        TeleportToFirstPoint = teleport,
        ForceToReachTheCover = forceToReachCover,
    };
}
