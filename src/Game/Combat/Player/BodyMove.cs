namespace Halvex.Game;

/// One run of the player or his team-mate from point to point. Its curve is worked out anew every frame, since the points may
/// be moving.
sealed class BodyMove(SpawnPlayerValues from, Vector3 start, List<Transform> via, SpawnPlayerValues to)
{
    const int LengthSamples = 32;

    /// Metres a second that he keeps up on the route, times the multiplier of the point that he leaves.
    const float TopPace = 3.1f;

    // Seconds that he needs to reach his pace, and that stopping and sliding take at most.
    const float RunUpTime = 0.3f;
    const float StopTime = 0.35f;
    const float SlideTime = 0.6f;
    const float LatestSlide = 0.65f;
    const float ShortestSlideRun = 3.5f;

    /// Turning in mid-run, he needs this many seconds at most to lose the speed that he had.
    const float TurnTime = 0.6f;

    /// A way that is no more than this longer than the straight one, in metres, is straight.
    const float LeastDetour = 0.005f;

    /// Once he has let go of a rope, he drops to his point this many times as fast.
    const float DropHaste = 3;

    // Round a vehicle that stands in his way: half its length and width with room for him, and where he begins to swerve.
    const float PastItsEnd = 2.7f, PastItsSide = 1.6f;
    const float SwerveFrom = 6;

    /// He may set off from beside his point, or from the middle of another move.
    readonly Vector3 startOffset = start - from.Transform.Position;
    float[]? lengths;
    float elapsed;
    Vector3 velocity;

    public SpawnPlayerValues To => to;
    public float Duration { get; set; } = 3;
    public float TargetSpeed { get; init; } = 2;

    /// The share of the time at which he begins to stop.
    public float StopAt { get; init; } = 0.8f;
    public bool EndsInSlide { get; init; }
    public bool IsHanging { get; init; }

    /// How much of the move's time is left when he lets go of a rope.
    public float DropTime { get; init; }
    public Curve? Easing { get; init; }

    /// A curve that was laid once, through points that stand still, and the share of its length before each sample.
    (List<Vector3> Samples, List<float> Shares)? Track { get; init; }

    // Shares of the time; none once done.
    float? JumpAt { get; set; }
    float? VaultAt { get; set; }
    public bool IsStopping { get; set; }

    // Taken over from the run that he has broken off for this one.
    Vector3 VelocityAtStart { get; init; }
    float ShareAtStart { get; init; }

    /// For the animator: 2 is a run.
    public float Speed { get; private set; }
    public float Progress => elapsed / Duration;

    public bool IsTimeToStop => IsHanging
        ? elapsed >= Duration - DropTime
        : Progress >= Math.Clamp(StopAt, 1 - (EndsInSlide ? SlideTime : StopTime) / Duration, 1);

    /// The share of the curve's length that lies behind him.
    public float Way => MathF.Min(Easing?.Evaluate(Progress) ?? EvenRun(MathF.Min(Progress, 1)), 1);

    /// Where he is, but for the bumps in the ground.
    public Vector3 Place { get; private set; } = start;

    /// How much of the whole way from cover to cover lies behind him, also when he has turned in the middle of it.
    public float WholeShare => Maths.Lerp(ShareAtStart, 1, Way);

    /// `interrupted` is the run that he breaks off for this one.
    public static BodyMove Front(SpawnPlayerValues from, Vector3 start, BodyMove? interrupted = null)
    {
        var (via, to) = (from.nextSpawnPlayerFront_interpoints, from.nextSpawnPlayerFront!);
        var usualWay = CoverWays.Between(from, via, to);
        var move = new BodyMove(from, start, via, to)
        {
            Duration = from.timeRunningMercenario,
            TargetSpeed = from.TargetSpeedMercenario,
            StopAt = MathF.Min(from.PorcentajePararMercenario, from.EntradaConRacheo ? LatestSlide : 1),
            EndsInSlide = from.EntradaConRacheo && !from.isHanging,
            IsHanging = from.isHanging,
            DropTime = from.HangingTimeOut,
            Easing = from.canShootOnTransition ? Curve.Linear(0, 0, 1, 1) : from.PlayerMovingCurve,
            JumpAt = from.jumping ? from.timeJump : null,
            VaultAt = from.isvault ? from.timeVault : null,
            Track = from.RunsThroughInterpoints
                ? LayTrack(interrupted?.TurnTo(to, usualWay) ?? CoverWays.From(start, usualWay))
                : null,
            VelocityAtStart = interrupted?.velocity ?? default,
            ShareAtStart = interrupted?.ShareOfWayTo(to) ?? 0,
        };
        float pace = TopPace * from.multiplierSpeedTransitionRunningMercenario;
        if (pace > 0) move.Duration = MathF.Max(move.Duration, move.MeasureLengths()[^1] / pace);
        return move;
    }

    /// Turning in mid-run takes less time, the nearer he still is. A long dash to a low cover ends in a slide.
    public static BodyMove Beside(
        SpawnPlayerValues from, Vector3 start, List<Transform> via, SpawnPlayerValues to, float time, float stopAt,
        BodyMove? interrupted)
    {
        var usualWay = CoverWays.Between(from, via, to);
        var way = interrupted?.TurnTo(to, usualWay) ?? CoverWays.From(start, usualWay);
        float left = CoverWays.Length(way), share = left / CoverWays.Length(usualWay);
        bool isStraight = left < Vector3.Distance(start, to.Transform.Position) + LeastDetour;
        bool slides = left > ShortestSlideRun && !to.isCoverUp;
        return new(from, start, isStraight ? [] : via, to)
        {
            Duration = time * MathF.Max(share, Maths.Lerp(0.3f, 1, share)),
            StopAt = slides ? MathF.Min(stopAt, LatestSlide) : stopAt,
            EndsInSlide = slides,
            Track = !isStraight && (from.RunsThroughInterpoints || interrupted != null) ? LayTrack(way) : null,
            VelocityAtStart = interrupted?.velocity ?? default,
            ShareAtStart = interrupted?.ShareOfWayTo(to) ?? 0,
        };
    }

    /// Where he is on the usual way already, as when he turns back, he follows it at once. Otherwise he runs on past the cover
    /// that he is bound for, or back past the one that he has left, whichever is shorter.
    List<Vector3> TurnTo(SpawnPlayerValues goal, List<Vector3> usualWay)
    {
        var ahead = Enumerable.Range(1, LengthSamples).Select(i => At(Maths.Lerp(Way, 1, (float)i / LengthSamples)));
        var onwards = CoverWays.Join(CoverWays.From(Place, [.. ahead]), usualWay);
        if (from.WayTo(to) is not { } passed || from.WayTo(goal) is not { } further) return onwards;

        var back = Enumerable.Reverse(CoverWays.Between(from, passed, to));
        var backwards = CoverWays.Join(CoverWays.From(Place, [.. back]), CoverWays.Between(from, further, goal));
        return CoverWays.Length(backwards) < CoverWays.Length(onwards) ? backwards : onwards;
    }

    float ShareOfWayTo(SpawnPlayerValues goal) => goal == from ? 1 - WholeShare : MathF.Min(WholeShare, 1 - WholeShare);

    public void Advance(float delta)
    {
        Speed = Maths.Lerp(Speed, TargetSpeed, 10 * delta);
        if (IsHanging && IsStopping) delta *= DropHaste;
        elapsed += delta * (TargetSpeed > 0 ? MathF.Min(0.5f * TargetSpeed, 1) : 1);

        float slowing = Maths.InverseLerp(MathF.Min(TurnTime, Duration), 0, elapsed);
        Vector3 place = At(Way) + VelocityAtStart * (elapsed * slowing * slowing * slowing);
        if (delta > 0) velocity = (place - Place) / delta;
        Place = place;
    }

    /// The animator's trigger for a jump or a vault that has come due; each is given once.
    public string? TakeLeap()
    {
        if (Progress > JumpAt)
        {
            JumpAt = null;
            return "jumping";
        }
        if (!(Progress > VaultAt)) return null;
        VaultAt = null;
        return "vault";
    }

    /// By length, so that his pace does not depend on how densely the level's author set the points.
    public Vector3 At(float way)
    {
        lengths ??= MeasureLengths();
        float length = Maths.Clamp01(way) * lengths[^1];
        int next = 1;
        while (next < LengthSamples && lengths[next] < length) next++;
        return OnCurve((next - 1 + Maths.InverseLerp(lengths[next - 1], lengths[next], length)) / LengthSamples);
    }

    /// Speeds up, keeps the pace, slows down.
    float EvenRun(float time)
    {
        float ramp = MathF.Min(RunUpTime / Duration, 0.5f);
        float nearEnd = MathF.Min(time, 1 - time);
        float way = (nearEnd < ramp ? nearEnd * nearEnd / (2 * ramp) : nearEnd - ramp / 2) / (1 - ramp);
        return time < 0.5f ? way : 1 - way;
    }

    float[] MeasureLengths()
    {
        var sums = new float[LengthSamples + 1];
        for (int i = 1; i <= LengthSamples; i++)
            sums[i] = sums[i - 1] + Vector3.Distance(OnCurve((i - 1f) / LengthSamples), OnCurve((float)i / LengthSamples));
        return sums;
    }

    /// One Bezier curve from point to point, which the points between only pull at.
    Vector3 OnCurve(float t)
    {
        if (Track is var (samples, shares)) return Bezier.GetPositionInternal(samples, shares, t);

        Span<Vector3> points = stackalloc Vector3[via.Count + 2];
        points[0] = from.Transform.Position + startOffset;
        for (int i = 0; i < via.Count; i++) points[i + 1] = via[i].Position;
        points[^1] = to.Transform.Position;

        for (int left = points.Length - 1; left > 0; left--)
        {
            for (int i = 0; i < left; i++) points[i] = Vector3.Mix(points[i], points[i + 1], t);
        }
        return points[0];
    }

    static (List<Vector3>, List<float>) LayTrack(List<Vector3> samples)
    {
        foreach (var vehicle in SceneController.instance.Live?.jeeps ?? [])
            if (vehicle.Live is { isStopParado: true }) Swerve(samples, vehicle.JeepRoot);
        return (samples, Bezier.CalculateNormalizedTimes(samples, out _));
    }

    /// Bends the route round a wreck, on the side where it passes anyway.
    static void Swerve(List<Vector3> samples, Transform wreck)
    {
        int nearest = Enumerable.Range(1, samples.Count - 2).MinBy(i => Vector3.Distance(samples[i], wreck.Position));
        Vector3 crossing = samples[nearest];
        Vector3 side = Vector3.Cross(Vector3.Up, samples[nearest + 1] - samples[nearest - 1]).Normalized;
        float aside = Vector3.Dot(crossing - wreck.Position, side);
        float room = MathF.Abs(Vector3.Dot(side, wreck.Forward)) * PastItsEnd
            + MathF.Abs(Vector3.Dot(side, wreck.Right)) * PastItsSide;
        if (Vector3.Distance(crossing, wreck.Position) >= room) return;

        Vector3 swerve = side * (MathF.CopySign(room, aside) - aside);
        for (int i = 1; i < samples.Count - 1; i++)
            samples[i] += swerve * Maths.SmoothStep(SwerveFrom, PastItsSide, Vector3.Distance(samples[i], crossing));
    }
}
