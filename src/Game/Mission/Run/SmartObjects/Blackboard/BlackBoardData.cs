namespace Halvex.Game;

/// A value on the blackboard, with its own way of taking in another of its kind.
public abstract class BlackBoardData
{
    public abstract object? Val { get; }

    public abstract void Combine(object? other);
}
