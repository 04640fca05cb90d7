/*
 * Reparents an element once at the start, then copies state from linked objects after each frame.
 * OnStarted records the offset and the starting alpha that OnAfterFrame builds on; the flags
 * choose whether position, visibility and alpha follow.
 */
namespace Halvex.Game;

/// Moves an element to another parent, to draw it earlier or later, and keeps it with the element that it came from.
public class CanvasSetOrder : Component
{
    public Box vinculado;
    public Transform newparent;
    public bool isLinkPos = true;
    public bool isLinkVisible;

    public bool isLinkToCanvasGroup;
    public Group? canvasgrouplinked;

    public bool isObjActive;
    public SceneObject? objActiveLinked;
    public bool DestroyIfObjActiveDestroy;

    Image? myimage;
    Label? mytext;
    Vector2 initialOffsetPosition;
    float initialalpha;

    protected override void OnStarted()
    {
        (myimage, mytext) = (Get<Image>(), Get<Label>());
        initialalpha = mytext?.Alpha ?? myimage?.Alpha ?? 1;

        Box box = Box.Of(this);
        (Vector2 center, Vector2 size) = (box.Center, box.Size);
        // Measured before the move, because a new parent can shift the box. With the linked centre
        // at 300 and this one at 280 the offset is 20, so a link at 350 later puts this at 330.
        initialOffsetPosition = vinculado.Center - center;
        Transform.Parent = newparent;
        (box.Size, box.Center) = (size, center);
    }

    protected override void OnAfterFrame()
    {
        if (isLinkPos && vinculado != null) Box.Of(this).Center = vinculado.Center - initialOffsetPosition;
        if (isLinkVisible) myimage?.Enabled = vinculado != null && vinculado.Object.IsActive;
        if (isLinkToCanvasGroup && canvasgrouplinked != null)
        {
            myimage?.Alpha = initialalpha * canvasgrouplinked.Alpha;
            mytext?.Alpha = initialalpha * canvasgrouplinked.Alpha;
        }
        if (!isObjActive) return;
        // Comes after the isLinkVisible step, so it has the last word when both flags are set.
        myimage?.Enabled = objActiveLinked != null && objActiveLinked.IsActive;
        if (objActiveLinked == null && DestroyIfObjActiveDestroy) Object.Destroy();
    }
}
