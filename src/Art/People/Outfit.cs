namespace Halvex.Art;

/// Gives a `Person`, which must come before it on the object, a body and clothes: the skinned child "Body".
public class Outfit : Component
{
    /// The hat is part of the mesh, on a bone of its own after the skeleton's.
    internal const byte HatBone = Skeleton.Count;

    const float FarFrom = 7;

    internal static readonly Vector3 HatAboveHead = new(0, 0.19f, 0);

    public Look Look = new();

    public int Triangles = 8000;

    /// With 0 the figure is always drawn in full.
    public int FarTriangles;

    /// Seldom met, so it is made when it first appears and does not lengthen the first start.
    public bool IsRare;

    public SkinnedMeshRenderer? Skin;

    /// Jobs that make the meshes of all figures which this machine has not made yet.
    public static IEnumerable<Action> Unmade()
    {
        foreach (var file in Resources.AllFiles.Where(file => file.Path.StartsWith("People/")))
        {
            if (Resources.Load<Outfit>(file.Path) is not { IsRare: false } outfit) continue;
            foreach (int triangles in new[] { outfit.Triangles, outfit.FarTriangles })
            {
                if (triangles > 0 && !SharedMeshes.IsMade(outfit.KeyFor(triangles)))
                    yield return () => outfit.MeshWith(triangles);
            }
        }
    }

    protected override void OnLoaded()
    {
        var person = Get<Person>() ?? throw new FormatException("expected a <Person> before it");
        var bones = Enum.GetValues<Bone>();
        var hat = new SceneObject("Hat", person[Bone.Head]);
        hat.Transform.LocalPosition = HatAboveHead;
        if (Look.HatCanFall) hat.Add<LooseHat>();

        Skin = new SceneObject("Body", Transform).Add<SkinnedMeshRenderer>();
        Skin.Bones = [.. bones.Select(bone => person[bone]), hat.Transform];
        Skin.BindPoses = [.. bones.Select(BindPose), BindPose(Bone.Head) * Matrix4x4.CreateTranslation(-HatAboveHead)];
        Skin.FarFrom = FarFrom;
    }

    protected override void OnCreated()
    {
        if (App.IsHeadless || Skin == null) return;

        var far = FarTriangles > 0 ? Task.Run(() => MeshWith(FarTriangles)) : null;
        Skin.Mesh = MeshWith(Triangles);
        Skin.FarMesh = far?.Result;
    }

    static Matrix4x4 BindPose(Bone bone) =>
        Matrix4x4.CreateTranslation(-Skeleton.Joint(bone))
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Skeleton.RestTurn(bone)));

    string KeyFor(int triangles) => $"{Look} {triangles}";

    Mesh MeshWith(int triangles) => SharedMeshes.Get(KeyFor(triangles), () => new Tailor(Look, triangles).Make());
}
