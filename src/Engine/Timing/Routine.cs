/*
 * Runs iterators in stretches, each lasting until the iterator yields something to wait for. Start
 * runs the first stretch at once; later ones come from ResumeDue, or from ResumeAtEndOfFrame for
 * end-of-frame waits, which both walk the shared Running list. A routine that awaits another is
 * passed over by both and goes on from that one's Finish. Ended routines keep their place in the
 * list until ResumeDue sweeps it, so indices hold during a pass.
 */
namespace Halvex.Engine;

/// Work that spans frames. It belongs to the component that started it and ends when that one's object goes off.
public sealed class Routine
{
    static readonly List<Routine> Running = [];

    readonly Component owner;
    IEnumerator steps;
    Stack<IEnumerator>? callers;
    List<Routine>? waiters;
    object? awaited;
    double awaitedTime;
    int yieldFrame;

    Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    /// It has run to its end, failed or been stopped.
    public bool IsDone { get; private set; }

    /// The last value that it yielded.
    public object? Current { get; private set; }

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsDestroyed || !owner.Object.IsActive)
        {
            routine.IsDone = true;
            return routine;
        }

        // Listed and counted before the first stretch, since that stretch may already end the
        // routine, and End lowers the count.
        Running.Add(routine);
        owner.RoutineCount++;
        routine.Resume();
        return routine;
    }

    internal static void StopAllOf(Component owner)
    {
        for (int i = 0; i < Running.Count && owner.RoutineCount > 0; i++)
            if (ReferenceEquals(Running[i].owner, owner)) Running[i].Stop();
    }

    internal static void ResumeDue()
    {
        // Routines started during the pass lie beyond count and have had their first stretch. The
        // frame check spares a waiter that an earlier routine's Finish has just continued from
        // running twice.
        for (int i = 0, count = Running.Count; i < count; i++)
            if (!Running[i].IsDone && Running[i].yieldFrame != Time.Frame) Running[i].ResumeIfDue();
        Running.RemoveAll(static routine => routine.IsDone);
    }

    internal static void ResumeAtEndOfFrame()
    {
        for (int i = 0, count = Running.Count; i < count; i++)
            if (!Running[i].IsDone && Running[i].awaited == Wait.EndOfFrame) Running[i].Resume();
    }

    internal static void Reset() => Running.Clear();

    /// Whoever waits for a stopped routine never goes on either.
    internal void Stop()
    {
        if (IsDone) return;
        End();
        waiters?.ForEach(static waiter => waiter.Stop());
    }

    void End()
    {
        IsDone = true;
        owner.RoutineCount--;
    }

    void ResumeIfDue()
    {
        try
        {
            // A plain yield leaves awaited null and is due on the next frame's pass; an awaited
            // routine reaches the last arm and is not due here.
            bool isDue = awaited switch
            {
                Wait.Duration duration => Wait.Duration.HasPassed(awaitedTime, duration.IsReal),
                Wait wait => wait != Wait.EndOfFrame && wait.IsOver,
                _ => awaited == null,
            };
            if (isDue) Resume();
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
    }

    void Resume()
    {
        try
        {
            while (!IsDone && !RunStretch()) { }
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
    }

    /// False when the routine only entered or left a nested iterator and has more to do right now.
    bool RunStretch()
    {
        if (!steps.MoveNext())
        {
            if (callers is not { Count: > 0 }) Finish();
            else steps = callers.Pop();
            return false;
        }

        // The nested iterator starts in this same frame, and its caller goes on in the frame in
        // which it ends.
        if (steps.Current is IEnumerator nested and not Wait)
        {
            (callers ??= []).Push(steps);
            steps = nested;
            return false;
        }

        Current = steps.Current;
        yieldFrame = Time.Frame;
        awaited = Current is Wait or Routine { IsDone: false } ? Current : null;
        if (awaited is Wait.Duration duration) awaitedTime = duration.End;
        if (awaited is Routine other) (other.waiters ??= []).Add(this);
        return true;
    }

    void Finish()
    {
        // A routine stopped during its own last stretch is done already; a second End would lower
        // the owner's count twice.
        if (IsDone) return;
        End();
        waiters?.ForEach(static waiter => waiter.Resume());
    }

    void Fail(Exception exception)
    {
        Log.Failure(owner, exception);
        Stop();
    }
}
