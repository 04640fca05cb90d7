namespace Halvex.Game;

/// A pass that the store sells: some cards at once, and boosts for so many hours.
public class AdvancedUserIAP : Record, IPurchaseableProduct
{
    public int Level;
    public int Hours;
    public string Id = "";

    /// Keys of the text table.
    public string DefaultName = "", ShortName = "", DefaultDescription = "";
    public Asset<Picture>? imageasset_bg;
    public AdvancedUserItemUI? PrefabUIItem;
    public List<VipReward> Boosts = [];
    public List<PurchaseableCard> Cards = [];

    public string GetId => Id;

    public string LengthText =>
        LoadLanguage.Format("NAME_AND_VALUE", LoadLanguage.gettext("LENGTH"), $"{Hours} {LoadLanguage.gettext("HOURS")}");

    public ProductType GetProductType() => ProductType.AU;

    /// Unlike other products: whether it is the one that runs.
    public bool IsAvailable() => AdvancedUserUtils.GetAULevel() == Level;

    public void OnPurchase() => AdvancedUserUtils.ActivateAU(this);
}
