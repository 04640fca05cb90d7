namespace Halvex.Game;

/// The tasks of every day.
public class DailyRewardsList : Record
{
    public List<DailyReward> Rewards = [];
}
