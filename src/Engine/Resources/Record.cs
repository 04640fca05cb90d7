namespace Halvex.Engine;

/// A catalogue entry: a resource whose fields a content file sets.
public abstract class Record : Resource
{
    /// All records of its file, in their order.
    protected internal IReadOnlyList<Record> OfSameFile { get; internal set; } = [];

    /// When its file has been read.
    protected internal virtual void OnLoaded() { }
}
