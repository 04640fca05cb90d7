namespace Halvex.Engine;

/// A text file of the data folder that is always written twice, so that the loss of one copy costs nothing.
public sealed class TwinFile(string name)
{
    public readonly string Name = name;
    public readonly string TwinName = name + ".tmp";

    /// Of the file itself, since it was last read or written.
    public FileState State { get; private set; }

    public bool Exists => File.Exists(FileSet.PathOf(Name)) || File.Exists(FileSet.PathOf(TwinName));

    /// Hands over the file's text or else its twin's; `parse` throws to say that a text is bad.
    /// A locked file is reported even when its twin was read.
    public FileState Read(Action<string> parse)
    {
        State = ReadOne(Name, parse);
        if (State == FileState.Loaded) return State;
        var twin = ReadOne(TwinName, parse);
        return State == FileState.Locked || twin == FileState.Missing ? State : twin;
    }

    public static FileState ReadOne(string file, Action<string> parse)
    {
        string path = FileSet.PathOf(file), text = "";
        try
        {
            FileSet.FinishLast();
            if (!File.Exists(path)) return FileState.Missing;
            text = SafeFile.Patiently(() => File.ReadAllText(path));
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"ERROR WHEN LOADING FROM DISK: {path}. Error: {error.Message}");
            return FileState.Locked;
        }
        try
        {
            parse(text);
            return FileState.Loaded;
        }
        catch (Exception error)
        {
            Log.Warning($"ERROR WHEN LOADING FROM SAVEGAME: {path}. Error: {error.Message}");
            return FileState.Damaged;
        }
    }

    /// A file that could not be used may be of use to somebody who can mend it, so a copy is kept.
    /// One that is still locked throws.
    public void Put(FileSet files, string text)
    {
        if (State is FileState.Damaged or FileState.Locked) KeepAside(files, Name, "damaged");
        files.Put(Name, text);
        files.Put(TwinName, text);
        files.Written += Forget;
    }

    public void Remove(FileSet files)
    {
        files.Remove(Name);
        files.Remove(TwinName);
        files.Written += Forget;
    }

    public void Forget() => State = FileState.Loaded;

    /// Copies a file to the first free name of "file.reason", "file.reason2" and so on.
    public static void KeepAside(FileSet files, string file, string reason)
    {
        if (!File.Exists(FileSet.PathOf(file))) return;
        string aside = $"{file}.{reason}";
        for (int number = 2; File.Exists(FileSet.PathOf(aside)); number++)
            aside = $"{file}.{reason}{number}";
        files.Put(aside, SafeFile.Patiently(() => File.ReadAllBytes(FileSet.PathOf(file))));
    }
}
