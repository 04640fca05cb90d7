namespace Halvex.Game;

/// So much of one kind of reward.
public class VipReward
{
    public VIPRewardData Reward;
    public float Quantity;

    public string Description => LoadLanguage.Format(Reward.MainDescription, Quantity);
}
