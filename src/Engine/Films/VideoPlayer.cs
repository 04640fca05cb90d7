namespace Halvex.Engine;

/// Plays a film into a texture. There are no video files: "scene1_final.mp4" is the scene "Films/scene1_final", drawn as it
/// plays. One film shows at a time, and its events never come before the next frame.
public sealed class VideoPlayer : Component
{
    /// Of a video file; only its name counts.
    public string Path = "";

    /// Without one the film fills the window, behind the interface.
    public Texture? Target;

    static int lastAskedInFrame = -1;

    SceneObject? set;
    Film? film;
    int askedInFrame = -1;

    /// A film begins to show, with all its art at hand.
    public static event Action? Begun;

    public event Action? Prepared, Ended;

    public event Action<string>? Failed;

    /// A film has been asked for, and begins with the next frame. In this one its screen would be empty.
    public static bool IsFilmNext => lastAskedInFrame == Engine.Time.Frame;

    public bool IsPlaying => film != null;

    /// Seconds from the film's start.
    public float Time => film.Live?.Elapsed ?? 0;

    public static bool Has(string path) => Resources.Exists(ResourceOf(path));

    /// Begins the art of a film that will be played in this scene, while the game goes on.
    public static void LookAhead(string path) => Warmup.LookAhead(() => [Read(path)]);

    /// The same, but the picture waits for it.
    public static void Prepare(string path)
    {
        if (!App.IsHeadless) Warmup.Ask(Read(path)?.Transform);
    }

    /// From the start.
    public void Play()
    {
        Stop();
        askedInFrame = lastAskedInFrame = Engine.Time.Frame;
        set = Read(Path);
        Warmup.Ask(set?.Transform);
    }

    public void Stop()
    {
        if (set is not null) FilmSet.Strike(set);
        (set, film, askedInFrame) = (null, null, -1);
    }

    protected internal override void OnFrame()
    {
        if (askedInFrame < 0 || askedInFrame == Engine.Time.Frame) return;
        if (film is null) Begin();
        else if (film.IsDestroyed || film.IsOver) End();
        else FilmSet.Advance();
    }

    protected internal override void OnDisabled() => Stop();

    static string ResourceOf(string path) => Film.Folder + System.IO.Path.GetFileNameWithoutExtension(path);

    static SceneObject? Read(string path) => Resources.Read(ResourceOf(path), file => ObjectReader.ReadScene(file, out _));

    void Begin()
    {
        film = set?.GetInChildren<Film>();
        if (film?.Get<Camera>() is not { } camera)
        {
            Stop();
            Failed?.Invoke($"There is no film \"{ResourceOf(Path)}\".");
            return;
        }
        camera.Target = Target;
        camera.Object.Tag = Camera.MainTag;
        FilmSet.Raise(set!);
        Begun?.Invoke();
        Prepared?.Invoke();
    }

    void End()
    {
        Stop();
        Ended?.Invoke();
    }
}
