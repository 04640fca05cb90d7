using Comparison = Halvex.Game.CompareBlackboard.ComparisonType;

namespace Halvex.Game;

/// Named values that a level's scripts write and its conditions and objectives read. They live as long as the scene.
public class SmartObjectsGlobalBlackboard : Component
{
    public enum DataType { INT, FLOAT, BOOL_AND, BOOL_OR, STRING }

    public static SmartObjectsGlobalBlackboard? instance;

    readonly Dictionary<string, BlackBoardData> bb = [];

    protected override void OnCreated()
    {
        if (instance != null) Destroy();
        else instance = this;
    }

    public bool ExistsData(string name) => bb.ContainsKey(name);

    public void SetData(string name, BlackBoardData value) => bb[name] = value;

    public void CombineData(string name, BlackBoardData valueToCombine)
    {
        if (!bb.TryAdd(name, valueToCombine)) bb[name].Combine(valueToCombine.Val);
    }

    /// The default of T for a name never written. Kinds are not converted: reading another kind is the level's mistake.
    public T? GetData<T>(string name)
    {
        if (!bb.TryGetValue(name, out var data) || data.Val == null) return default;
        if (data.Val is T value) return value;
        Log.Error($"[SmartObjectsGlobalBlackboard] \"{name}\" holds a {data.Val.GetType().Name}, not a {typeof(T).Name}");
        return default;
    }

    /// The stored value stands on the left. None when the comparison is unknown.
    public bool? CompareNumber<T>(string name, Comparison comparison, T constant) where T : struct, INumber<T>
    {
        T value = GetData<T>(name);
        return comparison switch
        {
            Comparison.LT => value < constant,
            Comparison.LE => value <= constant,
            Comparison.GT => value > constant,
            Comparison.GE => value >= constant,
            _ => CompareValue(name, comparison, constant),
        };
    }

    /// For values without an order: none for anything but "equal" and "not equal".
    public bool? CompareValue<T>(string name, Comparison comparison, T constant) => comparison switch
    {
        Comparison.EQ => Equals(GetData<T>(name), constant),
        Comparison.NEQ => !Equals(GetData<T>(name), constant),
        _ => null,
    };

    public void Clear() => bb.Clear();
}
