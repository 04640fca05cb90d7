namespace Halvex.Game;

/// Makes a quad of one unit fill the view of a camera that looks along z.
public class AdjustScreen : Component
{
    const float Overlap = 1.05f;

    /// When empty, that of the first object found by the two names.
    public Camera? CameraUI;
    public string CameraUIString = "", AlternativeCameraUIString = "";

    protected override void OnStarted()
    {
        if (CameraUI == null && CameraUIString != "")
            CameraUI = (Scene.FindObject(CameraUIString) ?? Scene.FindObject(AlternativeCameraUIString))?.Get<Camera>();
        if (CameraUI == null) return;

        float distancefromCam = Transform.Position.Z - CameraUI.Transform.Position.Z;
        Vector3 view = CameraUI.ViewportToWorld(new(1, 1, distancefromCam)) - CameraUI.ViewportToWorld(new(0, 0, distancefromCam));
        Transform.Position = CameraUI.ViewportToWorld(new(0.5f, 0.5f, distancefromCam));
        Transform.LocalScale = (Vector3.Abs(view) * Overlap).WithZ(1);
    }
}
