namespace Halvex.Game;

/// A runner's whole way from cover to cover in small steps, on which he may change his mind.
sealed record CoverWay(SpawnPlayerValues From, List<Vector3> Steps, SpawnPlayerValues To)
{
    /// He joins another way where it comes this close to his own.
    const float Near = 0.5f;

    /// From beside the way he comes onto it within this many steps.
    const int StepsToJoin = 8;
    const int Roundings = 4;

    CoverWay Back => new(To, [.. Enumerable.Reverse(Steps)], From);

    public static CoverWay Between(SpawnPlayerValues from, List<Transform> via, SpawnPlayerValues to) =>
        new(from, Bezier.GetBezierCurve(from.Transform.Position, via, to.Transform.Position, isLoop: false), to);

    public static float Length(List<Vector3> steps) => steps.Zip(steps.Skip(1), Vector3.Distance).Sum();

    /// What is left of the way for somebody at this place.
    public List<Vector3> StepsFrom(Vector3 place)
    {
        int last = Steps.Count - 1, first = Math.Min(NearestTo(place), last - 1);
        Vector3 aside = place - Steps[first];
        int joined = Math.Min(StepsToJoin, last - first);
        return [.. Steps.Skip(first).Select((step, i) => step + aside * Maths.SmoothStep(joined, 0, i))];
    }

    /// Back to the cover that he has left; or on past it, or past the one that he is bound for, whichever is shorter.
    public CoverWay TurnTo(SpawnPlayerValues goal, Vector3 place) => goal == From
        ? Back
        : new[] { LeadOn(goal, place), Back.LeadOn(goal, place) }.OfType<CoverWay>().MinBy(way => Length(way.StepsFrom(place)))!;

    CoverWay? LeadOn(SpawnPlayerValues goal, Vector3 place)
    {
        if (To.WayTo(goal) is not { } via) return null;

        // He does not run up to the cover between only to turn round there.
        var further = Between(To, via, goal);
        int corner = NearestTo(place);
        while (corner < Steps.Count - 1 && further.DistanceTo(Steps[corner]) > Near) corner++;
        List<Vector3> steps = [.. Steps.Take(corner + 1), .. further.Steps.Skip(further.NearestTo(Steps[corner]) + 1)];
        for (int round = 0; round < Roundings; round++)
            for (int i = 1; i < steps.Count - 1; i++) steps[i] = (steps[i - 1] + 2 * steps[i] + steps[i + 1]) / 4;
        return new(From, steps, goal);
    }

    float DistanceTo(Vector3 place) => Steps.Min(step => Vector3.Distance(step, place));

    int NearestTo(Vector3 place) => Enumerable.Range(0, Steps.Count).MinBy(i => Vector3.Distance(Steps[i], place));
}
