namespace Halvex.Game;

public enum TaskState { INVALID, RUNNING, SUCCESS, FAILED }

/// Work that is done a piece at a time.
public interface ITask
{
    TaskState Result { get; }

    bool Finished { get; }

    void Run();
}

/// Spreads tasks over frames: they lie in buckets, and each update runs the tasks of the next bucket once.
public class Scheduler(int numBuckets, int bucketSize)
{
    readonly ArrayBuckets<ITask> buckets = new(numBuckets, bucketSize);
    int currentBucketIndex;

    /// Puts the task into the emptiest bucket. False when all are full.
    public bool EnqueueTask(ITask task)
    {
        var emptiest = buckets.Emptiest;
        emptiest.Push(task);
        return emptiest.Contains(task);
    }

    public void UpdateTasks()
    {
        var bucket = buckets[currentBucketIndex];
        foreach (var task in bucket.ToArray())
        {
            task.Run();
            if (task.Finished) bucket.Remove(task);
        }
        currentBucketIndex = (currentBucketIndex + 1) % buckets.Count;
    }
}
