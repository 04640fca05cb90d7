namespace Halvex.Game;

/// Schedules a flood of reminders, one a second, which are withdrawn when the window is in front again.
public class NotificationsTests : Component
{
    const int FirstAfterSeconds = 5;

    public int NUM_NOTIFICATIONS = 100;

    protected override void OnCreated() => NotificationsUtils.Init();

    protected override void OnAppFocus(bool hasFocus)
    {
        if (hasFocus) NotificationsUtils.ClearNotifications();
        Log.Info(hasFocus ? "NotificationsTests: resumed" : "NotificationsTests: paused");
    }

    public void SendNotifications()
    {
        for (int id = 0; id < NUM_NOTIFICATIONS; id++)
        {
            NotificationsUtils.AddScheduledLocalNotification(
                id, NotificationsUtils.NotificationType.GENERIC, "notification: " + id,
                Clock.Now.AddSeconds(id + FirstAfterSeconds));
        }
    }
}
