/*
 * Schedules reminders through Reminders and keeps a list of their ids in SavedData: a count, and
 * one entry for each position from 0. AddScheduledLocalNotification appends to that list and
 * ClearNotifications empties it. The player's choice is saved beside it and counts as on until he
 * changes it.
 */
namespace Halvex.Game;

/// Reminds an absent player: three reminders are scheduled when the game loses focus, and withdrawn when it is back.
public static partial class NotificationsUtils
{
    /// <summary>
    /// NotificationOpened reports the number of a member, so a new one put in the middle would
    /// shift the meaning of those after it.
    /// </summary>
    public enum NotificationType { SKILL, CRATE, SKIRMISH, EVENT, SUBSCRIPTION, DB, GENERIC, ENERGY, CHAPTER, UNKNOWN }

    const string Title = "Grimhollow";
    const string AllowedKey = "ALLOW_NOTIFICATIONS";
    const string CountKey = "local_notifications_count";
    const int FirstGenericId = 60;

    static readonly TimeSpan[] genericDelays = [TimeSpan.FromHours(23), TimeSpan.FromDays(3), TimeSpan.FromDays(7)];

    /// Withdraws what the last run has left.
    public static void Init()
    {
        SavedData.SaveBool("NOTIFICATIONS_ASKED", true);
        ClearNotifications();
    }

    public static bool IsNotificationsEnabled() => SavedData.LoadBool(AllowedKey, true);

    public static void SetNotificationsEnabled(bool enabled)
    {
        // Turning reminders off withdraws those already scheduled; turning them on schedules
        // nothing by itself.
        if (!enabled) ClearNotifications();
        SavedData.SaveBool(AllowedKey, enabled);
    }

    public static void CreateNotifications()
    {
        ClearNotifications();
        Log.Info("Creating notifications");
        for (int i = 0; i < genericDelays.Length; i++)
        {
            string text = LoadLanguage.gettext("GENERIC_NOTIFICATION_" + i);
            AddScheduledLocalNotification(FirstGenericId + i, NotificationType.GENERIC, text, Clock.Now + genericDelays[i]);
        }
    }

    /// Does nothing for a time that has passed, or while the player has notifications off.
    public static void AddScheduledLocalNotification(int id, NotificationType type, string text, DateTime scheduledTime)
    {
        var delay = scheduledTime - Clock.Now;
        if (delay <= TimeSpan.Zero || !IsNotificationsEnabled()) return;
        Log.Info($"Notification {id} ({type}) in {delay}");
        Reminders.Schedule(id, delay, Title, text);

        // With a count of 2 the id goes to position 2 and the count becomes 3. This leaves no
        // gaps, which ClearNotifications relies on.
        int count = SavedData.LoadInt(CountKey);
        SavedData.SaveInt(IdKey(count), id);
        SavedData.SaveInt(CountKey, count + 1);
    }

    public static void ClearNotifications()
    {
        Log.Info("Clearing notifications");
        Reminders.CancelAll();
        // Goes by the entries and not by the count, and stops at the first position without data.
        for (int i = 0; SavedData.HasData(IdKey(i)); i++)
            SavedData.RemoveData(IdKey(i));
        SavedData.SaveInt(CountKey, 0);
    }

    public static void NotificationOpened(NotificationType type) => Metricas.AddNotificationOpened((int)type);

    static string IdKey(int position) => "local_notification_" + position;
}
