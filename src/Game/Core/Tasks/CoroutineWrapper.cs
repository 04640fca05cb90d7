namespace Halvex.Game;

/// Runs a routine whose yielded values are results. Wait for it, or poll it, and read the latest in `Result`.
public class CoroutineWrapper<T>(IEnumerator routine) : Wait
{
    /// Starts the routine on its owner; the first step is taken before this returns.
    public CoroutineWrapper(IEnumerator routine, Component owner) : this(routine) => RunHandle = owner.StartRoutine(Run());

    public IEnumerator Iterator { get; } = routine;

    public T? Result { get; private set; }

    public Routine? RunHandle { get; }

    /// Stays false for good when the owner goes away first.
    public bool Finished { get; private set; }

    public bool keepWaiting => !Finished;

    public override bool IsOver => Finished;

    public IEnumerator Run()
    {
        while (Advance())
            yield return Iterator.Current;
    }

    public IEnumerator Step()
    {
        if (Advance()) yield return Iterator.Current;
    }

    bool Advance()
    {
        Finished = !Iterator.MoveNext();
        if (!Finished) Result = Iterator.Current is T value ? value : default;
        return !Finished;
    }
}
