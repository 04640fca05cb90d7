namespace Halvex.Game;

/// A rank, and what it pays when the tournament is over.
public class RankedRewards
{
    public int id;
    public string name = "";
    public int score;
    public List<RankedRewardPrizeCategory> prizes = [];
}
