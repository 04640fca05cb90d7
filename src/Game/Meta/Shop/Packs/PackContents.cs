/*
 * Builds one row per entry under its own object, lasting rewards above cards, after clearing what
 * is there, so that showing another pack does not pile up rows.
 */
namespace Halvex.Game;

/// What a pack holds, line by line, on its tile.
public class PackContents : Component
{
    public PrizeTile cardRow;
    public VipRewardUIData rewardRow;

    public void Show(IPurchaseablePack pack) => Show(pack.GetCards, pack.GetVipRewards);

    public void Show(List<PurchaseableCard> cards, List<VipReward> rewards)
    {
        Transform.DestroyChildren();
        rewards.ForEach(reward => rewardRow.Copy(Transform).Show(reward));
        PurchaseableCard.ToRewards(cards).ForEach(prize => cardRow.Copy(Transform).Show(prize));
    }
}
