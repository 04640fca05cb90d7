using Halvex.Art;
using Halvex.Game;

namespace Halvex.Desktop;

/// What is done between scenes, so that the game stays small in memory and on disk.
static class Housekeeping
{
    /// Less garbage than this is not worth a pause.
    const long WorthCollecting = 20_000_000;

    /// Art that has just been made leaves more on the heap than this; a scene that only reads the cache stays far below.
    const long LargeHeap = 200_000_000;

    /// While art is made, memory is given back once the program has grown this large.
    const long LargeWhileWaiting = 950_000_000;

    /// A start that only reads the cache stays below this, and so shows its first scene without a pause.
    const long WorthCollectingFirst = 700_000_000;

    /// A mission's own heap stays below this.
    const long UsualHeap = 120_000_000;

    /// After a change of scene, first pictures and first moves leave garbage of their own for about so long.
    const int SecondsToSettle = 10;

    /// The runtime's pools let go of an array that nobody has used for a minute, but only in a collection.
    const int SecondsPooled = 65;

    static readonly Timer settling = new(_ => GiveBackInPassing());

    static long nextCollectionAt = WorthCollectingFirst;
    static bool hasBegun;

    static bool HoldsLargeHeap => GC.GetGCMemoryInfo(GCKind.Any).TotalCommittedBytes > LargeHeap;

    /// It waits for the next frame: by then nobody holds the last scene's art any longer, and the new one's has been drawn.
    public static void AfterSceneChange(Window window) => App.Post(() =>
    {
        window.DropIdleImages();
        GiveMemoryBack(evenIfLittle: GC.GetTotalMemory(forceFullCollection: false) > LargeHeap);
        GiveBackIn(SecondsToSettle);
        if (hasBegun) return;
        hasBegun = true;
        nextCollectionAt = Math.Min(nextCollectionAt, GC.GetTotalAllocatedBytes() + WorthCollecting);
        Precompiler.Start();
        new Thread(TendCache) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    });

    public static void WhileWaiting(float progress)
    {
        if (Environment.WorkingSet > LargeWhileWaiting) GiveMemoryBack();
    }

    static void GiveMemoryBack(bool evenIfLittle = false)
    {
        if (GC.GetTotalAllocatedBytes() < nextCollectionAt && !evenIfLittle) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Machine.ReturnFreedMemory();
        nextCollectionAt = GC.GetTotalAllocatedBytes() + WorthCollecting;
    }

    static void GiveBackIn(int seconds) => settling.Change(TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);

    /// For the middle of a fight: it works beside the game and moves nothing.
    static void GiveBackInPassing()
    {
        Sounds.ForgetWork();
        if (GC.GetTotalMemory(forceFullCollection: false) > UsualHeap) GiveBackIn(SecondsPooled);
        // After art was made beside the game much of the heap is empty, and only a collection with a pause gives that back.
        if (HoldsLargeHeap) App.Post(GiveBackOutsideFights);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Machine.ReturnFreedMemory();
    }

    static void GiveBackOutsideFights()
    {
        if (Startup.IsFighting) App.Post(GiveBackOutsideFights);
        else if (HoldsLargeHeap) GiveMemoryBack(evenIfLittle: true);
    }

    static void TendCache()
    {
        Sounds.MakeShortOnes();
        GiveBackInPassing();
        ArtCache.Sweep();
    }
}
