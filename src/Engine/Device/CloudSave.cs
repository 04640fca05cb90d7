namespace Halvex.Engine;

/// One version of a saved game in the cloud. It must be open to be read or written.
public sealed record CloudSave(string Name, string Description, DateTime LastModified, bool IsOpen);
