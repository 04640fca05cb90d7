/*
 * Turns attributes and child elements into values for a target's members, led by the type that
 * Member finds under each name. Fill sets plain values at once and queues in deferred those that
 * may hold "#" links; the caller runs Finish after its last Fill. Text goes through ReadAttribute
 * to ReadText, nested elements through ReadElement, which comes back to itself for list items and
 * nested fields. Bad text throws, and the nearest Try logs it and lets the other fields go on.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Halvex.Engine;

/// Fills components and records from elements: an attribute is a field, a child element a nested value or a list.
/// A mistake is logged with file and line and costs only its own field, so that one run shows all of a file's mistakes.
sealed partial class FieldReader(ContentFile file)
{
    /// What "#Name" means at this place of the file: the object or record, or none.
    public delegate object? Links(string name);

    readonly List<Action> deferred = [];

    /// Sets plain values now. Links wait for <see cref="Finish"/>, when everything that they may name exists.
    public void Fill(object target, XElement element, Links links)
    {
        foreach (var field in FieldsOf(target, element))
        {
            // Each setter keeps its own field and links, so a deferred one still resolves names
            // from its own object and reports at its own line.
            void Set() => Try(field, () => SetField(target, field, links));
            if (MayHoldLinks(target, field)) deferred.Add(Set);
            else Set();
        }
    }

    /// <summary>
    /// Setters run in the order in which they were queued. Nested elements are filled through
    /// SetField and not Fill, because List.ForEach throws if the list grows while it runs.
    /// </summary>
    public void Finish() => deferred.ForEach(set => set());

    /// Runs one step of reading and reports what goes wrong as a mistake at the given place.
    public void Try(XObject place, Action step)
    {
        try
        {
            step();
        }
        catch (ContentException mistake)
        {
            Log.Error(mistake.Message);
        }
        catch (Exception exception)
        {
            string problem = exception is FormatException or OverflowException ? exception.Message : exception.ToString();
            Log.Error(file.Mistake(place, $"{NameOf(place)}: {problem}").Message);
        }
    }

    /// A record's "name" is its place in the file, unless the class has a field of that very spelling.
    static IEnumerable<XObject> FieldsOf(object target, XElement element) => element.Attributes()
        .Where(attribute => target is not Record || attribute.Name != "name" || target.GetType().GetField("name") != null)
        .Concat<XObject>(element.Elements());

    static string NameOf(XObject field) => (field is XAttribute attribute ? attribute.Name : ((XElement)field).Name).LocalName;

    /// <summary>
    /// A "#" in an attribute for a string field is plain text. If no member has the attribute's
    /// name, a "#" in it still defers it, so that mistake is logged only in Finish. An element
    /// waits as a whole if any attribute in its subtree has a "#".
    /// </summary>
    static bool MayHoldLinks(object target, XObject field) => field switch
    {
        XAttribute attribute when !attribute.Value.Contains('#') => false,
        XAttribute => Member.Find(target.GetType(), NameOf(field))?.Type != typeof(string),
        _ => ((XElement)field).DescendantsAndSelf().Attributes().Any(attribute => attribute.Value.Contains('#')),
    };

    void SetField(object target, XObject field, Links links)
    {
        var type = target.GetType();
        var member = Member.Find(type, NameOf(field))
            ?? throw file.Mistake(field, $"{type.Name} has no field \"{NameOf(field)}\"; expected a public field or property");
        // The current value goes along so that a nested object can be filled in place. The result
        // is written back even then, because a struct comes out of Get as a boxed copy.
        member.Set(target, field is XAttribute attribute
            ? ReadAttribute(member.Type, attribute, attribute.Value, links)
            : ReadElement(member.Type, (XElement)field, member.Get(target), links));
    }

    object? ReadAttribute(Type type, XObject place, string text, Links links)
    {
        try
        {
            return ReadText(type, text, links);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            string expected = (ItemType(type) ?? type).Name.Split('`')[0];
            throw file.Mistake(place, $"{NameOf(place)}=\"{text}\": expected {expected} ({exception.Message.TrimEnd('.')})");
        }
    }

    object? ReadElement(Type type, XElement element, object? current, Links links)
    {
        // An element with nothing but text reads like an attribute. A wholly empty one goes on to
        // the list and object cases below.
        if (!element.HasElements && !element.HasAttributes && element.Value != "")
            return ReadAttribute(type, element, element.Value.Trim(), links);
        if (ItemType(type) != null && element.HasAttributes)
            throw file.Mistake(element, $"<{element.Name}> is a list; expected one child element for each item");
        if (ItemType(type) is { } itemType)
            return MakeList(type, itemType, element.Elements().Select(item => ReadElement(itemType, item, null, links)));

        var named = TypeIndex.Find(element.Name.LocalName, type);
        // A Resource is shared, so a new one is made instead of changing the current one under its
        // other holders. Other objects are kept, and with them the values that the element leaves
        // out.
        object value = current is null or Resource ? Activator.CreateInstance(named ?? type)! : current;
        foreach (var field in FieldsOf(value, element)) Try(field, () => SetField(value, field, links));
        if (value is Record record)
        {
            record.Name = element.Attribute("name")?.Value ?? record.Name;
            record.OnLoaded();
        }
        return value;
    }

    static object? ReadText(Type type, string text, Links links)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (ItemType(type) is { } itemType)
            return MakeList(type, itemType, Split(text, itemType).Select(item => ReadText(itemType, item, links)));
        // Strings keep "" and "none" as text. Lists were taken above, so for them this test
        // applies to each item.
        if (!type.IsValueType && type != typeof(string) && text is "" or "none") return null;
        if (type == typeof(MethodCall)) return ReadCalls(text, links);

        bool isReference = type.IsInterface || type.IsAssignableTo(typeof(Entity)) || type.IsAssignableTo(typeof(Resource));
        // A resource class with a parser of its own is parsed here rather than loaded by path, and
        // a "#" in a value that is no reference is left to the parser.
        if (!isReference || Values.ParserOf(type) != null) return Values.Parse(type, text);
        if (text.StartsWith('#')) return ReadLink(type, text, links);
        return Resources.Load(text, type) ?? throw new FormatException("there is no such resource with this path");
    }

    /// "#Name:Class" says which component is meant, where the field would take any.
    static object ReadLink(Type type, string link, Links links)
    {
        string[] words = link.Split(':', 2);
        object linked = Follow(words[0], links);
        var wanted = words is [_, var name] ? TypeIndex.Find(name, typeof(Component)) : type;
        object? part = linked is SceneObject holder && wanted != null ? holder.PartOfType(wanted) : linked;
        return type.IsInstanceOfType(part) ? part : throw new FormatException($"{link} is or has none");
    }

    static object Follow(string link, Links links) =>
        links(link[1..]) ?? throw new FormatException($"nothing in this file is named {link}");

    static MethodCall ReadCalls(string text, Links links) =>
        new([.. text.Split(';', StringSplitOptions.TrimEntries).Select(call => ReadCall(call, links))]);

    static MethodCall.Step ReadCall(string text, Links links)
    {
        var call = CallPattern().Match(text);
        if (!call.Success) throw new FormatException("#Object.Method or #Object.Method(argument)");
        string link = call.Groups["link"].Value;
        string name = call.Groups["method"].Value;
        var argument = call.Groups["argument"];
        // "#.Open" gives the link "#", which becomes "#." and so reaches the links delegate as
        // ".". The first component with a method of that name and argument count wins.
        foreach (var component in ((SceneObject)Follow(link is "#" ? "#." : link, links)).Components)
            if (Method.Find(component.GetType(), name, argument.Success ? 1 : 0) is { } method)
                return new(component, method, argument.Success ? ReadText(method.ArgumentType!, argument.Value, links) : null);
        throw new FormatException($"no component of {link} has such a method {name}");
    }

    static string[] Split(string text, Type itemType)
    {
        if (text.TrimStart().StartsWith('#') && itemType != typeof(string)) return LinkSeparator().Split(text.Trim());
        bool areWords = itemType.IsPrimitive || itemType.IsEnum || (itemType == typeof(Color) && !text.Contains(','));
        return areWords ? Values.Words(text) : Values.Items(text);
    }

    static Type? ItemType(Type type) => type.IsArray
        ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0] : null;

    static IList MakeList(Type type, Type itemType, IEnumerable<object?> values)
    {
        object?[] items = [.. values];
        var array = Array.CreateInstance(itemType, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(items[i], i);
        return type.IsArray ? array : (IList)Activator.CreateInstance(type, [array])!;
    }

    /// <summary>
    /// The link runs to the last dot before a bracket: "#Lamp.v2.Dim(1.5)" gives the link
    /// "#Lamp.v2", the method "Dim" and the argument "1.5". Empty brackets leave the argument group
    /// unmatched, just as no brackets do.
    /// </summary>
    [GeneratedRegex(@"^(?<link>#[^(]*)\.(?<method>\w+)(\(\)|\((?<argument>.+)\))?$")]
    private static partial Regex CallPattern();

    /// <summary>
    /// Blanks part links only before a "#", so names may hold blanks: "#Big Door #Lamp" gives "#Big
    /// Door" and "#Lamp".
    /// </summary>
    [GeneratedRegex(@"\s*,\s*|\s+(?=#)")]
    private static partial Regex LinkSeparator();
}
