namespace Halvex.Game;

/// Shifts an image sideways by where it lies in a camera's view, so that it seems to lie deeper than what scrolls it.
public class parallaximage : Component
{
    /// Without one the last shift stays.
    public Camera? cameraref;

    /// The shift at the view's right edge.
    public float multiplier = 10;

    /// It stays put rather than uncover an edge of the view.
    public bool ClampToCameraViewport;

    Vector3 home;
    float shift;

    protected override void OnStarted() => home = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (cameraref == null) return;
        var box = Box.Of(this);
        float wanted = cameraref.ScreenToViewport(box.ScreenCenter).X * multiplier;
        if (ClampToCameraViewport && !Covers(box, wanted - shift)) return;
        shift = wanted;
        Transform.LocalPosition = home + Vector3.Right * shift;
    }

    bool Covers(Box box, float moved)
    {
        float middle = box.ScreenCenter.X + moved * Ui.Scale;
        float half = box.Width * Transform.Scale.X * Ui.Scale / 2;
        var view = cameraref!.PixelRect;
        return middle - half <= view.X && middle + half >= view.X + view.Width;
    }
}
