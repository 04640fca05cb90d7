namespace Halvex.Game;

/// A value on the blackboard, with its own way of taking in another of its kind.
public abstract class BlackBoardData
{
    public abstract object? Val { get; }

    public abstract void Combine(object? other);
}

public class BB_Int(int val = 0) : BlackBoardData
{
    public int val = val;

    public override object Val => val;

    public override void Combine(object? other) => val += (int)other;

    public static implicit operator BB_Int(int value) => new(value);

    public static implicit operator int(BB_Int data) => data.val;
}

public class BB_Float(float val = 0) : BlackBoardData
{
    public float val = val;

    public override object Val => val;

    public override void Combine(object? other) => val += (float)other;

    public static implicit operator BB_Float(float value) => new(value);

    public static implicit operator float(BB_Float data) => data.val;
}

public class BB_Bool(bool val = false, BB_Bool.LogicalCombineType combine = BB_Bool.LogicalCombineType.AND) : BlackBoardData
{
    public enum LogicalCombineType { AND, OR }

    public bool val = val;
    public LogicalCombineType combine = combine;

    public override object Val => val;

    public override void Combine(object? other) => val = combine == LogicalCombineType.OR ? val || (bool)other : val && (bool)other;

    public static implicit operator BB_Bool(bool value) => new(value);

    public static implicit operator bool(BB_Bool data) => data.val;
}

public class BB_String(string? val = null) : BlackBoardData
{
    public string? val = val;

    public override object? Val => val;

    public override void Combine(object? other) => val += (string?)other;

    public static implicit operator BB_String(string? value) => new(value);

    public static implicit operator string?(BB_String data) => data.val;
}
