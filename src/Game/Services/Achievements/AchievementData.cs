namespace Halvex.Game;

/// An achievement: complete when a saved counter compares with a quantity in the given way.
public class AchievementData : Record
{
    public enum ComparisonTypeEnum { LT, LE, EQ, GT, GE }

    public string descripcionGeneral = "";
    public string ID_Android = "";
    public string VariableToCheck = "";
    public int Quantity;
    public ComparisonTypeEnum Comparison;

    public string ID => ID_Android;
}
