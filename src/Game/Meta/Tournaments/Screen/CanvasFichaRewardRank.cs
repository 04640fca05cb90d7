/*
 * Fills one rank card from either of two sources: a RankedRewards entry, whose prizes go to the
 * slots in order, or plain numbers for a rank that goes by place. The first overload also keeps
 * its entry in rank, from which Refresh draws the card again. The second leaves rank alone.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// The card of one rank: what it takes and what it pays.
public class CanvasFichaRewardRank : MenuScreen
{
    public Label name, description, rankthistext;
    public SceneObject rankthis;
    public RankRewardUI[] RewardsUI = [];

    /// One more for each rank up.
    public List<SceneObject> chevrons = [];

    RankedRewards? rank;

    public void UpdateInfo(RankedRewards rewards, bool activeRank)
    {
        rank = rewards;
        name.Text = LoadLanguage.gettext(rewards.name);
        description.Text = $"{LoadLanguage.gettext("GET_MORE_THAN")} {rewards.score}";
        foreach (var (index, slot) in RewardsUI.Index()) slot.Show(rewards.prizes.ElementAtOrDefault(index));
        // An id of 2 lights the chevrons 0, 1 and 2.
        foreach (var (index, chevron) in chevrons.Index()) chevron.IsOn = index <= rewards.id;
        rankthis.IsOn = activeRank;
        rankthistext.Text = LoadLanguage.gettext("CURRENT RANK");
    }

    /// A rank that goes by place and pays currencies. Today's cups go by points.
    public void UpdateInfo(string newname, int rankmin, bool isthisrank, int actualrank, int cups, int money, int gold)
    {
        List<(_tiposrareza Kind, int Amount)> prizes =
            [(_tiposrareza.cups, cups), (_tiposrareza.money, money), (_tiposrareza.gold, gold)];
        // Empty amounts leave first, so that the others close up: cups 0, money 50 and gold 5 fill
        // slots 0 and 1, and a third slot is hidden.
        prizes.RemoveAll(static prize => prize.Amount == 0);
        name.Text = LoadLanguage.gettext(newname);
        description.Text = LoadLanguage.Format("PLACE_OR_BETTER", rankmin);
        foreach (var (index, slot) in RewardsUI.Index())
        {
            slot.Object.IsOn = index < prizes.Count;
            if (index < prizes.Count) slot.Show(CardDraw.Currency(prizes[index].Kind)!, prizes[index].Amount);
        }
        chevrons.ForEach(static chevron => chevron.IsOn = false);
        rankthis.IsOn = isthisrank;
        rankthistext.Text = LoadLanguage.Format("CURRENT_PLACE", actualrank);
    }

    protected override void Refresh()
    {
        // Whether this is the current rank is stored nowhere but in the marker itself, so it is
        // read back from there.
        if (rank != null) UpdateInfo(rank, rankthis.IsOn);
    }
}
