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

    /// During play it lengthens a frame, and so is done only once the program has grown this large.
    const long LargeWhilePlaying = 550_000_000;

    /// A start that only reads the cache stays below this, and so shows its first scene without a pause.
    const long WorthCollectingFirst = 700_000_000;

    /// A heap at rest has about half as much room to spare.
    const long UsuallyFree = 40_000_000;

    /// After a change of scene, first pictures and then first moves leave garbage of their own.
    static readonly int[] SecondsToSettle = [2, 8];

    /// Until a scene is at rest, and from then on: scenery that comes into view leaves garbage behind.
    const int SecondsBetweenCollections = 5, SecondsAtRest = 30;

    static long nextCollectionAt = WorthCollectingFirst;
    static CancellationTokenSource settling = new();
    static bool hasBegun;

    /// For a while the next scene is in memory beside the last one.
    public static void BeforeSceneChange()
    {
        if (!hasBegun) return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Machine.ReturnFreedMemory();
    }

    /// It waits for the next frame: by then nobody holds the last scene's art any longer, and the new one's has been drawn.
    public static void AfterSceneChange(Window window) => App.Post(() =>
    {
        window.DropIdleImages();
        Mesh.ForgetFresh();
        GiveMemoryBack(evenIfLittle: GC.GetTotalMemory(forceFullCollection: false) > LargeHeap);
        settling.Cancel();
        settling = new();
        _ = GiveBackInPassing(settling.Token);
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

    /// Beside a fight: it moves nothing, and so gives back only some of what is free each time.
    static async Task GiveBackInPassing(CancellationToken nextChange)
    {
        foreach (int seconds in SecondsToSettle)
        {
            await Task.Delay(TimeSpan.FromSeconds(seconds), nextChange);
            CollectInPassing();
        }
        while (true)
        {
            await Task.Delay(TimeSpan.FromSeconds(SecondsBetweenCollections), nextChange);
            var memory = GC.GetGCMemoryInfo(GCKind.Any);
            long free = memory.TotalCommittedBytes - memory.HeapSizeBytes + memory.FragmentedBytes;
            if (free < UsuallyFree) await Task.Delay(TimeSpan.FromSeconds(SecondsAtRest), nextChange);
            CollectInPassing();
        }
    }

    static void CollectInPassing()
    {
        Sounds.ForgetWork();
        Mesh.ForgetFresh();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        if (Environment.WorkingSet > LargeWhilePlaying) Machine.ReturnFreedMemory();
    }

    static void TendCache()
    {
        Sounds.MakeShortOnes();
        ArtCache.Sweep();
    }
}
