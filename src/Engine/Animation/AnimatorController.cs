namespace Halvex.Engine;

/// Layers of states, and the parameters that steer them. Shared by all animators that use it, and never changed in play.
public sealed class AnimatorController : Resource
{
    internal enum Kind { Float, Int, Bool, Trigger }

    /// With a `Channel` other than -1, the parameter is written by the motions and only read by code.
    internal sealed record Parameter(string Name, Kind Kind, float Start, int Channel);

    internal enum Test { Above, Below, Equal, Unequal }

    internal readonly record struct Condition(int Parameter, Test Test, float Value)
    {
        public bool Holds(float[] values) => Test switch
        {
            Test.Above => values[Parameter] > Value,
            Test.Below => values[Parameter] < Value,
            Test.Equal => values[Parameter] == Value,
            _ => values[Parameter] != Value,
        };
    }

    /// Is taken once the state has reached the progress `After` and all conditions hold. `Fade` is in seconds.
    internal sealed record Transition(AnimatorState To, Condition[] Conditions, float After, float Fade, bool Restarts);

    /// The first state is where the layer starts. `Ease` is the time that a change of weight from 0 to 1 takes.
    internal sealed record Layer(string Name, AnimatorState[] States, float Weight, float Ease, bool Adds);

    internal Parameter[] Parameters { get; init; } = [];

    internal Dictionary<string, int> ParameterIndex { get; init; } = [];

    internal Layer[] Layers { get; init; } = [];

    /// Every channel of every motion, once.
    internal string[] Channels { get; init; } = [];

    public static AnimatorController Read(ContentFile file) => new ControllerReader(file).Read();
}
