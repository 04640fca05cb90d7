namespace Halvex.Game;

/// When an event runs. `Length` counts the token shop too, `LengthPlayable` only its chapters.
public record DataEventRangeDates(DataEvent Event, DateTime StartDate, TimeSpan LengthPlayable, TimeSpan Length)
{
    public DataEventRangeDates(DataEvent dated, DateTime start)
        : this(dated, start, dated.CalculateEndDateTimeSpan(true), dated.CalculateEndDateTimeSpan(false)) { }

    public static int Comparer(DataEventRangeDates a, DataEventRangeDates b) => a.StartDate.CompareTo(b.StartDate);
}
