using System.Diagnostics;
using System.Globalization;

namespace Halvex.Tests;

/// A finished run of the real program without a window, with the lines of its report.
public sealed record GameRun(int ExitCode, string Log, IReadOnlyDictionary<string, string> Report)
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(4);

    public string this[string name] => Report.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"No \"{name}\" was reported:\n{Log}");

    /// Runs on the test's data folder unless the arguments name another.
    public static GameRun Start(params string[] arguments)
    {
        using var process = Launch(arguments);
        var (output, log) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        if (!process.WaitForExit(Patience)) process.Kill();
        process.WaitForExit();
        var lines = output.Result.Split('\n').Select(line => line.Split(':', 2, StringSplitOptions.TrimEntries));
        return new(process.ExitCode, log.Result, lines.Where(line => line.Length == 2).DistinctBy(line => line[0]).ToDictionary(line => line[0], line => line[1]));
    }

    public static Process Launch(params string[] arguments)
    {
        string[] all = [typeof(Desktop.Options).Assembly.Location, "--headless", "--report", "--seed", "1", "--data", App.DataFolder, .. arguments];
        return Process.Start(new ProcessStartInfo("dotnet", all) { RedirectStandardOutput = true, RedirectStandardError = true })!;
    }

    public double Number(string name) => double.Parse(this[name], CultureInfo.InvariantCulture);

    public GameRun AssertClean()
    {
        Assert.True(ExitCode == 0, $"The game ended with {ExitCode}:\n{Log}");
        return this;
    }
}
