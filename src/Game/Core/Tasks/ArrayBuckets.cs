/*
 * Makes all its pools up front, so that Scheduler can spread tasks evenly over them.
 */
namespace Halvex.Game;

/// A row of pools of one size.
public class ArrayBuckets<T>(int numBuckets, int bucketSize)
{
    readonly Pool<T>[] buckets = [.. Enumerable.Range(0, numBuckets).Select(_ => new Pool<T>(bucketSize))];

    public int Count => buckets.Length;

    public Pool<T> this[int index] => buckets[index];

    /// <summary>
    /// The first wins a tie: counts 2, 1, 1 give index 1.
    /// </summary>
    public Pool<T> Emptiest => buckets.MinBy(bucket => bucket.Count)!;
}
