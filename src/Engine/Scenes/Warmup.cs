using System.Diagnostics;

namespace Halvex.Engine;

/// Makes and reads art on other threads. The world stands still meanwhile, so a run plays the same however long that
/// takes; the window shows a cover with a bar instead.
public static class Warmup
{
    sealed class Job(Func<float> weight)
    {
        public Task Work = Task.CompletedTask;
        public Action? Then;
        public float Share;
        public bool IsAwaited;

        public float Weight => weight();

        public float Done => Weight * (Work.IsCompleted ? 1 : Share);
    }

    /// A job's weight is about the seconds that it takes. From this on the player is told why he waits.
    const float LongWeight = 3;

    const double SecondsBetweenPictures = 0.05;

    /// While no job tells of progress, the bar covers this share of what is left of its stretch with each picture.
    const float Creep = 0.004f;

    // Each job spreads over the cores by itself. Begun all at once they would end at once, with the bar standing till then.
    static readonly TaskScheduler Workers = new ConcurrentExclusiveSchedulerPair(
        TaskScheduler.Default, Math.Max(Environment.ProcessorCount / 2, 2)).ConcurrentScheduler;

    static readonly Dictionary<object, Job> Jobs = [];

    static int gameThread;
    static long beganAt, shownAt;
    static (float From, float To) stretch = (0, 1);
    static TimeSpan longestPause;
    static float bar;
    static bool isShowing, isLookingAhead, hasAwaited;

    /// Draws the cover with its bar at the given share. Set by whoever has a window, on the game thread.
    public static Action<float>? ShowWait
    {
        get;
        set => (field, gameThread) = (value, Environment.CurrentManagedThreadId);
    }

    /// The world goes on after a wait that was shown.
    public static event Action? WaitEnded;

    /// Before the next scene is read, while the last one still stands.
    public static event Action? SceneEnds;

    /// At the end of a scene's first frame, when all that it needs has been asked for and is there.
    public static event Action? SceneReady;

    /// From the moment a scene is read until the end of its first frame.
    public static bool IsChangingScene { get; private set; }

    /// Art that is found missing now is made without the cover, which would be painted into the picture.
    internal static bool IsDrawing { get; set; }

    public static double SecondsWaited => Stopwatch.GetElapsedTime(beganAt).TotalSeconds;

    /// Something is being made that takes several seconds.
    public static bool IsLong => Jobs.Values.Any(job => job.Weight >= LongWeight && !job.Work.IsCompleted);

    /// Of the jobs at hand, from 0 to 1.
    public static float Progress => Jobs.Count == 0 ? 1 : Jobs.Values.Sum(job => job.Done) / Jobs.Values.Sum(job => job.Weight);

    /// Begins the work on another thread, unless that of the same key is at hand. The frame is not drawn before it is done
    /// and `then` has run on the game thread. The work is given a way to tell its progress.
    public static void Add(object key, float weight, Action<Action<float>> work, Action? then = null) =>
        Add(key, () => weight, work, then);

    /// For work that finds out only as it goes how long it is.
    public static void Add(object key, Func<float> weight, Action<Action<float>> work, Action? then = null)
    {
        if (!Jobs.TryGetValue(key, out var job))
        {
            Jobs[key] = job = new Job(weight);
            job.Work = Task.Factory.StartNew(
                () => work(share => job.Share = share), CancellationToken.None, TaskCreationOptions.HideScheduler, Workers);
        }
        job.Then += then;
        Want(job);
    }

    /// The same for work that is under way, and that only a change of scene waits for.
    internal static void Watch(Task work, float weight)
    {
        if (work.IsCompleted || !(IsChangingScene || isLookingAhead) || Environment.CurrentManagedThreadId != gameThread) return;
        Jobs.TryAdd(work, new Job(() => weight) { Work = work });
        Want(Jobs[work]);
    }

    /// Gives the result at once, as a plain call would, but keeps the window alive if it takes long.
    public static T Await<T>(Func<T> make)
    {
        if (!CanShow) return make();
        if (!IsChangingScene) BeginWait();
        var making = Task.Run(make);
        while (!Task.WhenAny(making).Wait(TimeSpan.FromSeconds(SecondsBetweenPictures))) ShowIfDue();
        if (!IsChangingScene) EndWait();
        return making.GetAwaiter().GetResult();
    }

    /// Begins the art of these objects while the game goes on.
    public static void LookAhead(Func<IEnumerable<SceneObject?>> roots)
    {
        if (App.IsHeadless) return;
        isLookingAhead = true;
        try
        {
            foreach (var root in roots()) Ask(root?.Transform);
        }
        finally
        {
            isLookingAhead = false;
        }
    }

    internal static void BeginChange()
    {
        BeginWait();
        SceneEnds?.Invoke();
        IsChangingScene = true;
    }

    /// What the scene's file names.
    internal static void PrepareScene(SceneObject holder)
    {
        stretch = (bar, 0.75f);
        Ask(holder.Transform);
        Finish();
        stretch = (0.75f, 0.85f);
    }

    /// What the frame has brought in: after a change of scene, the mission's people and sounds.
    internal static void EndFrame()
    {
        if (IsChangingScene)
        {
            stretch = (MathF.Max(bar, 0.8f), 1);
            foreach (var root in Scene.Roots.ToArray()) Ask(root);
            Finish();
            Sound.EndScene();
            SceneReady?.Invoke();
            ForgetFinished();
            IsChangingScene = false;
            NotePause();
            Log.Info($"[Warmup] {Scene.Name} was ready in {SecondsWaited:0.00} s, "
                + $"and the picture stood for at most {longestPause.TotalSeconds:0.00} s");
            EndWait();
        }
        else if (hasAwaited)
        {
            BeginWait();
            Finish();
            EndWait();
        }
    }

    /// Long stretches of work on the game thread call this now and then.
    internal static void Pulse()
    {
        if (IsChangingScene && CanShow) ShowIfDue();
    }

    internal static void Reset()
    {
        Jobs.Clear();
        (ShowWait, WaitEnded, SceneEnds) = (null, null, null);
        IsChangingScene = hasAwaited = IsDrawing = false;
    }

    static bool CanShow =>
        ShowWait != null && !isShowing && !IsDrawing && Environment.CurrentManagedThreadId == gameThread;

    static void Want(Job job)
    {
        if (!isLookingAhead) hasAwaited = job.IsAwaited = true;
    }

    internal static void Ask(Transform? root)
    {
        if (App.IsHeadless || root is null) return;
        foreach (var part in root.GetAllInChildren<IHasArt>(includeOff: true))
            ((Component)part).Tell(static component => ((IHasArt)component).PrepareArt());
    }

    // Whoever closes the window does not have to wait for art that he will never see.
    static void Finish()
    {
        hasAwaited = false;
        var awaited = Jobs.Where(entry => entry.Value.IsAwaited).ToList();
        var all = Task.WhenAny(Task.WhenAll(awaited.Select(entry => entry.Value.Work)));
        while (!all.Wait(TimeSpan.FromSeconds(SecondsBetweenPictures)))
        {
            if (App.WantsToQuit) return;
            float share = awaited.Sum(entry => entry.Value.Done) / awaited.Sum(entry => entry.Value.Weight);
            bar = MathF.Max(bar, float.Lerp(stretch.From, stretch.To, share));
            if (CanShow) ShowIfDue();
        }
        foreach (var (key, job) in awaited)
        {
            Jobs.Remove(key);
            if (job.Work.Exception is { } failure) Log.Error("[Warmup] " + failure.InnerException);
            else if (job.Then != null) App.Guard(job.Then);
        }
    }

    static void ForgetFinished()
    {
        foreach (var (key, job) in Jobs)
            if (job.Work.IsCompleted) Jobs.Remove(key);
    }

    static void BeginWait() =>
        (beganAt, shownAt, longestPause, stretch, bar) = (Stopwatch.GetTimestamp(), 0, TimeSpan.Zero, (0, 1), 0);

    static void EndWait()
    {
        if (shownAt != 0) WaitEnded?.Invoke();
        shownAt = 0;
    }

    static void NotePause()
    {
        var pause = Stopwatch.GetElapsedTime(Math.Max(beganAt, shownAt));
        if (pause > longestPause) longestPause = pause;
    }

    static void ShowIfDue()
    {
        if (Stopwatch.GetElapsedTime(Math.Max(beganAt, shownAt)).TotalSeconds < SecondsBetweenPictures) return;
        bar = MathF.Max(float.Lerp(bar, stretch.To, Creep), stretch.From);
        isShowing = true;
        App.Guard(() => ShowWait!(bar));
        isShowing = false;
        NotePause();
        shownAt = Stopwatch.GetTimestamp();
    }
}
