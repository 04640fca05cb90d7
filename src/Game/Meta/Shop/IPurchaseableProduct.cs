namespace Halvex.Game;

public enum ProductType { GOLD, PACK, SUBSCRIPTION, AU }

/// Anything that the store sells.
public interface IPurchaseableProduct
{
    string GetId { get; }

    ProductType GetProductType();

    /// Grants it, once the store has confirmed the purchase.
    void OnPurchase();
}
