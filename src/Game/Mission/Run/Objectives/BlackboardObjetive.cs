namespace Halvex.Game;

/// An objective that is judged by a tree of conditions over the scene's blackboard.
public class BlackboardObjetive : MissionObjetive
{
    public enum ComparisonType { EQ, NEQ, LT, LE, GT, GE }

    public enum DataType { INT, FLOAT, BOOL, STRING }

    public enum LogicalOp { AND, OR }

    public ObjCondition condition;

    /// A monitor is watched during play and fails the objective the moment it stops holding.
    public interface ObjCondition
    {
        bool Eval();
        bool CheckMonitor();
        bool IsMonitor();
        void SetMonitor(bool ismonitor);
        void SetBlackboard(SmartObjectsGlobalBlackboard bb);
    }

    /// Compares a value of the blackboard, on the left, with a constant.
    public class Condition : ObjCondition
    {
        public string DataName = "";
        public ComparisonType Cmp;
        public DataType DType;
        public bool DataBool;
        public int DataInt;
        public float DataFloat;
        public string? DataString;
        public SmartObjectsGlobalBlackboard Bb;
        public bool isMonitor;

        /// It wants a number of things, whose count can be shown.
        public bool IsCount => DType == DataType.INT && Cmp == ComparisonType.GE;

        public int Reached => Bb.ExistsData(DataName) ? Math.Min(Bb.GetData<int>(DataName), DataInt) : 0;

        public bool Eval()
        {
            var comparison = (CompareBlackboard.ComparisonType)Cmp;
            bool? holds = DType switch
            {
                DataType.INT => Bb.CompareNumber(DataName, comparison, DataInt),
                DataType.FLOAT => Bb.CompareNumber(DataName, comparison, DataFloat),
                DataType.BOOL => Bb.CompareValue(DataName, comparison, DataBool),
                DataType.STRING => Bb.CompareValue(DataName, comparison, DataString),
                _ => null,
            };
            return holds == true;
        }

        public bool CheckMonitor() => !isMonitor || Eval();

        public bool IsMonitor() => isMonitor;

        public void SetMonitor(bool ismonitor) => isMonitor = ismonitor;

        public void SetBlackboard(SmartObjectsGlobalBlackboard bb) => Bb = bb;
    }

    public class CompositeCondition : ObjCondition
    {
        public LogicalOp Op;
        public List<ObjCondition> conditions = [];
        public List<ObjCondition> monitors = [];
        public bool Negate;
        public bool isMonitor;

        public void AddCondition(ObjCondition child)
        {
            conditions.Add(child);
            if (child.IsMonitor()) monitors.Add(child);
        }

        public bool Eval() => Combine(conditions, child => child.Eval());

        // With nothing to watch, an OR or a negated AND would come out false and fail the objective in its first second.
        public bool CheckMonitor() => monitors.Count == 0 || Combine(monitors, child => child.CheckMonitor());

        public bool IsMonitor() => isMonitor;

        public void SetMonitor(bool ismonitor) => isMonitor = ismonitor;

        public void SetBlackboard(SmartObjectsGlobalBlackboard bb)
        {
            foreach (var child in conditions) child.SetBlackboard(bb);
        }

        bool Combine(List<ObjCondition> children, Predicate<ObjCondition> holds) =>
            (Op == LogicalOp.AND ? children.TrueForAll(holds) : children.Exists(holds)) != Negate;
    }
}
