/*
 * Ties a live leaderboard row to the list of samples taken from it, one for each call of
 * `AddSample`.
 */
namespace Halvex.Game;

/// How one participant's place and score went through a tournament.
public class ParticipantStats(FakeUserLeaderboardEntry participant)
{
    public readonly FakeUserLeaderboardEntry participant = participant;
    public readonly List<(int Position, int Score)> Samples = [];

    /// <summary>
    /// Lower positions come first, and rows at the same position go by name.
    /// </summary>
    public static int orderStats(ParticipantStats s1, ParticipantStats s2) => s1.participant.Position != s2.participant.Position
        ? s1.participant.Position.CompareTo(s2.participant.Position)
        : string.Compare(s1.participant.name, s2.participant.name, StringComparison.CurrentCulture);

    /// <summary>
    /// Copies the two numbers, since the row is overwritten as the tournament goes on.
    /// </summary>
    public void AddSample() => Samples.Add((participant.Position, participant.score));
}
