/*
 * Plays a small tournament at high speed in a row of UI entries. On start it restores the saved
 * run or generates a new one, subscribes to its events and binds one row to each entry; each frame
 * then advances the simulated clock until the tournament has ended. The simulation's day event
 * calls back to re-sort the rows.
 */
using System.Text.Json.Nodes;
using static Halvex.Game.SimulationFiles;
using static Halvex.Game.UserGenerator;

namespace Halvex.Game;

/// A tournament of a few named users, run fast and shown hour by hour. Its files take the place of the real ones.
public class DebugTournamentSimulation : Component
{
    /// <summary>
    /// With Days at 3 the tournament ends 2 days and 59 minutes after it starts, not 3 full days.
    /// </summary>
    const int LastDayMinutes = 59;
    const float CopyCatShare = 0.5f;

    public List<string> names = ["Kettle", "Pebble", "Toucan", "Waffle"];
    /// <summary>
    /// Simulated minutes, so the pace follows the frame rate: at 1, a day takes 1440 frames.
    /// </summary>
    public float MINUTES_PER_FRAME = 1;
    public int Days = 3;
    public bool SaveState = true;
    public bool Restore = true;
    public TriangleCurve hardusers, midusers, PercentageSimulated;
    public TournamentsBotsData BotsData;

    /// One for each name, from the top down.
    public List<FakeUserUIData> DataContainers = [];
    public Transform startMark, endMark, DaytimeBar;

    Simulation tournament;
    /// <summary>
    /// The slots from the top down, taken before a refresh moves any row.
    /// </summary>
    List<Vector3> places;

    protected override void OnStarted()
    {
        tournament = (Restore ? Restored() : null) ?? Generated();
        tournament.SimulationDayEvent += Refresh;
        // Written only at the end, so a run stopped midway cannot be resumed.
        if (SaveState) tournament.SimulationEnded += () => TournamentFile.Write(SerializeSimulation(tournament).ToJsonString());
        foreach (var (row, entry) in DataContainers.Zip(tournament.entries)) row.Populate(entry);
        places = DataContainers.ConvertAll(row => row.Transform.LocalPosition);
    }

    protected override void OnFrame()
    {
        if (tournament.Ended) return;
        var now = tournament.SimulatedNow;
        SimulateCompleteTimeStep(tournament, now, now.AddMinutes(MINUTES_PER_FRAME), BotsData);
        // Only the fraction of the day counts: after 1.25 days the bar stands a quarter of the way
        // along.
        DaytimeBar.LocalPosition =
            Vector3.Lerp(startMark.LocalPosition, endMark.LocalPosition, (float)(tournament.ElapsedTime.TotalDays % 1));
    }

    /// None when a file is missing, or is not one of this view's.
    static Simulation? Restored()
    {
        if (ReadUsers() is not { } users) return null;
        var stored =
            TournamentFile.Read(text => LoadSimulation(JsonNode.Parse(text)!, LoadUsers(JsonNode.Parse(users)!), NewSource()));
        // One entry without its user rejects the whole stored run.
        return stored?.entries.TrueForAll(entry => entry.user != null) == true ? stored : null;
    }

    Simulation Generated()
    {
        var (random, now) = (NewSource(), Clock.UtcNow);
        var users = GenerateFakeUsersFromNames(names, random, hardusers, midusers);
        // Restoring resolves the stored entries against this file, so it must hold the users of
        // the same run.
        WriteUsers(SerializeUsers(users).ToJsonString());
        return GenerateTournament(
            id: 0, users, random, now, now.AddDays(Days - 1).AddMinutes(LastDayMinutes),
            new(names.Count, names.Count, names.Count), PercentageSimulated, hardusers, midusers, CopyCatShare, BotsData);
    }

    void Refresh()
    {
        DataContainers.ForEach(row => row.Refresh());
        // Only positions change, never the list's order, so rows with equal scores keep their
        // order in the list.
        foreach (var (row, place) in DataContainers.OrderByDescending(row => row.Score).Zip(places))
            row.Transform.LocalPosition = place;
    }
}
