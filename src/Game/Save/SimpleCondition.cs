/*
 * Tests one saved value against a constant: `eval` picks the constant and the loader by
 * `Primitive`, then `Comparison` decides by equality or by order.
 */
namespace Halvex.Game;

/// Compares a constant, on the left, with a saved value. Mind that `GT` includes equality and `GE` does not.
public class SimpleCondition
{
    public enum PrimitiveType { INT, BOOL, STRING, FLOAT }

    public enum ComparisonType { EQ, NEQ, GT, GE, LT, LE }

    public string KEY = "";
    public int VALUE_INT;
    public float VALUE_FLOAT;
    public string VALUE_STRING = "";
    public bool VALUE_BOOL;
    public PrimitiveType Primitive;
    public ComparisonType Comparison;

    public bool eval() => Primitive switch
    {
        PrimitiveType.BOOL => HoldsForEquality(VALUE_BOOL == SavedData.LoadBool(KEY)),
        PrimitiveType.STRING => HoldsForEquality(VALUE_STRING == SavedData.LoadString(KEY, null)),
        PrimitiveType.FLOAT => HoldsForOrder(VALUE_FLOAT.CompareTo(SavedData.LoadFloat(KEY))),
        _ => HoldsForOrder(VALUE_INT.CompareTo(SavedData.LoadInt(KEY))),
    };

    /// <summary>
    /// A bool or string condition can hold only for `EQ` or `NEQ`; the four ordering comparisons
    /// give false whatever is saved.
    /// </summary>
    bool HoldsForEquality(bool isEqual) => Comparison == (isEqual ? ComparisonType.EQ : ComparisonType.NEQ);

    /// <summary>
    /// With 5 against a saved 5 `order` is 0, so `GT` and `LE` hold, `GE` and `LT` don't.
    /// </summary>
    bool HoldsForOrder(int order) => Comparison switch
    {
        ComparisonType.GT => order >= 0,
        ComparisonType.GE => order > 0,
        ComparisonType.LT => order < 0,
        ComparisonType.LE => order <= 0,
        _ => HoldsForEquality(order == 0),
    };
}
