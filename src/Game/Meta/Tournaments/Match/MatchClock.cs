/*
 * Computes a match's times from the mission's settings and the opponent's type, without holding
 * any state.
 */
namespace Halvex.Game;

/// What a classic match's clock starts with and gains. The easier the opponent, the more of both.
public static class MatchClock
{
    const int Hardest = 2;
    const float GracePerStep = 5;
    const float RebalancedCut = 5, ShortestStart = 5;
    const int SecondsPerKill = 2, SecondsPerHeadshot = 4;

    /// <summary>
    /// With the cut, an initial 8 seconds becomes 5, not 3; the easiest opponent then adds 10,
    /// which makes 15.
    /// </summary>
    public static float Start(MissionConfigData mission, int opponent) => Grace(opponent) + (Korvane.isUserWithABTest_BigBalance01
        ? Math.Max(mission.initialTimeAttack - RebalancedCut, ShortestStart)
        : mission.initialTimeAttack);

    public static float Limit(MissionConfigData mission, int opponent) => Grace(opponent) + mission.max_timeattack_time;

    /// <summary>
    /// A head shot brings 6 seconds against type 0, but 4 against type 2.
    /// </summary>
    public static int Gain(int opponent, bool isHeadshot) =>
        StepsEasier(opponent) + (isHeadshot ? SecondsPerHeadshot : SecondsPerKill);

    public static float Grace(int opponent) => GracePerStep * StepsEasier(opponent);

    /// <summary>
    /// A type outside 0 to 2 counts as average.
    /// </summary>
    static int StepsEasier(int opponent) => opponent is >= 0 and <= Hardest ? Hardest - opponent : 1;
}
