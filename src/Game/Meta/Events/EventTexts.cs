namespace Halvex.Game;

/// The words that several screens use for events.
public static class EventTexts
{
    /// "HORIZON  DAY 1"; none for a mission of no event.
    public static string? PlaceOf(string mission)
    {
        foreach (var dated in DataEventsList.Load()?.list_events ?? [])
        {
            int chapter = dated.list_chapters.FindIndex(each => each.Find(mission) != null);
            if (chapter >= 0) return $"{LoadLanguage.gettext(dated.Title)}  {LoadLanguage.Format("DB_DAY", chapter + 1)}";
        }
        return null;
    }

    /// "2 d 05 h", "03 h 07 min", or "05 min 09 s".
    public static string Countdown(TimeSpan left) => left switch
    {
        { Days: >= 1 } => LoadLanguage.Format("{0} d {1} h", left.Days, $"{left.Hours:00}"),
        { Hours: >= 1 } => LoadLanguage.Format("{0} h {1} min", $"{left.Hours:00}", $"{left.Minutes:00}"),
        _ => LoadLanguage.Format("{0} min {1} s", $"{left.Minutes:00}", $"{left.Seconds:00}"),
    };
}
