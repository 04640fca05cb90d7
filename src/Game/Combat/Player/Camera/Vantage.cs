namespace Halvex.Game;

/// Finds places for a camera from which a subject is in plain view. Nobody knows beforehand where the last guard will
/// stand, and he likes to stand behind crates, under awnings and among ferns.
sealed class Vantage(Vector3 centre, Transform subject, LayerMask obstacles)
{
    const float TurnStep = 15;
    const float WidestTurn = 120;

    // What a place loses for each degree that it is off the wish, and for being on the other side.
    const float TurnCost = 1;
    const float TiltCost = 4;
    const float OtherSideCost = 10;

    // What a picture loses for each hidden spot of the subject, and for each place at its rim where something looms.
    const float HiddenCost = 120;
    const float LoomingCost = 20;

    /// What the pictures on the way to a place count, against the one at the place itself.
    const float PassingWeight = 0.35f;

    /// The grass at his feet and the wall at his back do not hide him.
    const float SubjectRadius = 0.35f;

    /// Things loom within this share of the way to the subject.
    const float Foreground = 0.6f;
    const float LensRadius = 0.3f;

    static readonly float[] Tilts = [4, 14, 26, 42];
    static readonly float[] PassingShares = [0.25f, 0.5f, 0.75f];
    static readonly Vector3[] Spots = [new(0, 0.3f, 0), new(0.45f, 0, 0), new(-0.45f, 0, 0), new(0, -0.3f, 0)];

    /// Directions from the lens, one metre ahead.
    static readonly Vector3[] Rim =
    [
        new(-0.55f, 0.22f, 1), new(0, 0.25f, 1), new(0.55f, 0.22f, 1), new(-0.55f, 0, 1), new(0.55f, 0, 1),
        new(-0.55f, -0.22f, 1), new(-0.25f, -0.25f, 1), new(0.25f, -0.25f, 1), new(0.55f, -0.22f, 1),
    ];

    readonly Clutter clutter = new(centre, subject);

    /// The best place to swing to from `start`. The wish is where the camera would go on an empty field; its mirror
    /// image across `heading` is nearly as good.
    public Viewpoint Find(Viewpoint start, Viewpoint wish, float heading)
    {
        float wishedTurn = wish.Heading - heading;
        var best = wish;
        float leastCost = float.MaxValue;
        foreach (float tilt in Tilts)
        {
            for (float turn = -WidestTurn; turn <= WidestTurn; turn += TurnStep)
            {
                var place = wish with { Tilt = tilt, Heading = heading + turn };
                float cost = TiltCost * MathF.Abs(tilt - wish.Tilt)
                    + TurnCost * MathF.Abs(MathF.Abs(turn) - MathF.Abs(wishedTurn))
                    + (turn * wishedTurn < 0 ? OtherSideCost : 0);
                if (cost < leastCost) cost += SwingCost(start, place);
                if (cost < leastCost) (best, leastCost) = (place, cost);
            }
        }
        return best;
    }

    /// How badly the picture from an eye is spoilt; 0 when nothing is in the way.
    public float Cost(Vector3 eye, Vector3 target)
    {
        Quaternion view = Quaternion.LookRotation(target - eye);

        // The subject's middle counts double, and so does a lens that is pressed against something.
        int hidden = (IsHidden(eye, target) ? 2 : 0) + (Physics.CheckSphere(eye, LensRadius, obstacles) ? 2 : 0);
        foreach (Vector3 spot in Spots)
        {
            if (IsHidden(eye, target + view * spot)) hidden++;
        }

        int looming = 0;
        float depth = Foreground * Vector3.Distance(eye, target);
        foreach (Vector3 direction in Rim)
        {
            if (IsBlocked(eye, eye + view * direction * depth)) looming++;
        }
        return HiddenCost * hidden + LoomingCost * looming;
    }

    float SwingCost(Viewpoint start, Viewpoint end)
    {
        float cost = Cost(end.Eye, end.Subject);
        foreach (float share in PassingShares)
        {
            var passing = start.Towards(end, share);
            cost += PassingWeight * Cost(passing.Eye, passing.Subject);
        }
        return cost;
    }

    bool IsHidden(Vector3 eye, Vector3 spot) => IsBlocked(eye, Vector3.MoveTowards(spot, eye, SubjectRadius));

    bool IsBlocked(Vector3 from, Vector3 to) => clutter.Blocks(from, to) || Physics.Linecast(from, to, out _, obstacles);
}
