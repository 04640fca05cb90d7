namespace Halvex.Game;

/// Random picks and shuffles.
public static class MiscUtils
{
    /// Stochastic universal sampling: distinct indices, picked by evenly spaced pointers over the weights.
    public static List<int> SUS(float[] weights, int count)
    {
        count = Math.Min(count, weights.Length);
        List<int> picks = [];
        if (count <= 0) return picks;

        float step = weights.Sum() / count;
        float first = Random.Range(0f, step);
        for (int i = 0; i < count; i++)
        {
            int pick = IndexAt(weights, first + step * i);
            while (picks.Contains(pick))
                pick = (pick + 1) % weights.Length;
            picks.Add(pick);
        }
        return picks;
    }

    static int IndexAt(float[] weights, float pointer)
    {
        float sum = 0;
        for (int i = 0; i < weights.Length - 1; i++)
        {
            sum += weights[i];
            if (sum >= pointer) return i;
        }
        return weights.Length - 1;
    }

    public static void Shuffle<T>(IList<T> items) => Shuffle(items, 0, items.Count);

    /// Shuffles the items from `start` up to, but without, `end`.
    public static void Shuffle<T>(IList<T> items, int start, int end)
    {
        for (int last = end - 1; last > start; last--)
        {
            int other = Random.Range(start, last + 1);
            (items[last], items[other]) = (items[other], items[last]);
        }
    }
}
