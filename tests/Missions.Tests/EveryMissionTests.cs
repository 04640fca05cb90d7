using System.Collections.Concurrent;
using Halvex.Desktop;

namespace Halvex.Tests;

/// The bot on every mission that has a file, in the real program. The missions of a scene run side by side.
public class EveryMissionTests : WorldTest
{
    const string TenMinutes = "36000";

    /// Even a marksman may fall once; a mission that he cannot win in so many tries is too hard.
    const int Tries = 3;

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_bot_wins_every_mission_and_loses_the_campaigns_when_it_holds_fire(string scene)
    {
        List<(string Command, string Outcome, int Tries)> trials = [];
        foreach (string path in MissionPathsIn(scene))
        {
            string mission = Path.GetFileName(path), start = Options.StartOf(mission);
            trials.Add(($"{start} --bot", "won", Tries));
            if (Campaign.Find(mission) != null) trials.Add(($"{start} --bot-holds-fire", "lost", 1));
        }

        string[] faults = [.. SideBySide(trials, trial => FaultOf(trial.Command, trial.Outcome, trial.Tries)).OfType<string>()];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// Every mission is tuned to this player, so a change of weapons, camera or bot must not change him unnoticed.
    /// Drums that he shoots on purpose count as hits.
    [Fact]
    public void The_shaky_bot_hits_with_a_good_half_of_its_shots()
    {
        string start = Options.StartOf("mission_selva_4");
        var runs = SideBySide(Enumerable.Range(1, 12), seed => Play($"{start} --bot-aim shaky --seed {seed}").AssertClean());

        Assert.InRange(runs.Sum(run => run.Number("hits")) / runs.Sum(run => run.Number("shots")), 0.51, 0.59);
    }

    [Fact]
    public void A_run_until_the_campaign_is_won_stops_after_its_last_mission()
    {
        string last = MissionsData.Load().MissionsList.FindLast(row => row.IsPlayable).MissionString;
        var run = Play($"{Options.StartOf(last)} --bot", until: "campaign").AssertClean();

        Assert.Equal((last, "won", "1"), (run["mission"], run["state"], run["missions_won"]));
    }

    /// Begins with the options that repeat it.
    static string? FaultOf(string command, string outcome, int tries)
    {
        for (int seed = 1; seed <= tries; seed++)
        {
            string seeded = $"{command} --seed {seed}";
            var run = Play(seeded);
            if (run.ExitCode != 0) return $"{seeded}: ended with {run.ExitCode}\n{run.Log}";
            if (run["state"] == "playing") return $"{seeded}: not over after ten minutes";
            if (run["state"] == outcome) return null;
        }
        return $"{command}: never {outcome}";
    }

    static GameRun Play(string command, string until = "ended") =>
        GameRun.OnItsOwn([.. command.Split(' '), "--until", until, "--frames", TenMinutes]);

    /// Each core takes the next as soon as it is free.
    static List<TResult> SideBySide<T, TResult>(IEnumerable<T> jobs, Func<T, TResult> run) =>
        [.. Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering).AsParallel().Select(run)];
}
