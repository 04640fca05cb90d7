using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// Draws a group of scenery pieces as one mesh until one of them has to move. The group shares one material.
public class CombineChildren : Component
{
    const float SecondsUntilRecombined = 3;

    /// The group belongs to baked scenery: it keeps the group's layer, casts no shadow and may merge again.
    public bool affectLightmap;

    public bool RecombineOnAllDestroyed;
    public bool ignoreLevelGraphics;

    /// Notes for the level's author on groups within groups, which merge on their own.
    public bool isCombineFather;
    public CombineChildren? combineFather;

    /// The merged mesh has never been split.
    public bool CombineChildrens = true;

    public bool yaRecombinados;
    public SceneObject? staticMesh;

    readonly List<MeshRenderer> meshFilters = [];
    readonly List<DestructionSimple> destructionObjs = [];

    protected override void OnStarted()
    {
        if (affectLightmap) cloneMesh();
        else CombineChildrenNow();
    }

    public void CombineChildrenNow()
    {
        if (!Merge($"CombinedMesh_{Name}")) return;
        foreach (var piece in meshFilters) piece.GetInParent<DestructionSimple>()?.mycombinechildren = this;
    }

    public void cloneMesh()
    {
        if (!Merge($"{Name}_CombinedMesh")) return;
        staticMesh.Layer = Object.Layer;
        staticMesh.Get<MeshRenderer>()!.CastsShadow = false;
        foreach (var breakable in meshFilters.Select(piece => piece.Get<DestructionSimple>()).OfType<DestructionSimple>())
        {
            breakable.mycombinechildren = this;
            if (RecombineOnAllDestroyed) destructionObjs.Add(breakable);
        }
    }

    public void UncombineChildrens()
    {
        bool isLowGraphics = GameOptions.Graphics == GameOptions.LowGraphics;
        if ((isLowGraphics && !ignoreLevelGraphics) || yaRecombinados || staticMesh == null) return;

        if (staticMesh.IsOn && CombineChildrens)
        {
            CombineChildrens = staticMesh.IsOn = false;
            foreach (var piece in meshFilters) piece.Live?.Enabled = true;
        }
        else if (destructionObjs.Count > 0 && destructionObjs.TrueForAll(CannotBreakFurther))
        {
            yaRecombinados = true;
            Invoke(nameof(ReCombineChildrenNow), SecondsUntilRecombined);
        }
    }

    /// Merges the pieces that are still seen, where they lie now.
    public void ReCombineChildrenNow()
    {
        if (staticMesh == null) return;
        // At the low graphics level the group was never split: its pieces are still hidden, but may have moved.
        bool wasSplit = !staticMesh.IsOn;
        meshFilters.RemoveAll(piece => piece.Live is not { Object.IsActive: true } || (wasSplit && !piece.Enabled));
        Bake();
        yaRecombinados |= RecombineOnAllDestroyed;
    }

    static bool CannotBreakFurther(DestructionSimple piece) => piece == null || piece.isDamaged || piece.isIndestructible;

    static bool CanMerge(MeshRenderer piece) => piece is { Enabled: true, IsStatic: false, Mesh: not null };

    [MemberNotNullWhen(true, nameof(staticMesh))]
    bool Merge(string name)
    {
        if (staticMesh != null) return false;
        meshFilters.AddRange(GetAllInChildren<MeshRenderer>().Where(CanMerge));
        if (meshFilters.Count == 0) return false;
        staticMesh = new(name, Transform);
        staticMesh.Add<MeshRenderer>().SharedMaterial = meshFilters[0].SharedMaterial;
        Bake();
        return true;
    }

    void Bake()
    {
        List<Vertex> vertices = [];
        List<int> indices = [];
        Matrix4x4.Invert(staticMesh!.Transform.Matrix, out var intoMerged);
        foreach (var piece in meshFilters)
        {
            int first = vertices.Count;
            var matrix = piece.Transform.Matrix * intoMerged;
            indices.AddRange(piece.Mesh!.Indices.Select(index => first + index));
            vertices.AddRange(piece.Mesh.Vertices.Select(vertex => vertex with
            {
                Position = Vector3.Transform(vertex.Position, matrix),
                Normal = Vector3.TransformNormal(vertex.Normal, matrix).Normalized,
            }));
            piece.Enabled = false;
        }
        staticMesh.Get<MeshRenderer>()!.Mesh = new([.. vertices], [.. indices]);
        staticMesh.IsOn = true;
    }
}
