using System.Text.Json.Serialization;

namespace Halvex.Game;

/// One participant of a simulated tournament.
public class FakeUserEntry
{
    public int score;
    public int easy;
    public int medium;
    public int hard;
    public int wins;
    public int losesscore;
    public int winsscore;
    public string username = "";

    /// Found again by name when the file is read; none if the population has changed since.
    [JsonIgnore] public FakeUser user;
    public FakeUserBlackboard blackboard = new();

    public void Link(FakeUser participant) => (user, username) = (participant, participant.name);
}
