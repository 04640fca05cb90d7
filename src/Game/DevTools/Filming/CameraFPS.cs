/*
 * Turns keys and mouse into the movement of a free camera. OnCreated takes the starting angles and
 * field of view, which OnFrame then builds on: it moves along the present heading, sets the zoom,
 * and writes the rotation anew from x and y. The mouse is captured just while the component is
 * enabled.
 */
namespace Halvex.Game;

/// A camera that flies by W, A, S and D, looks with the mouse, and zooms while Z is held.
public class CameraFPS : Component
{
    const float ZoomedShare = 0.2f;

    public List<SceneObject?> objstohide = [];

    /// Metres a second.
    public float zoomSpeed = 4;
    public float rotationSensitivity = 3;
    public float yMinLimit = -89, yMaxLimit = 89;

    /// Notes for whoever films; nothing reads them.
    public float turnSpeed = 4, panSpeed = 4;
    public bool isUpping;

    Camera mycam;
    float x, y, initialZoom;

    /// <summary>
    /// Whole turns go first, then the limits apply: 370 becomes 10, and 200 between -89 and 89
    /// becomes 89.
    /// </summary>
    public static float ClampAngle(float angle, float min, float max) => Math.Clamp(angle % 360, min, max);

    protected override void OnCreated()
    {
        (x, y) = (Transform.EulerAngles.Y, Maths.DeltaAngle(0, Transform.EulerAngles.X));
        objstohide.SwitchAll(false);
        mycam = Get<Camera>()!;
        initialZoom = mycam.FieldOfView;
    }

    protected override void OnEnabled() => Input.IsMouseCaptured = true;

    protected override void OnDisabled() => Input.IsMouseCaptured = false;

    protected override void OnFrame()
    {
        static int Axis(Key more, Key less) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

        Vector3 heading = Transform.Forward * Axis(Key.W, Key.S) + Transform.Right * Axis(Key.D, Key.A);
        Transform.Translate(heading * zoomSpeed * Time.Delta);
        // Reckoned from the initial value each frame, so holding Z does not shrink it further.
        mycam.FieldOfView = Input.IsDown(Key.Z) ? initialZoom * ZoomedShare : initialZoom;

        x += MouseAxes.Turn.X * rotationSensitivity;
        y = ClampAngle(y - MouseAxes.Turn.Y * rotationSensitivity, yMinLimit, yMaxLimit);
        Transform.Rotation = Quaternion.Euler(y, x, 0);
    }
}
