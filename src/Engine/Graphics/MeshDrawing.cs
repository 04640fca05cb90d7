namespace Halvex.Engine;

/// A mesh renderer as it is drawn from some distance.
readonly record struct MeshDrawing(MeshRenderer Renderer, float Distance)
{
    /// Drawn instead of the renderer's own mesh.
    public Mesh? StandIn { get; init; }

    public Mesh Mesh => StandIn ?? Renderer.MeshFrom(Distance);

    public Matrix4x4 Model => Skinned == null ? Renderer.Transform.Matrix : Matrix4x4.Identity;

    /// Has a shader of its own, for the light that sets people and machines off from the scenery.
    public bool IsActor => Renderer.StandsOut || Renderer.Paint.Vectors.Count > 0;

    /// One call can draw both. Actors hardly ever share a mesh, and a shader for copies takes a megabyte and more.
    public bool IsCopyOf(MeshDrawing other) =>
        Mesh == other.Mesh && Renderer.Paint == other.Renderer.Paint && Renderer.IsStatic == other.Renderer.IsStatic
        && !IsActor && !other.IsActor && Renderer.SkyShare == other.Renderer.SkyShare
        && Renderer.IsPlainlyLit == other.Renderer.IsPlainlyLit
        && Skinned == null && other.Skinned == null && Renderer.Paint.Outline.A == 0;

    SkinnedMeshRenderer? Skinned =>
        StandIn == null && Renderer is SkinnedMeshRenderer { Bones.Length: > 0 } skinned ? skinned : null;

    /// A software renderer gains from leaving out its back. Near meshes are few in a view, and would take much memory for it.
    public bool IsFarClosedScenery => Gpu.IsSoftware && Mesh == Renderer.FarMesh && Mesh.IsFixed
        && Renderer is { IsStatic: true, Paint.TwoSided: false } && Model.IsIdentity;

    public void Upload() => GpuMesh.Of(Mesh, isBent: Skinned != null, hasFront: IsFarClosedScenery);

    public void Draw(int copies = 1)
    {
        if (Skinned is { } skinned) GpuSkin.Of(skinned, Mesh).Draw();
        else GpuMesh.Of(Mesh, hasFront: IsFarClosedScenery).Draw(copies);
    }

    /// Far closed scenery without what cannot be seen from there.
    public void DrawFrom(Vector3 eye) => GpuMesh.Of(Mesh, hasFront: true).DrawFrom(eye);
}
