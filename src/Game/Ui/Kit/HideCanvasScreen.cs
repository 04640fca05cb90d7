/*
 * Compares the element's rectangle with its canvas's at a fixed interval and hides it through its
 * group or else its image. The object itself stays on.
 */
namespace Halvex.Game;

/// Spares the drawing of an element for as long as it lies outside its canvas.
public class HideCanvasScreen : Component
{
    const float Interval = 0.1f;

    Group? mycanvasgroup;
    Image? myimage;
    Box canvas;

    public bool isVisible { get; private set; } = true;

    protected override void OnCreated()
    {
        (mycanvasgroup, myimage) = (Get<Group>(), Get<Image>());
        canvas = Box.Of(GetInParent<Canvas>()!);
        InvokeRepeating(nameof(Updating), Interval, Interval);
    }

    void Updating()
    {
        var (left, bottom, right, top) = Bounds(Box.Of(this));
        var around = Bounds(canvas);
        // Rectangles that only touch at an edge still count as visible.
        isVisible = left <= around.Right && right >= around.Left && top >= around.Bottom && bottom <= around.Top;
        if (mycanvasgroup != null) mycanvasgroup.Alpha = isVisible ? 1 : 0;
        else myimage?.Enabled = isVisible;
    }

    static (float Left, float Bottom, float Right, float Top) Bounds(Box box)
    {
        // Scales the size to match the screen centre: a width of 100 at scale 2 around 300 spans
        // 200 to 400.
        Vector2 half = box.Size * Ui.Scale / 2, center = box.ScreenCenter;
        return (center.X - half.X, center.Y - half.Y, center.X + half.X, center.Y + half.Y);
    }
}
