namespace Halvex.Art;

/// Draws a scene's terrain and all its fixed and scattered props, merged into cells with baked shade.
/// The first visit bakes them behind the loading cover; later ones read the cache. Its object stays at the origin.
public class Landscape : Component, IHasArt
{
    sealed record DrawnCell(Sight Sight, bool IsTwoSided, Mesh Near, Mesh Far);

    sealed record Scenery(Texture Ground, Mesh[] Land, DrawnCell[] Cells);

    const int GroundPatchSquares = 12;
    const float SecondsToBake = 20, SecondsToRead = 1;

    Site? site;
    ArtKey? key;

    /// From this distance on cells are drawn with their cheap shapes.
    public float FarFrom = 15;

    public float LitterDistance = 14;

    public float UndergrowthDistance = 36;

    public float MaxDistance = 85;

    public void PrepareArt()
    {
        if (Object.IsActive) return;
        var root = Transform;
        while (root.Parent is { } parent) root = parent;
        bool isUnmade = false;
        Warmup.Add(this, () => isUnmade ? SecondsToBake : SecondsToRead, progress =>
        {
            site ??= new Site([root]);
            // Until a scene is entered, its objects hang under one that bears its name.
            key ??= Baked.KeyOf(root.Object.Name, site);
            isUnmade = !SceneArt.IsMade(key);
            Load(progress);
        });
    }

    protected override void OnCreated()
    {
        site ??= new Site(Scene.RootTransforms);
        foreach (var scatter in site.Scatters) scatter.Block(site);
        if (App.IsHeadless) return;

        key ??= Baked.KeyOf(Scene.Name, site);
        var scenery = Load();
        ShowGround(scenery);
        ShowCells(scenery.Cells);
    }

    protected override void OnDestroyed() => (site, key) = (null, null);

    Scenery Load(Action<float>? progress = null) => SceneArt.Get(key!, () =>
    {
        var baked = Baked.Of(key!, site!, progress);
        var cells = baked.Cells.Select(cell => new DrawnCell(cell.Sight, cell.IsTwoSided, cell.Near.ToMesh(), cell.Far.ToMesh()));
        var land = site!.Terrain.Relief.Patches(GroundPatchSquares).Select(patch => patch.ToMesh());
        return new Scenery(baked.Ground, [.. land], [.. cells]);
    });

    void ShowGround(Scenery scenery)
    {
        var material = new Material { Shading = Shading.Ground, Texture = scenery.Ground };
        foreach (var patch in scenery.Land) Show(patch, material).CastsShadow = false;
    }

    void ShowCells(DrawnCell[] cells)
    {
        var closed = new Material();
        var twoSided = new Material { TwoSided = true };
        foreach (var (sight, isTwoSided, near, far) in cells)
        {
            var renderer = Show(near, isTwoSided ? twoSided : closed);
            renderer.MaxDistance = DistanceOf(sight);
            renderer.CastsShadow = sight is Sight.Undergrowth or Sight.Full;
            if (far.TriangleCount > 0) (renderer.FarMesh, renderer.FarFrom) = (far, FarFrom);
        }
    }

    float DistanceOf(Sight sight) => sight switch
    {
        Sight.Litter => LitterDistance,
        Sight.Undergrowth => UndergrowthDistance,
        Sight.Full or Sight.Roof => MaxDistance,
        _ => float.PositiveInfinity,
    };

    MeshRenderer Show(Mesh mesh, Material material) =>
        Object.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = material, IsStatic = true, MaxDistance = MaxDistance });
}
