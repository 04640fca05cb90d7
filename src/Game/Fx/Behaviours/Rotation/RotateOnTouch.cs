namespace Halvex.Game;

/// A drag turns it about its own upright axis, and it runs on for a while after.
public class RotateOnTouch : Component
{
    /// Degrees for each pixel.
    public float speed = 1;

    /// How fast it slows down.
    public float speedInercia = 1;

    /// Only drags left of this share of the screen count, unless `isfullscreen`.
    public float porcentageTouchXMin = 0.25f;

    public bool isfullscreen;

    /// In pixels of the reference size a second.
    float pace;

    protected override void OnFrame()
    {
        if (Time.Delta <= 0) return;
        if (Input.Touches is [{ Phase: TouchPhase.Moved } touch, ..] && IsInReach(touch))
            pace = -touch.Delta.X / Ui.Scale / Time.Delta;
        pace = Maths.Lerp(pace, 0, Time.Delta * speedInercia);
        Transform.Rotate(Vector3.Up * (speed * pace * Time.Delta));
    }

    bool IsInReach(Touch touch) => isfullscreen || touch.Position.X / Screen.Width < porcentageTouchXMin;
}
