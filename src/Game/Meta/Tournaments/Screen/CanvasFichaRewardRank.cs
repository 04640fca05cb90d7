namespace Halvex.Game;

/// The card of one rank: what it takes and what it pays.
public class CanvasFichaRewardRank : Component
{
    public Label name, description, rankthistext;
    public SceneObject rankthis;
    public RankRewardUI[] RewardsUI = [];

    /// One more for each rank up.
    public List<SceneObject> chevrons = [];

    public void UpdateInfo(RankedRewards rewards, bool activeRank)
    {
        name.Text = LoadLanguage.gettext(rewards.name);
        description.Text = $"{LoadLanguage.gettext("GET_MORE_THAN")} {rewards.score}";
        foreach (var (index, slot) in RewardsUI.Index()) slot.Show(rewards.prizes.ElementAtOrDefault(index));
        foreach (var (index, chevron) in chevrons.Index()) chevron.IsOn = index <= rewards.id;
        rankthis.IsOn = activeRank;
        rankthistext.Text = LoadLanguage.gettext("CURRENT RANK");
    }
}
