namespace Halvex.Art;

/// Bakes a scene's landscape in the background, so that a loading screen can show how far it is.
/// With a filled cache, without a window, or for a scene without a landscape, it is over at once.
public sealed class LandscapeBake : Wait
{
    static readonly Dictionary<string, LandscapeBake> Begun = [];

    readonly Task work = Task.CompletedTask;
    volatile float progress;

    LandscapeBake(string scene)
    {
        if (App.IsHeadless || Scene.Read(scene) is not { } dormant || dormant.GetInChildren<Landscape>() == null) return;
        var site = new Site([dormant.Transform]);
        if (ArtCache.Has(Landscape.Maker, site.Key)) return;
        // A failure is not lost: the scene bakes again when it opens, and reports it then.
        work = Task.Run(() => { Baked.Of(site, share => progress = share); });
    }

    /// From 0 to 1.
    public float Progress => IsOver ? 1 : progress;

    public override bool IsOver => work.IsCompleted;

    /// Begins the bake, or returns the one that was begun before.
    public static LandscapeBake For(string scene) =>
        Begun.TryGetValue(scene, out var begun) ? begun : Begun[scene] = new LandscapeBake(scene);

    /// Blocks until a bake in the background has filled the cache, rather than doing its work twice.
    internal static void AwaitAll() => SpinWait.SpinUntil(() => Begun.Values.All(bake => bake.IsOver));
}
