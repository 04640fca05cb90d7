namespace Halvex.Game;

/// A stack of fixed size, which allocates nothing once it is made. It is walked from the newest element to the oldest.
public class Pool<T>(int size) : IEnumerable<T>
{
    readonly List<T> used = new(size);

    public int Count => used.Count;

    /// A full pool drops the element.
    public void Push(T element)
    {
        if (Count < size) used.Add(element);
    }

    public T Pop()
    {
        if (Count == 0) throw new InvalidOperationException("Empty pool!");
        var newest = used[^1];
        used.RemoveAt(Count - 1);
        return newest;
    }

    public bool Contains(T element) => IndexOf(element) >= 0;

    public void Remove(T element)
    {
        if (IndexOf(element) is >= 0 and var index) used.RemoveAt(index);
    }

    // The very same object; values have no identity, so for them equality stands in.
    int IndexOf(T element) =>
        typeof(T).IsValueType ? used.LastIndexOf(element) : used.FindLastIndex(other => ReferenceEquals(other, element));

    public IEnumerator<T> GetEnumerator() => Enumerable.Reverse(used).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
