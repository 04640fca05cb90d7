using System.Text.Json;
using static Halvex.Game.SimulationFiles;
using static Halvex.Game.UserGenerator;

namespace Halvex.Game;

// The population. Reading, making or storing twelve thousand users takes several frames' time, so another thread does it.
public partial class TournamentSimulation
{
    /// `Complaint` says why the population had to be made.
    record LoadedUsers(FakeUsersList Users, string? Complaint = null);

    public TriangleCurve UsersHardPerc, UsersMidPerc;

    Task<LoadedUsers>? loading;
    bool hasNewsForCloud;

    public FakeUsersList? Users { get; private set; }

    protected override void OnFrame()
    {
        if (loading is { IsCompleted: true }) LoadUsers();
    }

    /// For a caller that needs the population now: waits for it.
    public void LoadUsers()
    {
        BeginLoadingUsers();
        var loaded = loading!.GetAwaiter().GetResult();
        (Users, loading) = (loaded.Users, null);
        Log.Info($"[TournamentSimulation:LoadUsers] {loaded.Complaint ?? "Local file"}");
        if (loaded.Complaint == null) return;

        Log.Info("[LoadUsers] No local users. Creating...");
        hasNewsForCloud = true;
        if (TournamentFile.Exists) TournamentFile.Delete();
        // A lost file of made-up names must not cost the player the points of a tournament that he has entered.
        if (!PlayerDataHelper.HasPlayerTookPlaceInTournament()) PlayerDataHelper.ResetTournamentData();
    }

    /// `Users` is there a few frames later.
    public void BeginLoadingUsers()
    {
        if (loading != null) return;
        Log.Info("[TournamentSimulation:LoadUsers]");
        TextFile[] nameLists = PlayerNames.Lists();
        loading = Task.Run(() => ReadOrCreateUsers(nameLists));
    }

    LoadedUsers ReadOrCreateUsers(TextFile[] nameLists)
    {
        if (ReadUsers() is not { } file) return createusers(nameLists, "No Local file, creating it");
        try
        {
            return LoadUsersListFromJson(file) is { } users
                ? new(users)
                : createusers(nameLists, "Local file created a null users list, creating a new one");
        }
        catch (JsonException)
        {
            return createusers(nameLists, "Error when loading users, creating it");
        }
    }

    LoadedUsers createusers(TextFile[] nameLists, string reason)
    {
        using var names = new StringReader(nameLists[rng.Next(1, MAX_FILES + 1) - 1].Text);
        var users = GenerateFakeUsers(names, rng, UsersHardPerc, UsersMidPerc);
        WriteUsers(SerializeUsersListToJson(users));
        return new(users, reason);
    }
}
