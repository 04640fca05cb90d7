namespace Halvex.Tests;

public class MemoryTests
{
    /// A scene weighs about 3 MB without its meshes, so one that stays behind with each mission shows at once.
    [Fact]
    public async Task Half_an_hour_of_play_needs_no_more_memory_than_ten_minutes()
    {
        static Task<GameRun> Play(int minutes) =>
            Task.Run(() => GameRun.OnItsOwn("--bot", "--frames", $"{minutes * 3600}").AssertClean());

        var (brief, lengthy) = (Play(10), Play(30));
        async Task<double> Growth(string name) => (await lengthy).Number(name) - (await brief).Number(name);

        Assert.InRange(await Growth("missions_won"), 5, 30);
        Assert.InRange(await Growth("heap_mb"), -20, 15);
    }
}
