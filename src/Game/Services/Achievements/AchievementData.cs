namespace Halvex.Game;

/// An achievement: complete when a saved counter compares with a quantity in the given way.
public class AchievementData : Record
{
    public enum ComparisonTypeEnum { LT, LE, EQ, GT, GE }

    public string descripcionGeneral = "";
    public string ID_Android = "";

    /// For other platforms and their trials; the game reads none of these.
    public string Test_ID_Android = "", Test_ID_iOS = "", ID_iOS = "";

    public string VariableToCheck = "";
    public int Quantity;
    public ComparisonTypeEnum Comparison;

    public string ID => ID_Android;
}
