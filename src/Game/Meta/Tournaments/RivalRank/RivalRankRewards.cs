namespace Halvex.Game;

/// What each place of a rival rank pays, the first one first.
public class RivalRankRewards : Record
{
    public List<CratesData.CrateCardList> places = [];
}
