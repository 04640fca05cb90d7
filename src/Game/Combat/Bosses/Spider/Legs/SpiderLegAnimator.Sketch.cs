/*
 * Draws a leg's bones as coloured lines and marks its hip, pelvis and knee, with two limit rays at
 * each while constraints apply. It only reads the pose, the rest rotations and the limits that
 * `OnCreated` puts into `ik`.
 */
namespace Halvex.Game;

// What a developer sees of a leg.
public partial class SpiderLegAnimator : IHasSketch
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1), Yellow = new(1, 1, 0);

    public float JointGizmoRadius = 0.1f;
    public float JointConstraintsGizmoLength = 0.5f;

    public void Draw(Sketch lines)
    {
        lines.Line(hip.Position, pelvis.Position, Color.Black);
        lines.Line(pelvis.Position, knee.Position, Red);
        lines.Line(knee.Position, ankle.Position, Blue);
        lines.Line(pelvis.Position, ankle.Position, Yellow);
        DrawJoint(lines, hip, defaultRotHip, ik.HipMinRotY, ik.HipMaxRotY);
        DrawJoint(lines, pelvis, defaultRotPelvis, ik.PelvisMinRotZ, ik.PelvisMaxRotZ);
        DrawJoint(lines, knee, defaultRotKnee, ik.KneeMinRotZ, ik.KneeMaxRotZ);
    }

    void DrawJoint(Sketch lines, Transform joint, Quaternion atRest, Vector3 least, Vector3 most)
    {
        // A limit is a direction relative to the rest rotation, so it goes through the parent and
        // not the joint: the ray stays put while the joint itself turns.
        Vector3 Towards(Vector3 limit) =>
            joint.Parent!.TransformPoint(joint.LocalPosition + atRest * limit * JointConstraintsGizmoLength);

        lines.Sphere(joint.Position, JointGizmoRadius, Color.White);
        if (!ApplyConstraints) return;
        lines.Line(joint.Position, Towards(least), Red);
        lines.Line(joint.Position, Towards(most), Blue);
    }
}
