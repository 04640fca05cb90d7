/*
 * CreateCorpse hangs a trigger copy on each collider it is given and leaves the copies off;
 * EnableCorpse and DisableCorpse then switch them together. CorpseSensor picks them out by PartTag
 * on its own layer, and its ray must hit the very part. CreateCorpse comes first and only once,
 * since a second call would add a second set.
 */
namespace Halvex.Game;

/// Invisible copies of a soldier's colliders, switched on when he falls, by which his comrades find him.
public class Corpse : Component
{
    public const string PartTag = "corpse";

    public EnemyController Enemy;

    readonly List<Collider> corpseParts = [];

    public void CreateCorpse(List<Collider> bodyColliders)
    {
        foreach (var original in bodyColliders)
        {
            // A child of the original, so that the copy moves with the limb.
            var holder =
                new SceneObject($"{original.Name}_corpsepart", original.Transform) { Tag = PartTag, Layer = Object.Layer };
            var part = CopyShape(original, holder);
            part.IsTrigger = true;
            corpseParts.Add(part);
        }
        DisableCorpse();
    }

    public void EnableCorpse() => Switch(true);

    public void DisableCorpse() => Switch(false);

    void Switch(bool isOn)
    {
        foreach (var part in corpseParts) part.Object.IsOn = isOn;
    }

    static Collider CopyShape(Collider original, SceneObject holder)
    {
        switch (original)
        {
            case BoxCollider box:
                var boxCopy = holder.Add<BoxCollider>();
                (boxCopy.Center, boxCopy.Size) = (box.Center, box.Size);
                return boxCopy;
            case CapsuleCollider capsule:
                var capsuleCopy = holder.Add<CapsuleCollider>();
                (capsuleCopy.Center, capsuleCopy.Radius) = (capsule.Center, capsule.Radius);
                (capsuleCopy.Height, capsuleCopy.Axis) = (capsule.Height, capsule.Axis);
                return capsuleCopy;
            // Other shapes, spheres included, become a sphere about the middle of their bounds:
            // 0.4 wide gives a radius of 0.2.
            default:
                var sphere = holder.Add<SphereCollider>();
                sphere.Center = original.Transform.InverseTransformPoint(original.Bounds.Center);
                sphere.Radius = original.Bounds.Extents.X;
                return sphere;
        }
    }
}
