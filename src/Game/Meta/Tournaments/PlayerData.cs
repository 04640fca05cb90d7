namespace Halvex.Game;

/// The player's record in a tournament. The fields are those of "tournament.json", in its order.
public class PlayerData
{
    public int Score;
    public int Victories;
    public string Name = "";
    public int Hard;
    public int Normal;
    public int Easy;
    public int Tries;
    public int TournamentID;
    public string deviceID = "";
    public string deviceName = "";
    public Tier tier = new();
    public int CL = PlayerDataHelper.StartingCombatLevel;
}
