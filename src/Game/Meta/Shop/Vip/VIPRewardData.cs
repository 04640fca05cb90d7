namespace Halvex.Game;

/// A kind of reward that a VIP level or another boost can put in force.
public class VIPRewardData : Record
{
    public enum VipRewardType
    {
        EXTRA_GOLDEN, MAX_ENERGY, MAX_TICKETS, MAX_REPLAYS, BONUS_EXP_MULTIPLIER, BONUS_DAILYREWARDS_MULTIPLIER,
        INFINITE_ENERGY, NO_SKILLS_TIMES, DAILY_GOLD, MAX_EVENTTICKETS, PREMIUM_SUBSCRIPTION,
    }

    public VipRewardType RewardType;
    public Asset<Picture>? Icon;
    public Color Icon_colorsprite = Color.White;

    /// Key of a text whose {0} is the quantity.
    public string MainDescription = "";

    /// For the catalogue's author; the game does not read it.
    public DataCard? AssociatedCard;
}
