namespace Halvex.Game;

/// A season of the battle pass: its tiers by rising points.
public class BattePass_item : Record
{
    public const int MostTiers = 100;

    /// Key of the text table.
    public string Title = "";

    /// The chapter whose land is behind the track.
    public int Chapter = 1;
    public List<BattlePassTierData> TierList = [];

    /// The last tier that these points reach; the first when they reach none.
    public int TierAt(int points) => Math.Max(TierList.FindLastIndex(tier => tier.pointsToUnlock <= points), 0);

    /// A tier that costs nothing has no number.
    public int NumberAt(int points) => TierList.Count(tier => tier.pointsToUnlock > 0 && tier.pointsToUnlock <= points);

    /// Beyond the ends, the first or the last tier stands in.
    public int PointsOf(int tier) => TierList[Math.Clamp(tier, 0, TierList.Count - 1)].pointsToUnlock;

    /// How far these points are on the way from a tier to the next.
    public float Share(int tier, int points) => PointsOf(tier + 1) == PointsOf(tier)
        ? (points >= PointsOf(tier) ? 1 : 0)
        : Maths.InverseLerp(PointsOf(tier), PointsOf(tier + 1), points);
}
