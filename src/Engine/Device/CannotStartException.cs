namespace Halvex.Engine;

/// The machine lacks something that the game needs. The message tells the player what to do; the detail is for the log.
public sealed class CannotStartException(string advice, string? detail = null) : Exception(advice)
{
    public string? Detail => detail;
}
