namespace Halvex.Art;

/// Draws a scene's terrain and all its fixed and scattered props, merged into cells with baked shade.
/// The first visit bakes them behind the loading screen; later ones read the cache. Its object stays at the origin.
public class Landscape : Component
{
    internal const string Maker = "World";

    sealed record UnpackedCell(Sight Sight, bool IsTwoSided, Mesh Near, Mesh Far);

    const int GroundPatchSquares = 12;

    /// A bake takes about as long as this many small jobs of a warm-up.
    const int BakeWeight = 40;

    static readonly HashSet<string> PlannedScenes = [];

    /// The last level's meshes, so that trying a mission again loads nothing.
    static (string Key, Texture Ground, UnpackedCell[] Cells)? last;

    /// From this distance on cells are drawn with their cheap shapes.
    public float FarFrom = 15;

    public float LitterDistance = 14;

    public float UndergrowthDistance = 36;

    public float MaxDistance = 85;

    /// The work that a scene's first visit takes; none once it is in the cache.
    public static IEnumerable<Warmup.Job> PlanBake(string scene)
    {
        if (!PlannedScenes.Add(scene)) return [];
        if (Scene.Read(scene) is not { } dormant || dormant.GetInChildren<Landscape>() == null) return [];
        var site = new Site([dormant.Transform]);
        if (ArtCache.Has(Maker, site.Key)) return [];
        return [new(BakeWeight, progress => Baked.Of(site, progress)), new(BakeWeight / 4, _ => MakeLooseProps(site))];
    }

    static void MakeLooseProps(Site site)
    {
        foreach (var placed in site.Props.Where(placed => placed.IsLoose))
        {
            placed.Prop.LooseMeshes();
            Splinters.PiecesOf(placed.Prop);
        }
    }

    protected override void OnCreated()
    {
        var site = new Site(Scene.RootTransforms);
        foreach (var scatter in site.Scatters) scatter.Block(site);
        if (App.IsHeadless) return;

        if (last?.Key != site.Key)
        {
            var baked = Baked.Of(site);
            var meshes = baked.Cells.AsParallel().AsOrdered()
                .Select(cell => new UnpackedCell(cell.Sight, cell.IsTwoSided, cell.Near.Unpack(), cell.Far.Unpack()));
            last = (site.Key, baked.Ground, [.. meshes]);
        }
        ShowGround(site.Terrain.Relief, last.Value.Ground);
        ShowCells(last.Value.Cells);
    }

    void ShowGround(Relief relief, Texture picture)
    {
        var material = new Material { Shading = Shading.Ground, Texture = picture };
        for (int row = 0; row < relief.Rows; row += GroundPatchSquares)
        {
            for (int column = 0; column < relief.Columns; column += GroundPatchSquares)
            {
                var patch = Show(relief.Patch(column, row, GroundPatchSquares, GroundPatchSquares).ToMesh(), material);
                patch.CastsShadow = false;
            }
        }
    }

    void ShowCells(UnpackedCell[] cells)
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
        Sight.Full => MaxDistance,
        _ => float.PositiveInfinity,
    };

    MeshRenderer Show(Mesh mesh, Material material) =>
        Object.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = material, IsStatic = true, MaxDistance = MaxDistance });
}
