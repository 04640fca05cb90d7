/*
 * Turns the objectives of a mission file into MissionObjetive records, appended to a list the
 * caller owns. A blackboard objective carries a tree of conditions instead of a number.
 * parseObjetive reads a node of that tree, and ReadComposite calls it again for the children, so
 * the recursion ends at comparisons or at composites without children.
 */
using System.Globalization;
using static Halvex.Game.BlackboardObjetive;

namespace Halvex.Game;

// The section "Objetivos" of a mission file.
public static partial class MLoadMission
{
    /// <summary>
    /// Compared as text with the "type" attribute; any other value makes the node a composite.
    /// </summary>
    const string LeafCondition = "0";

    public static void loadObjetives(MissionConfigData missionconfigData) =>
        fill_objetives(xmlDoc.Children("Objetivos/Objetivo"), missionconfigData.objetives);

    /// <summary>
    /// Never clears the list; a caller that loads again must empty it first.
    /// </summary>
    public static void fill_objetives(List<MissionElement> objetives_node, List<MissionObjetive> objetives)
    {
        foreach (var node in objetives_node)
        {
            var kind = (MissionObjetiveTypes)WholeNumber(node.RequiredChild("CheckerId"));
            var objective = kind == MissionObjetiveTypes.BLACKBOARD_CONDITION
                ? new BlackboardObjetive { condition = parseObjetive(node.RequiredChild("condition")) }
                : new MissionObjetive { Value = node.Required<float>("Value") };
            objective.ObjType = kind;
            objective.Name = node.Required<string>("title");
            objetives.Add(objective);
        }
    }

    public static ObjCondition parseObjetive(MissionElement objetive_node)
    {
        bool isLeaf = objetive_node.RequiredAttribute<string>("type") == LeafCondition;
        ObjCondition condition = isLeaf ? ReadComparison(objetive_node) : ReadComposite(objetive_node);
        // Set on leaves and composites alike; without the attribute it is false.
        condition.SetMonitor(StrictAttribute<bool>(objetive_node, "is_monitor"));
        return condition;
    }

    static Condition ReadComparison(MissionElement node)
    {
        var leaf = new Condition
        {
            Cmp = (ComparisonType)node.Strict<int>("cmp"),
            DType = (DataType)node.Strict<int>("data"),
            DataName = node.Plain("name", ""),
        };
        // Only the value field that matches the data type is filled, and then "value" is required.
        if (leaf.DType == DataType.INT) leaf.DataInt = node.Required<int>("value");
        if (leaf.DType == DataType.FLOAT) leaf.DataFloat = node.Required<float>("value");
        if (leaf.DType == DataType.BOOL) leaf.DataBool = node.Required<bool>("value");
        if (leaf.DType == DataType.STRING) leaf.DataString = node.Required<string>("value");
        return leaf;
    }

    static CompositeCondition ReadComposite(MissionElement node)
    {
        var composite = new CompositeCondition
        {
            Op = (LogicalOp)StrictAttribute<int>(node, "op"),
            Negate = StrictAttribute<bool>(node, "negate"),
        };
        foreach (var child in node.Children("condition")) composite.AddCondition(parseObjetive(child));
        return composite;
    }

    /// <summary>
    /// An absent attribute gives the type's default, such as 0 or false. One that is present goes
    /// through the required reader, so a mistake is not mistaken for absence.
    /// </summary>
    static T StrictAttribute<T>(MissionElement node, string name) =>
        node.Attribute(name) == null ? default! : node.RequiredAttribute<T>(name);

    /// Unlike other integers this one may be written in any style, such as "4.0".
    static int WholeNumber(MissionElement node) =>
        int.TryParse(node.Value, NumberStyles.Any, CultureInfo.InvariantCulture, out int number) ? number : node.As<int>();
}
