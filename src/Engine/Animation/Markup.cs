/*
 * Couples an XML element with its file, so that each mistake can name the place where it was made.
 * Readers call Allow first to refuse misspelt names, then fetch attributes through Required, Value
 * or Words and go down through Children.
 */
using System.Xml.Linq;

namespace Halvex.Engine;

/// An element of an animation file, read strictly: whatever is missing, unknown or ill-formed is a mistake with its line.
readonly record struct Markup(ContentFile File, XElement Element)
{
    public string Kind => Element.Name.LocalName;

    public string? Text(string attribute) => Element.Attribute(attribute)?.Value;

    public string Required(string attribute) => Text(attribute) ?? throw Mistake($"expected the attribute \"{attribute}\"");

    public string[] Words(string attribute) => Values.Words(Text(attribute) ?? "");

    /// <summary>
    /// The fallback is only for a missing attribute; one that is there but ill-formed is still a
    /// mistake.
    /// </summary>
    public T Value<T>(string attribute, T otherwise) => Text(attribute) is { } text ? Parse<T>(text) : otherwise;

    public T Parse<T>(string text)
    {
        try
        {
            // Only a FormatException becomes a mistake with its place; others pass through
            // unchanged.
            return Values.Parse<T>(text);
        }
        catch (FormatException)
        {
            throw Mistake($"\"{text}\": expected {typeof(T).Name}");
        }
    }

    public Markup[] Children(params string[] kinds)
    {
        // A lambda in a struct cannot capture `this`, hence the local copy.
        var file = File;
        return [.. Element.Elements().Select(child => new Markup(file, child)).Where(child => kinds.Contains(child.Kind))];
    }

    /// Refuses attributes and children other than these, each a list with blanks between.
    public void Allow(string attributes, string children = "")
    {
        if (Element.Attributes().FirstOrDefault(given => !attributes.Split(' ').Contains(given.Name.LocalName)) is { } attribute)
            throw Mistake($"unknown attribute \"{attribute.Name}\"; expected one of: {attributes}");
        // With no children named, each child element is refused.
        if (Element.Elements().FirstOrDefault(given => !children.Split(' ').Contains(given.Name.LocalName)) is { } child)
            throw File.Mistake(
                child,
                $"<{child.Name}> in <{Kind}>; expected {(children == "" ? "nothing" : "one of: " + children)}");
    }

    public ContentException Mistake(string problem) => File.Mistake(Element, $"<{Kind}>: {problem}");
}
