namespace Halvex.Engine;

/// Told while the pointer that was pressed on its element moves.
public interface IDrag
{
    void OnDragBegin(Pointer pointer) { }

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer) { }

    /// What can be dragged may follow the wheel too, unless it lies in a `ScrollView`.
    void OnWheel(float notches) { }
}
