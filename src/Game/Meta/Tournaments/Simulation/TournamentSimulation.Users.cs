using System.Text.Json;
using static Halvex.Game.UserGenerator;

namespace Halvex.Game;

// The population. Reading or making twelve thousand users takes several frames' time, so another thread does it.
public partial class TournamentSimulation
{
    /// `NewFile` is the text to store, for a population that had to be made.
    record LoadedUsers(FakeUsersList Users, string? NewFile = null, string? Complaint = null);

    public TriangleCurve UsersHardPerc, UsersMidPerc;

    Task<LoadedUsers>? loading;

    public FakeUsersList? Users { get; private set; }

    protected override void OnFrame()
    {
        if (loading is { IsCompleted: true }) LoadUsers();
    }

    /// For a caller that needs the population now: waits for it.
    public void LoadUsers()
    {
        BeginLoadingUsers();
        var loaded = loading.GetAwaiter().GetResult();
        (Users, loading) = (loaded.Users, null);
        if (loaded.NewFile == null) return;

        Log.Info($"[TournamentSimulation:LoadUsers] {loaded.Complaint}");
        Log.Info("[LoadUsers] No local users. Creating...");
        SavePoint.After(() =>
        {
            UsersFile.Write(loaded.NewFile);
            TournamentFile.Delete();
            // A lost file of made-up names must not cost the player the points of a tournament that he has entered.
            if (!PlayerDataHelper.HasPlayerTookPlaceInTournament()) PlayerDataHelper.ResetTournamentData();
        });
    }

    /// `Users` is there a few frames later.
    public void BeginLoadingUsers()
    {
        if (loading != null) return;
        Log.Info("[TournamentSimulation:LoadUsers]");
        // A glance at its end is enough to let the twin stand in for a file that was cut short.
        string? file = UsersFile.Read(text => text.EndsWith("]}") ? text : null);
        if (file != null) Log.Info("[TournamentSimulation:LoadUsers] Local file");

        TextFile[] nameLists = PlayerNames.Lists();
        loading =
            Task.Run(() => file == null ? createusers(nameLists, "No Local file, creating it") : ReadUsers(file, nameLists));
    }

    LoadedUsers ReadUsers(string file, TextFile[] nameLists)
    {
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
        return new(users, SerializeUsersListToJson(users), reason);
    }
}
