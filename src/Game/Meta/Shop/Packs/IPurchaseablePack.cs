namespace Halvex.Game;

/// A bundle of cards in the shop, for good or for a limited time.
public interface IPurchaseablePack : IPurchaseableProduct
{
    /// The key of its title, and the stem of everything that is saved about it: unique, and never to be changed.
    string Name { get; }

    string DefaultDescription { get; }

    string MissionThatUnlocksIt { get; }

    /// Empty when no other pack has to be bought first.
    string OtherPackThatUnlocksIt { get; }

    bool OnlyOnePurchase { get; }

    Asset<Picture>? Picture { get; }

    /// The layout of its contents in the pop-up.
    PackInfo? Info { get; }

    List<PurchaseableCard> GetCards { get; }

    /// They hold for good.
    List<VipReward> GetVipRewards { get; }

    int PurchaserExperienceOnPurchase { get; }

    int PurchaserExperienceOnDecline { get; }
}
