namespace Halvex.Game;

/// Combines conditions. Each one that is asked switches its own lists; those after the deciding one are not asked.
public class CompositeComparison : SmartObjectCondition
{
    public enum LogicOperation { AND, OR }

    public LogicOperation Op;
    public bool Negate;
    public SmartObjectCondition[] Conditions = [];

    public override bool CheckCondition()
    {
        bool holds = Op switch
        {
            LogicOperation.AND => Conditions.All(condition => condition.CheckCondition()),
            LogicOperation.OR => Conditions.Any(condition => condition.CheckCondition()),
            _ => false,
        };
        return Conclude(holds != Negate);
    }
}
