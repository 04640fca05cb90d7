namespace Halvex.Game;

/// A label with points that floats in front of a place for two seconds, and can then be used again.
public class CanvasPuntos : Component
{
    const float ShownSeconds = 2;
    const float Height = 0.5f;
    const float TowardsCamera = 0.1f;
    const float FadePerFrame = 0.05f;
    const float GoneAt = 0.1f;

    /// In degrees of the view, for each degree of the field of view.
    const float RisingStep = 0.01f;

    /// What the points take up on the screen, with room to spare for when the view widens.
    static readonly Vector2 room = new(84, 38);

    public Label number;
    public Group mycanvasgroup;

    bool isHiding;

    public bool isAvailable { get; private set; } = true;

    /// The middle of the points, as `Ui` counts from the middle of the screen.
    public Vector2 Center => Ui.FromViewport(Camera.Main!.WorldToViewport(Transform.Position).XY) + number.Box.Position;

    public void ActivaPuntos(string puntos, Vector3 positionTo, Transform? parentTr)
    {
        Vector3 above = positionTo + Vector3.Up * Height;
        Transform.Position = Vector3.Lerp(above, Camera.Main?.Transform.Position ?? above, TowardsCamera);
        (isAvailable, isHiding, mycanvasgroup.Alpha, number.Text) = (false, false, 1, puntos);
        if (parentTr != null) Transform.Parent = parentTr.Parent ?? parentTr;
        CancelInvoke(nameof(Hide));
        Invoke(nameof(Hide), ShownSeconds);
    }

    /// Of two who fall together, the later one's points show above the other's.
    public void RiseOver(List<CanvasPuntos> labels)
    {
        if (Camera.Main is not { } camera || camera.WorldToViewport(Transform.Position).Z <= 0) return;
        var others = labels.Where(label => label != this && !label.isAvailable).Select(label => label.Center).ToList();
        float distance = Vector3.Distance(Transform.Position, camera.Transform.Position);
        Vector3 step = camera.Transform.Up * (RisingStep * camera.FieldOfView * Maths.Deg2Rad * distance);
        while (others.Exists(other => HudView.AreTouching(other, Center, room))) Transform.Position += step;
    }

    public void Hide() => (Transform.Parent, isHiding) = (null, true);

    protected override void OnFrame()
    {
        if (isAvailable || !isHiding) return;
        mycanvasgroup.Alpha -= PerFrame.Step(FadePerFrame);
        if (mycanvasgroup.Alpha <= GoneAt) (mycanvasgroup.Alpha, isAvailable) = (0, true);
    }
}
