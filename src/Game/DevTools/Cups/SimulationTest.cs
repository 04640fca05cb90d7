namespace Halvex.Game;

/// Runs one of the catalogue's tournaments from now on, and shows its leaderboard.
public class SimulationTest : Component
{
    public TournamentSimulation simulator;
    public LeaderboardsUI? UI;
    public DataTournament Tournament;
    public Label clock;

    protected override void OnStarted() => StartRoutine(Run());

    /// Lets the player win a match against a hard opponent, to see him climb and the copycats follow.
    public void WinAMatch()
    {
        if (simulator.Tournament == null) return;
        var record = PlayerDataHelper.LoadTournamentData();
        (record.Score, record.Victories, record.Hard) =
            (record.Score + record.tier.winPointsOp3, record.Victories + 1, record.Hard + 1);
        simulator.UpdatePlayerData(record, simulator.Tournament.SimulatedNow);
        PlayerDataHelper.SaveTournamentData(record);
    }

    /// The places of the leaders at this moment, as a table in the data folder.
    public void WriteStatistics()
    {
        var stats = simulator.LeaderboardsRanking.ConvertAll(row => new ParticipantStats(row.Entry));
        stats.ForEach(row => row.AddSample());
        stats.Sort(ParticipantStats.orderStats);
        string path = StorageUtils.BuildLocalPath("tournament_positions.csv");
        LeaderboardsUtils.DumpStatistics(path, stats);
        MenuRoutes.ToastText(path);
    }

    IEnumerator Run()
    {
        simulator.BeginLoadingUsers();
        yield return Wait.Until(() => simulator.Users != null);

        var now = Clock.UtcNow;
        TournamentUtils.CalculateNextDates(Tournament, now, out var start, out var end);
        simulator.StartSimulation(Tournament, now, now + (end - start), now);
        UI?.Populate(simulator);
        UI?.Show(true);

        // The start's own step comes first: two at once would play the same hours twice.
        yield return Wait.Seconds(1);
        simulator.StartRoutine(simulator.RealTime ? simulator.update() : simulator.fakeupdate());
        simulator.StartRoutine(simulator.updateorder());
        for (var s = simulator.Tournament!; ;)
        {
            clock.Text = $"{s.Total} · {TournamentSchedule.CountdownText(isOpen: true, s.EndTime - s.SimulatedNow)}";
            yield return Wait.Seconds(simulator.UpdateLearderboardsSeconds);
        }
    }
}
