/*
 * Holds a bool with its combining operator and converts to and from a plain bool.
 */
namespace Halvex.Game;

/// A flag on the blackboard, which combines by its own operator.
public class BB_Bool(bool val = false, BB_Bool.LogicalCombineType combine = BB_Bool.LogicalCombineType.AND) : BlackBoardData
{
    public enum LogicalCombineType { AND, OR }

    public bool val = val;
    public LogicalCombineType combine = combine;

    public override object Val => val;

    /// <summary>
    /// This side's operator decides: true with false gives false under AND, true under OR.
    /// </summary>
    public override void Combine(object? other) =>
        val = combine == LogicalCombineType.OR ? val || (bool)other! : val && (bool)other!;

    /// <summary>
    /// A flag converted this way combines by AND.
    /// </summary>
    public static implicit operator BB_Bool(bool value) => new(value);

    public static implicit operator bool(BB_Bool data) => data.val;
}
