using System.Collections.Concurrent;

namespace Halvex.Art;

/// The first making of a scene's art, on all cores, while a loading screen tells how far it is.
public sealed class Warmup
{
    /// Work that takes as long as `Weight` small jobs, and tells what share of it is done.
    public sealed record Job(float Weight, Action<Action<float>> Work)
    {
        internal float Done { get; set; }
    }

    static readonly Dictionary<string, Func<string, IEnumerable<Job>>> Planners = [];

    static (string Scene, Warmup Warmup)? latest;

    readonly Job[] jobs;
    int finished;

    Warmup(Job[] jobs) => this.jobs = jobs;

    public bool IsDone => Volatile.Read(ref finished) == jobs.Length;

    /// From 0 to 1.
    public float Progress => IsDone ? 1 : jobs.Sum(job => job.Weight * job.Done) / jobs.Sum(job => job.Weight);

    /// On the game thread, a maker's planner is asked for the jobs that put what a scene needs into the `ArtCache`.
    /// It leaves out what is there already. The jobs run on other threads, several at once.
    public static void Plan(string maker, Func<string, IEnumerable<Job>> planner) => Planners[maker] = planner;

    public static void Plan(string maker, Func<string, IEnumerable<Action>> planner) =>
        Plan(maker, scene => planner(scene).Select(work => new Job(1, _ => work())));

    /// Joins the work for this scene if it is under way already.
    public static Warmup Start(string scene)
    {
        if (latest is { Warmup.IsDone: false } running && running.Scene == scene) return running.Warmup;
        var warmup = new Warmup(App.IsHeadless ? [] : [.. Planners.Values.SelectMany(plan => plan(scene))]);
        // Each job spreads over the cores by itself. Begun all at once they would end at once, with the bar standing till then.
        var waiting = new ConcurrentQueue<Job>(warmup.jobs.OrderByDescending(job => job.Weight));
        for (int i = 0; i < Math.Max(Environment.ProcessorCount / 2, 2); i++)
            Task.Run(() => warmup.RunAll(waiting));
        latest = (scene, warmup);
        return warmup;
    }

    void RunAll(ConcurrentQueue<Job> waiting)
    {
        while (waiting.TryDequeue(out var job))
            Run(job);
    }

    void Run(Job job)
    {
        try
        {
            job.Work(share => job.Done = share);
        }
        catch (Exception exception)
        {
            App.Post(() => Log.Error("[Warmup] " + exception));
        }
        job.Done = 1;
        Interlocked.Increment(ref finished);
    }
}
