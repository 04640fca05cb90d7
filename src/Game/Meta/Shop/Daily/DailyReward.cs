namespace Halvex.Game;

/// A daily task: a counter that must reach a quantity, and what that pays.
public class DailyReward : Record
{
    public enum ComparisonTypeEnum { LT, LE, EQ, GT, GE }

    public int RewardID;
    public string VariableToCheckName = "";
    public int Quantity;
    public ComparisonTypeEnum Comparison = ComparisonTypeEnum.GE;

    /// Key of a text whose {0} is the quantity.
    public string Description = "";
    public Asset<Picture>? Icon;
    public bool ShowTimer;
    public int GoldPrize;
    public int MoneyPrize;
    public int ExperiencePrize;
}
