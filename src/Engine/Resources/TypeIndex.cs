using System.Reflection;

namespace Halvex.Engine;

/// The classes that content files may name.
public static class TypeIndex
{
    static readonly Type[] Elements = [typeof(Component), typeof(Record), typeof(StateBehaviour)];
    static readonly HashSet<Assembly> Assemblies = [];
    static readonly Dictionary<string, List<Type>> ByName = [];

    static Task listing = Task.CompletedTask;

    static TypeIndex() => Add(typeof(TypeIndex).Assembly);

    /// Another core lists the classes, and is done long before the first file names one.
    public static void Add(Assembly assembly)
    {
        if (!Assemblies.Add(assembly)) return;
        listing = listing.ContinueWith(before =>
        {
            // A name that two classes share is told, whoever comes after them.
            before.GetAwaiter().GetResult();
            List(assembly);
        });
    }

    /// The class of that name that is a kind of the given one.
    public static Type? Find(string name, Type kind)
    {
        listing.GetAwaiter().GetResult();
        return ByName.GetValueOrDefault(name)?.Find(type => type.IsAssignableTo(kind));
    }

    internal static bool IsOurs(Type type) => Assemblies.Contains(type.Assembly);

    static void List(Assembly assembly)
    {
        foreach (var type in assembly.GetExportedTypes().Where(type => type is { IsClass: true, IsAbstract: false }))
        {
            if (ByName.TryAdd(type.Name, [type])) continue;
            if (ByName[type.Name].Find(other => AreRivals(type, other)) is { } rival)
                Log.Error($"{type.FullName} and {rival.FullName} have the same name; expected one of them to be renamed.");
            ByName[type.Name].Add(type);
        }
    }

    /// Whether an element of their name could mean either.
    static bool AreRivals(Type one, Type other) => Elements.Any(kind => one.IsAssignableTo(kind) && other.IsAssignableTo(kind));
}
