namespace Halvex.Game;

/// A pack that is on offer for some time: every year from one day on, or once, from when the player has earned it.
public class OfferPack : Record, IPurchaseablePack
{
    public enum EOfferType { EVENT, INGAME }

    public string Id = "";
    public string description = "";
    public PurchaseablePack pack;
    public EOfferType OfferType;
    public int AvailableDateDay = 1, AvailableDateMonth = 1;
    public int AvailableDays = 2, AvailableHours, AvailableMinutes;
    public List<TimeToShowPurchaseablePackOffer> TimesToShow = [];

    /// As a level of a chain, it is reached only while one of its reminders is due.
    public bool isExclusiveOffer;
    public int MinimumPurchaserLevel;
    public int purchaserExperienceOnBuy, purchaserExperienceOnDecline;

    /// This offer steps aside once that one has been earned.
    public OfferPack? NextPack;

    /// What a player who has bought enough is offered instead.
    public OfferPack? NextLevelPack;
    public OfferPackItemUI? PrefabUIItem;

    public bool OnlyOnePurchase { get; set; } = true;

    public PackInfo? Info { get; set; }

    public TimeSpan Length => new(AvailableDays, AvailableHours, AvailableMinutes, 0);

    public string GetId => Id;

    public string DefaultDescription => description;

    public Asset<Picture>? Picture => pack.Picture;

    public string MissionThatUnlocksIt => pack.MissionUnlocksIt;

    public string OtherPackThatUnlocksIt => pack.OtherPackUnlocksIt;

    public List<PurchaseableCard> GetCards => pack.Cards;

    public List<VipReward> GetVipRewards => pack.VipRewards;

    public int PurchaserExperienceOnPurchase => purchaserExperienceOnBuy;

    public int PurchaserExperienceOnDecline => purchaserExperienceOnDecline;

    public ProductType GetProductType() => ProductType.PACK;

    public bool IsAvailable() => PurchaseablePackUtils.IsEarned(this);

    public bool IsNextPackAvailable() => NextPack?.IsAvailable() == true;

    public void OnPurchase() => PurchaseablePackUtils.PurchasePack(this);

    /// The level of its chain that the player reaches.
    public OfferPack ObtainPack(DateTime now)
    {
        if (NextLevelPack is not { } next || PurchaseablePackUtils.PurchaserLevel < next.MinimumPurchaserLevel) return this;
        if (!PurchaseablePackUtils.CanBeBought(next) || next.pack.IsWithheld) return this;

        return next.isExclusiveOffer && PurchaseablePackUtils.IsMessageAvailable(next, now) < 0 ? this : next.ObtainPack(now);
    }

    /// In UTC, the local midnight at which a yearly offer begins: last year's while that still runs, else this year's.
    public DateTime GetAvailableDate(DateTime now)
    {
        int year = SavedMoment.ToLocal(now).Year;
        return now < StartIn(year - 1) + Length + PurchaseablePackUtils.Grace ? StartIn(year - 1) : StartIn(year);
    }

    DateTime StartIn(int year)
    {
        DateTime midnight = new DateTime(year, AvailableDateMonth, 1).AddDays(AvailableDateDay - 1);
        return midnight - Clock.Zone.GetUtcOffset(midnight);
    }
}
