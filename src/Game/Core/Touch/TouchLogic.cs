namespace Halvex.Game;

/// Tells every touch by message: to its own object, and to the object that the touch points at in the scene.
public class TouchLogic : Component
{
    /// The index of the touch that is being told.
    public static int currTouch;

    public Hit rayHitInfo;

    protected override void OnFrame()
    {
        for (int i = 0; i < Input.Touches.Count; i++)
        {
            currTouch = i;
            Tell(Input.Touches[i]);
        }
    }

    void Tell(Touch touch)
    {
        var (anywhere, onObject) = touch.Phase switch
        {
            TouchPhase.Began => ("OnTouchBeganAnyWhere", "OnTouchBegan3D"),
            TouchPhase.Moved => ("OnTouchMovedAnywhere", "OnTouchMoved3D"),
            TouchPhase.Stationary => ("OnTouchStayedAnywhere", "OnTouchStayed3D"),
            _ => ("OnTouchEndedAnywhere", "OnTouchEnded3D"),
        };
        Object.Send(anywhere);
        if (Camera.Main?.ScreenRay(touch.Position) is not { } ray) return;
        if (!Physics.Raycast(ray.Origin, ray.Direction, out var hit)) return;
        rayHitInfo = hit;
        hit.Object.Send(onObject);
    }
}
