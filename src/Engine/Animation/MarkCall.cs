/*
 * Splits the written form of a call at its first bracket and later sends method and argument to an
 * object.
 */
using System.Globalization;

namespace Halvex.Engine;

/// A method of the animated object's components, written as "Method" or "Method(3)".
public sealed record MarkCall(string Method, object? Argument)
{
    public static MarkCall Parse(string text)
    {
        int open = text.IndexOf('(');
        if (open < 0) return new MarkCall(text, null);

        string method = text[..open];
        string argument = text[(open + 1)..].TrimEnd(')');
        // Whole numbers are tried first, since "2" would also parse as a float: "2" gives an int,
        // "0.5" a float, "left" a string.
        if (int.TryParse(argument, CultureInfo.InvariantCulture, out int whole)) return new MarkCall(method, whole);
        if (float.TryParse(argument, CultureInfo.InvariantCulture, out float real)) return new MarkCall(method, real);
        return new MarkCall(method, argument.Length == 0 ? null : argument);
    }

    public void Send(SceneObject receiver) => receiver.Send(Method, Argument);
}
