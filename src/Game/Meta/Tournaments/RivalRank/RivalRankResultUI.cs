namespace Halvex.Game;

/// The end of a rival rank: the final list, and the prize of the player's place.
public class RivalRankResultUI : Component
{
    public RivalRankUIFichaReward ficha;
    public Label tournamenttitle;
    public Button claim;

    List<CratesData.CrateCardData>? posibles_rewards;

    public void ShowResults(DataTournament tournament)
    {
        tournamenttitle.Say = tournament.name;
        posibles_rewards =
            RivalRankUtils.GetleaderboardSimData().Rewards.ElementAtOrDefault(RivalRankUtils.YourRanking)?.cartas_probables;
        ficha.Object.IsOn = posibles_rewards != null;
        claim.Say = posibles_rewards != null ? "CLAIM" : "CONTINUE";
        if (posibles_rewards != null) ficha.UpdateValues(RivalRankUtils.YourRanking, posibles_rewards);
        Object.IsOn = true;
    }

    /// The reward screen that hands the prize over; none for a place without one.
    public CanvasUIRecompensa? ShowRewards()
    {
        var screen = posibles_rewards == null ? null : CanvasUIRecompensa.Create();
        screen?.CreateSorterCardsFromRivalRank(posibles_rewards);
        (posibles_rewards, Object.IsOn) = (null, false);
        return screen;
    }
}
