namespace Halvex.Game;

/// A reminder of an offer, which falls due so long after the offer has begun.
public class TimeToShowPurchaseablePackOffer
{
    public int DaysPassed;
    public int HoursPassed;
    public int MinutesPassed;

    public TimeSpan Delay => new(DaysPassed, HoursPassed, MinutesPassed, 0);
}
