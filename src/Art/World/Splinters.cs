namespace Halvex.Art;

/// What is left of the prop on the parent object. Switched on, it bursts into the prop's own boards, bags or shards,
/// which tumble, lie for a while and shrink away.
public class Splinters : Component
{
    const int MostPieces = 9;
    const int WreckageLayer = 28;

    /// In lives.
    const float LingersFor = 5;
    const float ShrinkTime = 0.6f;

    static readonly Dictionary<string, (Mesh Mesh, Vector3 Middle)[]> PiecesByRecipe = [];

    /// In metres a second.
    public float Speed = 2.6f;

    /// How long the pieces may tumble. After that they lie still, which costs nothing.
    public float Life = 4;

    /// Shares the parts out to the nearest of a few chance places. A prop of one or two parts cracks between its triangles.
    internal static IEnumerable<Shape> Split(Model model)
    {
        var bits = model.Parts.Count > 2 ? model.Parts : [.. model.Parts.SelectMany(Triangles)];
        var hearts = bits.OrderBy(_ => model.Dice.Value).Take(MostPieces).Select(bit => bit.Bounds.Center).ToList();
        return bits
            .GroupBy(bit => hearts.MinBy(heart => Vector3.DistanceSquared(heart, bit.Bounds.Center)))
            .Select(group => group.Aggregate(new Shape(), (piece, bit) => piece.Add(bit)));
    }

    protected override void OnCreated()
    {
        if (Transform.Parent?.Get<Prop>() is not { } prop) return;
        foreach (var collider in prop.GetAll<Collider>()) collider.Enabled = false;
        if (App.IsHeadless) return;

        string recipe = prop.Recipe;
        if (!PiecesByRecipe.TryGetValue(recipe, out var pieces)) PiecesByRecipe[recipe] = pieces = MakePieces(prop);
        // Its own dice, so that a run with a window draws the same numbers for the fight as one without.
        var dice = new Dice(Time.Frame);
        foreach (var (mesh, middle) in pieces) StartRoutine(Fade(Throw(mesh, middle, dice), Life * dice.Range(0.7f, 1.3f)));
    }

    static (Mesh, Vector3)[] MakePieces(Prop prop) => [.. Split(prop.Make(isFar: false)).Select(piece =>
    {
        var middle = piece.Bounds.Center;
        return (piece.Move(-middle).Change((ref vertex) => vertex.Visibility = 0.75f).ToMesh(), middle);
    })];

    static IEnumerable<Shape> Triangles(Shape shape) => Enumerable.Range(0, shape.TriangleCount).Select(triangle =>
    {
        var one = new Shape();
        foreach (int corner in shape.Indices.Slice(triangle * 3, 3)) one.Point(shape.Vertices[corner]);
        one.Triangle(0, 1, 2);
        return one.WithBack(0.7f);
    });

    SceneObject Throw(Mesh mesh, Vector3 middle, Dice dice)
    {
        var piece = new SceneObject("Splinter", Transform) { Layer = WreckageLayer };
        piece.Transform.LocalPosition = middle;
        piece.Attach(new MeshRenderer { Mesh = mesh });
        // Smaller than it looks, or the pieces of one prop would start inside each other.
        piece.Attach(new BoxCollider { Size = Vector3.Max(mesh.Bounds.Size * 0.7f, new Vector3(0.05f)) });
        var body = piece.Attach(new RigidBody { Mass = 2, AngularDrag = 1 });
        var outward = Transform.TransformDirection(middle.Flat.Normalized) + dice.Spread(0.6f, 0, 0.6f);
        body.Velocity = (outward * 0.6f + Vector3.Up * dice.Range(0.4f, 1.1f)) * Speed;
        body.AngularVelocity = dice.Spread(2, 2, 2) * Speed;
        return piece;
    }

    static IEnumerator Fade(SceneObject piece, float life)
    {
        yield return Wait.Seconds(life);
        piece.Get<RigidBody>()?.Destroy();
        piece.Get<Collider>()?.Destroy();
        piece.Get<Renderer>()?.CastsShadow = false;
        yield return Wait.Seconds(life * LingersFor);
        for (float left = 1; left > 0; left -= Time.Delta / ShrinkTime)
        {
            piece.Transform.LocalScale = new Vector3(left);
            yield return null;
        }
        piece.Destroy();
    }
}
