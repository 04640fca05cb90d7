using System.Diagnostics.CodeAnalysis;

namespace Halvex.Game;

/// Which tournaments run at a moment and which are to come, the earliest first.
public class TournamentSchedule
{
    /// Rolls the saved dates forward to `now`.
    public TournamentSchedule(DataTournaments catalogue, DateTime now)
    {
        TournamentUtils.GenerateNextDates(catalogue.list_tournaments, now);
        var runs = catalogue.list_tournaments.ConvertAll(tournament => TournamentUtils.RunOf(tournament, now));
        runs.Sort(TournamentUtils.SortAvailableDataTournamentSearch);
        Running = runs.FindAll(run => run.Start <= now && now <= run.End);
        Upcoming = runs.FindAll(run => now < run.Start);
    }

    public List<DataTournamentSearch> Running { get; }

    public List<DataTournamentSearch> Upcoming { get; }

    [MemberNotNullWhen(true, nameof(Current))]
    public bool IsOpen => Running.Count > 0;

    /// The running tournament, or else the next to open.
    public DataTournamentSearch? Current => IsOpen ? Running[0] : Upcoming.FirstOrDefault();

    public DataTournamentSearch? Following => Upcoming.ElementAtOrDefault(IsOpen ? 0 : 1);

    /// When the current one closes or opens.
    public DateTime? NextChange => IsOpen ? Current.End : Current?.Start;

    public int RunningId => IsOpen ? Current.tournament.id : -1;

    /// Between two tournaments the base is open only to those with prizes to fetch. Without a connection there is no schedule.
    public static bool IsBaseOpen(TournamentSchedule? schedule) =>
        PlayerDataHelper.HasTournamentPendingRewards()
        || (schedule != null && (schedule.IsOpen || PlayerDataHelper.HasPlayerTookPlaceInTournament()));

    public string Countdown(DateTime now) => NextChange is { } change ? CountdownText(IsOpen, change - now) : "";

    public static string CountdownText(bool isOpen, TimeSpan left) =>
        $"{LoadLanguage.gettext(isOpen ? "CLOSE IN" : "OPEN IN")} {ConvertTime.TimeSpanToString(left)}";
}
