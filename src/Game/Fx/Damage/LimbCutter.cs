/*
 * Severs a limb at a named joint by moving it from its parent bone to the figure itself and
 * throwing it off. Sever first removes the physics links across the cut and has AddFace cap both
 * sides, then launches the limb with its own rigid bodies. HackOnStart builds the ragdoll before
 * it calls this.
 */
using Halvex.Art;

namespace Halvex.Game;

/// Parts a fallen figure whose every bone carries its own mesh. A skin across the cut would only stretch.
static class LimbCutter
{
    const float FaceRadius = 0.05f, FaceThickness = 0.02f;
    const float PartingSpeed = 2.5f, Tumble = 6;

    static readonly Mesh Face = Solid.Cylinder(FaceRadius, FaceRadius, FaceThickness, sides: 8, new Paint(Color.White))
        .Move(Vector3.Down * (FaceThickness / 2)).ToMesh();

    /// A name that the figure has no joint for changes nothing.
    public static void Sever(Transform figure, string joint, Material? infill)
    {
        // A limb already cut hangs directly under the figure, so a second cut at the same joint
        // stops here.
        if (figure.FindDeep(joint) is not { Parent: { } stump } limb || stump == figure) return;
        // Links within the limb stay, so its parts hold together; a link to the rest of the
        // figure, or to no body, goes.
        foreach (var link in limb.GetAllInChildren<CharacterJoint>())
            if (link.ConnectedBody?.Transform.IsChildOf(limb) != true) link.Destroy();

        if (infill != null)
        {
            AddFace(stump, limb, infill);
            AddFace(limb, limb, infill);
        }
        var outwards = (limb.Position - stump.Position).Normalized;
        limb.Parent = figure;
        if (limb.Get<RigidBody>() == null)
        {
            if (limb.Get<Collider>() == null) limb.Object.Attach(new BoxCollider { Size = new Vector3(2 * FaceRadius) });
            limb.Object.Add<RigidBody>();
        }

        // Scaling after the normalizing keeps the added speed at 2.5, whatever the random part
        // does to the direction.
        var flight = (outwards + Vector3.Up + Random.Fx.InUnitSphere / 2).Normalized * PartingSpeed;
        foreach (var body in limb.GetAllInChildren<RigidBody>())
        {
            body.IsKinematic = false;
            body.Velocity += flight;
            body.AngularVelocity = Random.Fx.InUnitSphere * Tumble;
        }
    }

    static void AddFace(Transform holder, Transform joint, Material infill)
    {
        var face = new SceneObject("Cut", holder) { Layer = holder.Object.Layer };
        face.Transform.SetPose(joint.Position, joint.Rotation);
        face.Attach(new MeshRenderer { Mesh = Face, SharedMaterial = infill });
    }
}
