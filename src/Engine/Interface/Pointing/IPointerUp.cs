namespace Halvex.Engine;

/// Told to whoever was pressed, wherever the pointer is by then.
public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}
