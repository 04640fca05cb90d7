namespace Halvex.Game;

/// Moments in the progress file. They are stored as UTC file times, so that travelling does not shift them.
public static class SavedMoment
{
    /// In UTC; none when it is absent or unreadable.
    public static DateTime? Read(string key) => SaveFile.DateOf(SavedData.LoadString(key));

    /// A missing one is written as now.
    public static DateTime ReadOrStart(string key) => Read(key) ?? Write(key, Clock.UtcNow);

    public static DateTime Write(string key, DateTime utc)
    {
        SavedData.SaveLong(key, utc.ToFileTimeUtc());
        return utc;
    }

    public static DateTime ToLocal(DateTime utc) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Clock.Zone);

    public static bool IsToday(DateTime utc) => ToLocal(utc).Date == Clock.Now.Date;
}
