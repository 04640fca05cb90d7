namespace Halvex.Engine;

/// The rectangle of an element inside its parent's. The object's local position moves it from there (y up), and its
/// local scale and z angle act round the pivot; so a tween never has to know how large the window is.
public class Box : Component
{
    public enum Sizing { Fixed, Span, Auto }

    const string Forms = "\"[anchor] x y width height\", \"fill\" with 0, 2 or 4 margins, or \"stage\"";

    static readonly Dictionary<string, Vector2> anchors = new()
    {
        ["top-left"] = new(0, 0),
        ["top"] = new(0.5f, 0),
        ["top-right"] = new(1, 0),
        ["left"] = new(0, 0.5f),
        ["center"] = new(0.5f, 0.5f),
        ["right"] = new(1, 0.5f),
        ["bottom-left"] = new(0, 1),
        ["bottom"] = new(0.5f, 1),
        ["bottom-right"] = new(1, 1),
    };

    /// The point of the parent that the box holds on to, as shares of its size from the top left.
    public Vector2 Anchor;

    /// The distance inwards from the anchor's edges; from a middle, to the right and up. On a spanned side, the margin.
    public Vector2 Position;
    public Vector2 FarMargin;
    public Vector2 FixedSize;
    public Sizing Across = Sizing.Span;
    public Sizing Down = Sizing.Span;
    public Vector2 Pivot = new(0.5f);

    /// The top left corner that a parent's layout gave.
    internal Vector2 Slot;

    public Vector2 Size
    {
        get
        {
            if (IsRoot) return Ui.Size;
            Vector2 around = Of(Transform.Parent!).Size;
            return SizeWithin(Transform.Parent!.Get<Layout>() is { Enabled: true } layout ? layout.RoomIn(around) : around);
        }
        set => (Width, Height) = (value.X, value.Y);
    }

    public float Width
    {
        get => Size.X;
        set
        {
            FixedSize.X = value;
            Across = Sizing.Fixed;
        }
    }

    public float Height
    {
        get => Size.Y;
        set
        {
            FixedSize.Y = value;
            Down = Sizing.Fixed;
        }
    }

    /// The middle in units from the middle of the screen, y up. Setting it moves the object's local position.
    public Vector2 Center
    {
        get => Ui.FromScreen(ScreenCenter);
        set => ScreenCenter = (value + Ui.Size / 2) * Ui.Scale;
    }

    /// The middle in pixels from the bottom left.
    public Vector2 ScreenCenter
    {
        get
        {
            Placement place = Place;
            return place.PixelOf(place.Size / 2);
        }
        set
        {
            if (IsRoot) return;
            Placement parent = Of(Transform.Parent!).Place;
            Vector2 move = parent.Under(value) - parent.Under(ScreenCenter);
            Transform.LocalPosition += new Vector3(move.X, -move.Y, 0);
        }
    }

    /// In pixels: bottom left, top left, top right, bottom right.
    public Vector2[] WorldCorners
    {
        get
        {
            Placement place = Place;
            Vector2 size = place.Size;
            return [place.PixelOf(new(0, size.Y)), place.PixelOf(default), place.PixelOf(new(size.X, 0)), place.PixelOf(size)];
        }
    }

    internal Placement Place
    {
        get
        {
            if (Get<Canvas>() is { } canvas)
            {
                canvas.TryPlace(out Placement root);
                return root;
            }
            if (Transform.Parent is not { } parent) return new Placement(Matrix3x2.CreateScale(Ui.Scale), Ui.Size);

            Placement around = Of(parent).Place;
            return PlaceWithin(around, Layout.Arrange(parent.Object, around.Size));
        }
    }

    bool IsRoot => Transform.Parent == null || Get<Canvas>() != null;

    /// The viewport of a camera that is seen in it.
    public Rect Viewport
    {
        get
        {
            Vector2 size = Size / Ui.Size;
            Vector2 corner = ScreenCenter / Screen.Size - size / 2;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// An object that was given no box fills its parent.
    public static Box Of(Entity element) => element.Get<Box>() ?? element.Object.Add<Box>();

    public bool Contains(Vector2 pixel) => Place.Covers(pixel);

    /// Takes the box from the words of a file, such as "top-right 24 20 200 40".
    public void Read(string text) => Read(Values.Words(text));

    internal Vector2 SizeWithin(Vector2 room)
    {
        Vector2 spanned = Vector2.Max(Vector2.Zero, room - Position - FarMargin);
        Vector2 size = new(Side(Across, FixedSize.X, spanned.X), Side(Down, FixedSize.Y, spanned.Y));
        if (Across != Sizing.Auto && Down != Sizing.Auto) return size;

        Vector2 wanted = (Get<Layout>() ?? Get<IMeasured>())?.Measure(size) ?? Vector2.Zero;
        return new Vector2(Across == Sizing.Auto ? wanted.X : size.X, Down == Sizing.Auto ? wanted.Y : size.Y);
    }

    internal Placement PlaceWithin(in Placement parent, Layout? layout)
    {
        Vector2 size = SizeWithin(layout?.RoomIn(parent.Size) ?? parent.Size);
        Vector2 corner = layout != null ? Slot : CornerWithin(parent.Size, size);
        Vector2 pivot = Pivot * size;
        Vector3 offset = Transform.LocalPosition;
        Quaternion turn = Transform.LocalRotation;

        // Turning about x or y only foreshortens, which is all that a flipping card needs.
        Vector3 right = turn * Vector3.Right * Transform.LocalScale.X;
        Vector3 up = turn * Vector3.Up * Transform.LocalScale.Y;
        Vector2 origin = corner + pivot + new Vector2(offset.X, -offset.Y);
        Matrix3x2 pose = new(right.X, -right.Y, -up.X, up.Y, origin.X, origin.Y);
        return new Placement(Matrix3x2.CreateTranslation(-pivot) * pose * parent.Matrix, size);
    }

    Vector2 CornerWithin(Vector2 room, Vector2 size)
    {
        Vector2 corner = Anchor * (room - size);
        corner.X += Anchor.X == 1 ? -Position.X : Position.X;
        corner.Y += Anchor.Y == 0 ? Position.Y : -Position.Y;
        return new Vector2(Across == Sizing.Span ? Position.X : corner.X, Down == Sizing.Span ? Position.Y : corner.Y);
    }

    static float Side(Sizing sizing, float given, float spanned) => sizing switch
    {
        Sizing.Fixed => given,
        Sizing.Span => spanned,
        _ => 0,
    };

    void Read(string[] words)
    {
        switch (words)
        {
            case ["stage"]:
                Read(["center", "0", "0", $"{Ui.ReferenceSize.X}", $"{Ui.ReferenceSize.Y}"]);
                break;
            case ["fill"]:
                Read(["fill", "0", "0"]);
                break;
            case ["fill", var across, var down]:
                Read(["fill", across, down, across, down]);
                break;
            case ["fill", var left, var top, var right, var bottom]:
                Read(["top-left", left, top, "*", "*"]);
                FarMargin = new Vector2(Number(right), Number(bottom));
                break;
            case [_, _, _, _]:
                Read(["top-left", .. words]);
                break;
            case [var anchor, var x, var y, var width, var height] when anchors.TryGetValue(anchor, out Anchor):
                Position = FarMargin = new Vector2(Number(x), Number(y));
                (Across, FixedSize.X) = ReadSide(width);
                (Down, FixedSize.Y) = ReadSide(height);
                break;
            default:
                throw new FormatException($"expected {Forms}; the anchors are {string.Join(", ", anchors.Keys)}");
        }
    }

    static (Sizing, float) ReadSide(string word) => word switch
    {
        "*" => (Sizing.Span, 0),
        "auto" => (Sizing.Auto, 0),
        _ => (Sizing.Fixed, Number(word)),
    };

    static float Number(string word) => Values.Parse<float>(word);
}
