using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.NoEmit;
using Halvex.Bench;

switch (args)
{
    case ["logic"]:
        // Every build here is optimised, whatever its configuration is called.
        var job = Job.ShortRun.WithToolchain(InProcessNoEmitToolchain.Instance);
        var config = DefaultConfig.Instance.AddJob(job).WithOptions(ConfigOptions.DisableOptimizationsValidator);
        BenchmarkRunner.Run<LogicBench>(config);
        break;
    case ["frame"]:
        FrameBench.Run();
        break;
    default:
        Console.Error.WriteLine("dotnet run --project bench -- logic | frame");
        return 2;
}
return Log.ErrorCount == 0 ? 0 : 1;
