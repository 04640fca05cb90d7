/*
 * Compares the time of a whole engine frame with that of replaying the OpenGL calls of such a
 * frame, at three quality levels. Run opens one window and builds one scene, which every level
 * shares. Measure then alternates timed whole frames with a new recording and timed replays of it.
 * Both go through Sample, so showing the window counts in both times.
 */
using System.Diagnostics;
using Halvex.Game;

namespace Halvex.Bench;

/// A whole frame of the first mission's jetty with twelve people, at full size, against a bare loop that only draws it.
static class FrameBench
{
    const int People = 12, Rounds = 5, FramesPerRound = 30;
    const float Step = 1 / 60f;

    public static void Run()
    {
        App.IsHeadless = false;
        App.DataFolder = Directory.CreateTempSubdirectory("halvex-bench-").FullName;
        var recorder = new GlRecorder();
        using var window = new Window("Halvex bench", isPaced: false, intercept: recorder.Intercept);
        // Note keeps this call only during Record, so a replay calls ShowIfDue at the points where
        // the recorded draw raised Shown.
        window.Shown += () => recorder.Note(window.ShowIfDue);
        BuildScene();

        foreach (var (level, quality) in new[] { ("high", 2), ("medium", 1), ("low", 0) })
        {
            Screen.Quality = quality;
            Measure(level, window, recorder);
        }
        Directory.Delete(App.DataFolder, recursive: true);
    }

    static void BuildScene()
    {
        Startup.Enter(null, "mission_selva_1");
        for (float waited = 0; waited < 10; waited += Step) World.Step(Step);
        foreach (var canvas in Scene.FindAll<Canvas>()) canvas.Object.IsOn = false;

        var eye = Camera.Main!.Transform;
        // Starts from the number of skinned renderers already there, so twelve or more add nobody.
        // Number 5 stands 10 + 1 * 2 = 12 ahead and 3 to the left, on the ground below.
        for (int i = Scene.FindAll<SkinnedMeshRenderer>().Count; i < People; i++)
        {
            var ahead = eye.Position + eye.Forward.Flat.Normalized * (10 + i % 4 * 2) + eye.Right * (i - 8);
            Physics.Raycast(ahead, Vector3.Down, out var ground, 20, LayerMask.All);
            Resources.Spawn("People/Rifleman", ground.Point, Quaternion.LookRotation(-eye.Forward.Flat));
        }
    }

    /// The two take turns, so that a busy machine slows both alike.
    static void Measure(string level, Window window, GlRecorder recorder)
    {
        void WholeFrame()
        {
            window.PollEvents();
            World.RunLogic(Step);
            window.Draw();
            World.EndFrame();
        }

        List<double> whole = [], bare = [];
        for (int round = 0; round < Rounds; round++)
        {
            Sample(whole, WholeFrame, window);
            // Recorded again each round, since the whole frames have moved the scene on; this draw
            // is not timed.
            recorder.Record(window.Draw);
            Sample(bare, recorder.Replay, window);
        }

        double wholeTime = Median(whole);
        double bareTime = Median(bare);
        Console.WriteLine(
            $"{level}: {1000 / wholeTime:0.0} frames a second, {wholeTime:0.0} ms; "
            + $"bare loop {bareTime:0.0} ms; ratio {wholeTime / bareTime:0.00}; "
            + $"{window.Triangles} triangles, {recorder.CallCount} calls");
    }

    static void Sample(List<double> milliseconds, Action frame, Window window)
    {
        for (int i = 0; i < FramesPerRound; i++)
        {
            long start = Stopwatch.GetTimestamp();
            frame();
            window.Show();
            milliseconds.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    /// <summary>
    /// Of 5 * 30 = 150 samples this takes index 75 in rising order, the upper of the two middle
    /// values.
    /// </summary>
    static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
