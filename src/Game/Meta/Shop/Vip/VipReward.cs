namespace Halvex.Game;

/// So much of one kind of reward.
public class VipReward
{
    public VIPRewardData Reward;
    public float Quantity;

    /// Otherwise it changes what the player has for good.
    public bool Temporal = true;

    /// Otherwise it is added to the value.
    public bool isAbsoluteValue = true;

    public string Description => LoadLanguage.Format(Reward.MainDescription, isAbsoluteValue ? Quantity : $"+{Quantity}");
}
