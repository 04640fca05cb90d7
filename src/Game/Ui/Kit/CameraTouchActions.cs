namespace Halvex.Game;

/// Lets the player drag a camera over a scene, zoom it with the wheel, and look from straight above or at a slant.
/// It sits on the element that catches the drags.
public class CameraTouchActions : Component, IDrag
{
    const float FieldOfViewAtScaleOne = 60;
    const float PinchPerNotch = 0.04f;

    /// Moves in the plane of its own right and up.
    public Transform CameraTransform;

    /// Is tilted; the camera is on it or under it.
    public Transform CameraPitch;
    public BoxCollider? moveArea;

    /// Metres for each unit dragged.
    public float sensitivity = 1;
    public float smoothSpeed = 10;
    public float idealScaleAmount = 0.75f;
    public float minScaleAmount = 0.5f, maxScaleAmount = 2;
    public float minCamFOV = 20, maxCamFOV = 60;
    public float tilt = 45;
    public bool vista2D = true;

    Camera lens;
    Vector3 idealPos;
    float scaleAmount = 1;

    public event Action<CameraTouchActions, Vector3>? OnPan;

    protected override void OnStarted()
    {
        (lens, idealPos) = (CameraPitch.GetInChildren<Camera>()!, CameraTransform.Position);
        ApplyTilt();
    }

    protected override void OnFrame()
    {
        if (Input.Wheel != 0 && Box.Of(this).Contains(Input.MousePosition)) OnPinch(Input.Wheel * PinchPerNotch);

        float share = smoothSpeed > 0 ? Maths.Clamp01(Time.Delta * smoothSpeed) : 1;
        idealPos = ConstrainToMoveArea(idealPos);
        CameraTransform.Position = Vector3.Lerp(CameraTransform.Position, idealPos, share);
        scaleAmount = Maths.Lerp(scaleAmount, idealScaleAmount, share);
        lens.FieldOfView = Maths.Clamp(scaleAmount * FieldOfViewAtScaleOne, minCamFOV, maxCamFOV);
    }

    public void OnDrag(Pointer pointer)
    {
        var move = sensitivity * (pointer.Delta.X * CameraTransform.Right + pointer.Delta.Y * CameraTransform.Up);
        idealPos -= move;
        OnPan?.Invoke(this, move);
    }

    /// Spreading zooms in.
    public void OnPinch(float centimetres) =>
        idealScaleAmount = Maths.Clamp(idealScaleAmount - 2 * centimetres, minScaleAmount, maxScaleAmount);

    public void toggle2Dto3D()
    {
        vista2D = !vista2D;
        ApplyTilt();
    }

    public void FlyTo(Vector3 worldPos) =>
        idealPos = CameraTransform.TransformPoint(CameraTransform.InverseTransformPoint(worldPos) with { Z = 0 });

    public void TeleportTo(Vector3 worldPos)
    {
        FlyTo(worldPos);
        CameraTransform.Position = idealPos;
    }

    Vector3 ConstrainToMoveArea(Vector3 point) => moveArea?.Bounds.ClosestPoint(point) ?? point;

    void ApplyTilt() => CameraPitch.LocalEulerAngles = new(vista2D ? 0 : tilt, 0, 0);
}
