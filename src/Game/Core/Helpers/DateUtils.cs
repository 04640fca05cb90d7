using System.Globalization;

namespace Halvex.Game;

/// Dates as the player reads them.
public static class DateUtils
{
    public static string ShortDateFormat(DateTime date) =>
        LoadLanguage.language == "en" ? date.ToShortDateString() : $"{date.Day}/{date.Month}/{date.Year}";

    public static string LongDateAndTime(DateTime date) => $"{date.ToString("D", Culture)}, {date.ToString("t", Culture)}";

    public static bool DateInRange(DateTime start, DateTime end, DateTime date) => start <= date && date < end;

    /// The device's, unless the game speaks another language.
    static CultureInfo Culture => CultureInfo.CurrentCulture.TwoLetterISOLanguageName == LoadLanguage.language
        ? CultureInfo.CurrentCulture
        : CultureInfo.GetCultureInfo(LoadLanguage.language);
}
