namespace Halvex.Game;

/// All tournaments. Runs that follow each other need different ids.
public class DataTournaments : Record
{
    public List<DataTournament> list_tournaments = [];

    public static DataTournaments? Load() => Resources.Load<DataTournaments>("Data/tournament_listSniperSeries");

    public DataTournament? Find(int id) => list_tournaments.Find(tournament => tournament.id == id);
}
