namespace Halvex.Engine;

/// Draws a mesh that follows bones, wherever its own object is.
public class SkinnedMeshRenderer : MeshRenderer
{
    /// How far flesh and gear reach beyond the bones.
    const float Margin = 0.4f;

    public SkinnedMeshRenderer() => StandsOut = true;

    public Transform[] Bones { get; set; } = [];

    /// For each bone, from the mesh at rest into the bone's space.
    public Matrix4x4[] BindPoses { get; set; } = [];

    public override Bounds Bounds
    {
        get
        {
            if (Bones.Length == 0) return base.Bounds;
            var (min, max) = (Bones[0].Position, Bones[0].Position);
            foreach (var bone in Bones) (min, max) = (Vector3.Min(min, bone.Position), Vector3.Max(max, bone.Position));
            return Bounds.Between(min - new Vector3(Margin), max + new Vector3(Margin));
        }
    }

    internal GpuSkin? Skin { get; set; }
}
