/*
 * Starts a saver process again and again in the same folder, kills it within 25 milliseconds of
 * its first confirmed save, and lets the next start tell what it found. Lanes run side by side,
 * each in a folder of its own.
 */
using System.Diagnostics;

namespace Halvex.Tests;

public class KillTests : WorldTest
{
    const int Lanes = 5;
    const int KillsInALane = 40;

    [Fact]
    public async Task A_process_killed_at_any_moment_of_a_save_leaves_the_last_state_or_the_one_being_written()
    {
        await Task.WhenAll(Enumerable.Range(0, Lanes).Select(lane =>
            Task.Factory.StartNew(() => KillAgainAndAgain(lane), TaskCreationOptions.LongRunning)));
    }

    static void KillAgainAndAgain(int lane)
    {
        string folder = Path.Combine(App.DataFolder, "lane" + lane);
        var dice = new System.Random(lane);
        int confirmed = 0;
        for (int kill = 0; kill <= KillsInALane; kill++)
        {
            var start = new ProcessStartInfo("dotnet", [typeof(SaverProcess).Assembly.Location, folder])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                // A killed runtime would leave its diagnostic sockets behind in the temporary folder.
                Environment = { ["DOTNET_EnableDiagnostics"] = "0", ["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1" },
            };
            using var saver = Process.Start(start);
            string found = saver.StandardOutput.ReadLine();
            string firstSave = saver.StandardOutput.ReadLine();
            Thread.Sleep(dice.Next(25));
            saver.Kill();

            Assert.Contains(found, kill == 0 ? ["1 1: 0 0 0 0"] : (string[])[State(confirmed), State(confirmed + 1)]);
            Assert.Equal("", saver.StandardError.ReadToEnd());
            // The last number printed is the last save known to be complete. If that is 10, the
            // next start may find 10 or 11, since the process can die after finishing save 11 but
            // before printing it.
            confirmed = int.Parse((firstSave + "\n" + saver.StandardOutput.ReadToEnd()).TrimEnd().Split('\n')[^1]);
        }
    }

    static string State(int save) => $"0 0: {save} {save} {save} {save}";
}
