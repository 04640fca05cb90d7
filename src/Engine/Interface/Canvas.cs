namespace Halvex.Engine;

/// The root of a piece of interface. It covers the screen, or stands at its place in the world and faces the camera.
public class Canvas : Component
{
    const float SmallestInWorld = 0.7f;

    static readonly List<Canvas> running = [];

    /// Higher orders are drawn later and meet the pointer first.
    public int Order;
    public bool InWorld;

    /// In the world, the canvas shrinks a little beyond this many metres, but stays readable.
    public float FullSizeWithin = 12;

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

    /// False when the canvas is behind the camera.
    internal bool TryPlace(out Placement place)
    {
        place = new Placement(Matrix3x2.CreateScale(Ui.Scale), Ui.Size);
        if (!InWorld) return true;
        if (Camera.Main is not { } camera) return false;

        Vector3 point = camera.WorldToScreen(Transform.Position);
        if (point.Z <= 0) return false;

        float scale = Ui.Scale * Math.Clamp(FullSizeWithin / point.Z, SmallestInWorld, 1);
        Matrix3x2 matrix = Matrix3x2.CreateTranslation(-place.Size / 2)
            * Matrix3x2.CreateScale(scale)
            * Matrix3x2.CreateTranslation(point.X, Screen.Height - point.Y);
        place = place with { Matrix = matrix };
        return true;
    }
}
