/*
 * Activate narrows offerPacks to those that are current, available and not withheld, picks one at
 * random and fills the banner with it. If none is left, the banner stays as it is.
 */
namespace Halvex.Game;

/// On the end screen: one of the offers for beginners that are running, drawn by lot.
public class StarterPackBuyOnCanvasFinal : OfferBanner
{
    public List<OfferPack> offerPacks = [];
    public Image picture;
    public Label TimeLeftText;

    public void Activate()
    {
        List<OfferPack> running = offerPacks.FindAll(offer => PurchaseablePackUtils.IsCurrent(offer) && !offer.pack.IsWithheld
            && PurchaseablePackUtils.IsOfferAvailable(offer, Clock.UtcNow));
        // Show sets pack, so a second call keeps the offer already drawn.
        if (pack != null || running.Count == 0) return;

        OfferPack chosen = Random.Pick(running);
        Show(chosen);
        picture.Picture = TextureSpriteManager.GetSpriteFromAsset(chosen.Picture);
        TimeLeftText.Text = ConvertTime.TimeSpanToString(PurchaseablePackUtils.TimeLeft(chosen));
        GetInChildren<PackContents>()?.Show(chosen);
        myanimation?.StartingAndShow();
    }
}
