namespace Halvex.Engine;

/// A press and a release on the same element, without a drag of something else in between.
public interface IClick
{
    void OnClick(Pointer pointer);
}
