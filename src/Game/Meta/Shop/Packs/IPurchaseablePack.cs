namespace Halvex.Game;

/// A bundle of cards in the shop, for good or for a limited time.
public interface IPurchaseablePack : IPurchaseableProduct
{
    /// The key of its title, and the stem of everything that is saved about it.
    string Name { get; }
    string DefaultDescription { get; }
    string MissionThatUnlocksIt { get; }

    /// Empty when no other pack has to be bought first.
    string OtherPackThatUnlocksIt { get; }
    bool OnlyOnePurchase { get; }
    List<PurchaseableCard> GetCards { get; }
}
