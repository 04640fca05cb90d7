/*
 * Holds one gold product and works out its bonuses, which GoldPurchasesUtils must read before it
 * marks the product as bought, because FirstTimeBonus is 0 from then on.
 */
namespace Halvex.Game;

/// An amount of gold that the store sells.
public class GoldPurchase : IPurchaseableProduct
{
    public string Id = "";

    /// Key of its title.
    public string DefaultName = "";
    public Asset<Picture>? Picture;
    public int Quantity;
    public int VIPPoints;
    public float FirstTimeBonusPerc = 0.5f;
    public GoldItemProductUI? PrefabUI;

    public string GetId => Id;

    public int FirstTimeBonus => GoldPurchasesUtils.IsFirstPurchase(this) ? (int)(FirstTimeBonusPerc * Quantity) : 0;

    /// <summary>
    /// Multiplies before dividing and drops the fraction: 250 gold at 5 percent gives 12.
    /// </summary>
    public int VipExtra => Quantity * Korvane.player_CurrentExtraGold / 100;

    public ProductType GetProductType() => ProductType.GOLD;

    public bool IsAvailable() => true;

    public void OnPurchase() => GoldPurchasesUtils.ApplyPurchasedProduct(this);
}
