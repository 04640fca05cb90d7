namespace Halvex.Game;

/// A further text file of the saved game. It keeps step with the progress and survives damage.
public class SideFile(string name)
{
    // The text that the next save writes; none deletes the file.
    static readonly Dictionary<SideFile, string?> changed = [];

    readonly TwinFile file = new(name);

    internal static bool HasChanges => changed.Count > 0;

    public bool Exists => changed.TryGetValue(this, out string? text) ? text != null : file.Exists;

    /// What `parse` makes of the file, or of its twin if it throws or gives none. None when neither can be used.
    public T? Read<T>(Func<string, T?> parse) where T : class
    {
        if (changed.TryGetValue(this, out string? unsaved)) return unsaved == null ? null : parse(unsaved);
        T? found = null;
        file.Read(text => found = parse(text) ?? throw new FormatException("It holds nothing."));
        return found;
    }

    /// Saves the game with this text in it. After a failure the next save tries again.
    public bool Write(string text) => Change(text);

    public bool Delete() => Change(null);

    bool Change(string? text)
    {
        changed[this] = text;
        return SavePoint.Save();
    }

    internal static void PutChanged(FileSet files)
    {
        foreach (var (side, text) in changed)
        {
            if (text == null) side.file.Remove(files);
            else side.file.Put(files, text);
        }
        files.Written += ForgetChanges;
    }

    internal static void ForgetChanges() => changed.Clear();
}
