namespace Halvex.Game;

/// The contents of a pack in the pop-up and, for an offer, how much of its time and of its stock is left.
public class PackInfo : Component
{
    const int AllUnits = 1000, FewestUnits = 2;
    const int SeparatePriceFactor = 3;

    /// Each second, one chance in so many that somebody else takes up to so many units.
    const int SaleOdds = 4, LargestSale = 4;

    public Image picture;
    public CartaUI cardTemplate;
    public Row cards;
    public Label perks;
    public Label? PreviousFakePrize;

    /// Above 0, the comparison is with this much gold.
    public int FakePrize_Gold;
    public SceneObject? lastOpportunityObj;
    public SceneObject? OfertaExclusivaObj;
    public SceneObject? AvailableObj;
    public Label? TimeExpired;
    public Label? UnitsLimited;

    OfferPack? shownOffer;

    /// Without its offer, it neither counts down nor sells out.
    public void FillPackInfo(IPurchaseablePack pack, OfferPack? offer)
    {
        picture.Picture = TextureSpriteManager.GetSpriteFromAsset(pack.Picture);
        cards.Transform.DestroyChildren();
        foreach (var (card, amount) in PurchaseableCard.ToRewards(pack.GetCards))
            cardTemplate.Copy(cards.Transform).UpdateCarta(card, false, amount);
        perks.Text = string.Join("   ", pack.GetVipRewards.Select(reward => reward.Description));
        string worth = FakePrize_Gold > 0
            ? $"{FakePrize_Gold} {LoadLanguage.gettext("GOLD")}"
            : Purchases.PriceText(pack.GetId, SeparatePriceFactor);
        PreviousFakePrize?.Text = $"{LoadLanguage.gettext("PURCHASE IT SEPARATELY COST")} {worth}";
        shownOffer = offer;
    }

    protected override void OnStarted()
    {
        if (shownOffer is not { } offer) return;

        OfertaExclusivaObj?.IsOn = offer.isExclusiveOffer;
        if (offer.isExclusiveOffer) return;

        TimeSpan left = PurchaseablePackUtils.TimeLeft(offer);
        if (left > TimeSpan.Zero) StartRoutine(updateCounterTime(offer, left));
        else lastOpportunityObj?.IsOn = true;
    }

    IEnumerator updateCounterTime(OfferPack offer, TimeSpan left)
    {
        string unitsSaved = PurchaseablePackUtils.UnitsKey(offer);
        int units = Maths.CeilToInt((float)(left / offer.Length) * AllUnits);
        units = Math.Max(Math.Min(units, SavedData.LoadInt(unitsSaved, AllUnits)), FewestUnits);
        AvailableObj?.IsOn = true;
        for (; left > TimeSpan.Zero; left -= TimeSpan.FromSeconds(1))
        {
            TimeExpired?.Text = $"{LoadLanguage.gettext("Available")} {ConvertTime.TimeSpanToString(left)}";
            UnitsLimited?.Text = $"{LoadLanguage.gettext("This pack is limited to 1000 units. Units available:")} {units}";
            yield return Wait.Seconds(1);
            if (UnitsLimited == null || Random.Range(0, SaleOdds) != 0) continue;

            units = Math.Max(units - Random.Range(1, LargestSale + 1), FewestUnits);
            SavedData.SaveInt(unitsSaved, units);
        }
        AvailableObj?.IsOn = false;
        lastOpportunityObj?.IsOn = true;
        GetInParent<OfferPopUp>()?.isLastChance = true;
    }
}
