namespace Halvex.Engine;

/// A mistake in a content file, with its place.
public sealed class ContentException(string message) : Exception(message);
