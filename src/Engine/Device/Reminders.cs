namespace Halvex.Engine;

/// Local notifications. A desktop game that has quit shows none, so they are only kept in a list that can be looked at.
public static class Reminders
{
    static readonly List<Reminder> scheduled = [];

    public static IReadOnlyList<Reminder> Scheduled => scheduled;

    public static void Schedule(int id, TimeSpan delay, string title, string text)
    {
        scheduled.RemoveAll(reminder => reminder.Id == id);
        scheduled.Add(new Reminder(id, Clock.Now + delay, title, text));
    }

    public static void CancelAll() => scheduled.Clear();
}
