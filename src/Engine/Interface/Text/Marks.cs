/*
 * Turns a marked text into letters that each carry their size, colour and weight. Read copies the
 * text between tags with the marks in `current`; an opening tag saves these on a stack and Apply
 * changes them, and an end tag brings them back.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Halvex.Engine;

/// Reads the size, color and b tags of a text. Whatever is not such a tag is shown as it stands.
static partial class Marks
{
    public static List<Letter> Read(string text, TextStyle style)
    {
        List<Letter> letters = [];
        Stack<Letter> outer = [];
        Letter current = new(0, style.Size, null, false);
        int read = 0;
        // With marks off no tag is found, and the whole text is added after the loop.
        foreach (Match tag in Tag().Matches(style.Marks ? text : ""))
        {
            AddLetters(letters, text.AsSpan(read, tag.Index - read), current);
            read = tag.Index + tag.Length;
            if (tag.Groups["end"].Success)
            {
                // Any end tag closes the latest open one, whatever its name; one too many is
                // dropped.
                if (outer.TryPop(out Letter before)) current = before;
                continue;
            }
            outer.Push(current);
            current = Apply(tag, current);
        }
        AddLetters(letters, text.AsSpan(read), current);
        return letters;
    }

    static void AddLetters(List<Letter> letters, ReadOnlySpan<char> text, Letter marked)
    {
        // Runes keep a surrogate pair together as one character.
        foreach (Rune character in text.EnumerateRunes())
        {
            if (character.Value != '\r') letters.Add(marked with { Character = character.Value });
        }
    }

    static Letter Apply(Match tag, Letter marked)
    {
        if (tag.Groups["size"] is { Success: true } size)
            return marked with { Size = float.Parse(size.Value, CultureInfo.InvariantCulture) };
        if (tag.Groups["hex"] is { Success: true } hex)
            return marked with { Color = Color.Hex(hex.Value) };
        // An unknown name changes nothing, but its tag is still removed from the text.
        if (tag.Groups["name"] is { Success: true } name)
            return Color.Names.TryGetValue(name.Value, out Color named) ? marked with { Color = named } : marked;
        return marked with { IsBold = true };
    }

    /// <summary>
    /// Hex takes 6 or 8 digits, size up to 3, so `&lt;size=1000&gt;` stays visible as text.
    /// </summary>
    [GeneratedRegex("<(b|size=(?<size>[0-9]{1,3})"
        + "|color=(#(?<hex>([0-9a-fA-F]{2}){3,4})|(?<name>\\w+))|(?<end>/(b|size|color)))>")]
    private static partial Regex Tag();
}
