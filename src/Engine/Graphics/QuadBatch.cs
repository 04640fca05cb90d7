/*
 * Turns sprites, streaks and bands into one list of triangles for a single draw call. Begin sets
 * the view that quads are turned towards; Collect then sets tint and light for one renderer or
 * lamp and has it emit, and Pack applies both to its colours. Draw empties the list but keeps the
 * view, so ScenePass can draw what is waiting before each see-through mesh and go on collecting
 * without losing the order from far to near.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Halvex.Engine;

/// Collects the quads of effects. Colours are premultiplied, so one blend mode serves both glowing and covering ones.
sealed unsafe class QuadBatch
{
    /// A thinner band would flicker, so it fades instead.
    const float LeastPixelsAcross = 2.5f;

    readonly List<Corner> corners = [];
    readonly uint vertexArray = Gpu.Gl.GenVertexArray();
    readonly uint buffer = Gpu.Gl.GenBuffer();
    View view;
    Color tint;
    float light;

    /// <summary>
    /// The order and sizes of these fields must match the layout set up in the constructor: three
    /// floats, two floats, four bytes.
    /// </summary>
    record struct Corner(Vector3 Position, Vector2 Uv, uint Color);

    /// A band's two edges at one of its points.
    public record struct Joint(Vector3 Left, Vector3 Right, uint Color);

    public QuadBatch()
    {
        // The vertex array must be bound first, since OpenGL records the attributes in whichever
        // one is bound.
        Gpu.Gl.BindVertexArray(vertexArray);
        var layout = new VertexLayout(buffer, sizeof(Corner));
        layout.AddFloats(VertexInput.Position, 3);
        layout.AddFloats(VertexInput.PictureUv, 2);
        layout.AddFourBytes(VertexInput.Paint);
    }

    public bool IsEmpty => corners.Count == 0;

    /// How wide a pixel is there.
    public float PixelAtOneMetre { get; private set; }

    public void Begin(in View seenFrom, int height)
    {
        view = seenFrom;
        // With a HalfView.Y of 0.5 and 1000 rows, a pixel is 0.001 m wide at one metre, and ten
        // times that at ten metres.
        PixelAtOneMetre = view.Camera.HalfView.Y * 2 / height;
    }

    public void Collect(EffectRenderer renderer)
    {
        var material = renderer.Paint;
        // Multiply only darkens: black adds nothing, and the material's alpha alone sets how much
        // is covered.
        tint = material.Shading == Shading.Multiply ? Color.Black.WithAlpha(material.Color.A) : material.Color;
        light = material.Shading is Shading.Blend or Shading.Multiply ? 0 : renderer.Light;
        renderer.Emit(this);
    }

    /// <summary>
    /// Full light makes a lamp's quads purely additive, and the white tint leaves their colours as
    /// emitted.
    /// </summary>
    public void Collect(Lamp lamp, float brightness)
    {
        (tint, light) = (Color.White, 1);
        lamp.Emit(this, view, brightness);
    }

    /// <summary>
    /// Right and up reach from the centre to the edges, so they are half the quad's width and
    /// height.
    /// </summary>
    public void Add(Vector3 center, Vector3 right, Vector3 up, Color color, SpriteShape sprite)
    {
        uint packed = Pack(color);
        var leftEdge = new Joint(center - right + up, center - right - up, packed);
        var rightEdge = new Joint(center + right + up, center + right - up, packed);
        AddQuad(leftEdge, rightEdge, sprite, 0, 1);
    }

    public void AddFacing(Vector3 center, Vector2 halfSize, float degrees, Color color, SpriteShape sprite)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.Deg2Rad);
        var right = view.Right * cos + view.Up * sin;
        var up = view.Up * cos - view.Right * sin;
        Add(center, right * halfSize.X, up * halfSize.Y, color, sprite);
    }

    public void AddStreak(Vector3 head, Vector3 way, float width, Color color, SpriteShape sprite)
    {
        // Lengthened by its own width at the tail: a way of 2 m at a width of 0.5 m gives 2.5 m,
        // with the head in place.
        way += way.Normalized * width;
        AddQuad(JointAt(head - way, way, width, color), JointAt(head, way, width, color), sprite, 0, 1);
    }

    public Joint JointAt(Vector3 point, Vector3 along, float width, Color color)
    {
        // At 10 m and 0.001 m a pixel this is 0.025 m. A width of 0.00625 m is widened to that,
        // and its alpha is halved, the root of a quarter.
        float thinnest = Vector3.Distance(point, view.Eye) * PixelAtOneMetre * LeastPixelsAcross;
        if (width < thinnest)
        {
            color.A *= MathF.Sqrt(MathF.Max(width, 0) / thinnest);
            width = thinnest;
        }
        // Square to both the band and the line of sight, so the band shows its full width to the
        // eye.
        var side = Vector3.Cross(along.Normalized, (view.Eye - point).Normalized).Normalized * (width / 2);
        return new(point + side, point - side, Pack(color));
    }

    /// <summary>
    /// Both ends take the sprite's middle column, so only its profile across the band shows,
    /// however long the band is.
    /// </summary>
    public void AddBand(Joint from, Joint to, SpriteShape sprite) => AddQuad(from, to, sprite, 0.5f, 0.5f);

    /// In two halves, which keeps the middle straight where the band widens.
    public void AddEvenBand(Joint from, Joint to, SpriteShape sprite)
    {
        Corner At(Vector3 place, float across, uint color) => new(place, SpriteSheet.Uv(sprite, 0.5f, across), color);
        var (start, end) = (At((from.Left + from.Right) / 2, 0.5f, from.Color), At((to.Left + to.Right) / 2, 0.5f, to.Color));
        corners.AddRange(start, At(from.Left, 1, from.Color), At(to.Left, 1, to.Color), start, At(to.Left, 1, to.Color), end);
        corners.AddRange(start, At(from.Right, 0, from.Color), At(to.Right, 0, to.Color), start, At(to.Right, 0, to.Color), end);
    }

    /// The same place in the picture, but so many metres nearer.
    public Vector3 InFrontOf(Vector3 point, float metres) =>
        Vector3.Mix(point, view.Eye, MathF.Min(metres / Vector3.Distance(point, view.Eye), 0.5f));

    public void Draw()
    {
        Gpu.Gl.BindVertexArray(vertexArray);
        Gpu.Upload<Corner>(buffer, CollectionsMarshal.AsSpan(corners), BufferUsageARB.StreamDraw);
        Gpu.Gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)corners.Count);
        corners.Clear();
    }

    void AddQuad(Joint from, Joint to, SpriteShape sprite, float fromU, float toU)
    {
        var a = new Corner(from.Left, SpriteSheet.Uv(sprite, fromU, 1), from.Color);
        var b = new Corner(to.Left, SpriteSheet.Uv(sprite, toU, 1), to.Color);
        var c = new Corner(to.Right, SpriteSheet.Uv(sprite, toU, 0), to.Color);
        var d = new Corner(from.Right, SpriteSheet.Uv(sprite, fromU, 0), from.Color);
        corners.AddRange(a, b, c, a, c, d);
    }

    uint Pack(Color color)
    {
        color *= tint;
        // The blend adds the colour and keeps one minus alpha of what is behind. At alpha 0.5,
        // light 0 covers half, while light 1 stores alpha 0 and only adds.
        return new Color(color.Rgb * color.A, color.A * (1 - light)).Pack();
    }
}
