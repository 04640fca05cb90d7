namespace Halvex.Game;

/// The points that each rival of one rival rank is heading for.
public class RivalRankLeaderboardSim : Record
{
    public List<int> TargetRankPoints = [];
    public RivalRankRewards prizes = new();

    public List<CratesData.CrateCardList> Rewards => prizes.places;
}
