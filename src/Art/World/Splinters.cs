namespace Halvex.Art;

/// What is left of the prop on the parent object. Switched on, it bursts into the prop's own boards, bags or shards,
/// which tumble, lie for a while and shrink away.
public class Splinters : Component, IHasArt
{
    /// A mesh about its own middle, and where that lay in the whole prop. It is turned so that a box fits it closely:
    /// in a wide one a thin sherd would stay standing on its edge.
    internal sealed record Piece(Mesh Mesh, Vector3 Middle, float Heading);

    const int MostPieces = 9;
    const float LingerTime = 20;
    const float ShrinkTime = 0.6f;
    const float SecondsToSplit = 0.02f;

    /// Three slabs on each other would stay standing, as if nothing had happened.
    const int TooFewParts = 3;
    const int HeadingStep = 15;
    const int Lumps = 8;
    const float LumpEdge = 0.02f, LumpWear = 1.1f;

    /// In metres a second.
    public float Speed = 2.6f;

    /// How long the pieces may tumble. After that they lie still, which costs nothing.
    public float Life = 4;

    /// How much of a piece's box is solid. Poles and frames need little: with more, their heap would stand as high as they did.
    public float Bulk = 0.7f;

    /// Stone and straw break into lumps, and what is hollow into sherds.
    public bool IsFilled;

    public void PrepareArt()
    {
        if (Transform.Parent?.Get<Prop>() is not { } prop) return;
        Warmup.Add(this, SecondsToSplit, _ =>
        {
            // Few props break, and reading the pieces of one takes no time.
            if (!SceneArt.IsMade(KeyOf(prop))) PiecesOf(prop);
        });
    }

    /// Through the cache, since building a prop anew in the middle of a fight would cost frames. Any thread may ask.
    Piece[] PiecesOf(Prop prop) =>
        SceneArt.Get(KeyOf(prop), () => ArtCache.Get(KeyOf(prop), () => MakePieces(prop), Write, Read));

    ArtKey KeyOf(Prop prop) => prop.KeyOf(IsFilled ? "in lumps" : "in pieces", typeof(Splinters));

    /// Shares the parts out to the nearest of a few chance places. A prop of one or two parts cracks between its triangles.
    internal static IEnumerable<Shape> Split(Model model, bool isFilled = false)
    {
        if (isFilled && model.Parts.Count <= TooFewParts) return Crack(model);

        bool isSkin = model.Parts.Count <= 2;
        var bits = isSkin ? [.. model.Parts.SelectMany(Triangles)] : model.Parts;
        var middles = bits.OrderBy(_ => model.Dice.Value).Select(bit => bit.Bounds.Center).ToList();
        var hearts = isSkin ? FarApart(middles) : middles.Take(MostPieces).ToList();
        return bits
            .GroupBy(bit => hearts.MinBy(heart => Vector3.DistanceSquared(heart, bit.Bounds.Center)))
            .Select(group => group.Aggregate(new Shape(), (piece, bit) => piece.Add(bit)));
    }

    protected override void OnCreated()
    {
        if (Transform.Parent?.Get<Prop>() is not { } prop) return;
        foreach (var collider in prop.GetAll<Collider>()) collider.Enabled = false;
        if (App.IsHeadless) return;

        // Its own dice, so that a run with a window draws the same numbers for the fight as one without.
        var dice = new Dice(Time.Frame);
        foreach (var piece in PiecesOf(prop)) StartRoutine(Fade(Throw(piece, dice), Life * dice.Range(0.7f, 1.3f)));
    }

    Piece[] MakePieces(Prop prop) => [.. Split(prop.Make(isFar: false), IsFilled).Select(shape =>
    {
        float heading = Enumerable.Range(0, 90 / HeadingStep).Select(step => (float)step * HeadingStep).MinBy(heading =>
        {
            var size = shape.Copy().Turn(0, -heading, 0).Bounds.Size;
            return size.X * size.Z;
        });
        var middle = shape.Turn(0, -heading, 0).Bounds.Center;
        var mesh = shape.Move(-middle).Change((ref vertex) => vertex.Visibility = 0.75f).ToMesh();
        return new Piece(mesh, Quaternion.Euler(0, heading, 0) * middle, heading);
    })];

    static void Write(BinaryWriter writer, Piece[] pieces)
    {
        writer.Write(pieces.Length);
        foreach (var (mesh, middle, heading) in pieces)
        {
            ArtCache.WriteMesh(writer, mesh);
            for (int axis = 0; axis < 3; axis++) writer.Write(middle[axis]);
            writer.Write(heading);
        }
    }

    static Piece[] Read(BinaryReader reader) => [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => new Piece(
        ArtCache.ReadMesh(reader), new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()), reader.ReadSingle()))];

    /// Chance places would crowd where a skin has its smallest triangles, and leave a drum a whole hoop.
    static List<Vector3> FarApart(List<Vector3> places)
    {
        List<Vector3> chosen = [places[0]];
        while (chosen.Count < MostPieces)
            chosen.Add(places.MaxBy(place => chosen.Min(other => Vector3.DistanceSquared(other, place))));
        return chosen;
    }

    static IEnumerable<Shape> Triangles(Shape shape)
    {
        // Long triangles would stick out of the pieces like legs.
        float longest = shape.Bounds.Size.Length() / 9;
        return Enumerable.Range(0, shape.TriangleCount).SelectMany(triangle =>
        {
            var corners = shape.Indices.Slice(triangle * 3, 3);
            return Cut(shape.Vertices[corners[0]], shape.Vertices[corners[1]], shape.Vertices[corners[2]], longest);
        });
    }

    /// Halves a triangle at its longest side until no side is longer.
    static IEnumerable<Shape> Cut(Vertex a, Vertex b, Vertex c, float longest)
    {
        float ab = Vector3.Distance(a.Position, b.Position);
        float bc = Vector3.Distance(b.Position, c.Position);
        float ca = Vector3.Distance(c.Position, a.Position);
        if (ab < bc || ab < ca) return bc > ca ? Cut(b, c, a, longest) : Cut(c, a, b, longest);
        if (ab > longest)
        {
            var middle = a;
            middle.Position = (a.Position + b.Position) / 2;
            middle.Normal = (a.Normal + b.Normal).Normalized;
            return Cut(a, middle, c, longest).Concat(Cut(middle, b, c, longest));
        }

        var one = new Shape();
        one.Triangle(one.Point(a), one.Point(b), one.Point(c));
        return [one.WithBack(0.7f)];
    }

    /// Each lump reaches halfway to its neighbours, and looks like the nearest corner of the whole.
    static IEnumerable<Shape> Crack(Model model)
    {
        var whole = model.Closed();
        var (middle, size) = (whole.Bounds.Center, whole.Bounds.Size * 0.95f);
        Vector3[] hearts = [.. Enumerable.Range(0, Lumps).Select(_ => model.Dice.Spread(size.X / 2, size.Y / 2, size.Z / 2))];
        foreach (var heart in hearts)
        {
            var lump = new Plate(size);
            foreach (var other in hearts)
                if (other != heart) lump.Cut((heart + other) / 2, other - heart);

            var skin = whole.Vertices.ToArray().MinBy(vertex => Vector3.DistanceSquared(vertex.Position, middle + heart));
            yield return lump.ToShape(LumpEdge, new Paint(skin.Color, skin.Surface.Detail), LumpWear).Move(middle);
        }
    }

    SceneObject Throw(Piece part, Dice dice)
    {
        var (mesh, middle, heading) = part;
        var piece = new SceneObject("Splinter", Transform) { Layer = Layers.Splinters };
        piece.Transform.LocalPosition = middle;
        piece.Transform.LocalRotation = Quaternion.Euler(0, heading, 0);
        piece.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = Transform.Parent?.Get<MeshRenderer>()?.SharedMaterial });
        // Smaller than it looks, or the pieces of one prop would start inside each other.
        piece.Attach(new BoxCollider { Size = Vector3.Max(mesh.Bounds.Size * Bulk, new Vector3(0.05f)) });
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
        yield return Wait.Seconds(LingerTime);
        for (float left = 1; left > 0; left -= Time.Delta / ShrinkTime)
        {
            piece.Transform.LocalScale = new Vector3(left);
            yield return null;
        }
        piece.Destroy();
    }
}
