namespace Halvex.Art;

/// The first making of a scene's art, on all cores, while a loading screen tells how far it is.
public sealed class Warmup
{
    static readonly Dictionary<string, Func<string, IEnumerable<Action>>> Planners = [];

    readonly Action[] jobs;
    int finished;

    Warmup(Action[] jobs) => this.jobs = jobs;

    public bool IsDone => Volatile.Read(ref finished) == jobs.Length;

    /// From 0 to 1.
    public float Progress => IsDone ? 1 : (float)Volatile.Read(ref finished) / jobs.Length;

    /// On the game thread, a maker's planner is asked for the jobs that put what a scene needs into the `ArtCache`.
    /// It leaves out what is there already. The jobs run on other threads, several at once.
    public static void Plan(string maker, Func<string, IEnumerable<Action>> planner) => Planners[maker] = planner;

    public static Warmup Start(string scene)
    {
        var warmup = new Warmup(App.IsHeadless ? [] : [.. Planners.Values.SelectMany(plan => plan(scene))]);
        foreach (var job in warmup.jobs)
            Task.Run(() => warmup.Run(job));
        return warmup;
    }

    void Run(Action job)
    {
        try
        {
            job();
        }
        catch (Exception exception)
        {
            App.Post(() => Log.Error("[Warmup] " + exception));
        }
        Interlocked.Increment(ref finished);
    }
}
