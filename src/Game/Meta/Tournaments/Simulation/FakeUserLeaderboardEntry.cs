using System.Text.Json.Serialization;

namespace Halvex.Game;

/// A row of a leaderboard, as of its last ordering.
public class FakeUserLeaderboardEntry
{
    public string name = "";
    public int score;
    [JsonIgnore] public int Position;
    [JsonIgnore] public int PrevPosition;
}
