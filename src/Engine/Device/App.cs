using System.Collections.Concurrent;
using System.Diagnostics;

namespace Halvex.Engine;

/// The running program as the game sees it: its folders, its focus, its end.
public static class App
{
    static readonly ConcurrentQueue<Action> Posted = [];

    static long quitTime;

    public static string Version => typeof(App).Assembly.GetName().Version!.ToString(3);

    /// After the components have been told; the place for last writes.
    public static event Action? Quitting;

    /// Where all saved files and preferences live.
    public static string DataFolder { get; set; } = UserFolder(Environment.SpecialFolder.ApplicationData);

    /// Where things go that can be made again.
    public static string CacheFolder { get; set; } = UsualCacheFolder();

    /// No window, no graphics card, no sound.
    public static bool IsHeadless { get; set; } = true;

    public static bool IsDeveloper { get; set; }
    public static bool IsFocused { get; private set; } = true;
    public static bool IsPaused { get; private set; }
    public static bool WantsToQuit { get; private set; }
    public static bool IsQuitting { get; private set; }

    /// How long it has been quitting.
    internal static TimeSpan QuittingTime => Stopwatch.GetElapsedTime(quitTime);

    /// The program ends after this frame.
    public static void Quit() => WantsToQuit = true;

    /// Runs the action on the game thread at the start of the next frame. Any thread may call this.
    public static void Post(Action action) => Posted.Enqueue(action);

    public static void SetFocused(bool isFocused)
    {
        if (IsFocused == isFocused) return;
        IsFocused = isFocused;
        TellAll(component => component.OnAppFocus(isFocused));
        Prefs.Save();
    }

    /// The window was minimised or restored.
    public static void SetPaused(bool isPaused)
    {
        if (IsPaused == isPaused) return;
        IsPaused = isPaused;
        Sound.SetSilent(isPaused);
        if (isPaused) SetFocused(false);
        TellAll(component => component.OnAppPause(isPaused));
        Prefs.Save();
    }

    /// Closing is a pause that never ends, so the game saves as it does for one.
    public static void ShutDown()
    {
        SetPaused(true);
        (IsQuitting, quitTime) = (true, Stopwatch.GetTimestamp());
        TellAll(component => component.OnAppQuit());
        foreach (var listener in Delegate.EnumerateInvocationList(Quitting)) Guard(listener);
        Prefs.Save();
    }

    internal static void RunPosted()
    {
        for (int left = Posted.Count; left > 0 && Posted.TryDequeue(out var action); left--) Guard(action);
    }

    internal static void Guard(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception.ToString());
        }
    }

    internal static void Reset()
    {
        Posted.Clear();
        IsFocused = true;
        IsPaused = WantsToQuit = IsQuitting = IsDeveloper = false;
    }

    static void TellAll(Action<Component> callback)
    {
        foreach (var component in Scene.FindAll<Component>())
            if (component != null) component.Tell(callback);
    }

    static string UsualCacheFolder()
    {
        string own = UserFolder(Environment.SpecialFolder.LocalApplicationData);
        return Path.Combine(Path.IsPathRooted(own) ? own : Path.Combine(Path.GetTempPath(), own), "cache");
    }

    static string UserFolder(Environment.SpecialFolder kind) =>
        Path.Combine(Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify), "Halvex");
}
