namespace Halvex.Game;

/// A label with points that floats in front of a place for two seconds, and can then be used again.
public class CanvasPuntos : Component
{
    const float ShownSeconds = 2;
    const float Height = 0.5f;
    const float TowardsCamera = 0.1f;
    const float FadePerFrame = 0.05f;
    const float GoneAt = 0.1f;

    public Label number;
    public Group mycanvasgroup;

    bool isHiding;

    public bool isAvailable { get; private set; } = true;

    public void ActivaPuntos(string puntos, Vector3 positionTo, Transform? parentTr)
    {
        Vector3 above = positionTo + Vector3.Up * Height;
        Transform.Position = Vector3.Lerp(above, Camera.Main?.Transform.Position ?? above, TowardsCamera);
        (isAvailable, isHiding, mycanvasgroup.Alpha, number.Text) = (false, false, 1, puntos);
        if (parentTr != null) Transform.Parent = parentTr.Parent ?? parentTr;
        CancelInvoke(nameof(Hide));
        Invoke(nameof(Hide), ShownSeconds);
    }

    public void Hide() => (Transform.Parent, isHiding) = (null, true);

    protected override void OnFrame()
    {
        if (isAvailable || !isHiding) return;
        mycanvasgroup.Alpha -= PerFrame.Step(FadePerFrame);
        if (mycanvasgroup.Alpha <= GoneAt) (mycanvasgroup.Alpha, isAvailable) = (0, true);
    }
}
