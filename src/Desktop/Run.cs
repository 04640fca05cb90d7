/*
 * Takes a run from its options to its end. The constructor sets the global state and, unless the
 * run is headless, opens the window while `Begin` enters the first scene on another thread. `Play`
 * waits for `Begin`, or calls it itself when headless, and then repeats `RunFrame`: input, logic,
 * perhaps a picture, the report, and a wait that holds the speed. `Dispose` gives back what the
 * constructor took.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Halvex.Game;

namespace Halvex.Desktop;

/// One run of the program: it sets the engine up as the options say and turns the frame loop until the end.
sealed class Run : IDisposable
{
    public const string Title = "Halvex";

    /// A run that is faster than real time still shows a picture this often.
    const double SecondsBetweenPictures = 0.25;

    /// <summary>
    /// With `DrawEvery` at 100, frames 0 to 5 of each hundred are drawn. The report's in-play
    /// figures leave out the first of such a group, as no picture came right before it.
    /// </summary>
    const int PicturesInARow = 6;

    const int MillisecondsPerPausedPoll = 50, MillisecondsToEnd = 5000;

    readonly Options options;
    readonly IDisposable? folderLock;
    readonly DirectoryInfo? scratchFolder;
    readonly Window? window;
    readonly Task? beginning;
    readonly Tour? tour;
    readonly RandomInput? randomInput;
    readonly Report? report;
    readonly Stopwatch clock = new();
    readonly PosixSignalRegistration[] signals;
    /// <summary>
    /// Seconds on `clock`: the start of the last frame, the time the next one is due, and the end
    /// of the last drawing. A `lastPictureAt` of 0 means that there was no picture yet.
    /// </summary>
    double lastFrameAt, nextFrameAt, lastPictureAt;
    Camera? freeCamera;

    public Run(Options options)
    {
        Window.CheckSkia();
        // Must be set before the next line, since `IsRealTime` reads the field.
        this.options = options;
        bool isJourney = options.Until == "campaign" && !IsRealTime;
        // A campaign run in fixed steps gets a report even if none was asked for, because the
        // report moves the journey on. `Play` then does not print it.
        if (options.WantsReport || isJourney) report = new() { Journey = isJourney ? new() : null };
        App.IsHeadless = options.IsHeadless;
        App.IsDeveloper = options.IsDeveloper;
        Log.IsVerbose = options.IsVerbose;
        if (options.NeedsScratchFolder) scratchFolder = MakeScratchFolder(settingsFrom: options.Data);
        // With a scratch folder, the folder named in the options only lends its settings file, and
        // the run's data folder is the scratch one.
        App.DataFolder = (scratchFolder ?? Machine.MakeDataFolder(options.Data ?? App.DataFolder)).FullName;
        // Whoever names a folder may well mean to run several copies on it.
        if (options.Data == null) folderLock = FolderLock.Take(App.DataFolder);
        // Comes before `RandomInput` is made, which draws its own seed from `Random`.
        if (options.Seed is { } seed) Random.Seed(seed);
        if (options.Size is { } size) (Screen.Width, Screen.Height) = ((int)size.X, (int)size.Y);
        if (options.UtcClock != null || !IsRealTime) Clock.UtcNow = options.UtcClock ?? DateTime.UtcNow;
        signals = [QuitOn(PosixSignal.SIGINT), QuitOn(PosixSignal.SIGTERM), QuitOn(PosixSignal.SIGHUP)];

        if (options.HasRandomInput) randomInput = new();
        if (options.Tour is { } framesEach) tour = new(framesEach, withPlaces: options.Edition == null);

        // A headless run leaves `beginning` and `window` null, which the other methods take as
        // their sign to do without them.
        if (options.IsHeadless) return;
        Sound.Open();
        LoadLanguage.BeginReading();
        Art.Makers.BeginMotions();
        var place = options is { Size: null, Shot: null } ? WindowPlace.Read() : null;
        // A window can only be opened by this thread, which mostly waits for the system meanwhile.
        beginning = Task.Factory.StartNew(Begin, TaskCreationOptions.LongRunning);
        try
        {
            window = new(Title, isPaced: IsRealTime && !options.WantsReport, place);
        }
        catch (CannotStartException)
        {
            // `Begin` may still be at work in the folder that `Dispose` deletes, so it has to
            // finish first. `Dispose` is called here because a constructor that throws leaves the
            // caller's `using` nothing to dispose.
            beginning.Wait();
            Dispose();
            throw;
        }
        // This plain assignment replaces earlier handlers, so it has to stay above the `+=` on the
        // same member.
        Warmup.ShowWait = progress => window.ShowAlone(LoadingCover.Show(progress));
        Warmup.WaitEnded += EndWait;
        Warmup.ShowWait += Housekeeping.WhileWaiting;
        Warmup.SceneEnds += Housekeeping.BeforeSceneChange;
        Warmup.SceneReady += () => Housekeeping.AfterSceneChange(window);
        VideoPlayer.Begun += () => Housekeeping.AfterSceneChange(window);
    }

    /// Every other run moves in fixed steps, which makes it repeatable.
    bool IsRealTime => options is { Speed: null, IsHeadless: false };

    /// <summary>
    /// Without a frame limit the comparison with null is false. `AskForShot` asks this too, while
    /// the frame is still running, so that the last picture can be captured.
    /// </summary>
    bool IsLastFrame => App.WantsToQuit || Time.Frame >= options.Frames || tour is { IsOver: true } || HasAwaitedOutcome;

    bool HasAwaitedOutcome => options.Until switch
    {
        null => false,
        "ended" => Startup.Outcome != "playing",
        "campaign" => Startup.IsCampaignWon,
        _ => Startup.Outcome == options.Until,
    };

    public void Play()
    {
        // `GetResult` throws the task's own exception, where `Wait` would wrap it, so the caller
        // can still catch a `CannotStartException` by its type.
        if (beginning == null) Begin();
        else beginning.GetAwaiter().GetResult();
        clock.Start();
        while (!IsLastFrame)
        {
            window?.PollEvents();
            if (App.IsPaused) Thread.Sleep(MillisecondsPerPausedPoll);
            else RunFrame();
        }

        if (options.WantsReport) report?.Print(window);
        App.ShutDown();
    }

    public void Dispose()
    {
        foreach (var signal in signals) signal.Dispose();
        Sound.Close();
        window?.Dispose();
        // The lock was taken on the data folder, which may be the scratch folder, so it is
        // released before that is deleted.
        folderLock?.Dispose();
        scratchFolder?.Delete(recursive: true);
    }

    void Begin()
    {
        (Startup.PendingEdition, Startup.PendingMilestone) = (options.Edition, options.Won);
        // The two scales run in opposite directions: one step more `Quality` is one step less
        // here. A null stays null.
        Startup.PendingGraphics = GameOptions.LowGraphics - options.Quality;
        MissionTempData.isModeHard = options.IsHard;
        if (options.Mission is { } mission) MissionCheck.Run(MLoadMission.FindPath(mission)!).ForEach(Log.Error);
        Startup.Enter(SceneName(), options.Mission);
        if (options.HasBot) Startup.AddBot(options.BotHoldsFire, options.BotAim, spendsStock: options.Until == "campaign");
        if (Scene.PendingLoad is { } first) Scene.LookAhead(first.Name);
    }

    static DirectoryInfo MakeScratchFolder(string? settingsFrom)
    {
        var folder = Directory.CreateTempSubdirectory("halvex-");
        if (settingsFrom != null && new FileInfo(Path.Combine(settingsFrom, Settings.FileName)) is { Exists: true } settings)
            settings.CopyTo(Path.Combine(folder.FullName, Settings.FileName));
        return folder;
    }

    static void EndWait()
    {
        // Presses made while the cover was up are dropped, so the cover must be asked before it is
        // hidden.
        if (LoadingCover.IsShown) Window.DropPresses();
        LoadingCover.Hide();
    }

    /// The first signal asks for an orderly end with its saves; a second one is not held back.
    static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        // Read before `App.Quit` asks for the end, or the first signal would already count as the
        // second.
        context.Cancel = !App.WantsToQuit;
        App.Quit();
        // When its console is closed, Windows gives a program a few seconds, but only until this returns.
        if (OperatingSystem.IsWindows() && signal == PosixSignal.SIGHUP) Thread.Sleep(MillisecondsToEnd);
    });

    /// <summary>
    /// A tour starts at the hub. A path to an existing file, such as "levels/Test.txt", is
    /// registered as the text "Scenes/Test" and entered as "Test". Anything else, null included, is
    /// passed on as it is.
    /// </summary>
    string? SceneName()
    {
        if (options.Tour != null) return MenuRoutes.Hub;
        if (!File.Exists(options.Scene)) return options.Scene;
        string name = Path.GetFileNameWithoutExtension(options.Scene);
        Resources.AddText("Scenes/" + name, File.ReadAllText(options.Scene));
        return name;
    }

    void RunFrame()
    {
        double start = clock.Elapsed.TotalSeconds;
        double step = 1.0 / Time.TargetFrameRate;
        options.Keys.Feed(Time.Frame + 1);
        tour?.Continue();
        randomInput?.Continue();
        // The first frame has no predecessor to measure from, so it takes the fixed step even in
        // real time.
        World.RunLogic((float)(IsRealTime && Time.Frame > 0 ? start - lastFrameAt : step));
        report?.AddLogic(clock.Elapsed - TimeSpan.FromSeconds(start));
        lastFrameAt = start;

        if (window != null) DrawIfDue(window, start);
        World.EndFrame();
        report?.EndFrame(clock.Elapsed - TimeSpan.FromSeconds(start));
        Pace(step);
    }

    void DrawIfDue(Window target, double frameStart)
    {
        AskForShot();
        // `DrawEvery` overrides the speed. Up to normal speed each frame is due; at 0, one every
        // quarter second, and none if a shot is wanted; above 1, those that start on schedule, or
        // after a quarter second without a picture.
        bool isDue = options.Speed switch
        {
            _ when options.DrawEvery > 0 => Time.Frame % options.DrawEvery < PicturesInARow,
            null or > 0 and <= 1 => true,
            0 => options.Shot == null && frameStart - lastPictureAt >= SecondsBetweenPictures,
            _ => frameStart <= nextFrameAt || frameStart - lastPictureAt >= SecondsBetweenPictures,
        };
        // Spares a picture just before a film, or before the first scene has loaded. `MustDraw`
        // overrules this and the schedule.
        bool isOnlyPassedThrough = VideoPlayer.IsFilmNext || (lastPictureAt == 0 && Scene.PendingLoad != null);
        if ((!isDue || isOnlyPassedThrough) && !target.MustDraw) return;

        if (options.Quality is { } quality) Screen.Quality = quality;
        if (options.Eye is { } eye) LookFrom(eye);
        var before = clock.Elapsed;
        target.Draw();
        target.Show();
        report?.AddPicture(clock.Elapsed - before);
        lastPictureAt = clock.Elapsed.TotalSeconds;
        if (IsRealTime) target.Adapt((float)(lastPictureAt - frameStart));
    }

    void AskForShot()
    {
        // For "a.png", a tour writes "a-" and the stop's name as it leaves each stop, and
        // `ShotEvery` writes names like "a-00030.png". With neither, the last frame goes to
        // "a.png" itself.
        if (options.Shot is not { } path) return;
        if (tour is { IsLeaving: true }) Screen.Capture($"{Path.ChangeExtension(path, null)}-{tour.StopName}.png");
        else if (options.ShotEvery == 0 && IsLastFrame) Screen.Capture(path);
        if (options.ShotEvery > 0 && Time.Frame >= options.ShotFrom && Time.Frame % options.ShotEvery == 0)
            Screen.Capture($"{Path.ChangeExtension(path, null)}-{Time.Frame:00000}.png");
    }

    void LookFrom(Vector3 eye)
    {
        // A destroyed component also equals null here, so a camera that went with its scene is
        // made anew; `??=` would miss that.
        if (freeCamera == null) freeCamera = new SceneObject("FreeCamera").Add<Camera>();
        freeCamera.Order = float.MaxValue;
        freeCamera.FieldOfView = options.FieldOfView;
        freeCamera.Transform.Position = eye;
        freeCamera.Transform.LookAt(options.Target);
    }

    /// Holds the frame rate. Time that a slow frame lost is not won back by hurrying for long.
    void Pace(double step)
    {
        float speed = options.Speed ?? (options.IsHeadless ? 0 : 1);
        if (speed == 0 || window is { IsSynchronised: true }) return;
        double now = clock.Elapsed.TotalSeconds;
        // The schedule may lag behind the clock by one step in real time, otherwise by a quarter
        // second. At 60 frames a second, a stall of 200 ms thus leaves about 17 ms to catch up.
        nextFrameAt = Math.Max(nextFrameAt + step / speed, now - (IsRealTime ? step : SecondsBetweenPictures));
        if (nextFrameAt > now) Window.Sleep(nextFrameAt - now);
    }
}
