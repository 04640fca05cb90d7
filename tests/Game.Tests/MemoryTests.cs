namespace Halvex.Tests;

public class MemoryTests : WorldTest
{
    /// A scene weighs about 3 MB without its meshes, so one that stays behind with each mission shows at once.
    [Fact]
    public void Half_an_hour_of_play_needs_no_more_memory_than_ten_minutes()
    {
        double HeapAfter(int minutes) => GameRun
            .Start("--bot", "--frames", $"{minutes * 3600}", "--data", Path.Combine(App.DataFolder, $"{minutes}"))
            .AssertClean().Number("heap_mb");

        Assert.InRange(HeapAfter(30) - HeapAfter(10), -20, 15);
    }
}
