/*
 * Plays an ad service that reports loads and showings through one shared event. Load marks a kind
 * as ready and Show uses the mark up, so each showing needs a load before it.
 */
namespace Halvex.Engine;

public enum AdKind { Interstitial, Rewarded }

public enum AdEvent { Loaded, LoadFailed, Displayed, DisplayFailed, RevenuePaid, Hidden }

/// The advertising service. A desktop has no advertisements: one that is shown is over a moment later, and has paid nothing.
public static class Ads
{
    const float ShowSeconds = 0.3f;

    public static readonly Service Service = new("ads");

    static readonly HashSet<AdKind> ready = [];

    public static event Action<AdKind, AdEvent>? Happened;

    public static void Start(Action started) => Service.Ask(_ => started());

    public static bool IsReady(AdKind kind) => ready.Contains(kind);

    public static void Load(AdKind kind) => Service.Ask(hasAd =>
    {
        // A failed load leaves a mark from an earlier one standing.
        if (hasAd) ready.Add(kind);
        Happened?.Invoke(kind, hasAd ? AdEvent.Loaded : AdEvent.LoadFailed);
    });

    public static void Show(AdKind kind)
    {
        // Taken before the service answers: a second call right after the first ends in
        // DisplayFailed, and a refusal costs the ad too.
        bool wasReady = ready.Remove(kind);
        Service.Ask(isWilling =>
        {
            if (!wasReady || !isWilling)
            {
                Happened?.Invoke(kind, AdEvent.DisplayFailed);
                return;
            }
            Happened?.Invoke(kind, AdEvent.Displayed);
            Happened?.Invoke(kind, AdEvent.RevenuePaid);
            Device.After(ShowSeconds, () => Happened?.Invoke(kind, AdEvent.Hidden));
        });
    }

    internal static void Reset()
    {
        ready.Clear();
        // Listeners go too, and must subscribe again after a reset.
        Happened = null;
    }
}
