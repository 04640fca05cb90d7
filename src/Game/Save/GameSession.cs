namespace Halvex.Game;

/// Which device played last, and when. It travels in the progress file, so that another device can tell.
public class GameSession(long timeStamp, string deviceName, string? deviceId)
{
    /// This device, now.
    public GameSession() : this(Clock.UtcNow.ToFileTimeUtc(), Device.Model, Device.Id) { }

    /// A file time.
    public long TimeStamp => timeStamp;

    public string DeviceName => deviceName;

    public string DeviceId => string.IsNullOrEmpty(deviceId) ? deviceName : deviceId;
}
