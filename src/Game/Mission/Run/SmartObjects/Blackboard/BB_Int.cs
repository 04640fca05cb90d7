namespace Halvex.Game;

/// A whole number on the blackboard; combining adds.
public class BB_Int(int val = 0) : BlackBoardData
{
    public int val = val;

    public override object Val => val;

    public override void Combine(object? other) => val += (int)other!;

    public static implicit operator BB_Int(int value) => new(value);

    public static implicit operator int(BB_Int data) => data.val;
}
