namespace Halvex.Game;

/// A second advertising service that is always ready and never has anything to show.
public class VantorAdsHandler : Component
{
    public bool IsInitialized() => true;

    public bool IsReady() => true;

    public bool IsVideoAvailable() => true;

    public bool HasVideo() => true;

    public bool IsShowingVideo() => false;

    public IEnumerator ShowAdCoroutine(string zone, string source_id, string placementid)
    {
        yield return ApplovinAdsHandler.NotShown;
    }
}
