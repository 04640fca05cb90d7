namespace Halvex.Engine;

/// Told while the pointer that was pressed on its element moves.
public interface IDrag
{
    void OnDragBegin(Pointer pointer) { }

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer) { }
}
