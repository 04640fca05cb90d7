/*
 * Runs the built program in a process of its own and turns what it prints into values that tests
 * can query. Launch puts the command line together, Start waits for the end and reads the output,
 * and OnItsOwn wraps Start in a temporary data folder. Standard output carries the report and
 * standard error the log.
 */
using System.Diagnostics;
using System.Globalization;

namespace Halvex.Tests;

/// A finished run of the real program without a window, with the lines of its report.
public sealed record GameRun(int ExitCode, string Log, IReadOnlyDictionary<string, string> Report)
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    public string this[string name] =>
        Report.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"No \"{name}\" was reported:\n{Log}");

    /// Runs on the test's data folder unless the arguments name another.
    public static GameRun Start(params string[] arguments)
    {
        using var process = Launch(arguments);
        // Both streams are read while the program runs, since a full pipe would stall it until
        // Patience runs out.
        var output = process.StandardOutput.ReadToEndAsync();
        var log = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(Patience)) process.Kill();
        process.WaitForExit();

        Dictionary<string, string> report = [];
        // Splits at the first colon only, so "time: 12:30" gives "12:30". Lines without a colon
        // are skipped, and the first of a repeated name stays.
        foreach (string line in output.Result.Split('\n'))
            if (line.Split(':', 2, StringSplitOptions.TrimEntries) is [var name, var value]) report.TryAdd(name, value);
        return new(process.ExitCode, log.Result, report);
    }

    /// On a new data folder, so that several can run at once.
    public static GameRun OnItsOwn(params string[] arguments)
    {
        var folder = Directory.CreateTempSubdirectory("halvex-test-");
        var run = Start([.. arguments, "--data", folder.FullName]);
        folder.Delete(recursive: true);
        return run;
    }

    /// <summary>
    /// The given arguments come last so that a "--data" among them replaces the default. The caller
    /// owns the process and has to read both streams.
    /// </summary>
    public static Process Launch(params string[] arguments)
    {
        string program = typeof(Desktop.Options).Assembly.Location;
        string[] all = [program, "--headless", "--report", "--seed", "1", "--data", App.DataFolder, .. arguments];
        var start = new ProcessStartInfo("dotnet", all) { RedirectStandardOutput = true, RedirectStandardError = true };
        return Process.Start(start)!;
    }

    public double Number(string name) => double.Parse(this[name], CultureInfo.InvariantCulture);

    public GameRun AssertClean()
    {
        Assert.True(ExitCode == 0, $"The game ended with {ExitCode}:\n{Log}");
        return this;
    }
}
