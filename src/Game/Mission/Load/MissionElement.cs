using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Halvex.Game;

/// An element of a mission file. Its values are the texts of its children, read as string, int, float or bool.
///
///                missing       unreadable
///   Required     fails         fails
///   Strict       the default   fails
///   Plain        the default   the default
///   Soft         the default   zero or false
public class MissionElement(XElement element)
{
    /// Shorter texts in a list of scene names are placeholders.
    const int ShortestName = 2;

    const string AnyName = "*";

    public XElement Xml => element;
    public string Name => element.Name.LocalName;
    public string Value => element.Value;

    /// What shorthand added has no line of its own, and takes its parent's.
    int Line => element.AncestorsAndSelf().Select(written => ((IXmlLineInfo)written).LineNumber).FirstOrDefault(line => line > 0);

    /// Every name that a reader has asked for, behind the name of the element around it. Kept only while a check runs.
    internal static HashSet<(string Parent, string Name)>? Asked;

    /// The root element of a mission file. Naming the sections that will be read saves most of the work.
    public static MissionElement Parse(string text, string fileName = "", params string[] sections)
    {
        using var reader = XmlReader.Create(new StringReader(text), null, fileName);
        var root = XElement.Load(reader, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri | LoadOptions.PreserveWhitespace);
        MissionShorthand.Expand(root, sections);
        return new MissionElement(root);
    }

    public bool Has(string path) => Child(path) != null;

    /// The first element at a path such as "Player/FoV".
    public MissionElement? Child(string path) => Find(path).FirstOrDefault() is { } child ? new MissionElement(child) : null;

    public MissionElement RequiredChild(string path) => Child(path) ?? throw Fault($"needs <{path}>");

    /// Every element at a path such as "Enemigos/Enemigo", in the order of the file.
    public List<MissionElement> Children(string path) => [.. Find(path).Select(child => new MissionElement(child))];

    /// For lists whose elements may have any name.
    public IEnumerable<XNode> Nodes()
    {
        Asked?.Add((Name, AnyName));
        return element.Nodes();
    }

    public string? Attribute(string name) => element.Attribute(name)?.Value;

    public T Required<T>(string path) => RequiredChild(path).As<T>();

    public T Strict<T>(string path, T absent = default!) => Child(path) is { } child ? child.As<T>() : absent;

    public T Plain<T>(string path, T fallback = default!) => Read(path, fallback, fallback);

    public T Soft<T>(string path, T absent = default!) => Read(path, absent, default!);

    public T Read<T>(string path, T absent, T bad)
    {
        if (Child(path) is not { } child) return absent;
        return TryParse(child.Value, out T value) ? value : bad;
    }

    /// The values of all elements at a path; those that cannot be read are left out.
    public List<T> All<T>(string path)
    {
        var values = new List<T>();
        foreach (var child in Find(path))
        {
            if (TryParse(child.Value, out T value)) values.Add(value);
        }
        return values;
    }

    /// A list of names of scene objects, without its placeholders.
    public List<string> Names(string path) => All<string>(path).FindAll(name => name.Length >= ShortestName);

    /// This element's own text, which has to be readable.
    public T As<T>() => Convert<T>(Value, "holds");

    public T RequiredAttribute<T>(string name) =>
        Convert<T>(Attribute(name) ?? throw Fault($"needs the attribute {name}"), $"has {name}");

    public MissionFileException Fault(string what) => new(element.BaseUri, Line, $"<{Name}> {what}");

    /// The elements below this one that no reader has asked for, without what is inside them.
    internal IEnumerable<MissionElement> Unread() => Asked!.Contains((Name, AnyName)) ? [] : element.Elements()
        .SelectMany(child => Asked.Contains((Name, child.Name.LocalName)) ? new MissionElement(child).Unread() : [new(child)]);

    /// Numbers use "." on every device; a comma groups digits, so "1,5" is 15.
    public static bool TryParse<T>(string? text, out T value)
    {
        var culture = CultureInfo.InvariantCulture;
        object? parsed = Type.GetTypeCode(typeof(T)) switch
        {
            TypeCode.String => text,
            TypeCode.Int32 => int.TryParse(text, NumberStyles.Integer, culture, out int whole) ? whole : null,
            TypeCode.Single => float.TryParse(text, NumberStyles.Any, culture, out float number) ? number : null,
            TypeCode.Boolean => bool.TryParse(text, out bool flag) ? flag : null,
            _ => throw new NotSupportedException($"Mission files hold no values of type {typeof(T).Name}"),
        };
        value = parsed is T typed ? typed : default!;
        return parsed != null;
    }

    T Convert<T>(string text, string verb) =>
        TryParse(text, out T value) ? value : throw Fault($"{verb} \"{text}\", expected {KindOf<T>()}");

    static string KindOf<T>() => default(T) switch
    {
        int => "a whole number",
        bool => "True or False",
        _ => "a number",
    };

    IEnumerable<XElement> Find(string path)
    {
        IEnumerable<XElement> found = [element];
        string parent = Name;
        foreach (string name in path.Split('/'))
        {
            Asked?.Add((parent, name));
            found = found.Elements(parent = name);
        }
        return found;
    }
}
