namespace Halvex.Game;

/// For a platform that tells by message which notification the game was opened with. A desktop tells nothing.
public class AndroidNotificationsReceiver : Component
{
    public Action<string>? OnNotificationReceived;

    public void OpenedByNotification(string type)
    {
        Log.Info("Opened by notification " + type);
        OnNotificationReceived?.Invoke(type);
    }
}
