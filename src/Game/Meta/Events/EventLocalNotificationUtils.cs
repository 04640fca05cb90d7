namespace Halvex.Game;

/// What the last look at the calendar has found, for the reminders.
public static class EventLocalNotificationUtils
{
    public static readonly List<DataEvent> Pending = [];
    public static DataEvent? CurrentOpened;
}
