/*
 * Builds a copy in two passes. CopyTree recreates objects, transforms and components outside the
 * scene and records each with its counterpart in twins; then CopyFields fills the components, with
 * Twin deciding whether a value is redirected, cloned or shared. Copy finally places the result in
 * the scene and settles it. An instance serves one copy, because twins and components collect its
 * state, while CopiedFields keeps the field list of each type for later copies.
 */
using System.Reflection;

namespace Halvex.Engine;

/// Copies a tree of objects. It takes what a content file could have set: public fields and public auto-properties.
/// Links into the tree lead to the copy, lists and plain classes are cloned, resources stay shared.
sealed class Copier
{
    const BindingFlags Declared = Method.Declared;

    static readonly Dictionary<Type, FieldInfo[]> CopiedFields = [];
    static readonly MethodInvoker ShallowClone =
        MethodInvoker.Create(typeof(object).GetMethod(nameof(MemberwiseClone), Declared)!);

    /// <summary>
    /// Keyed by reference, so that distinct objects get distinct twins even if their Equals calls
    /// them equal.
    /// </summary>
    readonly Dictionary<object, object> twins = new(ReferenceEqualityComparer.Instance);
    readonly List<Component> components = [];

    public static T Copy<T>(T original, Transform? parent, Vector3? position, Quaternion? rotation) where T : Entity
    {
        var copier = new Copier();
        var copy = copier.CopyDormant(original.Object);
        copy.Name += "(Clone)";
        copy.Transform.Attach(parent, isInScene: true);
        if (parent == null) copy.Transform.LocalScale = original.Transform.Scale;
        if (parent == null || position != null)
            copy.Transform.SetPose(position ?? original.Transform.Position, rotation ?? original.Transform.Rotation);
        // Comes last because OnCreated and OnEnabled can run inside it, and they must find fields,
        // parent and pose in place.
        copy.Settle();
        return (T)copier.twins[original];
    }

    /// A copy outside the scene, on which nothing has run yet.
    public SceneObject CopyDormant(SceneObject original)
    {
        var copy = CopyTree(original, null);
        // A field may refer to a component further on in the tree, so the twins must all exist
        // before the first field is filled.
        foreach (var component in components) CopyFields(component, twins[component]);
        return copy;
    }

    SceneObject CopyTree(SceneObject original, Transform? parent)
    {
        var copy = new SceneObject(original.Name, parent, isInScene: false)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            IsOn = original.IsOn,
        };
        copy.Transform.SetLocal(original.Transform.LocalPosition, original.Transform.LocalRotation);
        copy.Transform.LocalScale = original.Transform.LocalScale;
        twins[original] = copy;
        twins[original.Transform] = copy.Transform;
        foreach (var component in original.OwnComponents)
        {
            // Add settles the twin at once, but its object is not active yet, so no callback runs.
            var twin = copy.Add(component.GetType());
            twin.Enabled = component.Enabled;
            twins[component] = twin;
            components.Add(component);
        }
        foreach (var child in original.Transform.OwnChildren) CopyTree(child.Object, copy.Transform);
        return copy;
    }

    void CopyFields(object from, object to)
    {
        foreach (var field in FieldsOf(from.GetType())) field.SetValue(to, Twin(field.GetValue(from)));
    }

    object? Twin(object? value)
    {
        if (value is null or IConvertible or Resource) return value;
        // An entity inside the tree is swapped for its copy here; one outside is not found,
        // reaches the Entity case and stays linked as it was.
        if (twins.TryGetValue(value, out object? known)) return known;
        // Arrays are ILists too, so their case stands first: CloneList fills an empty instance
        // through Add, which a fixed-size array refuses.
        return value switch
        {
            Entity => value,
            MethodCall call => new MethodCall([.. call.Steps.Select(TwinStep)]),
            Array array => CloneArray(array),
            IList list => CloneList(list),
            _ => TypeIndex.IsOurs(value.GetType()) ? ClonePlain(value) : value,
        };
    }

    MethodCall.Step TwinStep(MethodCall.Step step) => new((Component)Twin(step.Target)!, step.Method, Twin(step.Argument));

    Array CloneArray(Array original)
    {
        var clone = (Array)original.Clone();
        var itemType = original.GetType().GetElementType()!;
        // The shallow clone is enough for items such as floats. Arrays of several dimensions also
        // stop here, as the loop below uses a single index.
        if (original.Rank > 1 || (itemType.IsValueType && !TypeIndex.IsOurs(itemType))) return clone;
        for (int i = 0; i < clone.Length; i++) clone.SetValue(Twin(original.GetValue(i)), i);
        return clone;
    }

    IList CloneList(IList original)
    {
        var clone = (IList)Activator.CreateInstance(original.GetType())!;
        foreach (object? item in original) clone.Add(Twin(item));
        return clone;
    }

    object ClonePlain(object original)
    {
        // Recorded before its fields are followed, so that objects referring to each other in a
        // circle do not recurse forever, and two fields sharing one object share its clone.
        object clone = twins[original] = ShallowClone.Invoke(original)!;
        CopyFields(original, clone);
        return clone;
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (CopiedFields.TryGetValue(type, out var known)) return known;
        List<FieldInfo> fields = [];
        // Climbs class by class, since reflection finds a private backing field only on the class
        // that declares it. It stops at Component, whose Enabled is carried over by CopyTree.
        for (var declaring = type; declaring != null && declaring != typeof(Component); declaring = declaring.BaseType)
        {
            fields.AddRange(declaring.GetFields(Declared).Where(field => field.IsPublic && !field.IsInitOnly));
            // Through the backing field, so that no setter runs on a half-built copy.
            fields.AddRange(declaring.GetProperties(Declared).Select(BackingField).OfType<FieldInfo>());
        }
        return CopiedFields[type] = [.. fields.Where(field => IsData(field.FieldType))];
    }

    /// <summary>
    /// Null without a public setter or a generated backing field; OfType in FieldsOf drops those.
    /// </summary>
    static FieldInfo? BackingField(PropertyInfo property) => property.SetMethod is { IsPublic: true }
        ? property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", Declared)
        : null;

    /// Handlers and working collections belong to one instance; the copy keeps its own fresh ones.
    static bool IsData(Type type)
    {
        if (type.IsAssignableTo(typeof(Delegate)) || type == typeof(Routine) || type == typeof(IEnumerator)) return false;
        // A Dictionary or HashSet field is left out, while a List passes as an IList. Arrays are
        // not generic types, so they pass as well.
        bool isCollection = type is { IsGenericType: true, IsInterface: false } && type.IsAssignableTo(typeof(IEnumerable));
        return !isCollection || type.IsAssignableTo(typeof(IList));
    }
}
