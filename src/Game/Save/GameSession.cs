namespace Halvex.Game;

/// Which device played last, and when. It travels in the progress file, so that another device can tell.
public class GameSession(long timeStamp, string deviceName, string? deviceId)
{
    /// This device, now.
    public GameSession()
        : this(Clock.UtcNow.ToFileTimeUtc(), GameSessionUtils.GetCurrentDeviceName(), GameSessionUtils.GetCurrentDeviceID()) { }

    /// A file time.
    public long TimeStamp => timeStamp;

    public string DeviceName => deviceName;

    public string DeviceId => string.IsNullOrEmpty(deviceId) ? deviceName : deviceId;

    /// Two devices may have the same name, so only the id counts.
    public bool IsOnThisDevice => DeviceId == GameSessionUtils.GetCurrentDeviceID();

    /// The name comes from outside, and a label would read its angle brackets as marks.
    public string ShownName => deviceName.Replace('<', '(');

    /// Either way, since the other device's clock may be ahead.
    public bool IsWithin(TimeSpan span) => Math.Abs((double)Clock.UtcNow.ToFileTimeUtc() - timeStamp) <= span.Ticks;
}
