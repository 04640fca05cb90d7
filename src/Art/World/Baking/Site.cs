namespace Halvex.Art;

/// All that a scene says about its landscape, gathered from its objects, whether they are in play or only read.
sealed class Site
{
    readonly record struct Footprint(Matrix4x4 FromWorld, Vector3 Center, Bounds Block)
    {
        public static Footprint Of(Bounds block, Matrix4x4 place)
        {
            Matrix4x4.Invert(place, out var fromWorld);
            return new Footprint(fromWorld, Vector3.Transform(block.Center, place), block);
        }
    }

    readonly Footprint[] footprints;
    readonly Footprint[] vistas;

    public Site(IEnumerable<Transform> roots)
    {
        var parts = roots.Where(root => root.Object.IsOn).SelectMany(root => root.GetAllInChildren<Component>()).ToList();
        Terrain = parts.OfType<Terrain>().FirstOrDefault() ?? throw new InvalidOperationException("A landscape needs a terrain.");
        Scatters = [.. parts.OfType<Scatter>()];
        // Loose props beyond the terrain have no ground to darken, and would only stretch the bake.
        var single = parts.OfType<Prop>().Where(prop => !prop.IsPattern && (!prop.IsLoose || IsOnTerrain(prop)));
        Props = [.. single.Select(prop => (prop, prop.PlaceOn(Terrain), prop.IsLoose))];
        footprints = [.. Props.SelectMany(each => Covered(each.Prop).Select(block => Footprint.Of(block, each.Place)))];
        vistas = [.. parts.OfType<Vista>().Select(vista => Footprint.Of(vista.Ground, vista.Transform.Matrix))];

        // Places are rounded, since a rooted prop that has been set down is a hair off where it was read.
        var placed = Props.Select(each => $"{each.Prop.Recipe} {each.IsLoose} {Rounded(each.Place)}");
        var sown = Scatters.Select(scatter => $"{Prop.RecipeOf(scatter)} {scatter.Pattern.Recipe}");
        var open = parts.OfType<Vista>().Select(vista => $"{Prop.RecipeOf(vista)} {Rounded(vista.Transform.Matrix)}");
        Key = string.Join('\n', [Prop.RecipeOf(Terrain), .. placed, .. sown, .. open]);
    }

    public Terrain Terrain { get; }

    public IReadOnlyList<Scatter> Scatters { get; }

    /// What was placed by hand.
    public IReadOnlyList<(Prop Prop, Matrix4x4 Place, bool IsLoose)> Props { get; }

    /// Changes whenever anything changes that can be seen in the bake.
    public string Key { get; }

    public bool IsFree(Vector3 place, float room) =>
        !Touches(footprints, place, room) && (room < Vista.TallFromRoom || !IsInVista(place));

    public bool IsInVista(Vector3 place) => Touches(vistas, place, 0);

    bool IsOnTerrain(Prop prop) => Terrain.Area.Contains(new Vector2(prop.Transform.Position.X, prop.Transform.Position.Z));

    static bool Touches(Footprint[] grounds, Vector3 place, float room)
    {
        foreach (var (fromWorld, center, block) in grounds)
        {
            if (MathF.Abs(place.Z - center.Z) > block.Size.X + block.Size.Z + room) continue;
            var local = Vector3.Transform(place with { Y = center.Y }, fromWorld);
            if ((block.ClosestPoint(local) - local).Flat.Length() <= room) return true;
        }
        return false;
    }

    static IEnumerable<Bounds> Covered(Prop prop) => prop.Hull() is { } hull ? [hull.Bounds] : prop.Blocks();

    static string Rounded(Matrix4x4 place) =>
        Prop.Describe(new[] { place.X, place.Y, place.Z, place.W }.Select(row => Vector4.Round(row * 256) + Vector4.Zero));
}
