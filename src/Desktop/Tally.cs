namespace Halvex.Desktop;

/// Counts values in buckets, so that an hour's run needs no more memory than a minute's.
sealed class Tally(double bucketWidth)
{
    readonly int[] buckets = new int[20_000];
    double sum;
    int count;

    public double Mean => sum / Math.Max(count, 1);

    public void Add(double value)
    {
        buckets[(int)Math.Min(Math.Ceiling(value / bucketWidth), buckets.Length - 1)]++;
        sum += value;
        count++;
    }

    public double Quantile(double share)
    {
        int bucket = 0;
        for (int below = buckets[0]; below < count * share; below += buckets[bucket]) bucket++;
        return bucket * bucketWidth;
    }
}
