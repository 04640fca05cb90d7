namespace Halvex.Engine;

/// What a routine yields to wait. A subclass is asked once a frame whether it is over.
public abstract class Wait
{
    static readonly Duration GameDuration = new(isReal: false);
    static readonly Duration RealDuration = new(isReal: true);

    public static Wait EndOfFrame { get; } = new Condition(() => true);

    public abstract bool IsOver { get; }

    /// Yield it at once: to spare the allocation, the same object serves every call.
    public static Wait Seconds(float seconds) => GameDuration.Of(seconds);

    /// Yield it at once: to spare the allocation, the same object serves every call.
    public static Wait RealSeconds(float seconds) => RealDuration.Of(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    internal sealed class Duration(bool isReal) : Wait
    {
        public bool IsReal => isReal;
        public double End { get; private set; }

        public override bool IsOver => HasPassed(End, isReal);

        public static bool HasPassed(double end, bool isReal) => (isReal ? Time.ExactReal : Time.ExactNow) >= end;

        public Duration Of(float seconds)
        {
            End = (isReal ? Time.ExactReal : Time.ExactNow) + seconds;
            return this;
        }
    }

    sealed class Condition(Func<bool> holds) : Wait
    {
        public override bool IsOver => holds();
    }
}
