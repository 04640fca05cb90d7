namespace Halvex.Engine;

/// A number left to chance between two ends; files write "0.2 0.5", or one number for no chance.
public readonly record struct Interval(float Min, float Max)
{
    /// For effects.
    public float Draw() => Min == Max ? Min : Random.Fx.Range(Min, Max);

    public static Interval Parse(string text) => Values.Numbers(text) switch
    {
        [var only] => new(only, only),
        [var min, var max] => new(min, max),
        _ => throw new FormatException("one number or two"),
    };

    public static implicit operator Interval(float value) => new(value, value);
}
