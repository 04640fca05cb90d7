namespace Halvex.Game;

public enum SubscriptionType { WEEKLY, MONTHLY, MONTH3, YEARLY, CUSTOM_DAYS }

/// A membership: a welcome gift, the points of a VIP level, and boosts while it lasts.
public abstract class ISubscription : Record, IPurchaseableProduct
{
    public string Id = "";

    /// Keys of the text table.
    public string DefaultName = "", ShortName = "", DefaultDescription = "";
    public Asset<Picture>? Picture;
    public SubscriptionType Periodicity;
    public int CustomDays;

    /// The points that it brings to a player who has fewer.
    public int VipPoints;

    /// Granted when it starts.
    public List<PurchaseableCard> DailyRewards = [];
    public List<VipReward> Boosts = [];
    public SubscriptionItemUI? ItemUI;

    /// What it does, for its pop-up.
    public SceneObject? PromoUI;
    public bool visibleOnShop = true;

    public string GetId => Id;

    /// Where its id is saved while it is active.
    public abstract string IdKey { get; }

    /// The first holds its start.
    public abstract string[] DateKeys { get; }

    public ProductType GetProductType() => ProductType.SUBSCRIPTION;

    public bool IsSubscriptionActive() => SavedData.LoadString(IdKey) == Id;

    /// One of each kind at a time.
    public bool IsAvailable() => string.IsNullOrEmpty(SavedData.LoadString(IdKey));

    public DateTime ObtainPurchaseDate() => SavedMoment.Read(DateKeys[0]) ?? Clock.UtcNow;

    public abstract void OnPurchase();
}
