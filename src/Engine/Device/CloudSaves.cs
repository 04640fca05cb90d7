using System.Text.Json;

namespace Halvex.Engine;

public enum CloudStatus { Success, InternalError, AuthenticationError, BadInputError }

/// The platform's saved games, played by a folder. Set "cloud_folder" to a shared one, and two machines share a game.
public static class CloudSaves
{
    internal const string FolderSetting = "cloud_folder";
    const string Ending = ".save";

    /// The program ends after this time, whatever is still to be written.
    static readonly TimeSpan longestQuitting = TimeSpan.FromSeconds(3);

    public static readonly Service Service = new("cloud");

    static Task lastWork = Task.CompletedTask;

    sealed record Stored(string Name, DateTime LastModified, CloudUpdate Update, byte[] Data);

    /// Windows copies a path with quotes around it.
    public static string Folder => Path.Combine(App.DataFolder, Settings.Get(FolderSetting, "cloud").Trim('"'));

    /// A name that was never committed opens as an empty saved game.
    public static void Open(string name, Action<CloudStatus, CloudSave?> answer) => Ask(answer, () =>
        Load(PathOf(name)) is { } stored ? Describe(stored, isOpen: true) : new CloudSave(name, "", default, IsOpen: true));

    public static void Read(CloudSave game, Action<CloudStatus, byte[]?> answer) =>
        Ask(answer, () => Load(PathOfOpen(game))?.Data ?? []);

    /// Answers success without a game, and writes nothing, if another version has come since this one was opened.
    public static void Commit(CloudSave game, CloudUpdate update, byte[] data, Action<CloudStatus, CloudSave?> answer) =>
        Ask(answer, () =>
        {
            if (!IsStillThere(game)) return null;
            // Versions are told apart by their time, so it has to rise even when two machines' clocks disagree.
            var earliest = game.LastModified.AddTicks(1);
            var stored = new Stored(game.Name, Clock.UtcNow > earliest ? Clock.UtcNow : earliest, update, data);
            string path = PathOfOpen(game);
            // Others may write to this folder, too. A link in the draft's place would lead into any file of the player's.
            if (new FileInfo(path + SafeFile.DraftEnding) is { LinkTarget: not null } link) link.Delete();
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(stored));
            return Describe(stored, isOpen: false);
        });

    public static void List(Action<CloudStatus, List<CloudSave>?> answer) => Ask(answer, () =>
    {
        string[] paths = Directory.Exists(Folder) ? Directory.GetFiles(Folder, "*" + Ending) : [];
        return paths.Order().Select(Load).OfType<Stored>().Select(stored => Describe(stored, isOpen: false)).ToList();
    });

    /// A version that has come since this one was seen stays.
    public static void Delete(CloudSave game) => Ask<CloudSave>((_, _) => { }, () =>
    {
        if (IsStillThere(game)) SafeFile.Patiently(() => File.Delete(PathOf(game.Name)));
        return game;
    });

    /// Waits for what is still being written.
    internal static void Finish() => lastWork.Wait();

    static void Ask<T>(Action<CloudStatus, T?> answer, Func<T?> work) where T : class => Service.Ask(isWilling =>
    {
        if (Account.IsSignedIn && isWilling) WorkAside(answer, work);
        else answer(Account.IsSignedIn ? CloudStatus.InternalError : CloudStatus.AuthenticationError, null);
    });

    /// Large files take longer than a frame, so another thread sees to them, one after the other, while the answer travels.
    static void WorkAside<T>(Action<CloudStatus, T?> answer, Func<T?> work) where T : class
    {
        var result = lastWork.ContinueWith(_ => Attempt(work), TaskScheduler.Default);
        lastWork = result;
        if (!App.IsQuitting) Device.After(Service.UsualDelay, Deliver);
        else if (IsReadyToQuit(result)) Deliver();

        // A folder on a network may take its time. Only a run without a window waits, since it has to be repeatable.
        void Deliver()
        {
            if (result.IsCompleted || App.IsHeadless) answer(result.Result.Status, result.Result.Result);
            else Device.After(Service.UsualDelay, Deliver);
        }
    }

    static bool IsReadyToQuit(Task work)
    {
        var timeLeft = longestQuitting - App.QuittingTime;
        return work.IsCompleted || (timeLeft > TimeSpan.Zero && work.Wait(timeLeft));
    }

    static (CloudStatus Status, T? Result) Attempt<T>(Func<T?> work) where T : class
    {
        try
        {
            return (CloudStatus.Success, work());
        }
        catch (ArgumentException)
        {
            return (CloudStatus.BadInputError, null);
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            return (CloudStatus.InternalError, null);
        }
    }

    static string PathOf(string name) =>
        SafeFile.IsBareName(name) ? Path.Combine(Folder, name + Ending) : throw new ArgumentException("Not a file name: " + name);

    static string PathOfOpen(CloudSave game) => game.IsOpen ? PathOf(game.Name) : throw new ArgumentException("Not open");

    static bool IsStillThere(CloudSave game) => (Load(PathOf(game.Name))?.LastModified ?? default) == game.LastModified;

    // A damaged file may only be half copied, and must not pass for an empty cloud. Whoever reads it sees what it is.
    static Stored? Load(string path)
    {
        byte[] content = File.Exists(path) ? SafeFile.Patiently(() => BytesOf(path)) : [];
        if (content.Length == 0) return null;
        try
        {
            var stored = JsonSerializer.Deserialize<Stored>(content);
            if (stored is { Name: not null, Update: not null, Data: not null }) return stored;
        }
        catch (JsonException) { }
        return new(Path.GetFileNameWithoutExtension(path), File.GetLastWriteTimeUtc(path), new(default, "", []), content);
    }

    // Gigabytes, or a link to a device without an end, would exhaust the memory. They are no game, and count as nothing.
    static byte[] BytesOf(string path)
    {
        // Many times the largest file of a game.
        const int MostBytes = 20_000_000;
        using var file = File.OpenRead(path);
        byte[] content = new byte[file.CanSeek && file.Length <= MostBytes ? file.Length : 0];
        file.ReadExactly(content);
        return content;
    }

    static CloudSave Describe(Stored stored, bool isOpen) =>
        new(stored.Name, stored.Update.Description, stored.LastModified, isOpen);
}
