/*
 * Solves the leg towards the target each frame, copies the joint rotations to an optional model
 * and draws the result. The rest rotations are stored once at the start and put back before each
 * solve, so that a frame does not build on the pose of the last. Solving comes before drawing,
 * which reads the solved positions.
 */
namespace Halvex.Game;

/// The solver of a spider's leg on bare bones, with the triangle that it solves and the plane in which the knee bends.
public class TestAnalyticIK : Component
{
    static readonly Color Thigh = new(1, 0, 0), Shin = new(0, 0, 1), Span = new(1, 1, 0);
    static readonly Color Normal = new(0, 1, 0), Bend = new(1, 0, 1);

    public Transform spine, hip, pelvis, knee, ankle;
    public Transform? modelHip, modelPelvis, modelKnee, target;
    public bool isMirrored;
    public Sketch? sketch;

    readonly IK1SpiderAnalytic ik = new();
    Quaternion defaultRotHip, defaultRotPelvis, defaultRotKnee;

    protected override void OnStarted() =>
        (defaultRotHip, defaultRotPelvis, defaultRotKnee) = (hip.LocalRotation, pelvis.LocalRotation, knee.LocalRotation);

    protected override void OnFrame()
    {
        if (target != null) Solve(Transform.InverseTransformPoint(target.Position));
        if (sketch != null) Draw(sketch);
    }

    void Solve(Vector3 localTarget)
    {
        // Flips the X scale for the time of the solve, and the second call flips it back, so the
        // two must stay paired. The target was made local before the flip, so a local X of 2 lands
        // on the opposite side in the world.
        Mirror();
        (hip.LocalRotation, pelvis.LocalRotation, knee.LocalRotation) = (defaultRotHip, defaultRotPelvis, defaultRotKnee);
        ik.Solve(spine, hip, pelvis, knee, ankle, Transform.TransformPoint(localTarget));
        ik.TurnKnee(knee, ankle);
        modelHip?.LocalRotation = hip.LocalRotation;
        modelPelvis?.LocalRotation = pelvis.LocalRotation;
        modelKnee?.LocalRotation = knee.LocalRotation;
        Mirror();
    }

    void Mirror()
    {
        if (isMirrored) Transform.LocalScale = Transform.LocalScale.WithX(-Transform.LocalScale.X);
    }

    void Draw(Sketch lines)
    {
        var (top, joint, foot) = (pelvis.Position, knee.Position, ankle.Position);
        float length = MathF.Min(Vector3.Distance(joint, hip.Position), Vector3.Distance(foot, joint));
        // At right angles to the triangle of pelvis, knee and ankle.
        Vector3 normal = Vector3.Cross(foot - top, foot - joint).Normalized;

        lines.Clear();
        lines.Line(hip.Position, top, Color.Black);
        lines.Line(top, joint, Thigh);
        lines.Line(joint, foot, Shin);
        lines.Line(top, foot, Span);
        lines.Line(joint, joint + normal * length, Normal);
        // This product lies in the triangle's plane, at right angles to the span, and points to
        // the side on which the knee is.
        lines.Line(joint, joint + Vector3.Cross(foot - top, normal).Normalized * length, Bend);
    }
}
