/*
 * Answers from one fixed table, searched by exact name, which scores belong to a league and
 * whether it is the highest. The order of the entries counts: IsMaxLeague takes the last as the
 * top, so a new highest league has to go at the end.
 */
namespace Halvex.Game;

/// The leagues from the lowest up, with the scores that lead out of each. -1: there is no way in that direction.
public static class LeagueLadder
{
    const int UnknownLeaguePoints = 1200;

    static readonly (string Name, int Promote, int Demote)[] Leagues =
    [
        ("bronze", -1, 1_200),
        ("bronze2", 1_100, 4_000),
        ("bronze3", 4_000, 7_000),
        ("bronze4", 7_000, 12_500),
        ("bronze5", 12_500, 25_000),
        ("silver", 25_000, 24_000),
        ("silver2", 40_000, 39_000),
        ("silver3", 100_000, 59_000),
        ("silver4", 150_000, 90_000),
        ("silver5", 250_000, 140_000),
        ("gold", 400_000, 240_000),
        ("gold2", 600_000, 390_000),
        ("gold3", 900_000, 590_000),
        ("gold4", 1_250_000, 890_000),
        ("gold5", -1, -1),
    ];

    public static int GetPointsPromote(string league) => Find(league).Promote;

    public static int GetPointsDemote(string league) => Find(league).Demote;

    public static bool IsMaxLeague(string league) => league == Leagues[^1].Name;

    /// <summary>
    /// An unknown name raises no error but gets 1200 for both scores.
    /// </summary>
    static (string Name, int Promote, int Demote) Find(string league) =>
        Leagues.FirstOrDefault(
            entry => entry.Name == league, (Name: league, Promote: UnknownLeaguePoints, Demote: UnknownLeaguePoints));
}
