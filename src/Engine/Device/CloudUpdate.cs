namespace Halvex.Engine;

/// What a commit tells about itself.
public sealed record CloudUpdate(TimeSpan PlayedTime, string Description, byte[] CoverImage);
