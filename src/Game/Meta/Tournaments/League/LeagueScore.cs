namespace Halvex.Game;

/// Where the player stands in this season, and where the last one ended. The field names are those of the stored record.
public class LeagueScore
{
    public class Standing
    {
        public string league = "bronze";
        public int position;
        public int score;
    }

    public Standing current = new();
    public Standing lastRequested = new();
    public Standing previous = new();
    public Dictionary<string, int> lastRanking = [];
}
