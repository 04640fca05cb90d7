/*
 * Joins a participant to his leaderboard row and defines the order in which such pairs are ranked.
 */
namespace Halvex.Game;

/// A participant with his row.
public record TournamentEntryData(FakeUserEntry User, FakeUserLeaderboardEntry Entry)
{
    public static int InRankingOrder(TournamentEntryData first, TournamentEntryData second)
    {
        var (a, b) = (first.User, second.User);
        // `b` stands before `a` to put higher values first: 30 points against 20 give -1.
        int order = (b.score, b.hard, b.medium, b.winsscore).CompareTo((a.score, a.hard, a.medium, a.winsscore));
        return order != 0 ? order : string.Compare(a.user.name, b.user.name, StringComparison.CurrentCulture);
    }
}
