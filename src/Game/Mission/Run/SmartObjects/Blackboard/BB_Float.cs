/*
 * Wraps a float that Combine changes in place.
 */
namespace Halvex.Game;

/// A number on the blackboard; combining adds.
public class BB_Float(float val = 0) : BlackBoardData
{
    public float val = val;

    public override object Val => val;

    /// <summary>
    /// Unboxing demands an exact float: a boxed int 2 throws instead of adding.
    /// </summary>
    public override void Combine(object? other) => val += (float)other!;

    public static implicit operator BB_Float(float value) => new(value);

    public static implicit operator float(BB_Float data) => data.val;
}
