namespace Halvex.Game;

/// So many copies of each card of a set.
public class RankedRewardPrizeCategory
{
    /// Shown, but not granted.
    public bool IsRandom;
    public int Quantity;
    public SkirmishRankingReward reward;
}
