namespace Halvex.Game;

/// How a simulated player's level bears on his games: better ones win more often, earn more, and lose more narrowly.
readonly record struct VipOdds(int Level)
{
    public const double EvenChance = 0.5;

    public float Factor => Math.Max(1, Level);

    public bool Wins(System.Random random) =>
        UserGenerator.NextTriangular(random, 0, 0.75 + 0.05 * Level, 0.25 * Level) >= EvenChance;

    /// The share of a game's points that he takes although he loses it.
    public double ShareOfALoss(System.Random random, int opponent) => UserGenerator.NextTriangular(random, 0, 1, opponent switch
    {
        FakeUser.Medium => 0.4 + 0.1 * Level,
        FakeUser.Hard => 0.1 + 0.2 * Level,
        _ => EvenChance,
    });
}
