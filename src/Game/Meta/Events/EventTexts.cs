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
            if (chapter >= 0) return $"{dated.Title.ToUpperInvariant()}  {LoadLanguage.Format("DB_DAY", chapter + 1)}";
        }
        return null;
    }

    /// "2 d 05 h", "03 h 07 min", or "05 min 09 s".
    public static string Countdown(TimeSpan left) => left switch
    {
        { Days: >= 1 } => $"{left.Days} d {left.Hours:00} h",
        { Hours: >= 1 } => $"{left.Hours:00} h {left.Minutes:00} min",
        _ => $"{left.Minutes:00} min {left.Seconds:00} s",
    };
}
