using DataType = Halvex.Game.SmartObjectsGlobalBlackboard.DataType;

namespace Halvex.Game;

/// Compares a value of the blackboard, on the left, with a constant.
public class CompareBlackboard : SmartObjectCondition
{
    public enum ComparisonType { EQ, NEQ, LT, LE, GT, GE }

    /// When empty, the scene's.
    public SmartObjectsGlobalBlackboard? Blackboard;
    public DataType ReadTypeData;
    public ComparisonType Comparison;
    public string DataName = "";
    public bool DataBool;
    public int DataInt;
    public float DataFloat;
    public string DataString = "";

    public override bool CheckCondition()
    {
        var board = Blackboard ?? SmartObjectsGlobalBlackboard.instance!;
        bool? holds = ReadTypeData switch
        {
            DataType.INT => board.CompareNumber(DataName, Comparison, DataInt),
            DataType.FLOAT => board.CompareNumber(DataName, Comparison, DataFloat),
            DataType.BOOL_AND or DataType.BOOL_OR => board.CompareValue(DataName, Comparison, DataBool),
            DataType.STRING => board.CompareValue(DataName, Comparison, DataString),
            _ => null,
        };
        // A comparison that makes no sense for the kind switches nothing.
        return holds is { } outcome && Conclude(outcome);
    }
}
