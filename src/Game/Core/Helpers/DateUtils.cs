namespace Halvex.Game;

/// Dates as the player reads them.
public static class DateUtils
{
    public static string ShortDateFormat(DateTime date) =>
        LoadLanguage.language == "en" ? date.ToShortDateString() : $"{date.Day}/{date.Month}/{date.Year}";

    public static string LongDateAndTime(DateTime date) => $"{date.ToLongDateString()}, {date.ToShortTimeString()}";

    public static bool DateInRange(DateTime start, DateTime end, DateTime date) => start <= date && date < end;
}
