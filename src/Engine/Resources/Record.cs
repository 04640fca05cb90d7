namespace Halvex.Engine;

/// A catalogue entry: a resource whose fields a content file sets.
public abstract class Record : Resource
{
    /// When its file has been read.
    protected internal virtual void OnLoaded() { }
}
