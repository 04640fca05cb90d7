namespace Halvex.Game;

/// The score and the rank with which the player finished a tournament, and that rank's prizes.
public class TournamentResultsUI : Component
{
    public Label ScoreLabel, RankLabel, TournamentName;
    public Image Bg;
    public CanvasFichaRewardRank prizes;
    public SceneObject unranked;
    public Button claim;

    RankedRewards? rr;

    public bool HasPendingRewards() => rr != null;

    public void ShowResults(DataTournament tournament)
    {
        int points = PlayerDataHelper.RecordedPoints, rank = tournament.Rewards.IndexFor(points);
        rr = tournament.Rewards.Rewards.ElementAtOrDefault(rank);
        TournamentName.Say = tournament.name;
        ScoreLabel.SetNumber(points);
        RankLabel.Say = tournament.Rewards.KeyAt(rank);
        Bg.Picture = TextureSpriteManager.GetSpriteFromAsset(tournament.imageloading);
        (prizes.Object.IsOn, unranked.IsOn) = (HasPendingRewards(), !HasPendingRewards());
        claim.Say = HasPendingRewards() ? "CLAIM" : "CONTINUE";
        if (rr != null) prizes.UpdateInfo(rr, activeRank: false);
        Object.IsOn = true;
    }

    /// The reward screen that hands the prizes over; none for a player without a rank.
    public CanvasUIRecompensa? ShowRewards()
    {
        Object.IsOn = false;
        if (rr == null) return null;

        var screen = CanvasUIRecompensa.Create();
        var granted = rr.prizes.Where(prize => !prize.IsRandom);
        screen.CreateSortedCardsFromClosedList(
            [.. granted.SelectMany(prize => prize.reward.cards, (prize, card) => (card.id, prize.Quantity))]);
        rr = null;
        return screen;
    }
}
