/*
 * Checks that the simulated population and its tournament travel between the local disk and the
 * cloud as one unit. The tests write marker texts as local files or cloud copies, let frames pass
 * so that transfers can finish, and then compare both sides. A tournament refers to users of its
 * population, so mixing files from two games would break it.
 */
using static Halvex.Game.SimulationFiles;

namespace Halvex.Tests;

public class SimulationCloudTests : CloudTest
{
    [Fact]
    public void A_new_population_reaches_the_disk_without_a_frame_and_the_cloud_when_its_scene_is_left()
    {
        var runner = Place("""<object><TournamentSimulation LoadUsersOnAwake="true"/></object>""").Get<TournamentSimulation>();
        // Spinning blocks the test thread and runs no frames, so the file has to come from work
        // that doesn't wait for the frame loop.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(PathOf("users.json")), TimeSpan.FromMinutes(1)));

        runner.LoadUsers();
        runner.Object.Destroy();
        RunUntil(() => StorageUtils.ExistsRemote("users.json"));
        Assert.Equal(TextOf("users.json"), InCloud("users.json"));
    }

    [Theory]
    [InlineData("their tournament")]
    [InlineData(null)]
    public void Population_and_tournament_come_back_with_the_clouds_game_and_only_as_a_pair(string? tournament)
    {
        WriteUsers("their users");
        if (tournament != null) TournamentFile.Write(tournament);
        LoadCartas.initializeCards();
        SavedGames.Upload();
        Seconds(5);

        WriteUsers("my users");
        TournamentFile.Write("my tournament");
        Assert.True(SavedGames.TakeFromCloud());
        // With null the cloud holds users but no tournament, and the local "my tournament" has to
        // go too, since it belongs to the replaced users.
        Assert.Equal(("their users", tournament), (ReadUsers(), TournamentFile.Read(text => text)));
    }

    [Fact]
    public void A_population_that_is_still_being_copied_into_the_cloud_does_not_come_back_with_the_game()
    {
        WriteUsers("my users");
        LoadCartas.initializeCards();
        SavedGames.Upload();
        Seconds(1);
        // The cut-off JSON under the .save name imitates a copy in progress; the local population
        // must survive it.
        File.WriteAllText(Path.Combine(CloudSaves.Folder, "users.json.save"), """{"Name":"users""");
        StorageUtils.SynchronizeRemoteData(_ => { });
        Seconds(1);

        Assert.True(SavedGames.TakeFromCloud());
        Assert.Equal("my users", ReadUsers());
    }

    [Fact]
    public void Another_devices_tournament_is_not_deleted_by_a_device_that_has_none()
    {
        PutInCloud("tournament.json", "their tournament");
        StorageUtils.SynchronizeRemoteData(_ => { });
        RunUntil(() => StorageUtils.ExistsRemote("tournament.json"));
        // This device has users but no tournament file, so its upload has nothing to put in place
        // of the cloud's tournament.
        WriteUsers("my users");
        SendToCloud();
        Seconds(1);
        Assert.Equal("their tournament", InCloud("tournament.json"));
    }
}
