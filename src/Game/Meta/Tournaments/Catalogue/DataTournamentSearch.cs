namespace Halvex.Game;

/// One run of a tournament, between two UTC file times.
public record DataTournamentSearch(DataTournament tournament, long start, long end)
{
    public DateTime Start => DateTime.FromFileTimeUtc(start);

    public DateTime End => DateTime.FromFileTimeUtc(end);
}
