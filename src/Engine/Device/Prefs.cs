using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Halvex.Engine;

/// The device's preferences: small values by key, apart from the game's progress. A key of another type reads as missing.
public static partial class Prefs
{
    public const string FileName = "prefs.json";

    static readonly TwinFile file = new(FileName);

    static Dictionary<string, object>? values;
    static bool hasChanges;

    static Dictionary<string, object> Values => values ??= Read();

    /// Set by a game whose own files must keep step with the preferences. It then does the saving, through `Put`.
    public static Action? Saver { get; set; }

    /// The file could not be read, and is not written before `Reload` has read it.
    public static bool IsLocked => file.State == FileState.Locked;

    /// Both copies of the file were damaged, so some values may be missing.
    public static bool IsIncomplete { get; private set; }

    public static bool Has(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);

    public static string GetString(string key, string fallback = "") => Get(key, fallback);

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? value : 0);

    public static void SetString(string key, string value) => Set(key, value);

    public static void Delete(string key) => hasChanges |= Values.Remove(key);

    public static void DeleteAll() => (values, hasChanges) = ([], true);

    /// Writes what has changed. The engine does so itself when the window changes focus and when the program quits.
    public static void Save()
    {
        if (hasChanges) (Saver ?? SaveAlone)();
    }

    public static void SaveAlone()
    {
        if (IsLocked) return;
        try
        {
            var files = new FileSet();
            Put(files);
            files.Write();
        }
        catch (Exception error) when (SafeFile.IsDiskError(error))
        {
            Log.Warning("The preferences could not be saved: " + error.Message);
        }
    }

    /// Adds the preferences to a set of files, if they have changed.
    public static void Put(FileSet files)
    {
        if (!hasChanges) return;
        file.Put(files, ContentOf(Values).ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
        files.Written += () => hasChanges = IsIncomplete = false;
    }

    /// The values of these keys as text, for a copy that is kept elsewhere. What an older copy says of others stays in it.
    public static string Export(IEnumerable<string> keys, string older = "")
    {
        var copy = Salvage(older);
        foreach (string key in keys)
        {
            copy.Remove(key);
            if (Values.TryGetValue(key, out object? value)) copy[key] = value;
        }
        return ContentOf(copy).ToJsonString();
    }

    /// Makes these keys, and no others, what such a copy says. One that it lacks is deleted.
    public static void Import(string copy, IEnumerable<string> keys)
    {
        var found = Salvage(copy);
        foreach (string key in keys)
        {
            Delete(key);
            if (!found.TryGetValue(key, out object? value)) continue;
            Values[key] = value;
            hasChanges = true;
        }
    }

    /// Drops what has not been saved.
    public static void Reload()
    {
        hasChanges = false;
        values = Read();
    }

    internal static void Forget()
    {
        (values, hasChanges, IsIncomplete, Saver) = (null, false, false, null);
        file.Forget();
    }

    static T Get<T>(string key, T fallback) => Values.GetValueOrDefault(key) is T value ? value : fallback;

    static void Set<T>(string key, T value) where T : notnull
    {
        if (Values.GetValueOrDefault(key) is T old && EqualityComparer<T>.Default.Equals(old, value)) return;
        Values[key] = value;
        hasChanges = true;
    }

    static JsonObject ContentOf(Dictionary<string, object> content)
    {
        KeyValuePair<string, object>[] sorted = [.. content.OrderBy(entry => entry.Key, StringComparer.Ordinal)];
        return new()
        {
            ["int"] = Section<int>(sorted),
            ["float"] = Section<float>(sorted),
            ["string"] = Section<string>(sorted),
        };
    }

    static JsonObject Section<T>(KeyValuePair<string, object>[] entries)
    {
        var section = new JsonObject();
        foreach (var (key, value) in entries)
        {
            if (value is T typed) section[key] = JsonValue.Create(typed);
        }
        return section;
    }

    static Dictionary<string, object> Read()
    {
        Dictionary<string, object> found = [];
        var state = file.Read(text => found = Parse(text));
        IsIncomplete = state == FileState.Damaged;
        if (IsIncomplete) TwinFile.ReadOne(FileName, text => found = Salvage(text));
        hasChanges = file.State == FileState.Damaged;
        return found;
    }

    static Dictionary<string, object> Parse(string text)
    {
        Dictionary<string, object> found = [];
        using var content = JsonDocument.Parse(text);
        foreach (var section in content.RootElement.EnumerateObject())
        {
            foreach (var entry in section.Value.EnumerateObject())
                found[entry.Name] = ValueOf(entry.Value, section.Name);
        }
        return found;
    }

    // Takes the entries one by one, so that a bad one costs only itself.
    static Dictionary<string, object> Salvage(string text)
    {
        Dictionary<string, object> found = [];
        string section = "";
        foreach (Match entry in Entry().Matches(text))
        {
            string key = entry.Groups["key"].Value, value = entry.Groups["value"].Value;
            try
            {
                if (value == "{") section = key;
                else found[Regex.Unescape(key)] = ValueOf(JsonElement.Parse(value), section);
            }
            catch (Exception error)
                when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
            {
                Log.Warning($"The preference \"{key}\" is damaged, and is dropped.");
            }
        }
        return found;
    }

    // An escaped quote opens no key. To try each of them would take minutes in a text that is full of them.
    [GeneratedRegex("""
        (?<!\\)"(?<key>([^"\\\n]|\\.)*)"\s*:\s*(?<value>\{|"([^"\\\n]|\\.)*"|[^,}\s]+)
        """)]
    private static partial Regex Entry();

    static object ValueOf(JsonElement value, string type) => type switch
    {
        "int" => value.GetInt32(),
        "float" when !float.IsFinite(value.GetSingle()) => throw new FormatException("It is too large."),
        "float" => value.GetSingle(),
        _ => value.ToString(),
    };
}
