namespace Halvex.Engine;

/// A view of the scene. Viewport points run from 0 to 1 from the bottom left; their z is the distance ahead in metres.
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    static readonly Roster<Camera> All = new();
    internal static readonly HashSet<Camera> AskedToRender = [];

    /// Vertical, in degrees.
    public float FieldOfView = 43;

    /// Above 0, it sees without perspective, and this is half the height of its view in metres.
    public float OrthographicSize;

    public float Near = 0.15f;
    public float Far = 400;

    /// Cameras draw from the lowest to the highest.
    public float Order;

    public Rect Viewport = new(0, 0, 1, 1);
    public LayerMask Layers = LayerMask.All;

    /// How far each layer is seen; 0 means as far as Far.
    public float[] LayerDistances = new float[32];

    /// It draws into the picture of the camera before it instead of starting its own.
    public bool ClearsDepthOnly;

    /// Stands in for the sky. A clear one leaves the target see-through.
    public Color? Background;

    /// Receives the picture instead of the window, bottom row first.
    public Texture? Target;

    /// Every solid mesh is drawn with this unlit material instead of its own, and nothing is done to the picture.
    public Material? Replacement;

    /// Its image effects may ask how far away each pixel is.
    public bool ReadsDepth;

    /// What is nearer than this many metres is blurred.
    public float NearBlur;

    /// How much the distance is blurred, from 0 to 1, and the metres between which that sets in.
    public float FarBlur, FarBlurFrom = 20, FarBlurTo = 60;

    /// Scales the scene's bloom.
    public float Bloom = 1;

    /// Raises or lowers the brightness at which the bloom begins.
    public float BloomThresholdShift;

    /// Scales the density of the scene's fog.
    public float Fog = 1;

    /// Scales the distance at which the fog begins.
    public float FogReach = 1;

    /// Takes the place of the fog's colours by the share of its alpha.
    public Color FogTint = Color.Clear;

    readonly List<Material> effects = [];

    internal static List<Camera> Running => All.Seen;

    /// The running camera tagged "MainCamera", else the lowest one that draws to the window.
    public static Camera? Main
    {
        get
        {
            Camera? lowest = null;
            foreach (var camera in Running)
            {
                if (camera.Object.Tag == MainTag) return camera;
                if (camera.Target == null && (lowest == null || camera.Order < lowest.Order)) lowest = camera;
            }
            return lowest;
        }
    }

    /// Materials with shaders; each works on what the one before it has made.
    public IReadOnlyList<Material> Effects => effects;

    public Rect PixelRect => Target != null ? new(0, 0, Target.Width, Target.Height) : Viewport.Scaled(Screen.Size);

    public float Aspect => PixelRect.Width / MathF.Max(PixelRect.Height, 1);

    /// Half the size of what it sees one metre ahead.
    internal Vector2 HalfView => new Vector2(Aspect, 1) * MathF.Tan(Math.Clamp(FieldOfView, 0.1f, 170) * Maths.Deg2Rad / 2);

    public Matrix4x4 WorldToCamera => Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up);

    /// Into the cube from -1 to 1.
    public Matrix4x4 Projection
    {
        get
        {
            const float NearestPlane = 0.01f;
            float near = MathF.Max(Near, NearestPlane), far = MathF.Max(Far, near + NearestPlane), depth = far - near;
            var across = new Matrix4x4 { M11 = 1 / HalfViewAt(1).X, M22 = 1 / HalfViewAt(1).Y };
            return OrthographicSize > 0
                ? across with { M33 = 2 / depth, M43 = -(far + near) / depth, M44 = 1 }
                : across with { M33 = (far + near) / depth, M34 = 1, M43 = -2 * far * near / depth };
        }
    }

    /// It takes its place among the others by its queue. Adding it again does nothing.
    public void AddEffect(Material effect)
    {
        if (effects.Contains(effect)) return;
        int place = effects.Count;
        while (place > 0 && effects[place - 1].Queue > effect.Queue) place--;
        effects.Insert(place, effect);
    }

    public void RemoveEffect(Material effect) => effects.Remove(effect);

    /// A camera that is disabled draws with this frame's picture, once.
    public void Render()
    {
        if (!App.IsHeadless) AskedToRender.Add(this);
    }

    public Vector3 WorldToViewport(Vector3 point)
    {
        var local = Transform.InverseTransformDirection(point - Transform.Position);
        return new(local.Z == 0 ? Vector2.Zero : local.XY / (HalfViewAt(local.Z) * 2) + new Vector2(0.5f), local.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point) =>
        Transform.Position + Transform.Rotation * new Vector3((point.XY * 2 - Vector2.One) * HalfViewAt(point.Z), point.Z);

    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = WorldToViewport(point);
        return new(PixelRect.Min + seen.XY * PixelRect.Size, seen.Z);
    }

    public Vector2 ScreenToViewport(Vector2 pixel) => (pixel - PixelRect.Min) / PixelRect.Size;

    /// It starts on the near plane.
    public Ray ViewportRay(Vector2 point)
    {
        var slant = OrthographicSize > 0 ? Vector2.Zero : (point * 2 - Vector2.One) * HalfView;
        return new(ViewportToWorld(new(point, Near)), Transform.Rotation * new Vector3(slant, 1));
    }

    public Ray ScreenRay(Vector2 pixel) => ViewportRay(ScreenToViewport(pixel));

    protected internal override void OnEnabled() => All.Of(this).Add(this);

    protected internal override void OnDisabled() => All.Remove(this);

    Vector2 HalfViewAt(float distance) => OrthographicSize > 0 ? new Vector2(Aspect, 1) * OrthographicSize : HalfView * distance;
}
