using System.Text;

namespace Halvex.Engine;

/// Changes several files of the data folder so that, whenever the program dies, all of the changes count or none.
/// The new contents are laid beside their files; then an empty mark says that they are complete, and they move in.
public sealed class FileSet
{
    const string Mark = "save.ready";
    const string Next = ".next";
    const string Gone = ".gone";

    readonly Dictionary<string, byte[]?> changes = [];

    public event Action? Written;

    public long Size => changes.Values.Sum(content => (long)(content?.Length ?? 0));

    public static string PathOf(string name) => Path.Combine(App.DataFolder, name);

    public void Put(string name, string text) => Put(name, Encoding.UTF8.GetBytes(text));

    public void Put(string name, byte[] content) => changes[name] = content;

    public void Remove(string name) => changes[name] = null;

    /// Throws what the disk throws.
    public void Write()
    {
        Directory.CreateDirectory(App.DataFolder);
        FinishLast();
        RemoveWaiting();
        try
        {
            // Side by side, since a slow disk takes longer than a frame for each.
            Task.WhenAll(changes.Select(LayBeside)).GetAwaiter().GetResult();
            SafeFile.Patiently(() => File.Create(PathOf(Mark))).Dispose();
        }
        catch (Exception error) when (SafeFile.IsDiskError(error) && !File.Exists(PathOf(Mark)))
        {
            RemoveWaiting();
            throw;
        }
        FinishLast();
        Written?.Invoke();
    }

    /// Moves in a complete set that was interrupted. Whoever reads a file of a set calls this first.
    public static void FinishLast()
    {
        if (!File.Exists(PathOf(Mark))) return;
        foreach (string path in Waiting(Next))
            SafeFile.Patiently(() => File.Move(path, path[..^Next.Length], overwrite: true));
        foreach (string path in Waiting(Gone))
        {
            SafeFile.Patiently(() => File.Delete(path[..^Gone.Length]));
            SafeFile.Patiently(() => File.Delete(path));
        }
        SafeFile.Patiently(() => File.Delete(PathOf(Mark)));
    }

    static Task LayBeside(KeyValuePair<string, byte[]?> change) => Task.Factory.StartNew(
        () => SafeFile.WriteThrough(PathOf(change.Key + (change.Value == null ? Gone : Next)), change.Value ?? []),
        TaskCreationOptions.LongRunning);

    static string[] Waiting(string ending) => Directory.GetFiles(App.DataFolder, "*" + ending);

    static void RemoveWaiting() =>
        Array.ForEach([.. Waiting(Next), .. Waiting(Gone)], path => SafeFile.Patiently(() => File.Delete(path)));
}
