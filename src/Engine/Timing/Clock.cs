namespace Halvex.Engine;

/// The wall clock. Tests and sped-up runs set it; from then on it follows the frame loop's real time.
public static class Clock
{
    static DateTime? start;

    public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public static DateTime UtcNow
    {
        get => start?.AddSeconds(Time.ExactReal) ?? DateTime.UtcNow;
        set => start = DateTime.SpecifyKind(value, DateTimeKind.Utc).AddSeconds(-Time.ExactReal);
    }

    public static DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone);

    internal static void Reset()
    {
        start = null;
        Zone = TimeZoneInfo.Local;
    }
}
