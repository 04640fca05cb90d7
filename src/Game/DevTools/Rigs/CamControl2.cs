/*
 * Places its own transform on a sphere round a point above the target, facing that point. Each
 * frame it reads the mouse into the angles and the distance first, and these go on changing even
 * without a target.
 */
namespace Halvex.Game;

/// Circles a target while the right button is held; the wheel comes nearer.
public class CamControl2 : Component
{
    const float MetresPerWheel = 10;

    public Transform? target;
    public float height, distanceMin, distanceMax, xSpeed, ySpeed, distance, xAngle, yAngle;

    protected override void OnFrame()
    {
        Input.IsMouseCaptured = Input.IsDown(Key.MouseRight);
        if (Input.IsMouseCaptured) (xAngle, yAngle) = (xAngle - MouseAxes.Turn.Y * ySpeed, yAngle + MouseAxes.Turn.X * xSpeed);
        // One wheel notch is 0.1 in MouseAxes, so it moves the camera one metre.
        distance = Math.Clamp(distance - MouseAxes.Wheel * MetresPerWheel, distanceMin, distanceMax);
        if (target == null) return;

        var turn = Quaternion.Euler(xAngle, yAngle, 0);
        Transform.SetPose(target.Position + Vector3.Up * height + turn * Vector3.Back * distance, turn);
    }

    protected override void OnDisabled() => Input.IsMouseCaptured = false;
}
