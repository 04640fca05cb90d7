using System.Text.Json;

namespace Halvex.Engine;

/// The analytics service, played by a file in the data folder with one event a line. Nothing leaves the machine.
public static class Analytics
{
    const long MostBytes = 1_000_000;

    public static readonly Service Service = new("analytics");

    public static string FilePath => Path.Combine(App.DataFolder, "analytics.jsonl");

    /// Answers whether the service can be used.
    public static void Start(Action<bool> answer) => Service.Ask(answer);

    public static void SetUserProperty(string name, string value) => LogEvent("user_property", (name, value));

    public static void LogEvent(string name, params ReadOnlySpan<(string Name, object? Value)> parameters)
    {
        Dictionary<string, object?> line = new() { ["event"] = name, ["time"] = Clock.UtcNow };
        foreach (var (key, value) in parameters)
            line[key] = value;
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            if (new FileInfo(FilePath) is { Exists: true, Length: > MostBytes } full) full.MoveTo(FilePath + ".old", true);
            File.AppendAllText(FilePath, JsonSerializer.Serialize(line, Format) + "\n");
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning($"The event {name} is lost: {error.Message}");
        }
    }

    /// Forgets all events so far.
    public static void Erase()
    {
        foreach (string path in ((string[])[FilePath, FilePath + ".old"]).Where(File.Exists)) File.Delete(path);
    }

    static JsonSerializerOptions Format { get; } = new() { IncludeFields = true };
}
