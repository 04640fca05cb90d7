namespace Halvex.Engine;

/// What a person sets from outside the game: lines of `name = value` in the data folder's "settings.ini".
public static class Settings
{
    public const string FileName = "settings.ini";

    static Dictionary<string, string>? values;

    static Dictionary<string, string> Values => values ??= Read(FileName) ?? [];

    public static string Get(string name, string fallback = "") => Values.GetValueOrDefault(name, fallback);

    /// For this run only.
    public static void Set(string name, string value) => Values[name] = value;

    internal static void Forget() => values = null;

    /// The lines of such a file in the data folder; none when it cannot be read. A line that starts with # is a comment.
    internal static Dictionary<string, string>? Read(string fileName)
    {
        string path = Path.Combine(App.DataFolder, fileName);
        if (!File.Exists(path)) return null;
        try
        {
            Dictionary<string, string> found = [];
            foreach (string line in SafeFile.Patiently(() => File.ReadAllLines(path)))
            {
                if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [[not '#', ..] name, var value]) found[name] = value;
            }
            return found;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"{path} cannot be read: {error.Message}");
            return null;
        }
    }
}
