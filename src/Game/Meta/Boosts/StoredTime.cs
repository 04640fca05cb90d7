namespace Halvex.Game;

/// Moments kept in the preferences as UTC file times.
public static class StoredTime
{
    /// None when it is absent or unreadable.
    public static DateTime? Read(string key) => SaveFile.DateOf(Prefs.GetString(key, ""));

    public static void Write(string key, DateTime utc) => Prefs.SetString(key, utc.ToFileTimeUtc().ToString());
}
