namespace Halvex.Game;

/// Shows how a figure is skinned: a cube at each vertex, the larger the more bones pull at it.
public class ShadowBones : Component
{
    /// `delta` is the vertex in the bone's own space.
    public record Bone(Transform bone, float weight, Vector3 delta);

    const float EdgePerBone = 0.05f;

    static readonly Color[] ByBones = [Color.Black, Color.Black, new(0, 1, 0), new(0, 0, 1), new(1, 0, 0)];

    public Sketch sketch;

    List<List<Bone>> allBones = [];

    protected override void OnStarted()
    {
        if (GetInChildren<SkinnedMeshRenderer>() is not { Mesh: { } mesh } skin) return;
        allBones = [.. mesh.Vertices.DistinctBy(vertex => vertex.Position).Select(vertex => BonesOf(vertex, skin))];
    }

    protected override void OnAfterFrame()
    {
        sketch.Clear();
        foreach (var bones in allBones)
        {
            Vector3 place = Vector3.Zero;
            foreach (var (bone, weight, delta) in bones) place += bone.TransformPoint(delta) * weight;
            sketch.Cube(place, EdgePerBone * bones.Count, ByBones[bones.Count]);
        }
    }

    static List<Bone> BonesOf(Vertex vertex, SkinnedMeshRenderer skin)
    {
        byte[] indices = [vertex.Bone0, vertex.Bone1, vertex.Bone2, vertex.Bone3];
        return [.. indices
            .Select((bone, i) => new Bone(
                skin.Bones[bone], vertex.Weights[i], Vector3.Transform(vertex.Position, skin.BindPoses[bone])))
            .Where(bone => bone.weight > 0)];
    }
}
