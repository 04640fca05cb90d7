namespace Halvex.Game;

/// The level's points by name, so that the names in a mission file resolve without searching the scene.
/// A list that the scene leaves empty is gathered from the scene.
public class LevelCache : Component
{
    public const string SpawnsRoot = "SpawnsPlayer";
    public const string CoversRoot = "CoberturasEnemies";

    public List<SpawnPlayerValues> LevelSpawns = [];
    public List<CoberturaEnemy> LevelCovers = [];
    public List<Transform> LevelPathPoints = [];
    public List<FollowPArent> LevelFollowParent = [];

    public Dictionary<string, SpawnPlayerValues> SpawnsCache { get; } = [];
    public Dictionary<string, CoberturaEnemy> CoversCache { get; } = [];
    public Dictionary<string, Transform> PathsPointsCache { get; } = [];

    protected override void OnCreated()
    {
        if (LevelSpawns.Count == 0) LevelSpawns = Scene.FindAll<SpawnPlayerValues>();
        if (LevelCovers.Count == 0) LevelCovers = Scene.FindAll<CoberturaEnemy>();
        if (LevelFollowParent.Count == 0) LevelFollowParent = Scene.FindAll<FollowPArent>();
        if (LevelPathPoints.Count == 0) LevelPathPoints = PointsUnder(Scene.FindObject(CoversRoot));

        foreach (var spawn in LevelSpawns) Index(SpawnsCache, spawn.Name, spawn, "Spawn");
        foreach (var cover in LevelCovers) Index(CoversCache, cover.Name, cover, "Cover");
        foreach (var point in LevelPathPoints) Index(PathsPointsCache, point.Name, point, "Path Points");
    }

    /// A level may group its points and stand its props among them: a point is a cover, or a bare place outside any prop.
    public static List<Transform> PointsUnder(SceneObject? root) =>
        root == null ? [] : [.. root.Transform.Children.SelectMany(PointsFrom)];

    static IEnumerable<Transform> PointsFrom(Transform place)
    {
        if (place.Get<CoberturaEnemy>() != null) return [place];
        if (place.Get<DestructionSimple>() != null) return [];
        if (place.Children.Count > 0) return place.Children.SelectMany(PointsFrom);
        return place.Object.Components.All(component => component is FollowPArent or interpoints or drawgizmo) ? [place] : [];
    }

    static void Index<T>(Dictionary<string, T> cache, string name, T item, string kind)
    {
        if (!cache.TryAdd(name, item)) Log.Warning($"{kind} Cache Duplicated key: {name}");
    }
}
