namespace Halvex.Game;

/// Waits for something for at most so many seconds of game time, and tells whether they ran out.
public class TimedYieldIntruction(Func<bool> isDone, float seconds) : Wait
{
    readonly float deadline = Time.Now + seconds;

    public TimedYieldIntruction(Wait instruction, float seconds) : this(() => instruction.IsOver, seconds) { }

    public TimedYieldIntruction(IEnumerator routine, float seconds) : this(() => !routine.MoveNext(), seconds) { }

    public bool Timeout { get; private set; }

    public bool keepWaiting => !IsOver;

    public override bool IsOver
    {
        get
        {
            Timeout = Time.Now > deadline;
            return isDone() || Timeout;
        }
    }
}
