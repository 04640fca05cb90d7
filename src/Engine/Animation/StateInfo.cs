namespace Halvex.Engine;

/// A state of a layer at one moment. The default value is no state at all.
public readonly record struct StateInfo(string? Path, float Progress)
{
    /// The path runs from the layer through the groups: "Base Layer.CovHiR.CoverHi_AimR".
    public bool Is(string fullPath) => Path == fullPath;
}
