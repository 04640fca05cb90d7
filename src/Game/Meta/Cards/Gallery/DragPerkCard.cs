/*
 * Moves a card along its row with the pointer, changing its sibling index as it passes other
 * slots, and on release has the gallery take over the new order.
 */
namespace Halvex.Game;

/// Lets an active perk card be dragged sideways to another slot. The others make way while it moves.
public class DragPerkCard : Component, IDrag
{
    const float LiftedScale = 1.2f;

    public void OnDragBegin(Pointer pointer)
    {
        Transform.LocalScale = new(LiftedScale);
        Get<CartaUI>()!.Selecciona();
    }

    public void OnDrag(Pointer pointer)
    {
        Box box = Box.Of(this);
        float pitch = box.Width + Transform.Parent!.Get<Row>()!.Gap;
        box.ScreenCenter = box.ScreenCenter with { X = pointer.Position.X };
        // The local position counts from the card's own slot: at a pitch of 160, an offset of 200
        // rounds to one slot on.
        int slot = Transform.SiblingIndex + Maths.RoundToInt(Transform.LocalPosition.X / pitch);
        slot = Math.Clamp(slot, 0, Transform.Parent.Children.Count - 1);
        // Takes the slots passed off the offset, here leaving 40, so the card stays under the
        // pointer. It needs the old index, so it comes before the change.
        Transform.LocalPosition += Vector3.Left * (slot - Transform.SiblingIndex) * pitch;
        Transform.SiblingIndex = slot;
    }

    public void OnDragEnd(Pointer pointer)
    {
        (Transform.LocalPosition, Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        Get<CartaUI>()!.Deselecciona();
        GetInParent<UIMenuRareCards>()!.ReordenaActivePerkList();
    }
}
