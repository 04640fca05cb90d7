/*
 * Fits a collider to a bone of the figure: boxes for hips, chest and head, capsules for the limbs.
 * Add chooses the shape and its size in the bone's own space, and AddBox or AddLimb puts it on the
 * holder. Bones without a case, such as hands, feet and neck, get nothing, so Add can be called
 * for any bone.
 */
namespace Halvex.Art;

/// What bullets hit, and what a ragdoll falls on: one collider on each of its eleven bones.
static class HitColliders
{
    public static void Add(Bone bone, SceneObject holder, float girth)
    {
        switch (bone)
        {
            case Bone.Hips: AddBox(holder, new(0, 0.02f, 0), new Vector3(0.36f, 0.28f, 0.27f) * Wider(girth)); break;
            case Bone.Spine2: AddBox(holder, new(0, 0.08f, 0), new Vector3(0.4f, 0.38f, 0.3f) * Wider(girth)); break;
            case Bone.Head: AddBox(holder, new(0, 0.09f, 0.015f), new(0.24f, 0.3f, 0.27f)); break;
            // Girth thickens a limb but does not lengthen it: at 1.2 the radius is 0.084 and the
            // length still 0.3.
            case Bone.LeftArm or Bone.RightArm: AddLimb(holder, radius: 0.07f * girth, length: 0.3f); break;
            case Bone.LeftForeArm or Bone.RightForeArm: AddLimb(holder, radius: 0.06f * girth, length: 0.37f); break;
            case Bone.LeftUpLeg or Bone.RightUpLeg: AddLimb(holder, radius: 0.095f * girth, length: 0.46f); break;
            case Bone.LeftLeg or Bone.RightLeg: AddLimb(holder, radius: 0.08f * girth, length: 0.49f); break;
        }
    }

    /// <summary>
    /// Leaves the height alone, so a stout body's boxes still match its skeleton.
    /// </summary>
    static Vector3 Wider(float girth) => new(girth, 1, girth);

    static void AddBox(SceneObject holder, Vector3 center, Vector3 size)
    {
        var box = holder.Add<BoxCollider>();
        (box.Center, box.Size) = (center, size);
    }

    /// Limbs run down their bone's y axis.
    static void AddLimb(SceneObject holder, float radius, float length)
    {
        var capsule = holder.Add<CapsuleCollider>();
        // The bone's origin is the upper joint, so the middle lies half a length below it.
        capsule.Center = Vector3.Down * (length / 2);
        capsule.Radius = radius;
        capsule.Height = length;
    }
}
