namespace Halvex.Game;

/// Marks the place to ask whether notifications are welcome. A desktop does not ask, so it does nothing.
public class iOSAskForNotifications : Component;
