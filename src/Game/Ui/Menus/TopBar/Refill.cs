namespace Halvex.Game;

/// Something that grows back by one unit each interval, also while the game is closed. Its clock is the local one.
public class Refill(
    string currency, Func<long> start, Action<long> setStart,
    Func<int> balance, Action<int> store, Func<int> maximum, Func<int> interval)
{
    public static readonly Refill Energy = new(
        "ENERGY", SavedData.VAR_GET_LONG_LASTENERGYUP_TIMESTAMP, SavedData.VAR_SET_LONG_LASTENERGYUP_TIMESTAMP,
        () => Korvane.player_energy, value => Korvane.player_energy = value,
        () => Korvane.player_CurrentMAXenergy, () => Korvane.seconds_newenergy);

    public static readonly Refill Tickets = new(
        "TICKETS", SavedData.VAR_GET_LONG_LASTTICKETSUP_TIMESTAMP, SavedData.VAR_SET_LONG_LASTTICKETSUP_TIMESTAMP,
        () => Korvane.player_tickets, value => Korvane.player_tickets = value,
        () => Korvane.player_CurrentMAXtickets, () => Korvane.seconds_newtickets);

    public static readonly Refill EventTickets = new(
        "EVENTTICKETS",
        SavedData.VAR_GET_LONG_LASTEVENTTICKETSUP_TIMESTAMP, SavedData.VAR_SET_LONG_LASTEVENTTICKETSUP_TIMESTAMP,
        () => Korvane.player_eventtickets, value => Korvane.player_eventtickets = value,
        () => Korvane.player_CurrentMAXeventtickets, () => Korvane.seconds_neweventtickets);

    public int Balance => balance();
    public int Maximum => maximum();
    public bool IsFull => Balance >= Maximum;
    public bool IsEndless => this == Energy && Korvane.HasEndlessEnergy;

    /// While energy is endless nothing is credited, so more than one interval may have passed.
    public long SecondsToNext => interval() - (IsEndless ? SecondsWaited % interval() : SecondsWaited);

    long SecondsWaited => ConvertTime.diference_inseconds_to_timenow(start());

    /// With `clamp` it never goes above the maximum, and never takes away what is already there.
    public void Add(int amount, bool clamp = false) =>
        store(Balance + (clamp ? Math.Clamp(amount, 0, Math.Max(Maximum - Balance, 0)) : amount));

    /// The step first: a full store starts its wait now, not when it was last looked at.
    public void Spend(int amount)
    {
        Step();
        Add(-amount);
    }

    /// Credits the whole intervals that have passed; the rest of the wait carries over.
    public void Step()
    {
        // The wait runs on, and what has grown back meanwhile is credited when the endless energy ends.
        if (IsEndless) return;
        if (IsFull)
        {
            setStart(ConvertTime.convert_seconds_timenow());
            return;
        }
        long units = SecondsWaited / interval();
        if (units <= 0) return;

        setStart(start() + units * interval());
        int gained = (int)Math.Min(units, Maximum - Balance);
        Add(gained);
        FirebaseMetrics.earn_virtual_currency(currency, gained, "time_recover");
    }
}
