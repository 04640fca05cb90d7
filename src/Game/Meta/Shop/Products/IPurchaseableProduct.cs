namespace Halvex.Game;

public enum ProductType { GOLD, PACK, SUBSCRIPTION, AU }

/// Anything that the store sells. Its price is the store's business.
public interface IPurchaseableProduct
{
    string GetId { get; }

    ProductType GetProductType();

    /// Whether the player has earned the right to buy it.
    bool IsAvailable();

    /// Grants it, once the store has confirmed the purchase.
    void OnPurchase();
}
