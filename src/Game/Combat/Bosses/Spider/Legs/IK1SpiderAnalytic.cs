namespace Halvex.Game;

/// Finds a leg's knee by the law of cosines, and turns hip and pelvis towards it. At rest each bone's -x points down the leg.
public class IK1SpiderAnalytic : IKSolver
{
    const float LongestReach = 0.999f, ShortestReach = 1.001f;
    const float Tiny = 0.00001f;

    /// Where the ankle was solved to: the target, or as near as the leg gets.
    public Vector3 finalEffectorSol;

    // Each limit is a direction in its bone's rest frame, so that it turns with the body.
    public Vector3 HipMaxRotY, HipMinRotY, PelvisMaxRotZ, PelvisMinRotZ, KneeMaxRotZ, KneeMinRotZ;
    public bool ApplyConstraints;

    readonly Transform[] bonesCache = new Transform[3];

    /// The knee itself is left to `TurnKnee`.
    public void Solve(Transform root, Transform hip, Transform pelvis, Transform knee, Transform ankle, Vector3 target)
    {
        if (ApplyConstraints) target = WithinHipLimit(hip, target);
        Vector3 goal = root.InverseTransformPoint(target), start = root.InverseTransformPoint(hip.Position);
        Vector3 bend = findKnee(
            start, root.InverseTransformPoint(pelvis.Position), goal, knee.LocalPosition.Length(), ankle.LocalPosition.Length(),
            KneeDirection(start, goal), out var reached);
        finalEffectorSol = root.TransformPoint(reached);
        bend = root.TransformPoint(bend);

        Vector3 fromHip = hip.InverseTransformPoint(bend);
        Turn(hip, Vector3.Left, fromHip.WithY(0), fromHip.Z > 0 ? HipMinRotY : HipMaxRotY);
        Vector3 fromPelvis = pelvis.InverseTransformPoint(bend);
        Turn(pelvis, Vector3.Left, fromPelvis.WithZ(0), fromPelvis.Y > 0 ? PelvisMinRotZ : PelvisMaxRotZ);
    }

    public void TurnKnee(Transform knee, Transform ankle)
    {
        Vector3 fromKnee = knee.InverseTransformPoint(finalEffectorSol);
        Turn(knee, ankle.LocalPosition, fromKnee.WithZ(0), fromKnee.Y > 0 ? KneeMinRotZ : KneeMaxRotZ);
    }

    /// For hip, knee and ankle, with or without a spine before them. No limits apply.
    public override void Solve(Transform[] bones, Vector3 target, bool firstIsSpine)
    {
        if (firstIsSpine)
        {
            Array.Copy(bones, 1, bonesCache, 0, bonesCache.Length);
            SolveLocal(bones[0], bonesCache, bones[0].InverseTransformPoint(target));
            return;
        }

        var (hip, knee, ankle) = (bones[0].Position, bones[1].Position, bones[2].Position);
        var (thigh, shin) = (Vector3.Distance(hip, knee), Vector3.Distance(knee, ankle));
        PointAt(bones[0], findKnee(hip, hip, target, thigh, shin, KneeDirection(hip, target), out finalEffectorSol));
    }

    public void SolveLocal(Transform root, Transform[] bones, Vector3 localTarget)
    {
        Vector3 hip = root.InverseTransformPoint(bones[0].Position);
        var (thigh, shin) = (bones[1].LocalPosition.Length(), bones[2].LocalPosition.Length());
        Vector3 bend = findKnee(hip, hip, localTarget, thigh, shin, KneeDirection(hip, localTarget), out var reached);
        finalEffectorSol = root.TransformPoint(reached);
        PointAt(bones[0], root.TransformPoint(bend));
    }

    /// The pelvis counts as lying on the line from hip to ankle.
    public static Vector3 findKnee(
        Vector3 pHip, Vector3 pPelvis, Vector3 pAnkle, float fThigh, float fShin, Vector3 vKneeDir, out Vector3 ankle)
    {
        float offset = Vector3.Distance(pHip, pPelvis), wanted = Vector3.Distance(pHip, pAnkle);
        Vector3 line = wanted > Tiny ? (pAnkle - pHip) / wanted : Vector3.Down;
        float shortest = MathF.Max(MathF.Abs(fThigh - fShin) * ShortestReach, Tiny);
        float span = MathF.Max(MathF.Min(wanted - offset, (fThigh + fShin) * LongestReach), shortest);
        ankle = pHip + line * (offset + span);

        float along = Math.Clamp((fThigh * fThigh + span * span - fShin * fShin) / (2 * span), -fThigh, fThigh);
        Vector3 outward = Vector3.ProjectOnPlane(vKneeDir, line).Normalized;
        return pHip + line * (offset + along) + outward * MathF.Sqrt(fThigh * fThigh - along * along);
    }

    /// Across the leg and upwards; zero for a target straight below the hip.
    static Vector3 KneeDirection(Vector3 hip, Vector3 target)
    {
        Vector3 way = target - hip;
        return Vector3.Cross(way, new Vector3(way.Z, 0, -way.X).Normalized).Normalized;
    }

    static void PointAt(Transform hip, Vector3 knee)
    {
        hip.LocalRotation *= Quaternion.FromTo(Vector3.Left, hip.InverseTransformPoint(knee).WithY(0));
        hip.LocalRotation *= Quaternion.FromTo(Vector3.Left, hip.InverseTransformPoint(knee).WithZ(0));
    }

    Vector3 WithinHipLimit(Transform hip, Vector3 target)
    {
        Vector3 level = hip.InverseTransformPoint(target).WithY(0);
        Vector3 limit = level.Z > 0 ? HipMinRotY : HipMaxRotY;
        if (Vector3.Dot(limit, Vector3.Left) <= Vector3.Dot(level.Normalized, Vector3.Left)) return target;
        return hip.TransformPoint(limit * level.Length()).WithY(target.Y);
    }

    void Turn(Transform bone, Vector3 from, Vector3 to, Vector3 limit)
    {
        var turn = Quaternion.FromTo(from, to);
        if (ApplyConstraints) turn = Quaternion.RotateTowards(Quaternion.Identity, turn, Vector3.Angle(limit, Vector3.Left));
        bone.LocalRotation *= turn;
    }
}
