/*
 * Draws one reward of a battle pass tier and hands it out. SetData must come first, since it
 * stores the tier, the row and the threshold that the other methods work from. UpdateData then
 * sets the marks and the button from the player's points and the saved flag, and Press_Claim sets
 * that flag and gives the cards.
 */
namespace Halvex.Game;

/// The reward of one tier on one of the two rows.
public class CanvasUIBattlePassItemDrawer : Component
{
    public SceneObject content;
    public SceneObject premiumLook;
    public PrizeTile prize;

    /// Only cards of the collection have one.
    public Label category;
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
        // A tier may have nothing on this row; the content is already off by now, so the tile and
        // the label can keep their old values.
        if (reward is not { card_info: var card }) return;

        prize.Show(card, reward.num_cards);
        category.Text = card.categoria == DataCard._categoria.carta_otras ? "" : CardTexts.Category(card);

        // The pass gives a hero or a weapon whole.
        if (card.categoria is DataCard._categoria.carta_personaje or DataCard._categoria.carta_weapon) prize.amount.Text = "";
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

        // Saved before the cards are given, so that a second press finds the flag and returns.
        SavedData.SaveBool(ClaimedKey, true);
        // The player's points are not kept here. The tier's own threshold passes the test on
        // points, and the button goes off because the flag is now set.
        UpdateData(pointsToUnlock);
        RewardsHelper.Give([reward!], "battlepass", "BATTLEPASS", cratesData);
    }
}
