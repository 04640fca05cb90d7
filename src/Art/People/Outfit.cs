namespace Halvex.Art;

/// Gives a `Person`, which must come before it on the object, a body and clothes: the skinned child "Body".
public class Outfit : Component, IHasArt
{
    /// The hat is part of the mesh, on a bone of its own after the skeleton's.
    internal const byte HatBone = Skeleton.Count;

    const float FarFrom = 7;
    const int DistantTriangles = 700;
    const float SecondsToTailor = 1;

    internal static readonly Vector3 HatAboveHead = new(0, 0.19f, 0);

    public Look Look = new();

    public int Triangles = 8000;

    /// From some metres on. With 0 the figure is always drawn in full.
    public int FarTriangles;

    public SkinnedMeshRenderer? Skin;

    IEnumerable<int> Cuts => FarTriangles > 0 ? [Triangles, FarTriangles, DistantTriangles] : [Triangles];

    public void PrepareArt() => Prepare(then: null);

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

        // A figure that has to be made first joins the others of this frame, so that they are made side by side.
        if (Cuts.All(triangles => SceneArt.IsMade(KeyFor(triangles)))) Dress();
        else Prepare(then: Dress);
    }

    void Prepare(Action? then)
    {
        foreach (int triangles in Cuts) SceneArt.Prepare(KeyFor(triangles), SecondsToTailor, () => MeshWith(triangles), then);
    }

    void Dress()
    {
        Skin!.Mesh = MeshWith(Triangles);
        if (FarTriangles > 0) (Skin.FarMesh, Skin.DistantMesh) = (MeshWith(FarTriangles), MeshWith(DistantTriangles));
    }

    static Matrix4x4 BindPose(Bone bone) =>
        Matrix4x4.CreateTranslation(-Skeleton.Joint(bone))
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Skeleton.RestTurn(bone)));

    ArtKey KeyFor(int triangles) => new(typeof(Tailor), ArtName.Of(Look, triangles));

    Mesh MeshWith(int triangles) => SceneArt.Mesh(KeyFor(triangles), () => new Tailor(Look, triangles).Make());
}
