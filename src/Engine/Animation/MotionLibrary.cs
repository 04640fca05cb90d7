namespace Halvex.Engine;

/// Motions by name, made by code and shared by the controllers that name the library.
public sealed class MotionLibrary(IReadOnlyDictionary<string, Motion> motions) : Resource
{
    public IReadOnlyDictionary<string, Motion> Motions => motions;
}
