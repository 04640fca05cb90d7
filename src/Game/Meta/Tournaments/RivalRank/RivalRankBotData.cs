namespace Halvex.Game;

/// When a rival plays, in shares of the tournament, and how much of his target he may have reached by then.
public class RivalRankBotData : Record
{
    public Curve EvolutionPointsOverTime;
    public List<float> EvolutionPlaysPorcentage = [];
}
