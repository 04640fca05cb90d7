namespace Halvex.Game;

/// A pack that stays in the shop once its mission has been won.
public class PurchaseablePack : Record, IPurchaseablePack
{
    public string Id = "";
    public string description = "";
    public string MissionUnlocksIt = "";
    public string OtherPackUnlocksIt = "";

    /// Keys of saved values: the pack is withheld while the first is true, or the second is missing.
    public string VariableConditionIncompatible = "", VariableConditionCompatibleIfExist = "";
    public bool OnlyForNoPurchasers;
    public int purchaserExperienceOnBuy, purchaserExperienceOnDecline;
    public List<PurchaseableCard> Cards = [];
    public List<VipReward> VipRewards = [];
    public PackItemUI? PrefabUIItem;

    public bool OnlyOnePurchase { get; set; }

    public Asset<Picture>? Picture { get; set; }

    public PackInfo? Info { get; set; }

    public string GetId => Id;

    public string DefaultDescription => description;

    public string MissionThatUnlocksIt => MissionUnlocksIt;

    public string OtherPackThatUnlocksIt => OtherPackUnlocksIt;

    public List<PurchaseableCard> GetCards => Cards;

    public List<VipReward> GetVipRewards => VipRewards;

    public int PurchaserExperienceOnPurchase => purchaserExperienceOnBuy;

    public int PurchaserExperienceOnDecline => purchaserExperienceOnDecline;

    public bool IsIncompatible => VariableConditionIncompatible != "" && SavedData.LoadBool(VariableConditionIncompatible);

    public bool IsWithheld => IsIncompatible
        || (VariableConditionCompatibleIfExist != "" && !SavedData.HasData(VariableConditionCompatibleIfExist))
        || (OnlyForNoPurchasers && IAPManager.IsConsumer);

    /// What it holds is worth its price by now.
    public bool IsFilled => Cards.TrueForAll(line => line.IsReady);

    public ProductType GetProductType() => ProductType.PACK;

    public virtual bool IsAvailable() => PurchaseablePackUtils.IsEarned(this);

    public void OnPurchase() => PurchaseablePackUtils.PurchasePack(this);
}
