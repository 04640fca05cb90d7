namespace Halvex.Engine;

/// A state of a controller: one motion, a blend of several, or nothing. Parameters are named by index; -1 is none.
sealed class AnimatorState
{
    /// A motion with the place of each of its channels among the controller's.
    public sealed record Entry(Motion Motion, int[] Slots, float Threshold);

    public required string Path { get; init; }

    public Entry[] Entries { get; init; } = [];

    /// Chooses among the entries by their thresholds.
    public int Blend { get; init; } = -1;

    /// The blend parameter is read once, on entering, and picks a single entry.
    public bool Picks { get; init; }

    /// The blend parameter is a ground speed, and the state plays as fast as its strides need for that.
    public bool KeepsPace { get; init; }

    /// The time in seconds that the blend takes to follow its parameter most of the way.
    public float Smoothing { get; init; }

    public float Speed { get; init; } = 1;

    public int SpeedFactor { get; init; } = -1;

    public Dictionary<string, MarkCall> Calls { get; init; } = [];

    public Type? Behaviour { get; init; }

    /// In the order in which they are tried: the layer's, the groups', then the state's own.
    public List<AnimatorController.Transition> Transitions { get; } = [];
}
