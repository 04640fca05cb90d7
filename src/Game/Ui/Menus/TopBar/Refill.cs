namespace Halvex.Game;

/// Something that grows back by one unit each interval, also while the game is closed. Its clock is the local one.
public class Refill(string currency, string startKey, Func<int> balance, Action<int> store, Func<int> maximum, Func<int> interval)
{
    public static readonly Refill Energy = new(
        "ENERGY", "energylastup", () => Korvane.player_energy, value => Korvane.player_energy = value,
        () => Korvane.player_CurrentMAXenergy, () => Korvane.seconds_newenergy);

    public static readonly Refill Tickets = new(
        "TICKETS", "ticketslastup", () => Korvane.player_tickets, value => Korvane.player_tickets = value,
        () => Korvane.player_CurrentMAXtickets, () => Korvane.seconds_newtickets);

    public static readonly Refill EventTickets = new(
        "EVENTTICKETS", "eventticketslastup", () => Korvane.player_eventtickets, value => Korvane.player_eventtickets = value,
        () => Korvane.player_CurrentMAXeventtickets, () => Korvane.seconds_neweventtickets);

    public int Balance => balance();
    public int Maximum => maximum();
    public bool IsFull => Balance >= Maximum;
    public bool IsEndless => this == Energy && TemporalBoostsManager.IsBoostActive(VIPRewardData.VipRewardType.INFINITE_ENERGY);
    public long SecondsToNext => interval() - SecondsWaited;

    long SecondsWaited => ConvertTime.diference_inseconds_to_timenow(SavedData.LoadLong(startKey, 0));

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
        if (IsFull || IsEndless)
        {
            SavedData.SaveLong(startKey, ConvertTime.convert_seconds_timenow());
            return;
        }
        long units = SecondsWaited / interval();
        if (units <= 0) return;

        SavedData.SaveLong(startKey, SavedData.LoadLong(startKey, 0) + units * interval());
        int gained = (int)Math.Min(units, Maximum - Balance);
        Add(gained);
        FirebaseMetrics.earn_virtual_currency(currency, gained, "time_recover");
    }
}
