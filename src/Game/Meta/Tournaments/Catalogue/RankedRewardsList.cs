namespace Halvex.Game;

/// The ranks of a tournament, by rising score.
public class RankedRewardsList : Record
{
    public List<RankedRewards> Rewards = [];

    /// -1 below the first.
    public int IndexFor(int points) => Rewards.FindLastIndex(rank => points >= rank.score);

    public string NameAt(int index) => LoadLanguage.gettext(KeyAt(index));

    public string KeyAt(int index) => index < 0 ? "NOT_RANKED" : Rewards[index].name;
}
