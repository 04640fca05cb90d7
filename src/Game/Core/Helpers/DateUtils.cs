/*
 * Writes dates to suit the chosen language, and tests whether a date lies in a period.
 */
namespace Halvex.Game;

/// Dates as the player reads them.
public static class DateUtils
{
    public static string ShortDateFormat(DateTime date) =>
        LoadLanguage.language == "en" ? date.ToShortDateString() : $"{date.Day}/{date.Month}/{date.Year}";

    public static string LongDateAndTime(DateTime date) =>
        $"{date.ToString("D", LoadLanguage.Culture)}, {date.ToString("t", LoadLanguage.Culture)}";

    /// <summary>
    /// The end is excluded, so periods that follow each other never overlap.
    /// </summary>
    public static bool DateInRange(DateTime start, DateTime end, DateTime date) => start <= date && date < end;
}
