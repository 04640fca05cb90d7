namespace Halvex.Tests;

public class MemoryTests
{
    /// A scene weighs 3 MB or more without its meshes, so one that stays behind with each mission shows at once.
    /// Both runs end in the harbour, because each new place brings prefabs and clips of its own.
    [Fact]
    public async Task Seventeen_minutes_of_play_need_no_more_memory_than_seven()
    {
        // With other dice a run might end while one scene makes way for the next, and both are in memory.
        static Task<GameRun> Play(int minutes) => Task.Run(() => GameRun.OnItsOwn(
            "--won", "mission_selva_6", "--bot", "--seed", "1", "--frames", $"{minutes * 3600}").AssertClean());

        var (brief, lengthy) = (Play(7), Play(17));
        async Task<double> Growth(string name) => (await lengthy).Number(name) - (await brief).Number(name);

        Assert.Equal(("scene01", "scene01"), ((await brief)["scene"], (await lengthy)["scene"]));
        Assert.InRange(await Growth("missions_won") + await Growth("missions_lost"), 4, 30);
        Assert.InRange(await Growth("heap_mb"), -20, 10);
    }
}
