namespace Halvex.Game;

/// The files of the simulated population and its tournament. They go to the cloud and come back as a pair,
/// since a tournament knows its participants by name only.
public static partial class SimulationFiles
{
    public const string USER_GENERATED_FILENAME = "users.json", TOURNAMENT_FILENAME = "tournament.json";

    public static readonly SideFile TournamentFile = new(TOURNAMENT_FILENAME);

    static string UsersPath => FileSet.PathOf(USER_GENERATED_FILENAME);

    /// None when the file is missing, or held by another program for long. Any thread may call.
    public static string? ReadUsers()
    {
        if (!File.Exists(UsersPath)) return null;
        string? text = null;
        LocalStorageImpl.Attempt(() => text = SafeFile.Patiently(() => File.ReadAllText(UsersPath)));
        return text;
    }

    /// The population is large and can be made again, so it stays out of the game's saves. Any thread may call.
    public static void WriteUsers(string text) => LocalStorageImpl.Attempt(() => SafeFile.Write(UsersPath, text));

    public static void SendToCloud()
    {
        if (!StorageUtils.IsCloudStorageAvailable()) return;
        if (ReadUsers() is not { } users) return;
        StorageUtils.WriteAllTextRemote(USER_GENERATED_FILENAME, users);
        if (TournamentFile.Read(text => text) is { } tournament) StorageUtils.WriteAllTextRemote(TOURNAMENT_FILENAME, tournament);
        else StorageUtils.DeleteRemote(TOURNAMENT_FILENAME);
    }

    /// Takes the cloud copies as they were last fetched. Whoever loads them checks them.
    public static void TakeFromCloud()
    {
        if (Fetched(USER_GENERATED_FILENAME) is not { } users) return;
        WriteUsers(users);
        if (Fetched(TOURNAMENT_FILENAME) is { } tournament) TournamentFile.Write(tournament);
        else if (TournamentFile.Exists) TournamentFile.Delete();
    }

    static string? Fetched(string file)
    {
        string? text = null;
        // One that is damaged, or only half copied, names no owner.
        bool isWhole = StorageUtils.ExistsRemote(file) && StorageUtils.GetRemoteFileOwner(file) != "";
        if (isWhole) LocalStorageImpl.Attempt(() => text = StorageUtils.ReadAllTextRemote(file));
        return text;
    }
}
