namespace Halvex.Engine;

/// A reference to a resource that is loaded on first use.
public sealed class Asset<T> : Resource where T : class
{
    T? loaded;

    public Asset(string path)
    {
        Path = path;
        Name = Resources.NameOf(path);
    }

    public string Path { get; }

    public bool IsLoaded => loaded != null;

    public T? Value => loaded ??= Resources.Load<T>(Path);

    /// Copies and pictures in use stay as they are; the next use loads it anew.
    public void Release()
    {
        loaded = null;
        Resources.Forget(Path, typeof(T));
    }

    public static Asset<T> Parse(string path) =>
        Resources.Exists(path) ? new(path) : throw new FormatException("there is no resource with this path");
}
