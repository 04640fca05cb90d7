namespace Halvex.Engine;

/// The mouse as a handler sees it: `Position` in pixels from the bottom left, `Delta` in units since the last frame.
public readonly record struct Pointer(Vector2 Position, Vector2 Delta);

public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}

/// Told to whoever was pressed, wherever the pointer is by then.
public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}

/// A press and a release on the same element, without a drag of something else in between.
public interface IClick
{
    void OnClick(Pointer pointer);
}

public interface IDrag
{
    void OnDragBegin(Pointer pointer) { }

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer) { }
}
