using System.Globalization;

namespace Halvex.Art;

/// Something that stands in the world, made from a few measures and a seed. Its origin is its foot.
/// A prop is merged into the scene's `Landscape`, unless its object has a `MeshRenderer`: then it is loose, and can
/// move or break. Beside a `Scatter` it is only the pattern for what is scattered.
public abstract class Prop : Component, IHasArt
{
    const float LooseFarFrom = 11;
    const float SecondsToBuild = 0.05f;

    /// A prop taller than this is a landmark, and is seen from twice as far.
    const float LandmarkHeight = 5;

    protected static readonly int[] Sides = [-1, 1];
    protected static readonly (int X, int Z)[] Corners = [(-1, -1), (1, -1), (1, 1), (-1, 1)];

    public int Seed;

    /// Stands on the terrain, at whatever height it was put.
    public virtual bool IsRooted => false;

    public virtual Sight Sight => Sight.Full;

    protected virtual float LooseMaxDistance => 42;

    /// Chips instead of sagging when it is shot at.
    protected virtual bool IsBrittle => false;

    /// What bullets find here, unless the object has a tag of its own.
    protected virtual string SurfaceTag => "wood";

    public bool IsLoose => Get<MeshRenderer>() != null;

    public bool IsPattern => Get<Scatter>() != null;

    /// The class and all its measures: two props with the same recipe look the same.
    public string Recipe => RecipeOf(this);

    public abstract void Build(Model model);

    /// The boxes that stop feet and bullets.
    public virtual IEnumerable<Bounds> Blocks() => [];

    /// The same for a prop that boxes do not fit.
    public virtual Shape? Hull() => null;

    public Model Make(bool isFar, int variant = 0)
    {
        var model = new Model(Seed + variant, isFar);
        Build(model);
        return model;
    }

    /// Makes a loose prop look battered, at stage 1, or about to break, at stage 2. Each stage is shown once, in order.
    public void ShowWear(int stage)
    {
        // Its box and what stands on it sink with it.
        var sunk = new Vector3(1, IsBrittle ? 1 : 1 - Wear.Sag, 1);
        foreach (var box in GetAll<BoxCollider>()) (box.Center, box.Size) = (box.Center * sunk, box.Size * sunk);
        foreach (var child in Transform.Children) child.LocalPosition *= sunk;

        if (Get<MeshRenderer>() is not { Mesh: not null } renderer) return;
        var (near, far) = LooseMeshes();
        (renderer.Mesh, renderer.FarMesh) = (Wear.Of(near, stage, Seed, IsBrittle), Wear.Of(far, stage, Seed, IsBrittle));
    }

    /// From the prop's own space into the world.
    public Matrix4x4 PlaceOn(Terrain? terrain)
    {
        var place = Transform.Matrix;
        if (IsRooted && terrain != null) place.M42 = terrain.HeightAt(place.Translation);
        return place;
    }

    public void PrepareArt()
    {
        if (IsLoose && !IsPattern) Warmup.Add(this, SecondsToBuild, _ => LooseMeshes());
    }

    /// Any thread may ask.
    internal (Mesh Near, Mesh Far) LooseMeshes() => (LooseMesh(isFar: false), LooseMesh(isFar: true));

    internal ArtKey KeyOf(string form, params IEnumerable<Type> helpers) => new(GetType(), $"{Recipe} {form}", helpers: helpers);

    internal static string RecipeOf(Component component)
    {
        var values = component.GetType().GetFields().Where(field => !field.IsStatic).Select(field => field.GetValue(component));
        return $"{component.GetType().Name} {string.Join(' ', values.Select(Describe))}";
    }

    internal static string Describe(object? value) => value switch
    {
        IEnumerable items and not string => string.Join(',', items.Cast<object>().Select(Describe)),
        Color color => color.ToHex(),
        _ => string.Create(CultureInfo.InvariantCulture, $"{value}"),
    };

    protected static Bounds Standing(float width, float height, float depth) =>
        new(new Vector3(0, height / 2, 0), new Vector3(width, height, depth));

    protected override void OnCreated()
    {
        if (IsPattern) return;
        if (Object.Tag == "") Object.Tag = SurfaceTag;
        if (IsRooted) Transform.Position = PlaceOn(Scene.Find<Terrain>()).Translation;
        AddColliders();
        if (App.IsHeadless) return;
        if (Get<MeshRenderer>() is { } own) Show(own, LooseMaxDistance);
        else if (Scene.Find<Landscape>() == null) Show(Object.Add<MeshRenderer>(), float.MaxValue);
    }

    void AddColliders()
    {
        // A ready-made object brings its box along where other components need it from the start.
        var given = Get<BoxCollider>();
        foreach (var block in Blocks())
        {
            if (given == null) Object.Attach(new BoxCollider { Center = block.Center, Size = block.Size });
            else (given.Center, given.Size) = (block.Center, block.Size);
            given = null;
        }
        if (Hull() is { } hull) Object.Attach(hull.ToCollider());
    }

    void Show(MeshRenderer renderer, float maxDistance)
    {
        (renderer.Mesh, renderer.FarMesh) = LooseMeshes();
        renderer.FarFrom = LooseFarFrom;
        renderer.MaxDistance = renderer.Mesh.Bounds.Size.Y > LandmarkHeight ? 2 * maxDistance : maxDistance;
    }

    Mesh LooseMesh(bool isFar) => SceneArt.Mesh(KeyOf(isFar ? "far" : "near"), () =>
    {
        var model = Make(isFar);
        var whole = model.Closed().Add(model.Sheets.WithBack());
        return SkyBake.ShadeAlone(whole, floor: 0.3f, directions: 16, texelsAcross: 100).ToMesh();
    });
}
