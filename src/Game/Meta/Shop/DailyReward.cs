namespace Halvex.Game;

/// A daily task: a counter that must reach a quantity, and what that pays.
public class DailyReward : Record
{
    public int RewardID;
    public string VariableToCheckName = "";
    public int Quantity;
    public int GoldPrize;
    public int MoneyPrize;
    public int ExperiencePrize;
}
