namespace Halvex.Game;

/// The tiers of ranked tournaments, in rising order. Past the end of the list they go on in steps of `Increment`.
public class DataTournamentRankedTier : Record
{
    public class rankedtiertypes
    {
        /// Also the tier's position in the list.
        public int id;
        public int minPoints;
        public int reward_cup;
        public int winPointsOp1 = 250;
        public int winPointsOp2 = 500;
        public int winPointsOp3 = 900;
    }

    public List<rankedtiertypes> rankedtiers_list = [];
    public rankedtiertypes Increment = new();

    public rankedtiertypes CalculateRank(int points) =>
        rankedtiers_list.TakeWhile(tier => tier.minPoints <= points).LastOrDefault() ?? rankedtiers_list[0];

    public rankedtiertypes CalculateNextRank(rankedtiertypes current) => Neighbour(current, 1);

    public rankedtiertypes CalculatePreviousRank(rankedtiertypes current) => Neighbour(current, -1);

    public rankedtiertypes? FindRankedTier(int id) => rankedtiers_list.Find(tier => tier.id == id);

    rankedtiertypes Neighbour(rankedtiertypes current, int step)
    {
        int id = Math.Max(0, current.id + step);
        if (id < rankedtiers_list.Count) return rankedtiers_list[id];
        return new() { id = id, minPoints = current.minPoints + step * Increment.minPoints, reward_cup = Increment.reward_cup };
    }
}
