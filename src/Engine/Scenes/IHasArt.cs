namespace Halvex.Engine;

/// A component that shows or plays something which takes time to make or to read.
public interface IHasArt
{
    /// Hands that work to `Warmup`. It is asked at a change of scene, also while it is off or not yet created, perhaps
    /// more than once, and never in a run without a window.
    void PrepareArt();
}
