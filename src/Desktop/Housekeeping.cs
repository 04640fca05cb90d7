using Halvex.Art;

namespace Halvex.Desktop;

/// What is done between scenes, so that the game stays small in memory and on disk.
static class Housekeeping
{
    /// Less garbage than this is not worth a pause.
    const long WorthCollecting = 60_000_000;

    /// Art that has just been made leaves more on the heap than this; a scene that only reads the cache stays far below.
    const long LargeHeap = 200_000_000;

    /// While art is made, memory is given back once the program has grown this large.
    const long LargeWhileWaiting = 950_000_000;

    /// A start that only reads the cache stays below this, and so reaches its mission without a pause.
    const long WorthCollectingFirst = 700_000_000;

    static long nextCollectionAt = WorthCollectingFirst;
    static bool hasBegun;

    public static void AfterSceneChange()
    {
        if (GC.GetTotalMemory(forceFullCollection: false) > LargeHeap) nextCollectionAt = 0;
        GiveMemoryBack();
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
        if (GC.GetTotalAllocatedBytes() < nextCollectionAt) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Machine.ReturnFreedMemory();
        nextCollectionAt = GC.GetTotalAllocatedBytes() + WorthCollecting;
    }

    static void TendCache()
    {
        Sounds.MakeShortOnes();
        ArtCache.Sweep();
    }
}
