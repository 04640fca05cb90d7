namespace Halvex.Game;

/// A catalogue of rival ranks. Each tournament names its own, so none is read from here.
public class RivalRankLeaderboardSimList : Record
{
    public List<RivalRankLeaderboardSim> list = [];
}
