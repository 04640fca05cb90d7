using System.Text.Json;
using System.Text.Json.Nodes;

namespace Halvex.Engine;

/// The device's preferences: small values by key, apart from the game's progress. A key of another type reads as missing.
public static class Prefs
{
    const string FileName = "prefs.json";

    static Dictionary<string, object>? values;
    static bool hasChanges;
    static bool isFileDamaged;

    static Dictionary<string, object> Values => values ??= Read();

    static string FilePath => Path.Combine(App.DataFolder, FileName);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Get(key, fallback);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? value : 0);

    public static void SetString(string key, string value) => Set(key, value);

    public static void Delete(string key) => hasChanges |= Values.Remove(key);


    /// Writes what has changed. The engine does so itself when the window changes focus and when the program quits.
    public static void Save()
    {
        if (!hasChanges) return;
        var file = new JsonObject { ["int"] = Section<int>(), ["float"] = Section<float>(), ["string"] = Section<string>() };
        try
        {
            if (isFileDamaged && File.Exists(FilePath)) File.Move(FilePath, FilePath + ".damaged", overwrite: true);
            isFileDamaged = false;
            SafeFile.Write(FilePath, file.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
            hasChanges = false;
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning("The preferences could not be saved: " + error.Message);
        }
    }

    internal static void Forget()
    {
        values = null;
        hasChanges = isFileDamaged = false;
    }

    static T Get<T>(string key, T fallback) => Values.GetValueOrDefault(key) is T value ? value : fallback;

    static void Set<T>(string key, T value) where T : notnull
    {
        if (Values.GetValueOrDefault(key) is T old && EqualityComparer<T>.Default.Equals(old, value)) return;
        Values[key] = value;
        hasChanges = true;
    }

    static JsonObject Section<T>()
    {
        var section = new JsonObject();
        foreach (var (key, value) in Values.OrderBy(entry => entry.Key, StringComparer.Ordinal))
        {
            if (value is T typed) section[key] = JsonValue.Create(typed);
        }
        return section;
    }

    static Dictionary<string, object> Read()
    {
        Dictionary<string, object> found = [];
        if (!File.Exists(FilePath)) return found;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllText(FilePath));
            foreach (var section in file.RootElement.EnumerateObject())
            {
                foreach (var entry in section.Value.EnumerateObject())
                    found[entry.Name] = ValueOf(entry.Value, section.Name);
            }
        }
        catch (Exception error)
            when (error is JsonException or InvalidOperationException or FormatException || SafeFile.IsDiskError(error))
        {
            Log.Warning($"{FilePath} cannot be read: {error.Message}");
            isFileDamaged = true;
        }
        return found;
    }

    static object ValueOf(JsonElement value, string type) => type switch
    {
        "int" => value.GetInt32(),
        "float" => value.GetSingle(),
        _ => value.ToString(),
    };
}
