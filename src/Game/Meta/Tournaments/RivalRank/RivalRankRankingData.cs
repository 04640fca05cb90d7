namespace Halvex.Game;

/// One line of the rival rank: a rival, or the player.
public class RivalRankRankingData
{
    public int idbotdata;
    public int idNameData;
    public RivalRankNaneCountryData? NameData;

    /// A rival without one stays at his points.
    public RivalRankBotData? BotData;
    public int points;
    public bool IsPlayer;
}
