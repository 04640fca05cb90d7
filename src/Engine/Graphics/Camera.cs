namespace Halvex.Engine;

/// A view of the scene. Viewport points run from 0 to 1 from the bottom left; their z is the distance ahead in metres.
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    internal static readonly List<Camera> Running = [];

    /// Vertical, in degrees.
    public float FieldOfView = 43;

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

    /// The image effect: a material with a shader.
    public Material? Effect;

    /// Scales the scene's bloom.
    public float Bloom = 1;

    /// Raises or lowers the brightness at which the bloom begins.
    public float BloomThresholdShift;

    /// Scales the density of the scene's fog.
    public float Fog = 1;

    /// Takes the place of the fog's colours by the share of its alpha.
    public Color FogTint = Color.Clear;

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

    public Rect PixelRect => Target != null ? new(0, 0, Target.Width, Target.Height) : Viewport.Scaled(Screen.Size);

    public float Aspect => PixelRect.Width / MathF.Max(PixelRect.Height, 1);

    /// Half the size of what it sees one metre ahead.
    internal Vector2 HalfView => new Vector2(Aspect, 1) * MathF.Tan(Math.Clamp(FieldOfView, 0.1f, 170) * Maths.Deg2Rad / 2);

    public Vector3 WorldToViewport(Vector3 point)
    {
        var local = Transform.InverseTransformDirection(point - Transform.Position);
        return new(local.Z == 0 ? Vector2.Zero : local.XY / (HalfView * local.Z * 2) + new Vector2(0.5f), local.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point) =>
        Transform.Position + Transform.Rotation * (new Vector3((point.XY * 2 - Vector2.One) * HalfView, 1) * point.Z);

    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = WorldToViewport(point);
        return new(PixelRect.Min + seen.XY * PixelRect.Size, seen.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(new(ScreenToViewport(point.XY), point.Z));

    public Vector2 ScreenToViewport(Vector2 pixel) => (pixel - PixelRect.Min) / PixelRect.Size;

    /// It starts on the near plane.
    public Ray ViewportRay(Vector2 point) =>
        new(ViewportToWorld(new(point, Near)), Transform.Rotation * new Vector3((point * 2 - Vector2.One) * HalfView, 1));

    public Ray ScreenRay(Vector2 pixel) => ViewportRay(ScreenToViewport(pixel));

    protected internal override void OnEnabled() => Running.Add(this);

    protected internal override void OnDisabled() => Running.Remove(this);
}
