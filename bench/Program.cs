/*
 * Picks a benchmark by the first argument and ends with 0 for success, 1 for a missed limit or a
 * logged error, and 2 for arguments that fit no case.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;
using Halvex.Bench;
using Halvex.Game;

Resources.UseFolder(Resources.FindFolder());
Startup.Register();

switch (args)
{
    // Runs inside this process, so the benchmark finds the resources and registrations set up
    // above.
    case ["logic"]:
        // Every build here is optimised, whatever its configuration is called.
        var job = Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance);
        var config = DefaultConfig.Instance.AddJob(job).WithOptions(ConfigOptions.DisableOptimizationsValidator);
        BenchmarkRunner.Run<LogicBench>(config);
        break;
    case ["frame"]:
        FrameBench.Run();
        break;
    // If the second word is no existing file, the next case takes it as a mission, and an unknown
    // one ends in the usage text.
    case ["fast", var program, .. var missions] when File.Exists(program) && AreKnown(missions):
        MissionBench.Published = Path.GetFullPath(program);
        if (!MissionBench.MeasureSpeed(missions)) return 1;
        break;
    case ["fast", .. var missions] when AreKnown(missions):
        if (!MissionBench.MeasureSpeed(missions)) return 1;
        break;
    // AreKnown is true of an empty list, hence the check of the length.
    case ["fair" or "hard", .. var missions] when missions.Length > 0 && AreKnown(missions):
        if (!MissionBench.MeasureFairness(missions, areHard: args[0] == "hard")) return 1;
        break;
    default:
        Console.Error.WriteLine(
            "dotnet run --project bench -- logic | frame | fast [PROGRAM] [MISSION...] | fair MISSION... | hard MISSION...");
        return 2;
}
return Log.ErrorCount == 0 ? 0 : 1;

static bool AreKnown(string[] missions) => missions.All(mission => MLoadMission.FindPath(mission) != null);
