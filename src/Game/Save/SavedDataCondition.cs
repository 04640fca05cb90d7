namespace Halvex.Game;

/// A condition over saved values that content files can state: comparisons and further conditions, joined by rules.
public class SavedDataCondition : Record
{
    /// `NOT` looks at the first of its operands only.
    public enum CompositeConditionType { AND, OR, NOT }

    public List<SavedDataCondition> OtherConditions = [];
    public CompositeConditionType OtherConditionsType;
    public List<SimpleCondition> MyConditions = [];
    public CompositeConditionType MyConditionsType;
    /// Joins the result of the other conditions with that of this one's comparisons.
    public CompositeConditionType CompositeType;

    public bool Evaluate() =>
        OtherConditions.Count == 0 ? myconditions_eval() : Join(CompositeType, [others_eval(), myconditions_eval()]);

    public bool others_eval() => Join(OtherConditionsType, [.. OtherConditions.Select(other => other.Evaluate())]);

    public bool myconditions_eval() => Join(MyConditionsType, [.. MyConditions.Select(comparison => comparison.eval())]);

    static bool Join(CompositeConditionType rule, List<bool> operands) => operands.Count > 0 && rule switch
    {
        CompositeConditionType.NOT => !operands[0],
        CompositeConditionType.OR => operands.Contains(true),
        _ => !operands.Contains(false),
    };
}
