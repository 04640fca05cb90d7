namespace Halvex.Engine;

/// A notification that waits for its time.
public sealed record Reminder(int Id, DateTime Due, string Title, string Text);
