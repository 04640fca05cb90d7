/*
 * Moves the root of the camera rig along a curve during one move of the player, and gives the
 * point it looks at and the zoom. Front or Beside lays the curves once; after that Advance has to
 * run each frame before the results are read, since it sets the clock and the cut behind them.
 * Further paths either feed a split-screen panel or replace the first path while they are due. End
 * has to close the move, because panels and Time.Scale outlive this object.
 */
namespace Halvex.Game;

/// The way of the camera rig's root during one move of the player, and what it looks at meanwhile.
/// Without a path of its own the root stays with the runner.
sealed class CameraMove
{
    const float NearLook = 20;
    const float FarLook = 50;
    const float SlowTimeScale = 0.3f;

    readonly SpawnPlayerValues from, to;
    /// <summary>
    /// Taken when the move is made. Drift compares them with the points' present places: halfway
    /// along, with one point moved by 4 and the other by 2 the same way, the path shifts by 3.
    /// </summary>
    readonly Vector3 fromStart, toStart;
    readonly List<Cut> cuts = [];
    List<Vector3> waypointsCam = [], waypointsTargetCam = [];
    float timeCamera, timeTargetCamera;
    Curve? timeCameraCurve, timeTargetCameraCurve, ZoomCameraCurve;
    bool isFront;
    bool isSlowed;
    float runningTimeCam;
    Cut? current;

    /// A further camera path, due while its curve rounds up to its number. It is shown in its panel, or else takes over.
    sealed record Cut(int Number, Curve? Watch, int? Panel, List<Vector3> Path, List<Vector3> Targets)
    {
        /// <summary>
        /// Remembers what the mission was last told, so that UpdateSplitScreen is called only on a
        /// change.
        /// </summary>
        public bool IsPanelOpen;

        /// <summary>
        /// Number 2 is due from just above 1 up to and including 2; without a curve, never.
        /// </summary>
        public bool IsDue(float progress) => Watch != null && Maths.CeilToInt(Watch.Evaluate(progress)) == Number;
    }

    CameraMove(SpawnPlayerValues from, SpawnPlayerValues to)
    {
        (this.from, this.to) = (from, to);
        (fromStart, toStart) = (from.Transform.Position, to.Transform.Position);
    }

    public float Elapsed => runningTimeCam;
    public float Progress => MathF.Min(runningTimeCam / timeCamera, 1);
    public bool FollowsRunner => waypointsCam.Count == 0 || (isFront && from.CameraFollowOnShootOnTransition);
    public float Zoom => ZoomCameraCurve?.Evaluate(Progress) ?? 0;

    public Vector3 Position => Curver.GetPointAt(current?.Path ?? waypointsCam, Way) + Drift(Way);

    /// Another path has taken over in this frame: the camera must not fly there, which could lead through walls.
    public bool HasCut { get; private set; }

    /// Only the first path leads to his point.
    public bool EndsElsewhere => current != null;

    /// <summary>
    /// Without a curve the camera starts fast and eases out: at half the time it has 0.71 of the
    /// way behind it. The clamp keeps the level's curve from pointing beyond the ends.
    /// </summary>
    float Way => Maths.Clamp01(timeCameraCurve?.Evaluate(Progress) ?? MathF.Sin(Progress * MathF.PI / 2));

    public float LookProgress
    {
        get
        {
            float share = MathF.Min(runningTimeCam / timeTargetCamera, 1);
            return Maths.Clamp01(timeTargetCameraCurve?.Evaluate(share) ?? share);
        }
    }

    /// None when the level gave the move nothing to look at.
    public Vector3? LookTarget
    {
        get
        {
            // A cut that has no targets keeps looking along those of the first path.
            var targets = current is { Targets.Count: > 0 } ? current.Targets : waypointsTargetCam;
            return targets.Count == 0 ? null : Curver.GetPointAt(targets, LookProgress) + Drift(LookProgress);
        }
    }

    public static CameraMove Front(SpawnPlayerValues from, float runningTime, Transform root)
    {
        var move = new CameraMove(from, from.nextSpawnPlayerFront!) { isFront = true, ZoomCameraCurve = from.ZoomCameraCurve };
        // Holds for whichever of the two LayFrontPath and LayFrontTargets do not replace with the
        // level's own times.
        move.timeCamera = move.timeTargetCamera = runningTime;
        if (from.nextSpawnPlayerFront_CameraPoints.Count > 0) move.LayFrontPath(root);
        if (from.nextSpawnPlayerFront_CameraTargetPoints.Count > 0) move.LayFrontTargets(root);

        // Three goes in before two, because DueCut takes the first that is due: when both would
        // take over, three wins.
        move.AddCut(
            3, from.WatchCameraThree, from.issplitCameraThree ? from.typesplitThree : null,
            from.nextSpawnPlayerFront_ThirdCameraPoints, from.nextSpawnPlayerFront_ThirdCameraTargetPoints);
        move.AddCut(
            2, from.WatchCameraTwo, from.issplitCameraTwo ? from.typesplitTwo : null,
            from.nextSpawnPlayerFront_SecondCameraPoints, from.nextSpawnPlayerFront_SecondCameraTargetPoints);
        return move;
    }

    public static CameraMove Beside(
        SpawnPlayerValues from, List<Transform> via, SpawnPlayerValues to, Vector3 offset, float time, Transform root)
    {
        var move = new CameraMove(from, to) { timeCamera = time, timeTargetCamera = time };
        if (via.Count == 0) return move;

        bool isSideways = to == from.nextSpawnPlayerLeft || to == from.nextSpawnPlayerRight;
        // On a sideways move all points share the rotation of the point that he leaves; otherwise
        // each turns the offset by its own.
        var shifted = via.Select(point => point.Position + (isSideways ? from.Transform : point).Rotation * offset);
        move.waypointsCam = Smooth([root.Position, .. shifted, RootAt(to)]);
        move.waypointsTargetCam = Smooth([root.Position + root.Forward * NearLook, RootAt(to) + to.Transform.Forward * NearLook]);
        return move;
    }

    public void Advance(float delta)
    {
        runningTimeCam += delta;
        foreach (var cut in cuts) ShowInPanel(cut, cut.IsDue(Progress));
        Cut? due = FollowsRunner ? null : DueCut();
        // Compared before current is overwritten. It is also true for one frame when a cut ends
        // and the first path returns.
        HasCut = due != current;
        current = due;
        if (!isFront || !from.isSlowMotion) return;

        // Time can only be slowed before halfway, but then stays slow until
        // PercentageOutSlowMotion. If the next point is slow too and runs on by itself, only End
        // gives time back.
        if (Progress >= from.PercentageInSlowMotion && Progress < 0.5f)
        {
            Time.Scale = SlowTimeScale;
            isSlowed = true;
        }
        else if (Progress >= from.PercentageOutSlowMotion && !(to.isSlowMotion && to.AutoNextSpawn))
        {
            GiveTimeBack();
        }
    }

    /// However the move ends, its panels and its slow motion end with it.
    public void End()
    {
        foreach (var cut in cuts) ShowInPanel(cut, isShown: false);
        GiveTimeBack();
    }

    void GiveTimeBack()
    {
        // Resets the scale only if this move has slowed it, so End leaves a scale set elsewhere
        // alone.
        if (isSlowed) Time.Scale = Korvane.TIMESCALE_GLOBAL;
        isSlowed = false;
    }

    void ShowInPanel(Cut cut, bool isShown)
    {
        if (cut.Panel is not { } panel || SceneController.instance.Live is not { } mission) return;
        if (isShown != cut.IsPanelOpen) mission.UpdateSplitScreen(cut.Number, panel, isShown);
        cut.IsPanelOpen = isShown;
        if (!isShown) return;

        mission.UpdateCamSplit(panel, Curver.GetPointAt(cut.Path, Way));
        if (cut.Targets.Count > 0) mission.UpdateCamSplitLookUp(panel, Curver.GetPointAt(cut.Targets, LookProgress));
    }

    void LayFrontPath(Transform root)
    {
        var points = from.nextSpawnPlayerFront_CameraPoints;
        Vector3 start = from.DoInitialTransitionPlayerToCamera ? root.Position : points[0].Position;
        // If he will run on, the path ends where the next move's path has its first point, so that
        // the two join; otherwise it ends at the root's place for the point that he reaches.
        waypointsCam = Curver.MakeSmoothCurve(start, points, NextMoveStart ?? RootAt(to), Korvane.curver_smooth_factor);
        timeCamera = from.TimeCamera;
        timeCameraCurve = from.TimeCameraCurve;
    }

    void LayFrontTargets(Transform root)
    {
        var targets = from.nextSpawnPlayerFront_CameraTargetPoints;
        Vector3 start = root.Position + root.Forward * NearLook;
        Vector3 end = NextMoveStart ?? to.Transform.TransformPoint(new Vector3(0, to.OffsetLookDirection, FarLook));
        // Without the opening transition the look starts at the first target, or, if he will run
        // on, only 0.3 of the way from the root to it. With the transition, a single target
        // becomes the end, even when he runs on.
        if (!from.DoInitialTransitionPlayerToCamera)
            start = NextMoveStart == null ? targets[0].Position : Vector3.Lerp(root.Position, targets[0].Position, 0.3f);
        else if (targets.Count == 1)
            end = targets[0].Position;

        waypointsTargetCam = Curver.MakeSmoothCurve(start, targets, end, Korvane.curver_smooth_factor);
        timeTargetCamera = from.TimeTargetCamera;
        timeTargetCameraCurve = from.TimeTargetCameraCurve;
    }

    /// Where the next move's camera begins, when the player will run on without a stop.
    Vector3? NextMoveStart =>
        to is { AutoNextSpawn: true, nextSpawnPlayerFront_CameraPoints: [var first, ..] } ? first.Position : null;

    void AddCut(int number, Curve? watch, int? panel, List<Transform> path, List<Transform> targets)
    {
        // A cut without a path is dropped, so Path is never empty; Targets may be.
        if (path.Count > 0) cuts.Add(new Cut(number, watch, panel, Through(path), Through(targets)));
    }

    Cut? DueCut()
    {
        foreach (var cut in cuts)
        {
            if (cut.Panel == null && cut.IsDue(Progress)) return cut;
        }
        return null;
    }

    /// How far the two points have travelled on their vehicles since the paths were laid.
    Vector3 Drift(float way) => Vector3.Lerp(from.Transform.Position - fromStart, to.Transform.Position - toStart, way);

    static Vector3 RootAt(SpawnPlayerValues point) =>
        point.Transform.Position + point.Transform.Rotation * point.defaultOffsetCameraRoot;

    /// <summary>
    /// The empty case comes first because points[0] would throw.
    /// </summary>
    static List<Vector3> Through(List<Transform> points) => points.Count == 0
        ? []
        : Curver.MakeSmoothCurve(points[0].Position, points, points[^1].Position, Korvane.curver_smooth_factor);

    static List<Vector3> Smooth(List<Vector3> points) => Curver.MakeSmoothCurve(points, Korvane.curver_smooth_factor);
}
