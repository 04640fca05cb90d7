/*
 * Works out when tournaments run and stores each start and end as a UTC file time under the
 * tournament's id. RunOf reads the saved run, or the configured dates where none is saved.
 * GenerateNextDates pushes runs that are over forward and saves them, so it has to come before
 * RunOf when a caller wants present dates, as in TournamentSchedule.
 */
namespace Halvex.Game;

/// Keeps each tournament's present run in the saved game, and moves it on by whole periods once it is over.
public static class TournamentUtils
{
    public const string TOURNAMENT_START_DATE_KEY = "TOURNAMENT_{0}_START_DATE";
    public const string TOURNAMENT_END_DATE_KEY = "TOURNAMENT_{0}_END_DATE";

    static readonly TimeSpan ShortestGap = TimeSpan.FromHours(1);

    public static void GenerateNextDates(List<DataTournament> tournaments, DateTime now) =>
        tournaments.ForEach(tournament => CalculateNextDates(tournament, now));

    /// <summary>
    /// A run that has not ended gets a shift of zero and is saved as it was. For a weekly one that
    /// ended 10 days ago, both dates move on by 14 days, which puts the new end 4 days ahead.
    /// </summary>
    public static void CalculateNextDates(DataTournament tournament, DateTime now)
    {
        if (tournament.Next < 1)
        {
            Log.Warning($"[TournamentUtils] {tournament.name} never comes back: Next is {tournament.Next}");
            return;
        }
        var run = RunOf(tournament, now);
        var shift = WholePeriods(tournament, now - run.End);
        SaveTournamentDates(tournament.id, run.Start + shift, run.End + shift);
    }

    /// The first run that has not begun before `now`, whatever is saved.
    public static void CalculateNextDates(DataTournament tournament, DateTime now, out DateTime start, out DateTime end)
    {
        // Counted from the start, not from the end as in the other overload, so a run already in
        // progress is passed over for the next.
        var shift = WholePeriods(tournament, now - Configured(tournament.DateTimeStringStart, now));
        (start, end) =
            (Configured(tournament.DateTimeStringStart, now) + shift, Configured(tournament.DateTimeStringEnd, now) + shift);
    }

    public static void ClearDates(List<DataTournament> tournaments)
    {
        foreach (var tournament in tournaments)
        {
            SavedData.RemoveData(StartKey(tournament.id));
            SavedData.RemoveData(EndKey(tournament.id));
        }
    }

    public static void SaveTournamentDates(int tournmanentId, DateTime startdate, DateTime enddate)
    {
        SavedData.SaveLong(StartKey(tournmanentId), startdate.ToFileTimeUtc());
        SavedData.SaveLong(EndKey(tournmanentId), enddate.ToFileTimeUtc());
    }

    public static long LoadUTCStartDate(DataTournament tournament, DateTime now) =>
        LoadUTCStartDate(tournament.id, Configured(tournament.DateTimeStringStart, now));

    public static long LoadUTCEndDate(DataTournament tournament, DateTime now) =>
        LoadUTCEndDate(tournament.id, Configured(tournament.DateTimeStringEnd, now));

    /// <summary>
    /// Here `now` is only the fallback when nothing is saved; the overload for a whole tournament
    /// passes its configured date in that place.
    /// </summary>
    public static long LoadUTCStartDate(int tournament_id, DateTime now) =>
        (SavedMoment.Read(StartKey(tournament_id)) ?? now).ToFileTimeUtc();

    public static long LoadUTCEndDate(int tournament_id, DateTime now) =>
        (SavedMoment.Read(EndKey(tournament_id)) ?? now).ToFileTimeUtc();

    /// The same two moments on the player's own clock.
    public static DateTime LoadLocalStartDate(DataTournament tournament) =>
        DateTime.FromFileTime(LoadUTCStartDate(tournament, Clock.UtcNow));

    public static DateTime LoadLocalEndDate(DataTournament tournament) =>
        DateTime.FromFileTime(LoadUTCEndDate(tournament, Clock.UtcNow));

    public static DataTournamentSearch RunOf(DataTournament tournament, DateTime now) =>
        new(tournament, LoadUTCStartDate(tournament, now), LoadUTCEndDate(tournament, now));

    /// The earlier start first; then the rarer tournament.
    public static int SortAvailableDataTournamentSearch(DataTournamentSearch t1, DataTournamentSearch t2)
    {
        var (a, b) = (t1.tournament, t2.tournament);
        // Periodicity is swapped between the two tuples, which reverses its order: at equal starts
        // MONTHLY comes before DAILY. Mode and id then settle ties, in ascending order.
        return (t1.start, b.Periodicity, a.mode_player, a.id).CompareTo((t2.start, a.Periodicity, b.mode_player, b.id));
    }

    /// Shortens neighbours of the catalogue that leave less than an hour between them.
    public static void CheckVerficationDates(DateTime timenow)
    {
        var tournaments = DataTournaments.Load()?.list_tournaments ?? [];
        foreach (var (before, after) in tournaments.Zip(tournaments.Skip(1)))
        {
            List<DataTournamentSearch> pair = [RunOf(before, timenow), RunOf(after, timenow)];
            pair.Sort(SortAvailableDataTournamentSearch);
            // A gap of 40 minutes becomes 2 hours 40, as the earlier run ends an hour sooner and
            // the later one starts an hour later. Runs that touch or overlap are left as they are.
            var gap = pair[1].Start - pair[0].End;
            if (gap >= ShortestGap) SavedData.SaveBool("skirmish_verified", true);
            else if (gap > TimeSpan.Zero)
                pair.ForEach(run => SaveTournamentDates(run.tournament.id, run.Start + ShortestGap, run.End - ShortestGap));
        }
    }

    /// The fewest whole periods that cover the time.
    static TimeSpan WholePeriods(DataTournament tournament, TimeSpan behind)
    {
        // Adding a period less one tick makes the division round up: at 7 days a period, 15 days
        // behind gives 21, and exactly 14 gives 14.
        long period = tournament.Period.Ticks;
        return behind.Ticks > 0 && period > 0 ? new((behind.Ticks + period - 1) / period * period) : TimeSpan.Zero;
    }

    static DateTime Configured(string date, DateTime now) => ConvertTime.convertStringUTCDateIgnoreYear(date, now);

    static string StartKey(int id) => string.Format(TOURNAMENT_START_DATE_KEY, id);

    static string EndKey(int id) => string.Format(TOURNAMENT_END_DATE_KEY, id);
}
