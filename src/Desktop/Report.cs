/*
 * Gathers timings, memory use and play counts during a run and writes them to the console at its
 * end. In each frame `Run` calls `AddLogic`, then `AddPicture` if it drew, then `EndFrame`. That
 * order matters, as `AddPicture` sets `isDrawnInARow`, which `EndFrame` reads and clears.
 * `EndFrame` also drives the `Journey`, so a campaign run needs it even when nothing is printed.
 */
using System.Diagnostics;
using System.Globalization;
using Halvex.Game;

namespace Halvex.Desktop;

/// Measures a run and prints its numbers, one "name: value" a line.
sealed class Report
{
    /// <summary>
    /// A tally rounds up to whole buckets and puts whatever is too large into its last one, so the
    /// width sets both precision and range: 0.005 reaches 99.995 ms, 0.1 reaches 1999.9 ms.
    /// </summary>
    readonly Tally logic = new(bucketWidth: 0.005);
    readonly Tally drawing = new(bucketWidth: 0.1);
    readonly Tally allocation = new(bucketWidth: 8);
    readonly Tally drawnInPlay = new(bucketWidth: 0.1);
    readonly Tally processorInPlay = new(bucketWidth: 0.1);
    readonly PlayRecord play = new();
    readonly Stopwatch clock = Stopwatch.StartNew();
    double? firstPicture, firstMissionPicture;
    double longestFrame;
    int lastDrawnFrame = -1;
    bool isDrawnInARow;
    long allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    TimeSpan processorBefore;

    public Journey? Journey { get; init; }

    static double SecondsSinceLaunch => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public void AddLogic(TimeSpan time) => logic.Add(time.TotalMilliseconds);

    public void AddPicture(TimeSpan time)
    {
        drawing.Add(time.TotalMilliseconds);
        isDrawnInARow = Time.Frame == lastDrawnFrame + 1;
        lastDrawnFrame = Time.Frame;
        // The process is asked for its start time only while the field is still null, so later
        // pictures do not pay for it.
        firstPicture ??= SecondsSinceLaunch;
        if (Startup.Mission != "") firstMissionPicture ??= SecondsSinceLaunch;
    }

    public void EndFrame(TimeSpan time)
    {
        if (play.Watch()) Journey?.Continue(play);
        if (play.Seconds > 0) longestFrame = Math.Max(longestFrame, time.TotalMilliseconds);
        // A picture is finished while the next frame runs, so one that stands alone seems cheaper than it is.
        var processor = Environment.CpuUsage.TotalTime;
        if (Startup.IsFighting && isDrawnInARow)
        {
            drawnInPlay.Add(time.TotalMilliseconds);
            // Counts the processor time of all threads since the last `EndFrame`, so it can exceed
            // the frame's own duration.
            processorInPlay.Add((processor - processorBefore).TotalMilliseconds);
        }
        processorBefore = processor;
        isDrawnInARow = false;

        long allocated = GC.GetAllocatedBytesForCurrentThread();
        if (Startup.IsFighting) allocation.Add(allocated - allocatedBefore);
        // Moved on outside fights too, or the first frame of a fight would be charged with all
        // that the menus allocated.
        allocatedBefore = allocated;
    }

    public void Print(Window? window)
    {
        Line("frames", Time.Frame);
        Line("seconds", clock.Elapsed.TotalSeconds);
        Line("logic_ms_median", logic.Quantile(0.5));
        Line("logic_ms_p99", logic.Quantile(0.99));
        Line("draw_ms_median", drawing.Quantile(0.5));
        Line("play_frame_ms_median", drawnInPlay.Quantile(0.5));
        Line("play_frame_processor_ms_median", processorInPlay.Quantile(0.5));
        Line("longest_frame_ms", longestFrame);
        Line("allocated_bytes_per_frame", allocation.Mean);
        Line("allocated_bytes_median", allocation.Quantile(0.5));
        // Read before the next line forces a full collection, which could change it.
        Line("rss_mb", Environment.WorkingSet / 1e6);
        Line("heap_mb", GC.GetTotalMemory(forceFullCollection: true) / 1e6);
        Line("objects", Scene.ObjectCount);
        Line("triangles", window?.Triangles ?? 0);
        Line("picture_scale", window?.PictureScale ?? 0);
        Line("first_picture_seconds", firstPicture ?? 0);
        Line("first_mission_picture_seconds", firstMissionPicture ?? 0);
        Line("missions_won", play.Won);
        Line("missions_lost", play.Lost);
        Line("play_seconds", play.Seconds);
        Line("shots", play.Shots);
        Line("hits", play.Hits);
        Line("head_shots", play.HeadShots);
        Line("enemies_beaten", play.Beaten);
        Line("objectives_won", play.Objectives);
        for (int row = 0; row < play.ObjectiveRows.Length; row++) Line($"objective_{row + 1}_won", play.ObjectiveRows[row]);
        Line("life_percent", play.LifeShare * 100);
        Line("errors", Log.ErrorCount);
        Console.WriteLine($"scene: {Scene.Name}");
        Console.WriteLine($"mission: {Startup.Mission}");
        Console.WriteLine($"state: {Startup.Outcome}");
    }

    /// <summary>
    /// The invariant culture keeps the decimal point whatever the system's language, and at most
    /// three decimals are written: 16.6667 becomes 16.667.
    /// </summary>
    static void Line(string name, double value) =>
        Console.WriteLine($"{name}: {value.ToString("0.###", CultureInfo.InvariantCulture)}");
}
