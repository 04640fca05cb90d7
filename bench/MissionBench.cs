using System.Diagnostics;
using System.Globalization;
using Halvex.Desktop;
using Halvex.Game;

namespace Halvex.Bench;

/// Whole missions in the real program, played by the shaky bot.
static class MissionBench
{
    /// Every mission is measured against this one.
    const string Yardstick = "mission_selva_4";

    const double LeastShareOfFrameRate = 0.9, MostLogicMilliseconds = 4, LongestFrameMilliseconds = 100;
    const double MostMegabytes = 600, MostSecondsToStart = 2;
    const int Seeds = 10, LeastWins = 5, LeastWinsInFirstChapter = 9;
    const string TenMinutes = "36000";

    static readonly string[] InAWindow = ["--size", "1280x720", "--speed", "0", "--draw-every", "120"];

    /// A published game, which is measured in place of this build.
    public static string? Published { get; set; }

    /// The first campaign mission of each scene.
    static IEnumerable<string> OneForEachScene => MissionsData.Load()!.MissionsList
        .Where(row => row.IsPlayable)
        .Select(row => row.MissionString)
        .DistinctBy(mission => MLoadMission.scenename_from_mission(MLoadMission.FindPath(mission)!));

    /// In a window of 1280 x 720, one run after the other. Without missions it takes one for each scene.
    /// On a machine that does something else too, the processor time of a frame tells more than its rate.
    public static bool MeasureSpeed(string[] missions)
    {
        if (missions.Length == 0) missions = [.. OneForEachScene];
        Console.WriteLine($"{"mission",-24} level    fps  work ms  share  logic p99 ms  median bytes  longest ms  start s   MB");
        bool areFast = true;
        foreach (var (level, quality) in new[] { ("high", "2"), ("low", "0") })
        {
            string[] inAWindow = [.. InAWindow, "--quality", quality];
            double? yardstick = null;
            foreach (string mission in missions.Prepend(Yardstick).Distinct())
            {
                string start = Options.StartOf(mission);
                var run = Play(start, seed: 1, inAWindow);
                // By now its art is in the cache.
                double toPicture = Play(start, seed: 1, "--frames", "2", "--quality", quality)["first_mission_picture_seconds"];
                double rate = RateOf(run), work = run["play_frame_processor_ms_median"];
                double share = rate / (yardstick ??= rate);
                if (share < LeastShareOfFrameRate) share = MedianShare(start, inAWindow);
                var (logic, bytes, longest) = (run["logic_ms_p99"], run["allocated_bytes_median"], run["longest_frame_ms"]);
                bool isFast = share >= LeastShareOfFrameRate && logic < MostLogicMilliseconds && bytes == 0
                    && longest <= LongestFrameMilliseconds && run["rss_mb"] < MostMegabytes
                    && (Published == null || toPicture < MostSecondsToStart);
                areFast &= isFast;
                Console.WriteLine(
                    $"{mission,-24} {level,-5} {rate,6:0.0} {work,8:0.0} {share,6:0.00} {logic,13:0.00} {bytes,13:0} {longest,11:0} "
                    + $"{toPicture,8:0.00} {run["rss_mb"],4:0}" + (isFast ? "" : "  too slow"));
            }
        }
        return areFast;
    }

    static double RateOf(Dictionary<string, double> run) => 1000 / run["play_frame_ms_median"];

    /// Of three runs, each right before one of the yardstick: the machine itself may be slower for some minutes.
    static double MedianShare(string start, string[] more)
    {
        double Rate(string start) => RateOf(Play(start, seed: 1, more));
        double[] shares = [.. Enumerable.Range(0, 3).Select(_ => Rate(start) / Rate(Options.StartOf(Yardstick))).Order()];
        return shares[1];
    }

    /// Without a window, on ten seeds side by side. True when all are as hard as a campaign mission should be.
    public static bool MeasureFairness(string[] missions, bool areHard)
    {
        Console.WriteLine($"{"mission",-24} wins  seconds  hits %  life %  2nd, 3rd objective");
        bool areFair = true;
        foreach (string mission in missions)
        {
            string start = areHard ? $"--mission {mission} --hard" : Options.StartOf(mission);
            var runs = Enumerable.Range(1, Seeds).AsParallel().Select(seed => Play(start, seed, "--headless")).ToList();
            double Mean(string name) => runs.Average(run => run[name]);

            double wins = runs.Sum(run => run["missions_won"]);
            bool isFirstChapter =
                !areHard && Campaign.MissionsOf(Campaign.Chapters[0]).Exists(row => row.MissionString == mission);
            bool isFair = wins >= (isFirstChapter ? LeastWinsInFirstChapter : LeastWins);
            bool isStuck = runs.Exists(run => run["missions_won"] + run["missions_lost"] == 0);
            areFair &= isFair && !isStuck;
            Console.WriteLine(
                $"{mission,-24} {wins,4} {Mean("play_seconds"),8:0} {100 * Mean("hits") / Mean("shots"),7:0} "
                + $"{Mean("life_percent"),7:0} {runs.Sum(run => run["objective_2_won"]),5} "
                + $"{runs.Sum(run => run["objective_3_won"]),5}"
                + (isStuck ? "  a run never ended" : isFair ? "" : "  not fair"));
        }
        return areFair;
    }

    /// The numbers of its report.
    static Dictionary<string, double> Play(string start, int seed, params string[] more)
    {
        var data = Directory.CreateTempSubdirectory("halvex-bench-");
        string[] arguments =
        [
            "--data", data.FullName, .. start.Split(' '), "--seed", $"{seed}", "--bot-aim", "shaky", "--until", "ended",
            "--frames", TenMinutes, "--report", .. more,
        ];
        var command = Published != null
            ? new ProcessStartInfo(Published, arguments)
            : new("dotnet", [typeof(Options).Assembly.Location, .. arguments]);
        command.RedirectStandardOutput = true;
        using var game = Process.Start(command)!;
        string report = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        data.Delete(recursive: true);
        if (game.ExitCode != 0) Log.Error($"{start} --seed {seed} ended with {game.ExitCode}");

        Dictionary<string, double> numbers = [];
        foreach (string[] line in report.Split('\n').Select(line => line.Split(':')))
            if (double.TryParse(line[^1], CultureInfo.InvariantCulture, out double number)) numbers[line[0]] = number;
        return numbers;
    }
}
