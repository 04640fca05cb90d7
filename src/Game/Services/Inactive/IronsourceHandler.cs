namespace Halvex.Game;

/// An advertising service without advertisements: only a skip ticket earns its reward.
public class IronsourceHandler : Component
{
    public IEnumerator ShowAdCoroutine(string zone, string source_id, string placementid)
    {
        if (!Korvane.isPremiumAdsOffer_purchased) yield break;

        for (IEnumerator offer = skipvideoreward_manager.Offer(); offer.MoveNext();)
            yield return offer.Current is skipvideoreward_manager.Watch ? ApplovinAdsHandler.NotShown : offer.Current;
    }
}
