namespace Halvex.Game;

/// Moments kept in the preferences as UTC file times.
public static class StoredTime
{
    /// None when it is absent or unreadable.
    public static DateTime? Read(string key) =>
        long.TryParse(Prefs.GetString(key, ""), out long fileTime) && fileTime >= 0 && fileTime <= DateTime.MaxValue.ToFileTimeUtc()
            ? DateTime.FromFileTimeUtc(fileTime)
            : null;

    public static void Write(string key, DateTime utc) => Prefs.SetString(key, utc.ToFileTimeUtc().ToString());
}
