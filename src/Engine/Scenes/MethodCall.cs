namespace Halvex.Engine;

/// Calls that a content file wires up: "#Panel.Open", "#Panel.Open(3)", several separated by semicolons.
public sealed class MethodCall
{
    internal readonly record struct Step(Component Target, Method Method, object? Argument);

    internal MethodCall(Step[] steps) => Steps = steps;

    internal Step[] Steps { get; }

    /// Targets that have been destroyed are passed over.
    public void Invoke()
    {
        foreach (var step in Steps)
            if (step.Target != null) step.Method.Call(step.Target, step.Argument);
    }
}
