using System.IO.Hashing;
using System.Text;

namespace Halvex.Art;

/// Names a piece of art in the cache. Its version follows the sources of its maker and of all that the maker uses.
public sealed record ArtKey
{
    // A line for each class of this project, written by the build.
    static readonly Dictionary<string, string> Stamps = ReadStamps();

    /// The name and the details together must hold every parameter. Art with other details replaces this.
    public ArtKey(Type maker, string name, string details = "", params IEnumerable<Type> helpers)
    {
        (Maker, Name) = (Outermost(maker), name);
        var stamps = helpers.Prepend(maker).Select(StampOf).Distinct().Order(StringComparer.Ordinal);
        Version = XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(string.Join('\n', [name, details, .. stamps])));
    }

    public Type Maker { get; }

    public string Name { get; }

    public ulong Version { get; }

    // A class from elsewhere counts as changed with every build of its project.
    static string StampOf(Type maker) => maker.Assembly == typeof(ArtKey).Assembly
        ? Stamps[Outermost(maker).Name.Split('`')[0]]
        : $"{maker.Module.ModuleVersionId} {typeof(ArtKey).Module.ModuleVersionId}";

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    static Dictionary<string, string> ReadStamps()
    {
        using var reader = new StreamReader(typeof(ArtKey).Assembly.GetManifestResourceStream("stamps")!);
        var lines = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return lines.Select(line => line.Split(' ')).ToDictionary(words => words[0], words => words[1]);
    }
}
