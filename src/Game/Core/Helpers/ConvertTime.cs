/*
 * Turns dates into whole-second counts and counts into countdown texts. Most methods count from
 * 1970 through convert_seconds, while two count from the year 1, so values of the two kinds must
 * not be mixed. The date texts are read by TryParse with one pattern. Texts for a number of
 * seconds take their parts from Split, and those for a TimeSpan from the span itself.
 */
using System.Globalization;

namespace Halvex.Game;

/// Timers and countdown texts. Saved times are whole seconds since 1970 as the local wall clock reads them.
public static class ConvertTime
{
    /// <summary>
    /// The slash and the colon stand for the separators of the culture that is passed in, not for
    /// fixed characters.
    /// </summary>
    const string DatePattern = "dd/MM/yyyy HH:mm:ss";

    /// <summary>
    /// Subtracting dates ignores their kind, so no time zone is applied; the division drops the
    /// fraction of a second.
    /// </summary>
    public static long convert_seconds(DateTime mytime) => (mytime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static long convert_seconds_timenow() => convert_seconds(Clock.Now);

    /// <summary>
    /// Positive once timeref has passed; the next method has the opposite sign, positive while it
    /// is still to come.
    /// </summary>
    public static long diference_inseconds_to_timenow(long timeref) => convert_seconds_timenow() - timeref;

    public static long diference_inseconds_to_timefuture(long timeref) => timeref - convert_seconds_timenow();

    /// This and `TimeStampToDate` count from the year 1, and go with nothing else here.
    public static long diference_inseconds_to_timefuture(DateTime now, long timeref) =>
        timeref - now.Ticks / TimeSpan.TicksPerSecond;

    public static DateTime TimeStampToDate(long time) => new(time * TimeSpan.TicksPerSecond);

    /// -1 for a text that is no date.
    public static long convertStringDateToLong(string datestring) =>
        TryParse(datestring, CultureInfo.InvariantCulture) is { } date ? convert_seconds(date) : -1;

    /// <summary>
    /// The written year is replaced by the current one; 29 February becomes 28 February when this
    /// year has no such day.
    /// </summary>
    public static DateTime convertStringDateIgnoreYear(string datestring) =>
        InThisYear(Parse(datestring, CultureInfo.InvariantCulture));

    public static DateTime convertStringUTCDateIgnoreYear(string datestring, DateTime now) =>
        DateTime.SpecifyKind(Parse(datestring, CultureInfo.InvariantCulture), DateTimeKind.Utc);

    /// <summary>
    /// The result is in ticks of 100 nanoseconds since the year 1, so it can't be compared with the
    /// second counts above.
    /// </summary>
    public static long convertStringDateToTicksIgnoreYear(string datestring) =>
        InThisYear(Parse(datestring, CultureInfo.CurrentCulture)).Ticks;

    static DateTime InThisYear(DateTime date) => date.AddYears(Clock.Now.Year - date.Year);

    /// <summary>
    /// Throws on a bad text, where convertStringDateToLong returns -1.
    /// </summary>
    static DateTime Parse(string text, CultureInfo culture) =>
        TryParse(text, culture) ?? throw new FormatException("Wrong datetime format");

    static DateTime? TryParse(string text, CultureInfo culture) =>
        DateTime.TryParseExact(text, DatePattern, culture, DateTimeStyles.AllowWhiteSpaces, out var date) ? date : null;

    /// "1d 02:03:04", or "02:03:04" within a day.
    public static string convertLongToTimeString(long diference_inseconds)
    {
        // Hours come back as a total, not wrapped at 24: 93784 seconds give 26, 3 and 4, shown as
        // "1d 02:03:04".
        var (hours, minutes, seconds) = Split(diference_inseconds);
        string clock = $"{hours % 24:00}:{minutes:00}:{seconds:00}";
        return hours >= 24 ? LoadLanguage.Format("{0}d {1}", hours / 24, clock) : clock;
    }

    /// "01:02:05", or "02:10" within an hour.
    public static string convertLongToTimeStringShort(long diference_inseconds)
    {
        // There is no day part, so 90000 seconds read "25:00:00".
        var (hours, minutes, seconds) = Split(diference_inseconds);
        return hours >= 1 ? $"{hours:00}:{minutes:00}:{seconds:00}" : $"{minutes:00}:{seconds:00}";
    }

    /// "00h:02m:10s"
    public static string convertLongToTimeStringText(long diference_inseconds)
    {
        var (hours, minutes, seconds) = Split(diference_inseconds);
        return WithLetters(hours, minutes, seconds);
    }

    // An overdue countdown stands at zero.
    static (long Hours, long Minutes, long Seconds) Split(long seconds) =>
        seconds <= 0 ? default : (seconds / 3600, seconds / 60 % 60, seconds % 60);

    /// The two largest units: "2d 5h", "03h 07m ", "05m 09s ".
    public static string TimeSpanToString(TimeSpan span)
    {
        // Days and Hours are the parts of the span, not totals: 53 hours give 2 and 5.
        if (span.Days >= 1) return LoadLanguage.Format("{0}d {1}h", span.Days, span.Hours);
        return span.Hours >= 1
            ? LoadLanguage.Format("{0}h {1}m", $"{span.Hours:00}", $"{span.Minutes:00}") + " "
            : LoadLanguage.Format("{0}m {1}s", $"{span.Minutes:00}", $"{span.Seconds:00}") + " ";
    }

    /// "03h:07m:09s", or "07:09" within an hour. Whole days are dropped.
    public static string TimeSpanToStringShortVersion(TimeSpan span) =>
        span.Hours >= 1 ? WithLetters(span.Hours, span.Minutes, span.Seconds) : $"{span.Minutes:00}:{span.Seconds:00}";

    /// <summary>
    /// The numbers are padded before they reach the translated pattern, which only has to place
    /// them.
    /// </summary>
    static string WithLetters(long hours, long minutes, long seconds) =>
        LoadLanguage.Format("{0}h:{1}m:{2}s", $"{hours:00}", $"{minutes:00}", $"{seconds:00}");
}
