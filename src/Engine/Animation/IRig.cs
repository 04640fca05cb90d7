namespace Halvex.Engine;

/// What turns an animator's channels into a pose. An animator without one on its object moves plain objects.
public interface IRig
{
    /// Is told the channels of a new controller, and fills in the values that they have where no motion sets them.
    void Bind(string[] channels, Span<float> rest);

    /// Runs every frame after the frame callbacks, with a `delta` of 0 while the animator stands still.
    void Apply(ReadOnlySpan<float> values, float delta);

    void OnMark(string name);
}
