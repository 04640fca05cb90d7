/*
 * Turns the text of content files into typed values. Parse picks the reader by target type,
 * testing the cases in a fixed order: vectors, rotations and floats go through Numbers, enums
 * through ParseEnum, and a type with a public static Parse(string) reads itself. Numbers use the
 * invariant culture, so a point marks decimals and a comma only separates.
 */
using System.Globalization;
using System.Reflection;

namespace Halvex.Engine;

/// How plain values are written in content files. A text that does not fit throws a FormatException.
public static class Values
{
    const StringSplitOptions Tidy = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;

    public static string[] Words(string text) => text.Split([' ', ',', '\n'], Tidy);

    public static string[] Items(string text) => text.Split(',', Tidy);

    public static float[] Numbers(string text) =>
        [.. Words(text).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];

    public static float[] Numbers(string text, int count)
    {
        float[] numbers = Numbers(text);
        return numbers.Length == count ? numbers : throw new FormatException($"that is {count} numbers");
    }

    public static T Parse<T>(string text) => (T)Parse(typeof(T), text);

    public static object Parse(Type type, string text)
    {
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(Vector2)) return new Vector2(Numbers(text, 2));
        if (type == typeof(Vector3)) return new Vector3(Numbers(text, 3));
        if (type == typeof(Vector4)) return new Vector4(Numbers(text, 4));
        // Three Euler angles, not four components: "0 90 0" is a complete rotation.
        if (type == typeof(Quaternion)) return Quaternion.Euler(Parse<Vector3>(text));
        // Exactly one number, so "1,5" splits into 1 and 5 and is refused.
        if (type == typeof(float)) return Numbers(text, 1)[0];
        // Must come before the IConvertible test, which enums pass too, though Convert.ChangeType
        // cannot make one from text.
        if (type.IsEnum) return ParseEnum(type, text);
        if (type.IsAssignableTo(typeof(IConvertible))) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        if (ParserOf(type) is { } parse) return MethodInvoker.Create(parse).Invoke(null, text)!;
        throw new FormatException("it is written as a child element");
    }

    internal static MethodInfo? ParserOf(Type type) =>
        type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);

    static object ParseEnum(Type type, string text)
    {
        // Enum.TryParse combines names separated by commas, so "A B" becomes "A,B" and yields both
        // flags.
        string names = string.Join(',', Words(text));
        if (Enum.TryParse(type, names, ignoreCase: false, out object? exact)) return exact;
        if (Enum.TryParse(type, names, ignoreCase: true, out object? alike)) return alike;
        throw new FormatException($"one of {string.Join(", ", Enum.GetNames(type))}");
    }
}
