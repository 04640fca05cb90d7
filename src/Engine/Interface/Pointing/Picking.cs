/*
 * Finds the element under a pixel and the component that answers for it. At goes through the
 * canvases from last to first, and Within tries children from last to first before their parent,
 * so the first hit is the one drawn on top. Handler then climbs from such a hit to the nearest
 * fitting component.
 */
namespace Halvex.Engine;

/// Finds what lies under a pixel: the reverse of the order of drawing.
static class Picking
{
    public static SceneObject? At(Vector2 pixel)
    {
        List<Canvas> canvases = Canvas.InOrder();
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].TryPlace(out Placement place) && Within(canvases[i].Object, place, pixel) is { } found) return found;
        }
        return null;
    }

    /// The first enabled component of a kind on the element or above it, up to its canvas.
    public static T? Handler<T>(SceneObject? element) where T : class
    {
        for (; element != null; element = element.Transform.Parent?.Object)
        {
            if (Own<T>(element) is { } handler) return handler;
            // Checked after Own, so that a handler on the canvas object itself still counts.
            if (element.Get<Canvas>() != null) break;
        }
        return null;
    }

    public static T? Own<T>(SceneObject element) where T : class
    {
        for (int i = 0; i < element.Components.Count; i++)
        {
            if (element.Components[i] is { Enabled: true } and T handler) return handler;
        }
        return null;
    }

    /// <summary>
    /// Ignores Enabled, which callers have to check themselves.
    /// </summary>
    public static bool IsHandler(Component component) => component is IPointerDown or IPointerUp or IClick or IDrag;

    static SceneObject? Within(SceneObject element, in Placement place, Vector2 pixel)
    {
        // Such a group lets the pointer through with its whole subtree, not just itself.
        if (element.Get<Group>() is { Enabled: true, Blocks: false }) return null;
        bool isInside = place.Covers(pixel);
        // Only a mask cuts off the children; without one, a child that sticks out of its parent
        // can still be hit.
        if (!isInside && element.Get<Mask>() is { Enabled: true }) return null;

        Layout? layout = Layout.Arrange(element, place.Size);
        for (int i = element.Transform.Children.Count - 1; i >= 0; i--)
        {
            SceneObject child = element.Transform.Children[i].Object;
            // A nested canvas is left to the loop in At.
            if (!child.IsOn || child.Get<Canvas>() != null) continue;
            if (Within(child, Box.Of(child).PlaceWithin(place, layout), pixel) is { } found) return found;
        }
        return isInside && Catches(element) ? element : null;
    }

    static bool Catches(SceneObject element)
    {
        for (int i = 0; i < element.Components.Count; i++)
        {
            Component component = element.Components[i];
            if (component.Enabled && (component is Graphic { Catches: true } || IsHandler(component))) return true;
        }
        return false;
    }
}
