using System.Reflection;

namespace Halvex.Engine;

/// A public field or settable property, under the name that a content file uses for it.
sealed record Member(Type Type, Func<object, object?> Get, Action<object, object?> Set)
{
    static readonly Dictionary<(Type, string), Member?> Known = [];

    /// The exact name, else the same with its first letter in the other case.
    public static Member? Find(Type owner, string name)
    {
        if (Known.TryGetValue((owner, name), out var known)) return known;
        char flipped = char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) : char.ToUpperInvariant(name[0]);
        return Known[(owner, name)] = Search(owner, name) ?? Search(owner, flipped + name[1..]);
    }

    static Member? Search(Type? owner, string name)
    {
        const BindingFlags Declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        if (owner == null) return null;
        if (owner.GetField(name, Declared) is { IsInitOnly: false } field)
            return new(field.FieldType, field.GetValue, field.SetValue);
        if (owner.GetProperty(name, Declared) is not { SetMethod.IsPublic: true } property) return Search(owner.BaseType, name);
        var setter = MethodInvoker.Create(property.SetMethod);
        return new(property.PropertyType, property.GetValue, (target, value) => setter.Invoke(target, value));
    }
}
