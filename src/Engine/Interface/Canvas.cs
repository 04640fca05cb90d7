namespace Halvex.Engine;

/// The root of a piece of interface. It covers the screen or a camera's part of it, or stands at its place in the world
/// and faces the camera.
public class Canvas : Component
{
    const float SmallestInWorld = 0.7f;

    static readonly List<Canvas> running = [];

    /// Higher orders are drawn later and meet the pointer first.
    public int Order;
    public bool InWorld;

    /// Under a camera, the canvas keeps to that camera's view and shows only while it runs.
    public Camera? Camera;

    /// How many units of the interface one unit of this canvas measures.
    public float UnitSize = 1;

    /// In the world, the canvas shrinks a little beyond this many metres, but stays readable.
    public float FullSizeWithin = 12;

    /// The number of the frame.
    internal int LastDrawn = int.MinValue;

    /// The running canvases, lowest first; those of one order as they were switched on.
    internal static List<Canvas> InOrder()
    {
        for (int i = 1; i < running.Count; i++)
        {
            for (int j = i; j > 0 && running[j - 1].Order > running[j].Order; j--)
                (running[j - 1], running[j]) = (running[j], running[j - 1]);
        }
        return running;
    }

    protected internal override void OnEnabled() => running.Add(this);

    protected internal override void OnDisabled() => running.Remove(this);

    /// False when the canvas is behind its camera or that camera is off.
    internal bool TryPlace(out Placement place)
    {
        float pixelsPerUnit = Ui.Scale * UnitSize;
        Rect area = Camera == null ? new(0, 0, Screen.Width, Screen.Height) : Camera.PixelRect;
        Matrix3x2 toCorner = Matrix3x2.CreateTranslation(area.X, Screen.Height - area.Y - area.Height);
        place = new Placement(Matrix3x2.CreateScale(pixelsPerUnit) * toCorner, area.Size / pixelsPerUnit);
        if (Camera != null && !Camera.IsRunning) return false;
        if (!InWorld) return true;
        if ((Camera.Live ?? Camera.Main) is not { } camera) return false;

        Vector3 point = camera.WorldToScreen(Transform.Position);
        if (point.Z <= 0) return false;

        float scale = pixelsPerUnit * Math.Clamp(FullSizeWithin / point.Z, SmallestInWorld, 1);
        Matrix3x2 matrix = Matrix3x2.CreateTranslation(-place.Size / 2)
            * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(point.X, Screen.Height - point.Y);
        place = place with { Matrix = matrix };
        return true;
    }
}
