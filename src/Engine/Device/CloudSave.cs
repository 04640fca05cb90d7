namespace Halvex.Engine;

/// One version of a saved game in the cloud. It must be open to be read or written.
public sealed record CloudSave(string Name, string Description, DateTime LastModified, bool IsOpen)
{
    /// A damaged file, which may only be half copied, doesn't tell who wrote it.
    public bool IsWhole => Description != "";
}
