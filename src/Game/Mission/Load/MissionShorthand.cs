using System.Xml.Linq;

namespace Halvex.Game;

/// Lets a mission file say in one line what would take twenty. In an element with the attribute `like`, every other
/// attribute stands for child elements of its name, one for each word. What the element still lacks comes from the kinds
/// that it names, the first one first. Kinds are written the same way, in the mission's own `kinds` or in "missions/kinds".
public static class MissionShorthand
{
    const string SharedKinds = "missions/kinds";
    const int DeepestLikeness = 8;

    public static void Expand(XElement mission)
    {
        var elements = mission.Descendants().Where(each => each.Name != "kind" && each.Attribute("like") != null).ToList();
        if (elements.Count == 0) return;

        var shared = Resources.Load<TextFile>(SharedKinds) is { } file ? XElement.Parse(file.Text).Elements("kind") : [];
        var kinds = mission.Elements("kinds").Elements("kind").Concat(shared).ToLookup(kind => kind.Attribute("name")?.Value);
        foreach (var element in elements) Complete(element, element, kinds, depth: 0);
        mission.Elements("kinds").Remove();
    }

    static void Complete(XElement element, XElement source, ILookup<string?, XElement> kinds, int depth)
    {
        foreach (var attribute in source.Attributes())
        {
            if (attribute.Name.LocalName is "id" or "name" or "like" || element.Element(attribute.Name) != null) continue;
            element.Add(Words(attribute).Select(word => new XElement(attribute.Name, word)));
        }
        foreach (string name in Words(source.Attribute("like")))
        {
            if (depth == DeepestLikeness) throw new MissionElement(element).Fault($"is like \"{name}\", which is like itself");
            if (!kinds.Contains(name)) throw new MissionElement(element).Fault($"is like \"{name}\", which is no kind");
            Complete(element, kinds[name].First(), kinds, depth + 1);
        }
    }

    static string[] Words(XAttribute? attribute) => attribute?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
}
