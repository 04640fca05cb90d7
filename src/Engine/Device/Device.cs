using System.Globalization;

namespace Halvex.Engine;

/// What the game may know about the machine it runs on, and the clock by which that machine's services answer.
public static class Device
{
    const string IdKey = "installation_id";

    static readonly List<(float Due, Action Answer)> pending = [];

    /// Two letters, as in "en". The setting "language" overrides the system's.
    public static string Language => Settings.Get("language", CultureInfo.CurrentUICulture.TwoLetterISOLanguageName);

    public static string Name => Settings.Get("device_name", Environment.MachineName);

    public static string Model => OperatingSystem.IsWindows() ? "Windows PC" : OperatingSystem.IsMacOS() ? "Mac" : "Linux PC";

    /// No desktop has it; a test may pretend.
    public static bool HasTouchPressure { get; set; }

    /// Drawn once for each installation: it travels with saved games, so it says nothing about the hardware.
    public static string Id
    {
        get
        {
            if (!Prefs.Has(IdKey)) Prefs.SetString(IdKey, Guid.NewGuid().ToString("N"));
            return Prefs.GetString(IdKey);
        }
    }

    internal static void After(float realSeconds, Action answer) => pending.Add((Time.Real + realSeconds, answer));

    /// Delivers the answers that are due, in the order in which they were asked for.
    internal static void Step()
    {
        for (int i = 0; i < pending.Count; i++)
        {
            var (due, answer) = pending[i];
            if (due > Time.Real) continue;
            pending.RemoveAt(i--);
            App.Guard(answer);
        }
    }

    internal static void Reset()
    {
        pending.Clear();
        CloudSaves.Finish();
        HasTouchPressure = false;
        Prefs.Forget();
        Settings.Forget();
        Account.SignOut();
        Ads.Reset();
        Purchases.Reset();
        Reminders.CancelAll();
        RemoteConfig.Reset();
        Links.Reset();
        MessageBox.DismissAll();
    }
}
