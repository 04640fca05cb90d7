/*
 * Turns transforms into scene markup, with one object per root name and its points directly
 * inside. Point writes the placement and adds an element for a cover or player component, using
 * the lists in PointFields. Fields drops what equals a newly constructed component, and Text fixes
 * how values are spelled.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Halvex.Game;

/// Writes points as a scene file has them, to be pasted into a level. Values that are the usual ones are left out.
static class PointsText
{
    public static XElement Of(IEnumerable<Transform> points) => new("scene", points
        .GroupBy(point => point.Root.Name)
        .Select(root => new XElement("object", new XAttribute("name", root.Key), root.Select(Point))));

    static XElement Point(Transform point)
    {
        var element = Placed(point.Name, point.Position);
        if (point.Rotation != Quaternion.Identity) element.SetAttributeValue("turn", Text(point.EulerAngles));
        if (point.Get<CoberturaEnemy>() is { } cover) element.Add(Fields(cover, PointFields.Cover, "Oleada", "TagToShowOnScene"));
        if (point.Get<SpawnPlayerValues>() is { } stand) AddStand(element, stand);
        return element;
    }

    static void AddStand(XElement element, SpawnPlayerValues stand)
    {
        var values = Fields(
            stand, [.. PointFields.Zoom, .. PointFields.View, .. PointFields.FrontMove],
            "defaultOffsetPlayer", "defaultOffsetPlayerZ_Aim", "radioInfluencia", "TagToShowOnScene");
        // Add attaches this same element, as it has no parent yet, so the attributes set
        // afterwards still show up in the result.
        element.Add(values);
        if (stand.nextSpawnPlayerFront is { } next) values.SetAttributeValue(nameof(stand.nextSpawnPlayerFront), "#" + next.Name);

        foreach (var (field, kind) in PointFields.Paths)
        {
            if (field.GetValue(stand) is not List<Transform> { Count: > 0 } markers) continue;
            // References and child objects are both named by kind and index, such as "#FCam0" and
            // FCam0, whatever the markers are called in the scene.
            values.SetAttributeValue(field.Name, string.Join(' ', markers.Select((_, i) => $"#{kind}{i}")));
            // Markers are nested in the stand, so their positions are converted to its local
            // space.
            element.Add(markers.Select((marker, i) => Placed(kind + i, stand.Transform.InverseTransformPoint(marker.Position))));
        }
    }

    static XElement Placed(string name, Vector3 place) =>
        new("object", new XAttribute("name", name), new XAttribute("at", Text(place)!));

    static XElement Fields<T>(T component, FieldInfo[] fields, params string[] more) where T : Component, new()
    {
        // Values are compared as text, so a difference that rounding removes counts as none.
        var usual = new T();
        return new(typeof(T).Name,
            from field in fields.Concat(more.Select(name => typeof(T).GetField(name)))
            let text = Text(field.GetValue(component))
            where text != null && text != Text(field.GetValue(usual))
            select new XAttribute(field.Name, text));
    }

    /// <summary>
    /// Adding 0 turns a negative zero into 0, which would otherwise print as "-0". A null gives
    /// null, which makes Fields leave the attribute out.
    /// </summary>
    static string? Text(object? value) => value switch
    {
        float number => FormattableString.Invariant($"{MLoadMission.roundfloat(number) + 0}"),
        bool flag => flag ? "true" : "false",
        Vector3 place => $"{Text(place.X)} {Text(place.Y)} {Text(place.Z)}",
        Color color => color.ToHex(),
        Curve curve => string.Join(", ", curve.Keys.Select(key => Text(key))),
        CurveKey key => $"{Text(key.Time)} {Text(key.Value)} {Text(key.InTangent)} {Text(key.OutTangent)}",
        _ => value?.ToString(),
    };
}
