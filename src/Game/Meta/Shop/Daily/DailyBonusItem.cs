namespace Halvex.Game;

/// The prize of one day of the bonus, and perhaps a boost for the rest of that day.
public class DailyBonusItem
{
    public List<PurchaseableCard> cards = [];
    public VipReward? AssociatedBoost;
}
