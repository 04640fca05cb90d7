namespace Halvex.Game;

/// One line in a list of rewards.
public class VipRewardUIData : Component
{
    public Image RewardIdcon;
    public Label Description;

    public void Show(VipReward reward)
    {
        (RewardIdcon.Picture, RewardIdcon.Color) = (reward.Reward.Icon?.Value, reward.Reward.Icon_colorsprite);
        Description.Text = reward.Description;
    }
}
