namespace Halvex.Engine;

/// Told when the pointer is pressed on its element.
public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}
