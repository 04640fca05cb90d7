using Halvex.Art;

namespace Halvex.Desktop;

/// What is done between scenes, so that the game stays small in memory and on disk.
static class Housekeeping
{
    /// Less garbage than this is not worth a pause.
    const long WorthCollecting = 120_000_000;

    static long allocatedAtCollection;
    static bool hasBegun;

    public static void Start() => Warmup.SceneReady += () =>
    {
        GiveMemoryBack();
        if (hasBegun) return;
        hasBegun = true;
        new Thread(TendCache) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    };

    static void GiveMemoryBack()
    {
        if (GC.GetTotalAllocatedBytes() - allocatedAtCollection < WorthCollecting) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Machine.ReturnFreedMemory();
        allocatedAtCollection = GC.GetTotalAllocatedBytes();
    }

    static void TendCache()
    {
        Sounds.MakeShortOnes();
        ArtCache.Sweep();
    }
}
