namespace Halvex.Art;

/// All that a scene says about its landscape, gathered from its objects, whether they are in play or only read.
sealed class Site
{
    readonly (Matrix4x4 FromWorld, Vector3 Center, Bounds Block)[] footprints;

    public Site(IEnumerable<Transform> roots)
    {
        var parts = roots.Where(root => root.Object.IsOn).SelectMany(root => root.GetAllInChildren<Component>()).ToList();
        Terrain = parts.OfType<Terrain>().FirstOrDefault() ?? throw new InvalidOperationException("A landscape needs a terrain.");
        Scatters = [.. parts.OfType<Scatter>()];
        Props = [.. parts.OfType<Prop>().Where(prop => !prop.IsPattern).Select(prop => (prop, prop.PlaceOn(Terrain), prop.IsLoose))];
        footprints = [.. Props.SelectMany(Footprints)];

        // Places are rounded, since a rooted prop that has been set down is a hair off where it was read.
        var placed = Props.Select(each => $"{each.Prop.Recipe} {each.IsLoose} {Rounded(each.Place)}");
        var sown = Scatters.Select(scatter => $"{Prop.RecipeOf(scatter)} {scatter.Pattern.Recipe}");
        Key = string.Join('\n', [Prop.RecipeOf(Terrain), .. placed, .. sown]);
    }

    public Terrain Terrain { get; }

    public IReadOnlyList<Scatter> Scatters { get; }

    /// What was placed by hand.
    public IReadOnlyList<(Prop Prop, Matrix4x4 Place, bool IsLoose)> Props { get; }

    /// Changes whenever anything changes that can be seen in the bake.
    public string Key { get; }

    public bool IsFree(Vector3 place, float room)
    {
        foreach (var (fromWorld, center, block) in footprints)
        {
            if (MathF.Abs(place.Z - center.Z) > block.Size.X + block.Size.Z + room) continue;
            var local = Vector3.Transform(place with { Y = center.Y }, fromWorld);
            if ((block.ClosestPoint(local) - local).Flat.Length() <= room) return false;
        }
        return true;
    }

    static IEnumerable<(Matrix4x4, Vector3, Bounds)> Footprints((Prop Prop, Matrix4x4 Place, bool) placed)
    {
        Matrix4x4.Invert(placed.Place, out var fromWorld);
        var blocks = placed.Prop.Hull() is { } hull ? [hull.Bounds] : placed.Prop.Blocks();
        return blocks.Select(block => (fromWorld, Vector3.Transform(block.Center, placed.Place), block));
    }

    static string Rounded(Matrix4x4 place) =>
        Prop.Describe(new[] { place.X, place.Y, place.Z, place.W }.Select(row => Vector4.Round(row * 256) + Vector4.Zero));
}
