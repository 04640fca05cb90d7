/*
 * Drives one tournament at a time. A start generates it and a load reads it from the file; both
 * pass through Hold, which adds the player, makes the ranking rows and ranks them.
 * ContinueSimulation, which a start calls itself and a load leaves to the caller, runs a routine
 * that steps the tournament to the given time and ranks it again. The end of the tournament comes
 * back through Simulation_OnEnd. Users must be present before a tournament is generated or read,
 * so both paths load them when they are null.
 */
using static Halvex.Game.SimulationFiles;
using static Halvex.Game.UserGenerator;

namespace Halvex.Game;

/// Owns a simulated tournament: starts or restores it, brings it up to the present, ranks it and stores it.
public partial class TournamentSimulation : Component
{
    /// Where a tournament may end although nobody listens.
    public string SimulationScene = "tournament";
    public bool LoadUsersOnAwake;

    /// Follows the clock; otherwise each catch-up is one step of `MINUTES_PER_FRAME`.
    public bool RealTime = true;
    public bool SaveSimulation = true;
    public bool FixedSeed;
    public int Seed;
    public float MINUTES_PER_FRAME = 1;

    /// A shorter gap is not worth a step.
    public float UpdateSimulationElapsedMinutes = 5;
    public TriangleCurve TournamentEntries, PercentageSimulated, TournamentHardEntriesPerc, TournamentMidEntriesPerc;
    public TournamentsBotsData BotsConfig;

    /// <summary>
    /// Handed to each tournament as its own source, so generation and the later steps draw from one
    /// sequence.
    /// </summary>
    System.Random rng;

    public event Action? Simulation_Finished;

    /// A step tells nobody; whoever shows the tournament asks for it.
    public event Action? OnUpdateSimulation { add { } remove { } }

    public Simulation? Tournament { get; private set; }

    /// In ranking order. Every start and load makes a new list.
    public List<TournamentEntryData> LeaderboardsRanking { get; private set; } = [];

    public TournamentEntryData PlayerEntry { get; private set; }

    protected override void OnCreated()
    {
        rng = FixedSeed ? new(Seed) : NewSource();
        if (LoadUsersOnAwake) BeginLoadingUsers();
    }

    protected override void OnDestroyed()
    {
        // The next scene's runner must not meet this one at the population's file.
        loading?.Wait();
        Tournament?.SimulationEnded -= Simulation_OnEnd;
        if (SaveSimulation) SaveSimulationState();
        if (DumpData && Tournament != null) dump();
        if (hasNewsForCloud) SendToCloud();
    }

    /// Replaces the stored tournament too. Both starts wipe the player's tournament record.
    public void StartSimulation(
        int id, DateTime start, DateTime end, DateTime now, TriangleCurve numParticipants, TriangleCurve percentageSimulated,
        TriangleCurve hardcoreParticipantsPerc, TriangleCurve averageParticipantsPerc, float copycatsPercentage,
        TournamentsBotsData botsConfig)
    {
        CleanSimulation();
        BotsConfig = botsConfig;
        // The generator is passed as a function because Users may still be null here; Begin loads
        // them before it calls it.
        Begin(now, () => GenerateTournament(
            id, Users!, rng, start, end, numParticipants, percentageSimulated, hardcoreParticipantsPerc, averageParticipantsPerc,
            copycatsPercentage, botsConfig));
    }

    public void StartSimulation(DataTournament t, DateTime start, DateTime end, DateTime now)
    {
        BotsConfig ??= t.BotsConfiguration;
        Begin(now, () => GenerateTournament(
            t.id, Users!, rng, start, end, TournamentEntries, PercentageSimulated, TournamentHardEntriesPerc,
            TournamentMidEntriesPerc, t.CopyCatsPercentage, t.BotsConfiguration));
    }

    /// False when there is no file, or it does not fit the population; the tournament held before then stays.
    public bool LoadSimulation()
    {
        Log.Info("[TournamentSimulation:LoadSimulation]");
        if (Users == null)
        {
            Log.Info("[TournamentSimulation:LoadSimulation] No users, loading them");
            LoadUsers();
        }
        var stored = TournamentFile.Read(text => LoadSimulationFromJson(text, Users!, rng) is var s && CanBePlayed(s) ? s : null);
        if (stored != null) Hold(stored);
        return stored != null;
    }

    public void ContinueSimulation(DateTime now)
    {
        StopAllRoutines();
        if (Tournament!.Ended) return;
        // Removed before it is added, so that repeated calls leave the handler attached once and
        // the end is handled once.
        Tournament.SimulationEnded -= Simulation_OnEnd;
        Tournament.SimulationEnded += Simulation_OnEnd;
        StartRoutine(UpdateTournament(now));
    }

    public void PauseCurrentSimulation()
    {
        if (Tournament == null) return;
        StopAllRoutines();
        if (SaveSimulation) SaveSimulationState();
    }

    public void SaveSimulationState()
    {
        if (Tournament != null) hasNewsForCloud |= TournamentFile.Write(SerializeSimulationJson(Tournament));
    }

    public void CleanSimulation()
    {
        StopAllRoutines();
        Tournament?.SimulationEnded -= Simulation_OnEnd;
        Tournament = null;
        if (TournamentFile.Exists) TournamentFile.Delete();
    }

    /// A clock that was set back earns nothing: the record gets the tournament's score again.
    public void UpdatePlayerData(PlayerData p, DateTime now)
    {
        if (Tournament is not { Ended: false }) return;
        if (now >= Tournament.SimulatedNow) UserGenerator.UpdatePlayerData(Tournament, p);
        else p.Score = PlayerEntry.User.score;
    }

    public void UpdatePlayerName(PlayerData p)
    {
        if (Tournament is { Ended: false }) UserGenerator.UpdatePlayerName(Tournament, p);
    }

    /// <summary>
    /// Sorts the rows, then copies each user's score and name into its row. The right side is read
    /// before anything is assigned, so PrevPosition receives the old place: a row that moves from 5
    /// to 3 ends with PrevPosition 5 and Position 3.
    /// </summary>
    public void OrderParticipants()
    {
        LeaderboardsRanking.Sort(TournamentEntryData.InRankingOrder);
        foreach (var (index, (user, row)) in LeaderboardsRanking.Index())
            (row.PrevPosition, row.Position, row.score, row.name) = (row.Position, index + 1, user.score, user.username);
    }

    public IEnumerator UpdateTournament(DateTime now) => RealTime ? updateAndOrder(now) : fakeupdateAndOrder();

    public IEnumerator UpdateTournament()
    {
        var now = Clock.UtcNow;
        if (RealTime) yield return TournamentClock.Ask(this, response => now = response.date);
        yield return StartRoutine(UpdateTournament(now));
    }

    IEnumerator updateAndOrder(DateTime now)
    {
        var gap = now - Tournament!.SimulatedNow;
        // With the default of 5 minutes, a gap of 3 only ranks again and a gap of 7 makes a step.
        // From EndTime on, a gap of any length, even zero, is enough, so the last stretch is not
        // left out; a negative gap makes no step.
        bool isDue = gap >= TimeSpan.Zero && (now >= Tournament.EndTime || gap.TotalMinutes >= UpdateSimulationElapsedMinutes);
        if (!Tournament.Ended && isDue) yield return StepTo(now);
        OrderParticipants();
    }

    IEnumerator fakeupdateAndOrder()
    {
        if (!Tournament!.Ended)
        {
            if (MINUTES_PER_FRAME >= 0) yield return StepTo(Tournament.SimulatedNow.AddMinutes(MINUTES_PER_FRAME));
            yield return null;
        }
        OrderParticipants();
    }

    Routine StepTo(DateTime time) => StartRoutine(SimulateTimeStep(Tournament!, Tournament!.SimulatedNow, time, BotsConfig));

    void Begin(DateTime now, Func<Simulation> generate)
    {
        StopAllRoutines();
        Log.Info($"null users: {Users == null}");
        if (Users == null) LoadUsers();
        // The record is reset first because Hold loads it for the player's entry.
        PlayerDataHelper.ResetTournamentData();
        Hold(generate());
        ContinueSimulation(now);
    }

    /// <summary>
    /// Adding the player comes first, since it makes that entry the last one, and PlayerEntry is
    /// taken from the last row before the sort moves it. The final loop copies the first ranked
    /// place into PrevPosition, so that a fresh ranking shows no movement.
    /// </summary>
    void Hold(Simulation tournament)
    {
        AddPlayerDataToSimulation(tournament, PlayerDataHelper.LoadTournamentData());
        Tournament?.SimulationEnded -= Simulation_OnEnd;
        Tournament = tournament;
        LeaderboardsRanking = tournament.entries.ConvertAll(entry => new TournamentEntryData(entry, new()));
        PlayerEntry = LeaderboardsRanking[^1];
        OrderParticipants();
        foreach (var row in LeaderboardsRanking) row.Entry.PrevPosition = row.Entry.Position;
    }

    /// <summary>
    /// Called from within a step. Stopping the routines also stops the one that waits to rank after
    /// the step, so the ranking is done here. Without a listener, and outside SimulationScene,
    /// Ended is taken back, so that a later step past EndTime can raise the end again.
    /// </summary>
    void Simulation_OnEnd()
    {
        StopAllRoutines();
        OrderParticipants();
        if (Simulation_Finished != null) Simulation_Finished();
        else if (Scene.Name != SimulationScene) Tournament!.Ended = false;
    }

    /// <summary>
    /// Guards what the steps rely on: a StepSize above zero, or the slicing loop would not advance;
    /// blocks that fit into Total; at most one entry beyond it, the player's; and for the others a
    /// user and arrays of the length by which they are indexed.
    /// </summary>
    static bool CanBePlayed(Simulation s) =>
        s.StepSize > 0 && s.Simulated + s.CopyCatsEntries <= s.Total && s.entries.Count - s.Total is 0 or 1
        && s.entries.Take(s.Total).All(entry => entry is
        {
            user: not null,
            blackboard: { Wins.Length: HoursADay, Loses.Length: HoursADay, GamesDistribution.Length: 3 },
        });
}
