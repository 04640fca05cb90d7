namespace Halvex.Game;

/// The reward of one tier on one of the two rows.
public class CanvasUIBattlePassItemDrawer : Component
{
    public SceneObject content;
    public SceneObject premiumLook;
    public PrizeTile prize;
    public SceneObject claimButton;
    public SceneObject claimedMark;
    public SceneObject lockImage;
    public CanvasAnimation newTierEffect;
    public CratesData cratesData;

    _SortedCards? reward;
    bool isfree;
    int tier, pointsToUnlock;

    string ClaimedKey => CanvasUIBattlePass.GetClaimedKey(tier, isfree);

    public void SetData(BattePass_item season, int tier, bool isfree)
    {
        (this.tier, this.isfree, pointsToUnlock) = (tier, isfree, season.PointsOf(tier));
        reward = season.TierList[tier].Reward(isfree);
        (content.IsOn, premiumLook.IsOn) = (reward != null, !isfree);
        if (reward != null) prize.Show(reward.card_info, reward.num_cards);
    }

    public void UpdateData(int points)
    {
        claimedMark.IsOn = SavedData.LoadBool(ClaimedKey);
        lockImage.IsOn = !isfree && !CanvasUIBattlePass.IsPremium;
        claimButton.IsOn = points >= pointsToUnlock && !claimedMark.IsOn && !lockImage.IsOn;
    }

    public void Press_Claim()
    {
        if (SavedData.LoadBool(ClaimedKey)) return;

        SavedData.SaveBool(ClaimedKey, true);
        UpdateData(pointsToUnlock);
        RewardsHelper.Give([reward], "battlepass", "BATTLEPASS", cratesData);
    }
}
