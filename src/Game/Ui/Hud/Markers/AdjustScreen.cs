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
        Transform.Position = Seen(0.5f);
        Transform.LocalScale = (Vector3.Abs(Seen(1) - Seen(0)) * Overlap).WithZ(1);

        Vector3 Seen(float alongDiagonal) => CameraUI.ViewportToWorld(new(alongDiagonal, alongDiagonal, distancefromCam));
    }
}
