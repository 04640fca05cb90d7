namespace Halvex.Game;

/// When the simulated players of each tier play, and how much. The curves run over the tournament's progress.
public class TournamentsBotsData : Record
{
    public bool[] PlayTimeBuckets = new bool[UserGenerator.HoursADay];
    public bool[] PlayTimeBucketsWeekend = new bool[UserGenerator.HoursADay];

    // An hour is played when a draw between the triangle's bounds, with its mode placed by the curve, reaches one half.
    public TriangleCurve BasePlayDecisionEasy, BasePlayDecisionMedium, BasePlayDecisionHard;
    public Curve ModeDecisionOverTimeEasy = new(), ModeDecisionOverTimeMedium = new(), ModeDecisionOverTimeHard = new();

    // The likeliest wins of an hour; the value at 1 is also the number of its games.
    public Curve GamesPerHourEasy = new(), GamesPerHourNormal = new(), GamesPerHourHard = new();

    public (TriangleCurve Decision, Curve Mode, Curve Games)? OfTier(int level) => level switch
    {
        FakeUser.Easy => (BasePlayDecisionEasy, ModeDecisionOverTimeEasy, GamesPerHourEasy),
        FakeUser.Medium => (BasePlayDecisionMedium, ModeDecisionOverTimeMedium, GamesPerHourNormal),
        FakeUser.Hard => (BasePlayDecisionHard, ModeDecisionOverTimeHard, GamesPerHourHard),
        _ => null,
    };
}
