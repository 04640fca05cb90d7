/*
 * Wraps a string that may be null.
 */
namespace Halvex.Game;

/// A text on the blackboard; combining appends.
public class BB_String(string? val = null) : BlackBoardData
{
    public string? val = val;

    public override object? Val => val;

    /// <summary>
    /// Null counts as empty text: null with "a" gives "a", null with null gives "".
    /// </summary>
    public override void Combine(object? other) => val += (string?)other;

    public static implicit operator BB_String(string? value) => new(value);

    public static implicit operator string?(BB_String data) => data.val;
}
