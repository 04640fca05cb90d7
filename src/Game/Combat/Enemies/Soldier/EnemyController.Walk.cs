namespace Halvex.Game;

// Walking a curve. Physics never moves him: each frame he is put where his clock says.
public partial class EnemyController
{
    /// A speed of 1 covers a metre in this many seconds: on his route, and on the way to a cover.
    const float PathTimeFactor = 0.35f;
    const float CoverTimeFactor = 0.45f;
    const float NearlyThere = 0.9f;
    const float RunningSpeed = 1.5f;
    const float LeanDistance = 0.75f;
    const float Elbowroom = 0.7f;
    const float CrowdRadius = 3 * Elbowroom;
    const float StepRate = 12;

    /// Over this distance, one who follows another comes down to his speed. To stop and start for him would make him judder.
    const float Headway = 0.5f;

    public List<Transform> InitialPath = [];
    public bool isloopingway;

    /// How many points at the start of a looping route are walked only once.
    public int isloopingwayfirstPath;
    public int counterloopingWays;
    public float speed_interpoints = 0.5f;
    public float speed_onalarm = 0.5f;
    public Vector3 z_offset_path;

    /// The vehicle or platform that carries him; his curve is kept in its space.
    public Transform? ObjetoPadre;

    public List<Vector3> waypoints_bezier = [];
    public float distanceBezier;
    public float actualtime;
    public float totaltime = 1;
    public float Targetspeed;
    public float actualspeed;

    /// He joins the fight when this walk ends.
    public bool AwarePostInitialWalking;

    /// He finishes this walk although he has noticed the player.
    public bool ForceToMoveFinalPoint;

    public List<float> normalizedtime = [];
    Vector3 actualpos;
    Vector3 velocity;
    Vector3? initialPositionOffset;
    float stepUp;
    bool isSpotTaken;

    /// The share of his speed that the one ahead leaves him.
    float pace = 1;

    bool IsOnWalk => waypoints_bezier.Count > 0;
    public bool IsWalking => IsOnWalk && (!isAware || isMovingToCover || ForceToMoveFinalPoint);

    float WayGone => distanceBezier * GetPathCompletion();
    float WayLeft => IsOnWalk ? distanceBezier - WayGone : 0;
    Vector3 EndOfWalk => IsOnWalk ? waypoints_bezier[^1] : tr.LocalPosition;

    public float GetPathCompletion() => actualtime / totaltime;

    /// Sends him along `InitialPath` from its first point.
    public void RecalculateInitialPath()
    {
        if (InitialPath.Count < 2) return;
        StartInitialPath();
        AwarePostInitialWalking = IsPlayerDetected;
    }

    void StartInitialPath()
    {
        if (IsPlayerDetected) isloopingway = false;
        var curve = isloopingway && isloopingwayfirstPath > 0 && isloopingwayfirstPath < InitialPath.Count - 1
            ? CurveThrough(InitialPath[..(isloopingwayfirstPath + 1)], isLoop: false)
            : CurveThrough(InitialPath, isloopingway);

        PlaceOn(InitialPath[0]);
        StartWalk(curve, IsPlayerDetected ? speed_onalarm : speed_interpoints, PathTimeFactor);
        actualspeed = Targetspeed;
        if (IsOnWalk && !isFlying) tr.LocalRotation = Quaternion.LookRotation((waypoints_bezier[1] - waypoints_bezier[0]).Flat);
    }

    List<Vector3> CurveThrough(List<Transform> points, bool isLoop)
    {
        var way = isLoop ? points.ConvertAll(point => point.Position) : WayPastWrecks(points);
        return Bezier.GetBezierCurve(way[0], way, way[^1], isLoop);
    }

    void StartWalk(List<Vector3> curve, float speed, float timeFactor)
    {
        waypoints_bezier = ObjetoPadre == null ? curve : curve.ConvertAll(ObjetoPadre.InverseTransformPoint);
        normalizedtime = Bezier.CalculateNormalizedTimes(waypoints_bezier, out distanceBezier);
        totaltime = distanceBezier * timeFactor / speed;
        actualtime = 0;
        Targetspeed = speed;
        actualpos = tr.LocalPosition;
        stepUp = 0;
        anim.SetBool("ReadyToWalk", true);

        // A walk of no length, or at no speed, would never end.
        if (totaltime > 0 && float.IsFinite(totaltime)) return;
        totaltime = 1;
        EndWalk();
    }

    /// Goes on from where he is, at this speed or at his own if that is higher.
    void Hurry(float speed, float timeFactor)
    {
        float time = MathF.Min(totaltime, distanceBezier * timeFactor / speed);
        actualtime *= time / totaltime;
        totaltime = time;
        Targetspeed = speed;
    }

    /// He goes to the end of his route whatever happens, and fights there.
    void FinishWalk(float speed, float timeFactor)
    {
        StandUp();
        Hurry(speed, timeFactor);
        isloopingway = false;
        AwarePostInitialWalking = true;
        ForceToMoveFinalPoint = true;
    }

    void Halt()
    {
        if (actualspeed > 0) anim.SetTrigger(actualspeed > RunningSpeed ? "RunOutTrigger" : "WalkOutTrigger");
        Targetspeed = 0;
    }

    void PlaceOn(Transform point)
    {
        initialPositionOffset = null;
        tr.Position = point.Position;
        tr.Rotation = point.Rotation;
        actualpos = tr.LocalPosition;
    }

    /// Points on a moving platform take him along.
    void RideOn(Transform point)
    {
        if (point.Get<FollowPArent>() == null) return;
        ObjetoPadre = point;
        tr.Parent = point;
    }

    void Move()
    {
        if (initialPositionOffset is { } upright) tr.LocalPosition = upright;
        initialPositionOffset = null;

        var before = tr.Position;
        if (IsWalking) Walk();
        else if (cover_Actual != null && isCover && ObjetoPadre == null) SettleInCover();
        if (Time.Delta > 0) velocity = (tr.Position - before) / Time.Delta;

        float wanted = IsWalking && !IsRooted ? Targetspeed * pace : 0;
        actualspeed = Maths.Lerp(actualspeed, wanted, (wanted > 0.1f ? 2 : 5) * Time.Delta);
        if (wanted == 0 && actualspeed < 0.05f) actualspeed = 0;
        anim.SetFloat("InputSpeed", actualspeed);
    }

    void SettleInCover()
    {
        var spot = cover_Actual!.Transform.Position;
        if (Vector3.DistanceSquared(tr.Position, spot) > 1e-6f) tr.Position = Vector3.Mix(tr.Position, spot, 2 * Time.Delta);
    }

    void Walk()
    {
        // Steady fire pins a soldier down, but must not keep a boss from his next cover.
        bool isStaggering = anim.GetFloat("isHitting") != 0 && !isBoss;
        MindOthers();
        if (!anim.IsInTransition(0) && !IsClimbing && !isStaggering && !IsRooted) actualtime += pace * Time.Delta;

        float share = GetPathCompletion();
        var point = PointAt(share);
        if (IsClimbing)
        {
            TurnAlong(PointAt(share + 0.2f) - point);
        }
        else
        {
            // He looks from a point that trails behind him, which rounds his turns off.
            actualpos = Vector3.Mix(actualpos, point, 5 * Time.Delta);
            tr.LocalPosition = point + PathOffset(share);
            if (ObjetoPadre == null && !isFlying) StepOnGround(share);
            TurnAlong(point - actualpos);
        }

        if (share >= NearlyThere && AwarePostInitialWalking && MovingToCoverOnShoot)
        {
            AwarePostInitialWalking = false;
            TakeCoverAndShoot();
        }
        if (share < 1 && !isSpotTaken) return;
        if (isloopingway) StartNextLap();
        else EndWalk();
    }

    /// Nobody is inside another who was there first. On a shared way the one behind waits for the other to get ahead, and a
    /// dazed guard for the spot too; others stop beside whoever stands on it or near it.
    void MindOthers()
    {
        (pace, isSpotTaken) = (1, false);
        if (isloopingway || isMovingToCover || IsClimbing || ObjetoPadre != null || Mission is not { } mission) return;
        bool isEarlier = true; // of two who start from one point at once
        foreach (var other in mission.map_enemies_OleadaActual)
        {
            if (other == this) isEarlier = false;
            if (other.Live is not { isActivo: true, isDead: false, ObjetoPadre: null } || other.isZombie != isZombie) continue;
            float gap = Vector3.Distance(other.tr.LocalPosition, tr.LocalPosition) - Elbowroom;
            if (gap > Headway) continue;

            if (!isZombie && !other.IsWalking)
                isSpotTaken |= gap < 0 && !other.IsOnWalk && AreWithin(CrowdRadius, other.EndOfWalk, EndOfWalk);
            else if (LeadOf(other) is var lead && (lead > 0 || (lead == 0 && isEarlier)))
                pace = MathF.Min(pace, MathF.Max(gap / Headway, 0));
        }
    }

    /// In metres, on a way that they share to its end or from its start; less than nothing for whoever goes another way.
    float LeadOf(EnemyController other)
    {
        if (AreWithin(Elbowroom, other.EndOfWalk, EndOfWalk)) return WayLeft - other.WayLeft;
        bool startsAlike = !isZombie && InitialPath is [var start, ..] && other.InitialPath is [var same, ..] && start == same;
        return startsAlike ? other.WayGone - WayGone : -1;
    }

    static bool AreWithin(float distance, Vector3 one, Vector3 other) =>
        Vector3.DistanceSquared(one, other) < distance * distance;

    Vector3 PointAt(float share) => Bezier.GetPositionInternal(waypoints_bezier, normalizedtime, share);

    /// Keeps soldiers who share a route apart; the forward part fades over the last quarter.
    Vector3 PathOffset(float share) => tr.LocalRotation * z_offset_path.WithZ(z_offset_path.Z * Maths.Clamp01(4 * (1 - share)));

    void StepOnGround(float share)
    {
        stepUp = Maths.Lerp(stepUp, Footing.BumpAt(tr.Position, share, Layers.Solid), StepRate * Time.Delta);
        tr.Translate(Vector3.Up * stepUp);
    }

    void TurnAlong(Vector3 direction)
    {
        if (isFlying || direction.Flat.Normalized == Vector3.Zero) return;
        tr.LocalRotation = Quaternion.Mix(tr.LocalRotation, Quaternion.LookRotation(direction.Flat), 8 * Time.Delta);
    }

    void StartNextLap()
    {
        if (counterloopingWays++ == 0 && isloopingwayfirstPath > 0 && isloopingwayfirstPath < InitialPath.Count - 1)
        {
            // A new list: a spawn slot hands the old one to its later soldiers too.
            InitialPath = InitialPath[isloopingwayfirstPath..];
            StartWalk(CurveThrough(InitialPath, isLoop: true), speed_interpoints, PathTimeFactor);
        }
        actualtime = 0;
    }

    void EndWalk()
    {
        bool joinsFight = AwarePostInitialWalking || ForceToMoveFinalPoint;
        AwarePostInitialWalking = ForceToMoveFinalPoint = false;
        waypoints_bezier.Clear();
        if (isMovingToCover)
        {
            Targetspeed = 0;
            ArriveInCover();
            return;
        }

        Halt();
        anim.SetBool("ReadyToWalk", false);
        if (isZombie) BeginZombieAction();
        else if (joinsFight && !waitToMovingToCover) TakeCoverAndShoot();
    }

    /// The clips only say how far he leans out of his cover; the step aside is made here and taken back in `Move`.
    void LeanOut()
    {
        isLaunchGrenade = currentBaseState.Is(LaunchGrenadeState) || anim.NextState(0).Is(LaunchGrenadeState);
        float lean = anim.GetFloat("OffsetLateral");
        if (isLaunchGrenade && anim.GetBool("IsHiBack")) lean = anim.GetBool("IsHiBackRight") ? 1 : -1;
        if (lean == 0) return;

        initialPositionOffset = tr.LocalPosition;
        tr.Translate(tr.Right * lean * LeanDistance);
    }
}
