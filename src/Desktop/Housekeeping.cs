using Halvex.Art;

namespace Halvex.Desktop;

/// What is done between scenes, so that the game stays small in memory and on disk.
static class Housekeeping
{
    /// Less garbage than this is not worth a pause.
    const long WorthCollecting = 60_000_000;

    /// While art is made, memory is given back once the program has grown this large.
    const long LargeWhileWaiting = 950_000_000;

    static long allocatedAtCollection;
    static bool hasBegun;

    public static void AfterSceneChange()
    {
        // The first picture is not kept waiting for the little that reading the cache leaves behind.
        if (hasBegun || GC.GetTotalAllocatedBytes() > LargeWhileWaiting) GiveMemoryBack();
        if (hasBegun) return;
        hasBegun = true;
        new Thread(TendCache) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    public static void WhileWaiting(float progress)
    {
        if (Environment.WorkingSet > LargeWhileWaiting) GiveMemoryBack();
    }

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
