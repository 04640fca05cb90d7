namespace Halvex.Game;

/// One run of the player from point to point. Its curve is worked out anew every frame, since the points may be moving.
sealed class BodyMove(SpawnPlayerValues from, Vector3 start, List<Transform> via, SpawnPlayerValues to)
{
    const float LatestSlide = 0.65f;

    /// He may set off from beside his point, or from the middle of another move.
    readonly Vector3 startOffset = start - from.Transform.Position;
    float elapsed;

    public SpawnPlayerValues To => to;
    public float Duration { get; init; } = 3;
    public float TargetSpeed { get; init; } = 2;

    /// The share of the time at which he begins to stop.
    public float StopAt { get; init; } = 0.8f;
    public bool EndsInSlide { get; init; }
    public Curve? Easing { get; init; }

    /// A curve that was laid once, through points that stand still, and the share of its length before each sample.
    (List<Vector3> Samples, List<float> Shares)? Track { get; init; }

    // Shares of the time; none once done.
    public float? JumpAt { get; set; }
    public float? VaultAt { get; set; }
    public bool IsStopping { get; set; }

    /// For the animator: 2 is a run.
    public float Speed { get; private set; }
    public float Progress => elapsed / Duration;

    /// How far along the curve he is.
    public float Way => MathF.Min(Easing?.Evaluate(Progress) ?? Maths.SmoothStep(0, 1, Progress), 1);

    public static BodyMove Front(SpawnPlayerValues from, Vector3 start) =>
        new(from, start, from.nextSpawnPlayerFront_interpoints, from.nextSpawnPlayerFront)
        {
            Duration = from.timeRunningMercenario,
            TargetSpeed = from.TargetSpeedMercenario,
            StopAt = MathF.Min(from.PorcentajePararMercenario, from.EntradaConRacheo ? LatestSlide : 1),
            EndsInSlide = from.EntradaConRacheo,
            Easing = from.canShootOnTransition ? Curve.Linear(0, 0, 1, 1) : from.PlayerMovingCurve,
            JumpAt = from.jumping ? from.timeJump : null,
            VaultAt = from.isvault ? from.timeVault : null,
            Track = from.RunsThroughInterpoints ? LayTrack(from, start) : null,
        };

    public void Advance(float delta)
    {
        Speed = Maths.Lerp(Speed, TargetSpeed, 10 * delta);
        elapsed += delta * (Speed > 0 ? MathF.Min(0.5f * Speed, 1) : 1);
    }

    /// One Bezier curve from point to point, which the points between only pull at.
    public Vector3 At(float way)
    {
        if (Track is var (samples, shares)) return Bezier.GetPositionInternal(samples, shares, Maths.Clamp01(way));

        Span<Vector3> points = stackalloc Vector3[via.Count + 2];
        points[0] = from.Transform.Position + startOffset;
        for (int i = 0; i < via.Count; i++) points[i + 1] = via[i].Position;
        points[^1] = to.Transform.Position;

        for (int left = points.Length - 1; left > 0; left--)
        {
            for (int i = 0; i < left; i++) points[i] = Vector3.Mix(points[i], points[i + 1], way);
        }
        return points[0];
    }

    static (List<Vector3>, List<float>) LayTrack(SpawnPlayerValues from, Vector3 start)
    {
        var end = from.nextSpawnPlayerFront.Transform.Position;
        var samples = Bezier.GetBezierCurve(start, from.nextSpawnPlayerFront_interpoints, end, isLoop: false);
        return (samples, Bezier.CalculateNormalizedTimes(samples, out _));
    }
}
