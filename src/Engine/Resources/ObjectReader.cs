/*
 * Builds objects outside the scene from XML: ReadTemplate gives one ready-made object, ReadScene a
 * holder with the scene's objects as children. Create makes an object or copies its prefab, and
 * Apply then lays attributes and child elements over it, with ApplyChild leading back into both
 * for nested ones. Both entry points end with FieldReader.Finish, since links can be followed only
 * once the whole tree stands. BeingRead is shared by all readers and marks the templates that are
 * still half read.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Halvex.Engine;

/// Builds the dormant object tree of a scene file or of a ready-made object's file.
sealed class ObjectReader(ContentFile file)
{
    const string ContainsItself = "this object contains itself";

    static readonly HashSet<string> BeingRead = [];

    readonly FieldReader fields = new(file);

    public static bool IsReadingTemplate => BeingRead.Count > 0;

    public static SceneObject ReadTemplate(ContentFile file)
    {
        var element = Root(file, "object");
        var reader = new ObjectReader(file);
        // This stands before the try because a failed Add must not reach the finally, which would
        // remove the mark of the outer reading. It fails when, say, the roots of two files name
        // each other as prefab.
        if (!BeingRead.Add(file.Path)) throw file.Mistake(element, ContainsItself);
        try
        {
            var template = reader.Create(element, null);
            // Known before its children and fields are read, so that a request for this path
            // meanwhile gives this template and does not start a second reading.
            Resources.Remember(file.Path, typeof(SceneObject), template);
            reader.Apply(template, element);
            // Without this, the root would keep whatever name Create gave it, such as "Object".
            if (element.Attribute("name") == null) template.Name = Resources.NameOf(file.Path);
            reader.fields.Finish();
            return template;
        }
        finally
        {
            BeingRead.Remove(file.Path);
        }
    }

    public static SceneObject ReadScene(ContentFile file, out int index)
    {
        var element = Root(file, "scene");
        // A missing index counts as 0. One that is no whole number gives up the whole scene,
        // whereas a bad child below costs only itself.
        if (!int.TryParse(element.Attribute("index")?.Value ?? "0", CultureInfo.InvariantCulture, out index))
            throw file.Mistake(element, "index: expected a whole number");
        var reader = new ObjectReader(file);
        var holder = new SceneObject(Resources.NameOf(file.Path), null, isInScene: false);
        foreach (var child in element.Elements())
        {
            if (child.Name == "object") reader.fields.Try(child, () => reader.ApplyChild(holder, child, []));
            else Log.Error(file.Mistake(child, $"<{child.Name}> directly in a scene; expected <object>").Message);
        }
        reader.fields.Finish();
        return holder;
    }

    static XElement Root(ContentFile file, string expected)
    {
        var root = file.ReadXml();
        return root.Name == expected ? root : throw file.Mistake(root, $"<{root.Name}>; expected <{expected}>");
    }

    SceneObject Create(XElement element, Transform? parent)
    {
        if (element.Attribute("prefab") is not { } prefab) return new("Object", parent, isInScene: false);
        // Below the root, Load would return this very template, already remembered but half read,
        // and it would be copied in that state.
        if (prefab.Value == file.Path) throw file.Mistake(prefab, ContainsItself);
        var template = Resources.Load<SceneObject>(prefab.Value)
            ?? throw file.Mistake(prefab, $"prefab=\"{prefab.Value}\": expected the path of a ready-made object");
        // The loaded template is shared by all who ask for its path, so the element's changes go
        // to a copy.
        var copy = new Copier().CopyDormant(template);
        copy.Transform.Attach(parent, isInScene: false);
        return copy;
    }

    void Apply(SceneObject target, XElement element)
    {
        // The name of a change says what it changes.
        foreach (var attribute in element.Attributes().Where(attribute => element.Name != "change" || attribute.Name != "name"))
            fields.Try(attribute, () => ApplyAttribute(target, attribute));
        // Taken before any child element adds a component, so that elements match only what was
        // there already. If the prefab brought one component of a class, the first element of that
        // class changes it and a second one adds another.
        List<Component> inherited = [.. target.Components];
        foreach (var child in element.Elements()) fields.Try(child, () => ApplyChild(target, child, inherited));
    }

    void ApplyAttribute(SceneObject target, XAttribute attribute)
    {
        string text = attribute.Value;
        switch (attribute.Name.LocalName)
        {
            case "prefab": break;
            case "name": target.Name = text; break;
            case "tag": target.Tag = text; break;
            case "layer": target.Layer = Layers.Parse(text); break;
            case "on": target.IsOn = Values.Parse<bool>(text); break;
            case "at": target.Transform.LocalPosition = Values.Parse<Vector3>(text); break;
            case "turn": target.Transform.LocalEulerAngles = Values.Parse<Vector3>(text); break;
            case "scale": target.Transform.LocalScale = ReadScale(text); break;
            case "rect": Box.Of(target).Read(text); break;
            default: throw new FormatException("expected name, prefab, tag, layer, on, at, turn, scale or rect");
        }
    }

    static Vector3 ReadScale(string text) => Values.Numbers(text) is [var all] ? new(all) : Values.Parse<Vector3>(text);

    void ApplyChild(SceneObject target, XElement element, List<Component> inherited)
    {
        if (element.Name == "object")
        {
            Apply(Create(element, target.Transform), element);
        }
        else if (element.Name == "change")
        {
            string name = element.Attribute("name")?.Value ?? "";
            // Children that earlier elements added are found too, so the order of elements
            // matters; switched-off children count as well.
            var child = Scene.Search(target.Transform.OwnChildren, name, includeOff: true)
                ?? throw file.Mistake(element, $"<change name=\"{name}\">: expected a child of {target.Name}");
            Apply(child.Object, element);
        }
        else
        {
            ApplyComponent(target, element, inherited);
        }
    }

    /// An element changes the next component of its class that came with the prefab, and else adds one.
    void ApplyComponent(SceneObject target, XElement element, List<Component> inherited)
    {
        var type = TypeIndex.Find(element.Name.LocalName, typeof(Component)) ?? throw file.Mistake(
            element, $"unknown component <{element.Name}>; expected <object>, <change> or a component class");
        var existing = inherited.Find(component => component.GetType() == type);
        if (existing is not null) inherited.Remove(existing);
        var filled = existing ?? target.Add(type);
        // Names are looked up from this object at the moment a link is set, which for a deferred
        // field is in Finish.
        fields.Fill(filled, element, name => Nearest(target.Transform, name));
        // This runs before Finish, so the component sees its plain values here but not yet its
        // deferred links.
        if (existing is null) filled.OnLoaded();
        Warmup.Pulse();
    }

    /// Links look below their own object first and then ever further up, so that repeated names find their own kin.
    static SceneObject? Nearest(Transform from, string name)
    {
        if (name == ".") return from.Object;
        for (var scope = from; scope is not null; scope = scope.Parent)
        {
            if (Scene.Search(scope.OwnChildren, name, includeOff: true) is { } below) return below.Object;
            // From a Button inside a Panel, the name "Panel" matches nothing at the Button; one
            // step up, this test finds the Panel itself.
            if (Transform.Follow([scope], name, includeOff: true) is { } itself) return itself.Object;
        }
        return null;
    }
}
