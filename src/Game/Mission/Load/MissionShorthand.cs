using System.Xml.Linq;

namespace Halvex.Game;

/// Lets a mission file say in one line what would take twenty. In an element with the attribute `like`, every other
/// attribute stands for child elements of its name, one for each word. What the element still lacks comes from the kinds
/// that it names, the first one first. Kinds are written the same way: in the mission's own `kinds`, in the files that its
/// attribute `from` names (a scene's routes), or for all missions in the folder "missions/kinds".
public static class MissionShorthand
{
    const string SharedKinds = "missions/kinds/";
    const int DeepestLikeness = 8;

    // The map reads forty missions at once, which share these.
    static readonly Dictionary<ContentFile, XElement> kindFiles = [];

    /// Only in these sections, or in all when none is named.
    public static void Expand(XElement mission, params string[] sections)
    {
        var parts = mission.Elements().Where(part => sections.Length == 0 || sections.Contains(part.Name.LocalName));
        var elements = parts.DescendantsAndSelf().Where(each => each.Name != "kind" && each.Attribute("like") != null).ToList();
        if (elements.Count == 0) return;

        var kinds = KindsOf(mission);
        foreach (var element in elements) Complete(element, element, kinds, depth: 0);
        mission.Elements("kinds").Remove();
    }

    static Dictionary<string, XElement> KindsOf(XElement mission)
    {
        var named = mission.Elements("kinds").SelectMany(list => Words(list.Attribute("from")).Select(path =>
            Resources.FileAt(path) ?? throw new MissionElement(list).Fault($"is from \"{path}\", which is no file")));
        var lists = Resources.In(SharedKinds).Concat(named).Select(ReadOnce).Concat(mission.Elements("kinds"));

        Dictionary<string, XElement> kinds = [];
        foreach (var kind in lists.Elements("kind"))
        {
            string name = kind.Attribute("name")?.Value ?? "";
            if (!kinds.TryAdd(name, kind)) throw new MissionElement(kind).Fault($"repeats the name \"{name}\"");
        }
        return kinds;
    }

    static XElement ReadOnce(ContentFile file) =>
        kindFiles.TryGetValue(file, out var root) ? root : kindFiles[file] = file.ReadXml();

    static void Complete(XElement element, XElement source, Dictionary<string, XElement> kinds, int depth)
    {
        foreach (var attribute in source.Attributes())
        {
            if (attribute.Name.LocalName is "id" or "name" or "like" || element.Element(attribute.Name) != null) continue;
            element.Add(Words(attribute).Select(word => new XElement(attribute.Name, word)));
        }
        foreach (string name in Words(source.Attribute("like")))
        {
            if (depth == DeepestLikeness) throw new MissionElement(element).Fault($"is like \"{name}\", which is like itself");
            if (!kinds.TryGetValue(name, out var kind))
                throw new MissionElement(element).Fault($"is like \"{name}\", which is no kind");
            Complete(element, kind, kinds, depth + 1);
        }
    }

    static string[] Words(XAttribute? attribute) => attribute?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
}
